using Kiv.Protocol;

namespace Kiv.Client.Boot;

/// <summary>The form of a new owner: the team's name and a date of birth.</summary>
public sealed class UserRegistration : BaseStringChangeDialog
{
    const int FirstYear = 1900;
    /// <summary>The list of years opens here while none is chosen: most players were born around then.</summary>
    const int UsualYear = 84;

    Dropdown m_YearDropdownList = null!, m_MonthDropdownList = null!, m_DayDropdownList = null!;
    bool _isPress;

    public string teamName => strValueChangeInputField.Text;
    // The lists show "1985年", the answer needs the number.
    public string year => m_YearDropdownList.SelectedText[..^1];
    public string month => m_MonthDropdownList.SelectedText[..^1];
    public string day => m_DayDropdownList.SelectedText[..^1];

    Dropdown[] Lists => [m_YearDropdownList, m_MonthDropdownList, m_DayDropdownList];

    bool hasDate => Array.TrueForAll(Lists, list => list.Value > 0);

    /// <summary>Why the form cannot be sent; none when it can. Blanks around the name go.</summary>
    public string? FindMistake()
    {
        strValueChangeInputField.Text = teamName.Trim();
        InputStrCheck(teamName);
        return warningState != eWarningState.NotWarning ? WarningSet(warningState) : hasDate ? null : "生年月日を選択してください";
    }

    protected override void OnStart()
    {
        m_YearDropdownList.Options = Options("年", FirstYear, DateTime.Now.Year);
        m_MonthDropdownList.Options = Options("月", 1, 12);
        m_DayDropdownList.Options = Options("日", 1, 31);
        strMaxLength = KivUtilityConstants.TeamNameLength;
        SetEvent();
        this.WatchEachFrame(form =>
                (form.warningState, form.m_YearDropdownList.Value, form.m_MonthDropdownList.Value, form.m_DayDropdownList.Value))
            .Subscribe(_ => ChangeButton()).AddTo(this);

        static List<string> Options(string title, int first, int last) =>
            [title, .. Enumerable.Range(first, last - first + 1).Select(number => $"{number}{title}")];
    }

    public void ChangeButton() => ShowConfirm(warningState == eWarningState.NotWarning);

    protected override void ShowConfirm(bool canSend) => base.ShowConfirm(canSend && hasDate);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_YearDropdownList.IsOpen && !_isPress)
            ScrollToYear();
        _isPress = m_YearDropdownList.IsOpen;
    }

    void ScrollToYear()
    {
        Game.Current.Layout.RunNow();
        var scroll = m_YearDropdownList.OpenList!;
        var index = m_YearDropdownList.Value is > 0 and var chosen ? chosen + 3 : UsualYear;
        var (window, content, count) = (scroll.Viewport.Height, scroll.Content!.Height, scroll.Content.Owner.Children.Count);
        if (content > window)
            scroll.VerticalPosition = Math.Clamp(1 - ((index + 0.5f) / count - window * 0.5f / content) / (1 - window / content), 0, 1);
    }
}

/// <summary>Shows what is about to be registered.</summary>
public sealed class UserConfirmation : UIDialog
{
    Text m_TeamNameText = null!, m_YearText = null!, m_ManthText = null!, m_DayText = null!;

    public void SetText(string teamName, string year, string manth, string day) =>
        (m_TeamNameText.Content, m_YearText.Content, m_ManthText.Content, m_DayText.Content) = (teamName, year, manth, day);
}
