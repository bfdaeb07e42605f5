namespace Kiv.Client.UI;

/// <summary>The home screen, as header and footer see it: pages that can be turned.</summary>
public abstract class HomePager : UIScreen
{
    public ReactiveProperty<int> PageIndex { get; } = new(2);
    public abstract void MovePage(int page, bool immediately);
}
