/*
 * Chat cells for join requests, shared matches, practice series and yells. The list calls
 * SetEntity when a cell comes into view or leaves it; the overrides act only on a shown cell with
 * a message, and three of them read the message's payload through ClanDataModel.ReadData. That
 * payload stays in a field, from which the click handlers work later. Cells are reused, so such a
 * field belongs to the message set last, and requests capture what they need before they are sent.
 */
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>Somebody asks to join; those who run the club answer here.</summary>
public sealed class CellViewChatEntryRequest : CellViewClanChat
{
    const float TextWidth = 588;

    SceneObject m_Footer = null!;

    static bool IsOfficer =>
        TeamDataModel.TeamInfo.Value.ClubRoleTypeCode.Value is eClubRoleTypeCode.LEADER or eClubRoleTypeCode.SUB_LEADER;

    /// <summary>
    /// The footer's height enters the measured size only for officers, matching the SetActive in
    /// SetEntity. If the two conditions differed, the footer would overlap the text or leave a gap.
    /// </summary>
    protected override float paddingSize => base.paddingSize + (IsOfficer ? m_Footer.Rect.Height : 0);

    public override void SetEntity(ClubChatMessageResponseEntity? message)
    {
        base.SetEntity(message);
        m_Footer.SetActive(IsOfficer);
    }

    /// <summary>
    /// Runs on the template. MeasureText stores the message as entity first, because GetMessage
    /// builds its text from entity.
    /// </summary>
    public override float Measure(ClubChatMessageResponseEntity message) => MeasureText(message, TextWidth);

    protected override string GetMessage() => $"{entity!.TeamName}さんから入会申請されました\n「{entity.Message}」";

    public void OnClickEntryReply(bool approve)
    {
        // Refuses both an empty cell and a message of another type. The local request keeps the
        // applicant's name for the toast, even if the cell shows another message when the answer
        // arrives.
        if (entity is not { MessageTypeCode: eClubMessageTypeCode.ENTRY_REQUEST } request)
            return;
        ClubMemberRequestReplyRequestPacket.Request(request.SequenceId, approve ? eClubReplyCode.APPROVE : eClubReplyCode.DENIAL, _ =>
            UIToast.instance.ShowToast($"{request.TeamName}さんの入会を{(approve ? "承認" : "拒否")}しました"));
    }
}

/// <summary>A match that a member wants the others to see.</summary>
public sealed class CellViewChatMatchShare : CellViewClanChat
{
    TeamSummaryPresenter m_HomeTeamPresenter = null!, m_AwayTeamPresenter = null!;

    /// <summary>
    /// Its runtime type tells a regular match from a practice one; Describe and WithResults both
    /// depend on that.
    /// </summary>
    ClubShareMatchEntity? _shareMatch;

    public override void SetEntity(ClubChatMessageResponseEntity? message)
    {
        base.SetEntity(message);
        // The return inside the base method does not end this override, so the check is repeated
        // here.
        if (!IsShown || message is null)
            return;
        _shareMatch = message.MessageTypeCode == eClubMessageTypeCode.SHARE_REGULAR_MATCH
            ? ClanDataModel.ReadData<ClubShareRegularMatchEntity>(message)
            : ClanDataModel.ReadData<ClubSharePracticeMatchEntity>(message);
        if (_shareMatch is not { } match)
            return;
        Show(m_HomeTeamPresenter, match.homeTeamId, match.homeTeamName, match.homeTeamClubName, match.homeTeamEmblemId);
        Show(m_AwayTeamPresenter, match.awayTeamId, match.awayTeamName, match.awayTeamClubName, match.awayTeamEmblemId);

        static void Show(TeamSummaryPresenter view, int id, string name, string clubName, int emblem)
        {
            view.TeamId = id;
            view.SetTeamName(name);
            view.SetClubName(clubName);
            view.SetTeamEmblemId(emblem);
        }
    }

