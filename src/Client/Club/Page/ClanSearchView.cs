/*
 * Lists clubs from whichever search was answered last. The view listens to the shared response of
 * ClubSearchRequestPacket, so results asked for by UIDialogSearchDetail arrive here too. On start
 * it asks for recommended clubs itself. Answers about a single club replace its entry in the list,
 * and rows open the detail dialog with the entity they hold.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>Looks for clubs by name, and shows whatever any search has found.</summary>
public sealed class ClanSearchView : Component
{
    /// <summary>
    /// For the first search: clubs of 10 to 29 members, open to anyone, that require at most 10,000
    /// trophies.
    /// </summary>
    const int RecommendedMin = 10, RecommendedMax = 29, RecommendedTrophyLimit = 10_000;

    InputField m_InputSearchText = null!;
    SlidingList m_ScrollerClanSummary = null!;
    CellViewClanSummary m_CellViewClanSummary = null!;
    SceneObject m_NothingFound = null!;
    Text m_Heading = null!;

    List<ClubInfoResponseEntity> _dataList = [];
    /// <summary>
    /// Changes only the heading. It turns false with the first search of the player and is not set
    /// back.
    /// </summary>
    bool _isRecommendation = true;

    protected override void OnStart()
    {
        m_ScrollerClanSummary.SetRows(m_CellViewClanSummary, () => _dataList.Count, (row, index) => row.SetEntity(_dataList[index]));
        // Subscribed before the first request is sent below, so that its answer is not missed.
        ClubSearchRequestPacket.response.Subscribe(answer => SetData(answer.ClubInfoList)).AddTo(this);
        ClubInfoRequestPacket.response.Subscribe(answer => Renew(answer.ClubInfo)).AddTo(this);
        // Whoever leaves a club does not hear of it any more. The last one has closed it.
        TeamDataModel.TeamInfo.Value.ClubId.Pairwise().Where(ids => _dataList.Exists(club => club.ClubId == ids.Previous && club.Member > 1))
            .Subscribe(ids => new ClubInfoRequestPacket(ids.Previous) { isQuiet = true }.Request()).AddTo(this);
        ClubSearchRequestPacket.Request(eClubSerachTypeCode.DETAIL, "", RecommendedMin, RecommendedMax, [eClubEntryConditionCode.ANYONE],
            0, 0, 0, RecommendedTrophyLimit);
    }

    public void SetData(List<ClubInfoResponseEntity>? list)
    {
        _dataList = list ?? [];
        m_NothingFound.SetActive(_dataList.Count == 0);
        m_Heading.Content = _isRecommendation ? "おすすめの球会" : $"見つかった球会（{_dataList.Count}）";
        m_ScrollerClanSummary.Fill();
    }

    /// <summary>Somebody has come to a club that is listed, or has left it.</summary>
    void Renew(ClubInfoResponseEntity club)
    {
        // A club that isn't listed is ignored, as this response also carries clubs that were asked
        // for elsewhere.
        if (_dataList.FindIndex(listed => listed.ClubId == club.ClubId) is not (>= 0 and var index))
            return;
        _dataList[index] = club;
        // Keeps the scroll position, since only one entry has changed; a new result goes through
        // Fill instead.
        m_ScrollerClanSummary.ReloadData(m_ScrollerClanSummary.NormalizedPosition);
    }

    public void OnClickSearch()
    {
        _isRecommendation = false;
        // A search by name alone: sizes from 1 to the maximum, no entry conditions and zeros for
        // the trophy bounds.
        ClubSearchRequestPacket.Request(eClubSerachTypeCode.NORMAL, m_InputSearchText.Text, 1,
            KivUtilityConstants.ClubMemberMax, [], 0, 0, 0, 0);
    }

    public void OnClickSearchByDetail()
    {
        // The heading itself changes only when the next result arrives.
        _isRecommendation = false;
        UIDialogSearchDetail.Open();
    }
}

public sealed class CellViewClanSummary : RecyclingCell
{
    ClanSummaryPresenter m_ClanSummaryPresenter = null!;

    /// <summary>
    /// Kept for the click, which hands it to the detail dialog; null until the row is first bound.
    /// </summary>
    public ClubInfoResponseEntity? entity { get; private set; }

    public void SetEntity(ClubInfoResponseEntity club)
    {
        entity = club;
        m_ClanSummaryPresenter.Setup(club);
    }

    public void OnClickOpenDetailDialog() => UIDialogClanDetail.Open(new() { entity = entity });
}
