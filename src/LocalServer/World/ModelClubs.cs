using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>The professional clubs that the players on the cards belong to, in the order of the palettes of the art.</summary>
public static class ModelClubs
{
    static readonly string[] Places =
        ["青凪", "緋ヶ峰", "翠川", "黒鉄", "紫峰", "碧浜", "橙野", "葡萄坂", "若葉台", "氷ヶ沢", "深瀬", "樫森", "藍原"];

    public static readonly (eModelTeamCode Code, string Name, string Short)[] All =
        [.. Places.Select((place, i) => ((eModelTeamCode)i, ((eModelTeamCode)i).GetAlias(), place))];

    public static string Short(eModelTeamCode code) => All[(int)code].Short;
}
