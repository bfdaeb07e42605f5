namespace Kiv.Client.UI;

/// <summary>The home screen, as header and footer see it: pages that can be turned.</summary>
public abstract class HomePager : UIScreen
{
    /// <summary>What it opens with: the page to begin on, or -1 for its own choice.</summary>
    public class Argument : UIArgument
    {
        public int Page = -1;
    }

    public ReactiveProperty<int> PageIndex { get; } = new(2);
    public abstract void MovePage(int page, bool immediately);
}
