/*
 * Shows one rank's stadium, medal and name, and what the places from 1 to 10 earn. The rank comes
 * in with the argument and selects the entry of LeagueRankDic. The dialog lines up that entry's
 * ten reward lists and gives each to a LeagueRankReward row, which splits it into gold, crystal
 * and the rest.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>What each final place brings in the leagues of one rank.</summary>
public sealed class UIDialogLeagueRankReward : UIDialog<UIDialogLeagueRankReward, UIDialogLeagueRankReward.Argument>
{
    public sealed class Argument : UIArgument
    {
        public eLeagueRankCode LeagueRankCode;
    }

    /// <summary>In the order of the places.</summary>
    List<LeagueRankReward> m_Places = [];
    Image m_Stadium = null!;
    AtlasImage m_Medal = null!;
    Text m_Name = null!;

    protected override void OnStart()
    {
        var rank = Said.LeagueRankCode;
        LoadAssetFile.LoadStadiumImageAsync(rank, m_Stadium);
        m_Medal.spriteName = ConvertFromDefine.GetLeagueRankImageName(rank);
        m_Name.Content = $"{ConvertFromDefine.GetLeagueRankName(rank)}リーグ";
        // The rank has to be in LeagueRankDic by now, so the ranks must have been received before
        // the dialog opens.
        var rewards = LeagueRankDataModel.LeagueRankDic[rank].RankingReward;
        List<RewardResponseEntity>[] places =
        [
            rewards.Reward1stList, rewards.Reward2ndList, rewards.Reward3rdList, rewards.Reward4thList, rewards.Reward5thList,
            rewards.Reward6thList, rewards.Reward7thList, rewards.Reward8thList, rewards.Reward9thList, rewards.Reward10thList,
        ];
        // Index and place differ by one: places[0] goes to m_Places[0] as place 1. m_Places
        // therefore needs at least ten rows.
        for (var i = 0; i < places.Length; i++)
            m_Places[i].SetRankingReward(places[i], i + 1);
    }
}

/// <summary>The rewards of one place; each currency has its column.</summary>
public sealed class LeagueRankReward : Component
{
    TableRow m_Ground = null!;
    Text m_Gold = null!, m_Crystal = null!, m_Other = null!;

    public void SetRankingReward(List<RewardResponseEntity> rewards, int place)
    {
        // A place without rewards hides its whole row.
        Owner.SetActive(rewards.Count > 0);
        m_Ground.Set(place, false);
        m_Gold.Content = Text(kind => kind == eRewardKindCode.GOLD);
        m_Crystal.Content = Text(kind => kind == eRewardKindCode.CRYSTAL);
        // The exact opposite of the two conditions above, so each reward lands in one column and
        // none is lost.
        m_Other.Content = Text(kind => kind is not (eRewardKindCode.GOLD or eRewardKindCode.CRYSTAL));

        // Several rewards of one column are joined by a blank. Each is trimmed first, so that
        // padding in its text does not widen the gap.
        string Text(Func<eRewardKindCode, bool> belongs) => string.Join(' ', rewards.Where(reward => belongs(reward.RewardKindCode))
            .Select(reward =>
                ConvertFromDefine.GetRewardContentStr(reward.RewardKindCode, reward.Amount, reward.ContentName, reward.Id).Trim()));
    }
}
