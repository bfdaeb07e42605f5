/*
 * Shows a card's records in the player detail view. A BaseSeasonData block takes the card's data
 * in Initialize, picks a record for each of its presenters with RecordOf, and each presenter
 * passes it on to its cells, which get their texts from SeasonFigures. The three sealed blocks
 * differ only in the part of the view they answer to. Initialize has to run before the detail
 * popup is opened, because the popup is filled from the fields it sets.
 */
using Kiv.Protocol;
using eParts = Kiv.Client.Player.UIDialogPlayerDetail.eParts;

namespace Kiv.Client.Player;

/// <summary>One figure with its name. Which one it is depends on whether a fielder or a pitcher is shown.</summary>
public sealed class PlayerSeasonDetailData : Component
{
    public eSeasonDetailFielderEnum FielderEnum;
    public eSeasonDetailPitcherEnum PitcherEnum;
    public Text? titleText;
    public Text valueText = null!;
    /// <summary>For cells without a title: what follows the value of a fielder and of a pitcher.</summary>
    public string m_FielderUnit = "", m_PitcherUnit = "";

    public void Set(PlayerResultResponseEntity record, bool isFielder)
    {
        // Each cell carries a kind for fielders and one for pitchers; only the one that fits the
        // shown player is used.
        var (label, value) = isFielder ? SeasonFigures.Of(record, FielderEnum) : SeasonFigures.Of(record, PitcherEnum);
        titleText?.Content = label;
        valueText.Content = value + (isFielder ? m_FielderUnit : m_PitcherUnit);
        // A cell without a figure for this sort of player is hidden. It's set both ways, so a cell
        // used again for the other sort comes back.
        Owner.SetActive(isFielder ? FielderEnum != eSeasonDetailFielderEnum.None : PitcherEnum != eSeasonDetailPitcherEnum.None);
    }
}

/// <summary>What a player has done in one season, or in all of them.</summary>
public sealed class PlayerSeasonRecordPresenter : Component
{
    public eSeasonState state;
    public Text titleText = null!;
    public CompositeToggle panelActiveToggle = null!;
    public List<PlayerSeasonDetailData> dataObjList = [];

    public void SetPlayerRecordData(PlayerResultResponseEntity? data, bool isFielder)
    {
        titleText.Content = SeasonFigures.TitleOf(state);
        panelActiveToggle.booleanValue = SeasonFigures.HasPlayed(data);
        // Without a record the cells are left untouched and may still hold earlier values; the
        // panel toggle, set to false above, is what tells the two cases apart.
        if (SeasonFigures.HasPlayed(data))
            dataObjList.ForEach(cell => cell.Set(data!, isFielder));
    }
}

/// <summary>A block that tells the card's records; its template says which.</summary>
public abstract class BaseSeasonData : PlayerDetailContentsPresenter
{
    public List<PlayerSeasonRecordPresenter> m_Records = [];
    public SceneObject? m_DetailButton;

    PlayerResultResponseEntity? _album;
    bool _isMyTeam;

    protected abstract eParts Target { get; }

    public override bool IsTargetParts(eParts p) => p == Target;

    public override void Initialize(PlayerDetailContentsCreate.CreateParam param)
    {
        (playerMaster, playerData, _album, _isMyTeam) = (param.master, param.playerData, param.albumPlayerData, param.isMyTeam);
        // Everyone who isn't a pitcher by field code is shown with the fielder's figures.
        foreach (var record in m_Records)
            record.SetPlayerRecordData(RecordOf(record.state), playerMaster.FieldCode != eFieldCode.PITCHER);
        // The button appears only if at least one of the records has games in it.
        m_DetailButton?.SetActive(m_Records.Exists(record => SeasonFigures.HasPlayed(RecordOf(record.state))));
    }

    /// <summary>
    /// Passes on each state with its record, null ones included, in the order of m_Records.
    /// </summary>
    public void OnSeasonDetailPopupOpenCallback() => UIDialogSeasonDetail.Open(new()
    {
        Master = playerMaster, IsMyTeam = _isMyTeam, Records = m_Records.ConvertAll(record => (record.state, RecordOf(record.state))),
    });

    /// <summary>
    /// The totals come from the album entry, so they can be shown without an owned card. The other
    /// records need playerData and are null without it; the current season and the tournament both
    /// read PlayerResult.
    /// </summary>
    PlayerResultResponseEntity? RecordOf(eSeasonState state) => state switch
    {
        eSeasonState.TotalSeason => _album,
        eSeasonState.LastSeason => playerData?.LastSeasonPlayerResult,
        _ => playerData?.PlayerResult,
    };
}

public sealed class ForDefaultPresenter : BaseSeasonData
{
    protected override eParts Target => eParts.ForDefault;
}

public sealed class ForAlbumPresenter : BaseSeasonData
{
    protected override eParts Target => eParts.ForAlbum;
}

public sealed class ForTournamentPresenter : BaseSeasonData
{
    protected override eParts Target => eParts.ForTournament;
}
