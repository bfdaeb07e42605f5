/*
 * Fills a panel of optional widgets with one player's data as it stands at a given event of a
 * replay. SetPlayerParameter is the way in: it remembers the player and replay, has Introduce
 * write what stays fixed for that pair only when the pair changes, and then refreshes the recent
 * plays on each call through MatchPlayingDataUpdate. Skill rows are handed to PlayerSkillParts,
 * which turns a skill, or the lack of one, into a short name and a toggle state.
 */
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>
/// Shows a player of the match: who he is, how he feels, what he has done and what he can do. What a template does not have is left out.
/// </summary>
public sealed class PlayerParameterPresenter : Component
{
    public PlayerIconPresenter? playerIcon;
    public AtlasImage? conditionImage, PositionImage;
    public Text? nameText, battingOrderText, dominantArmText, seasonPerformanceText, rateTitleText, rateText;
    public SceneObject? battingOrderPlate;
    /// <summary>The family name, and all figures in one line.</summary>
    public bool isBrief;
    /// <summary>
    /// The number of rows sets how many skills are shown; a player's further skills are left out.
    /// </summary>
    public List<PlayerSkillParts> skillList = [];
    public List<Text> playPerformanceText = [];
    /// <summary>
    /// Read with the same index as playPerformanceText, so it needs at least as many entries.
    /// </summary>
    public List<CompositeToggle> playPerformanceBgToggle = [];

    StagePlayer? _player;
    MatchReplay? _replay;

    public void SetPlayerParameter(StagePlayer player, MatchReplay replay, int index)
    {
        // Stepping through events with the same player skips the master data lookups and icon
        // loading in Introduce.
        if (player != _player || replay != _replay)
        {
            (_player, _replay) = (player, replay);
            if (replay.GetTeamPlayerEntity(player.TeamId, player.Player) is { } entity)
                Introduce(player, entity, replay.TeamOf(replay.SideOf(player.TeamId)).formationId);
        }
        MatchPlayingDataUpdate(index);
    }

    /// <summary>The latest plays before this event, oldest first.</summary>
    public void MatchPlayingDataUpdate(int index)
    {
        // _replay is stored together with _player, so it is set whenever this check lets the call
        // through.
        if (_player is null || playPerformanceText.Count == 0)
            return;
        // TakeLast keeps the order: with three texts and five earlier plays, the third, fourth and
        // fifth are shown from first text to last.
        var plays = _replay!.PerformancesBefore(index, _player.TeamId, _player.Player).TakeLast(playPerformanceText.Count).ToArray();
        for (var i = 0; i < playPerformanceText.Count; i++)
        {
            playPerformanceText[i].Content = i < plays.Length ? plays[i].Message : "";
            // 0 is an empty slot, 1 a play that did not reach base, 2 one that did. The length
            // test comes first so that plays is not read past its end.
            playPerformanceBgToggle[i].indexValue = i >= plays.Length ? 0 : plays[i].IsOnBase ? 2 : 1;
        }
    }

    void Introduce(StagePlayer player, MatchDetailPlayerResponseEntity entity, int formationId)
    {
        var master = MasterDataModelUtility.GetPlayerMasterById(entity.PlayerId);
        var isMyTeam = player.TeamId == TeamDataModel.TeamId;
        var isPitcher = MatchReplay.IsPitcher(player.Player);
        playerIcon?.SetDisplayData(master, isMyTeam, null, false, false, false);
        conditionImage?.spriteName = ConvertFromDefine.GetConditionSpriteName(entity.CondCode) ?? "";
        nameText?.Content = isBrief
            ? KivDataUtility.GetLicenceCheckPlayerDisplayName3(entity.PlayerId, isMyTeam)
            : KivDataUtility.GetLicenceCheckPlayerDisplayName1(entity.PlayerId, isMyTeam);
        dominantArmText?.Content = isPitcher
            ? ConvertFromDefine.GetPitchingDominantArmName(master.PitchHandedTypeCode)
            : ConvertFromDefine.GetBattingDominantArmName(master.HitHandedTypeCode);
        PositionImage?.spriteName = PositionName(player, formationId) ?? "";
        battingOrderPlate?.SetActive(!isPitcher);
        // Order counts from 0 and wraps after one round of the line-up: with nine innings, an
        // Order of 10 gives 10 % 9 + 1 = 2.
        battingOrderText?.Content = $"{(int)player.Order % MatchReplay.Innings + 1}";
        rateTitleText?.Content = isPitcher ? "防御率" : "打率";
        // The inner call works out the figure from two totals and the outer one turns it into
        // text. It is kept because a brief panel repeats it in the season line.
        var rate = isPitcher
            ? GameCalculate.GetEarnedRunAverage(GameCalculate.GetEarnedRunAverage(entity.StartPitcherEr, entity.StartPitcherIp))
            : GameCalculate.GetBattingAverage(GameCalculate.GetBattingAverage(entity.StartFielderH, entity.StartFielderAb));
        rateText?.Content = rate;
        seasonPerformanceText?.Content = isPitcher
            ? $"{entity.StartPitcherW}勝{entity.StartPitcherL}敗{entity.StartPitcherSv}S"
            : isBrief ? $"{rate} {entity.StartFielderHr}本" : $"{entity.StartFielderHr}本塁打";
        // Rows beyond the player's last skill are set to null, which clears what the previous
        // player left there.
        for (var i = 0; i < skillList.Count; i++)
        {
            var skill = i < entity.SkillIdList.Count ? MasterDataModelUtility.GetSkillMasterById(entity.SkillIdList[i]) : null;
            skillList[i].SetSkillData(skill);
        }
    }

    /// <summary>
    /// The order of the cases matters: a pitcher is named by his pitching role and a pinch hitter
    /// as such before the formation is asked. An Order missing from the formation gives null, which
    /// the caller turns into an empty sprite name.
    /// </summary>
    static string? PositionName(StagePlayer player, int formationId) =>
        MatchReplay.IsPitcher(player.Player) ? ConvertFromDefine.GetPitcherSpriteName(player.Player)
        : player.IsPinchHitter ? ConvertFromDefine.GetPinchHitterSpriteName()
        : MasterDataModelUtility.GetFormationMasterById(formationId).FormationPositionMap.TryGetValue(player.Order, out var place)
            ? ConvertFromDefine.GetFielderSpriteName(place.PositionCode)
            : null;
}

/// <summary>The name of a skill, golden when it is a rare one.</summary>
public sealed class PlayerSkillParts : Component
{
    const int MaxSkillNameLength = 8;

    /// <summary>
    /// The numeric value is used as the toggle's index, so the order here must match the toggle's
    /// states.
    /// </summary>
    public enum eStatus { None, Normal, Rare }

    public CompositeToggle toggleSkill = null!;
    public Text textSkillName = null!;

    /// <summary>
    /// A null skill gives an empty name and None; a rarity other than the two listed keeps its name
    /// but also gets None.
    /// </summary>
    public void SetSkillData(SkillResponseEntity? skill) => SetSkillData(skill?.SkillName ?? "", skill?.SkillRarityCode switch
    {
        eSkillRarityCode.NORMAL => eStatus.Normal,
        eSkillRarityCode.RARE => eStatus.Rare,
        _ => eStatus.None,
    });

    public void SetSkillData(string skillName, eStatus status)
    {
        textSkillName.Content = KivUtility.GetShortText(skillName, MaxSkillNameLength);
        toggleSkill.indexValue = (int)status;
    }
}
