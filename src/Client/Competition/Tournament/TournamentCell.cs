using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>A heading of the tournament list, a date in it, or a line where there is nothing to list.</summary>
public sealed class TournamentTextCellView : RecyclingCell
{
    Text m_Text = null!;
    /// <summary>A button that explains tournaments.</summary>
    SceneObject? m_Info = null;

    public void SetText(string text, bool hasInfo)
    {
        m_Text.Content = text;
        m_Info?.SetActive(hasInfo);
    }
}

/// <summary>A tournament in the list: its banner, where it stands, and how long it is to the next step.</summary>
public sealed class TournamentEntryCellView : RecyclingCell
{
    WebBanner m_Banner = null!;
    /// <summary>Its states are those of <see cref="TournamentState.eType"/>.</summary>
    CompositeToggle m_State = null!;
    Text m_Time = null!;

    EcSectionResponseEntity _section = null!;

    public void SetSection(EcSectionResponseEntity section)
    {
        _section = section;
        m_Banner.Show(section.PanelImageUrl);
        ShowTime();
    }

    public void ShowTime()
    {
        var now = ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue);
        m_State.indexValue = (int)TournamentState.At(_section, now);
        m_Time.Content = TournamentState.TimeText(_section, now);
    }

    public void OnClickEntryDetailCallback()
    {
        if (_section is EcSectionInfoResponseEntity announced)
            UIDialogTournamentEntryDetail.Open(new() { SectionInfoEntity = announced });
        else if (m_State.indexValue == (int)TournamentState.eType.Close)
            EcLeagueInfoRequestPacket.Request(_section.LeagueId, _ => UIManager.ReqDialog<UIDialogTournamentResult>());
        else
            EcSectionInfoRequestPacket.Request(_section.SectionId, _ => UIDialogTournamentEntryDetail.Open());
    }
}