    protected override string GetTeamName() => $"{ConvertFromDefine.GetName(entity!.TeamName, entity.TeamId)}\n試合をシェアしました";

    public void OnClickDetail() => WithResults(match => UIDialogMatchResultScoreDetail.Open(
        Describe(match, new UIDialogMatchResultScoreDetail.Argument())));

    public void OnClickWatch() => WithResults(match =>
    {
        // Runs after the score request has answered. The first known result with the same round
        // supplies the MatchId; if there is none, the click opens nothing.
        var result = RegularSeriesDataModel.RegularResultDictionary.Values.Select(known => known.Value)
            .FirstOrDefault(known => (int)known.RoundCode == match.round);
        if (result is not null)
            MatchResultHelperFactory.CreateHelper(Describe(match, new UIDialogMatchResult.Argument { VsTeamId = match.awayTeamId }))
                .TransitionToInGame(result.MatchId);
    });

    /// <summary>
    /// Fills the given argument and returns the same object, so the caller keeps its concrete type.
    /// A regular match with league 3, series 12 and round 1 gives REGULAR and (12, 1, 3); a
    /// practice match gives PRACTICE and league 0.
    /// </summary>
    static T Describe<T>(ClubShareMatchEntity match, T argument) where T : MatchResultArgument
    {
        var regular = match as ClubShareRegularMatchEntity;
        argument.MatchType = regular is null ? eMatchTypeCode.PRACTICE : eMatchTypeCode.REGULAR;
        (argument.SeriesId, argument.roundCode, argument.LeagueId) = (match.seriesId, (eRoundCode)match.round, regular?.league ?? 0);
        argument.Share = true;
        return argument;
    }

    /// <summary>
    /// Fetches the scores first and runs the action when they have come. The regular type is tested
    /// first because it is also a ClubShareMatchEntity, and the second branch would otherwise take
    /// it as practice. With no payload nothing is requested.
    /// </summary>
    void WithResults(Action<ClubShareMatchEntity> then)
    {
        if (_shareMatch is ClubShareRegularMatchEntity regular)
            MatchScoreRequestPacket.RequestRegular(regular.league, regular.seriesId, _ => then(regular));
        else if (_shareMatch is { } practice)
            MatchScoreRequestPacket.RequestPractice(practice.awayTeamId, practice.seriesId, _ => then(practice));
    }
}

/// <summary>A practice series between members. Its scores stay hidden until they have been watched.</summary>
public sealed class CellViewChatMatchResult : CellViewClanChat
{
    /// <summary>
    /// Must agree with the arms of GetMatchResultEntity, which knows rounds 0 to 2.
    /// </summary>
    const int Rounds = 3;

    RoundResult m_RoundResultTemplate = null!;

    /// <summary>
    /// Rows cloned from the template, indexed by round and kept when the cell takes another
    /// message.
    /// </summary>
    readonly List<RoundResult> _resultList = [];
    ClubPracticeMatchEntity? _series;

    public override void SetEntity(ClubChatMessageResponseEntity? message)
    {
        base.SetEntity(message);
        if (!IsShown || message is null)
            return;
        _series = ClanDataModel.ReadData<ClubPracticeMatchEntity>(message);
        m_RoundResultTemplate.Owner.SetActive(false);
        // A payload that cannot be read ends the loop before its first pass, so no row is made or
        // filled.
        for (var round = 0; round < Rounds && _series is not null; round++)
        {
            // The first series adds three rows, at counts 0, 1 and 2; later ones find a count of 3
            // and reuse them.
            if (_resultList.Count <= round)
            {
                _resultList.Add(m_RoundResultTemplate.Clone(m_RoundResultTemplate.Owner.Parent));
                _resultList[round].Owner.SetActive(true);
            }
            if (GetMatchResultEntity(round) is not null)
                _resultList[round].SetResult(
                    MatchResultReadData.IsOpen(eMatchTypeCode.PRACTICE, _series.seriesId, (eRoundCode)round), (eRoundCode)round, _series);
        }
    }

