using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>The professional clubs that the players on the cards belong to, in the order of the palettes of the art.</summary>
public static class ModelClubs
{
    public static readonly (eModelTeamCode Code, string Name, string Short)[] All =
    [
        (eModelTeamCode.TEAM_01, "青凪シーガルズ", "青凪"), (eModelTeamCode.TEAM_02, "緋ヶ峰フレイムス", "緋ヶ峰"), (eModelTeamCode.TEAM_03, "翠川カワセミーズ", "翠川"),
        (eModelTeamCode.TEAM_04, "黒鉄レイヴンズ", "黒鉄"), (eModelTeamCode.TEAM_05, "紫峰グリフォンズ", "紫峰"), (eModelTeamCode.TEAM_06, "碧浜オルカス", "碧浜"),
        (eModelTeamCode.TEAM_07, "橙野フォクシーズ", "橙野"), (eModelTeamCode.TEAM_08, "葡萄坂ナイツ", "葡萄坂"), (eModelTeamCode.TEAM_09, "若葉台ホーネッツ", "若葉台"),
        (eModelTeamCode.TEAM_10, "氷ヶ沢ウルヴス", "氷ヶ沢"), (eModelTeamCode.TEAM_11, "深瀬シャークス", "深瀬"), (eModelTeamCode.TEAM_12, "樫森グリズリーズ", "樫森"),
        (eModelTeamCode.TEAM_13, "藍原ペガサス", "藍原"),
    ];

    public static string Short(eModelTeamCode code) => All[(int)code].Short;
}
