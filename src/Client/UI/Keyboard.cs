namespace Kiv.Client.UI;

/// <summary>
/// What keys do besides writing: Enter presses the main button of the top dialog, the arrows turn the home screen's pages,
/// Tab goes from field to field, and a dialog with a single field begins in it.
/// </summary>
public sealed class Keyboard : Component
{
    UIBase? _top;
    InputField? _written;

    protected override void OnUpdate()
    {
        if (UIManager.currentScreen?.tail is not { } top || UIManager.isBusy || UIBarrier.exists && UIBarrier.instance.isBlocking)
            return;
        if (top != _top)
        {
            _top = top;
            if (top is UIDialog && Fields(top) is [var only])
                only.BeginEdit();
        }
        var events = Game.Current.Events;
        if (events.IsPressed(Key.Enter) && top is UIDialog)
        {
            // Who names a price often presses it twice.
            if (!Array.Exists(Fields(top), field => field.KeepsEnter))
                MainButton(top)?.Submit();
        }
        else if (events.IsPressed(Key.Tab))
            NextField(Fields(top))?.BeginEdit();
        else if (top is HomePager pager && events.TextTarget is null)
        {
            if (events.IsPressed(Key.Left) && pager.PageIndex.Value > 0)
                pager.MovePage(pager.PageIndex.Value - 1, false);
            else if (events.IsPressed(Key.Right))
                pager.MovePage(pager.PageIndex.Value + 1, false);
        }
        if (events.TextTarget is InputField written)
            _written = written;
    }

    /// <summary>The yellow one; of several, the one that was drawn last.</summary>
    static KivButtonEx? MainButton(UIBase dialog) => dialog.Owner.GetComponentsInChildren<ButtonFace>()
        .Where(face => face.kind == ButtonFace.Kind.Yellow && face.IsActiveAndEnabled)
        .Select(face => face.GetComponent<KivButtonEx>()).LastOrDefault(button => button?.IsClickable() ?? false);

    static InputField[] Fields(UIBase at) => [.. at.Owner.GetComponentsInChildren<InputField>().Where(field => field.IsActiveAndEnabled)];

    InputField? NextField(InputField[] fields) =>
        fields.Length == 0 ? null : fields[(Array.IndexOf(fields, _written) + 1) % fields.Length];
}