    ClubPracticeMatchResultEntity? GetMatchResultEntity(int round) => round switch
    {
        0 => _series?.firstRoundResult,
        1 => _series?.secondRoundResult,
        2 => _series?.thirdRoundResult,
        _ => null,
    };

    /// <summary>
    /// Opens the menu on the opponent. With home 7 and away 9, player 7 gets 9 and player 9 gets 7;
    /// a member who plays in neither team gets the home team, 7.
    /// </summary>
    public override void OnClick()
    {
        if (_series is { } series)
            OpenMenu(series.homeTeamId == TeamDataModel.TeamId ? series.awayTeamId : series.homeTeamId);
    }
}

/// <summary>Two teams have cheered each other.</summary>
public sealed class CellViewChatYell : CellViewClanChat
{
    SceneObject m_ReplyYellButton = null!;

    ClubYellEntity? _yell;

    /// <summary>Whoever of the two is not the player.</summary>
    int OtherTeamId => _yell is null ? -1 : _yell.YellTeamId == TeamDataModel.TeamId ? _yell.YelledTeamId : _yell.YellTeamId;

    /// <summary>
    /// The remaining replies can change while the cell stays in view, so the button follows the
    /// status as well as SetEntity.
    /// </summary>
    protected override void OnWake()
    {
        base.OnWake();
        ClanDataModel.clubMemberStatus.Subscribe(UpdateReplyYellStatus).AddTo(this);
    }

    public override void SetEntity(ClubChatMessageResponseEntity? message)
    {
        if (message is null || !IsShown)
            return;
        // Has to come before the base call, which fills the text through GetMessage and would
        // otherwise describe the previous message's yell. The button is updated after it, because
        // that reads entity.
        _yell = ClanDataModel.ReadData<ClubYellEntity>(message)?.DeserializeOrDefault();
        base.SetEntity(message);
        UpdateReplyYellStatus(ClanDataModel.clubMemberStatus.Value);
    }

    /// <summary>
    /// The button needs another team's message of the replyable type, a reply left to spend, and a
    /// message time later than the limit. The comparison is strict: with a limit of 1000, a message
    /// at 1001 qualifies and one at 1000 does not. Until both status and entity are there, the
    /// button is left as it is.
    /// </summary>
    void UpdateReplyYellStatus(ClubMemberStatusResponseEntity? status)
    {
        if (status is not null && entity is not null)
            m_ReplyYellButton.SetActive(!IsMine(entity) && entity.MessageTypeCode == eClubMessageTypeCode.REPLYABLE_YELL
                && status.ReplyYellRemainCount > 0 && status.ReplyYellLimitTime < entity.messageTime);
    }

    /// <summary>
    /// Falls back to the message's own text when there is no yell payload.
    /// </summary>
    protected override string GetMessage() =>
        _yell is null ? entity!.Message : UIDialogYellDetail.Describe(_yell, entity!.MessageTypeCode == eClubMessageTypeCode.REPLY_YELL);

    public void OnClickDetail() => UIDialogYellDetail.Open(new() { entity = _yell });

    public void OnClickReplyYell()
    {
        if (entity is { } answered)
            ClubYellRequestPacket.Request(OtherTeamId, eClubYellTypeCode.REPLY, answer =>
            {
                // The type has to change before the button is updated, since only REPLYABLE_YELL
                // shows it. This keeps an answered yell from offering a second reply.
                answered.messageType = (int)eClubMessageTypeCode.YELL;
                UpdateReplyYellStatus(answer.ClubMemberStatus);
                UIDialogYellDetail.Open(new() { entity = answer.ClubYell, isRelpy = true });
            });
    }

    /// <summary>
    /// Without a payload OtherTeamId is -1, which OpenMenu treats as a request to close the popup.
    /// </summary>
    public override void OnClick() => OpenMenu(OtherTeamId);
}
