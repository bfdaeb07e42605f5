using Kiv.Client.Api;
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>
/// The catalogue of the game: every card, order card, skill and rule. It comes from the server once and from the save file
/// afterwards. A new catalogue takes the place of the old one whole, or not at all.
/// </summary>
public static class MasterDataModel
{
    public static Dictionary<int, PlayerResponseEntity> PlayerDictionary { get; private set; } = [];
    public static Dictionary<int, FormationResponseEntity> FormationDictionary { get; private set; } = [];
    public static Dictionary<int, SkillResponseEntity> SkillDictionary { get; private set; } = [];
    public static Dictionary<int, CombinationResponseEntity> CombinationDictionary { get; private set; } = [];
    public static GameDesignResponseEntity GameDesign { get; private set; } = new();
    public static InformationResponseEntity Information { get; private set; } = new();
    public static ReactiveProperty<List<RealtimeServerInfoResponseEntity>> RealtimeServerInfoList { get; } = new([]);
    public static UrlResponseEntity Url { get; private set; } = new();
    public static Dictionary<int, VariationResponseEntity> VariationDictionary { get; private set; } = [];

    static MasterDataModel()
    {
        Store.Fill(SetResponse, MasterDataRequestPacket.response);
        Store.Fill(SetSystemResponse, MasterSystemDataRequestPacket.response);
        Store.Fill(url => Url = url, MasterUrlDataRequestPacket.response.Select(answer => answer.Url));
    }

    public static void DataClear() => Take([], [], [], [], [], new(), new());

    public static void SetResponse(MasterDataResponsePacket response)
    {
        Take(response.PlayerList, response.FormationList, response.SkillList, response.CombinationList, response.VariationList,
            response.GameDesign, response.Information);
        SaveCache(response);
    }

    public static void SetSystemResponse(MasterSystemDataResponsePacket response)
    {
        RealtimeServerInfoList.Value = response.RealtimeServerInfoList;
        Url = response.Url;
    }

    public static void SaveCache(MasterDataResponsePacket response)
    {
        KivUserDataManager.Change(save =>
        {
            save.strMasterPlayerData = ObjectParser.SerializeToJsonText(new MasterPlayerList(response.PlayerList));
            save.strMasterFormationData = ObjectParser.SerializeToJsonText(new MasterFormationList(response.FormationList));
            save.strMasterSkillData = ObjectParser.SerializeToJsonText(new MasterSkillList(response.SkillList));
            save.strMasterCombinationData = ObjectParser.SerializeToJsonText(new MasterCombinationData(response.CombinationList));
            save.strMasterVariation = ObjectParser.SerializeToJsonText(new MasterVariationData(response.VariationList));
            save.strMasterGameDesign = ObjectParser.SerializeToJsonText(response.GameDesign);
            save.strMasterInformation = ObjectParser.SerializeToJsonText(response.Information);
            save.intMasterDataVersion = response.MasterDataVersion;
        });
    }

    /// <summary>Takes the catalogue from the save file. False when a part is missing or unreadable: it must be downloaded then.</summary>
    public static bool SetCache() => ReadCache()();

    /// <summary>
    /// Reads the catalogue from the save file, on any thread. The result puts it in place, on the main thread and after the login:
    /// its times are converted with the zone that the server's answers name.
    /// </summary>
    public static Func<bool> ReadCache()
    {
        var save = KivUserDataManager.GetUserSaveData();
        try
        {
            var (players, formations, skills, combinations, variations, gameDesign, information) = (
                Read<MasterPlayerList>(save.strMasterPlayerData).PlayerList,
                Read<MasterFormationList>(save.strMasterFormationData).FormationList,
                Read<MasterSkillList>(save.strMasterSkillData).SkillList,
                Read<MasterCombinationData>(save.strMasterCombinationData).CombinationList,
                Read<MasterVariationData>(save.strMasterVariation).VariationList, Read<GameDesignResponseEntity>(save.strMasterGameDesign),
                Read<InformationResponseEntity>(save.strMasterInformation));
            return () =>
            {
                var header = ApiManager.instance.responseMeta;
                try
                {
                    Take(players.DeserializeOrDefault(header), formations.DeserializeOrDefault(header), skills.DeserializeOrDefault(header),
                        combinations.DeserializeOrDefault(header), variations.DeserializeOrDefault(header),
                        gameDesign.DeserializeOrDefault(header), information.DeserializeOrDefault(header));
                    return true;
                }
                catch (ArgumentException)
                {
                    return false;
                }
            };
        }
        catch (PacketFormatException)
        {
            return () => false;
        }

        static T Read<T>(string text) =>
            text is "" or "{}"
                ? throw new PacketFormatException("This part of the catalogue is not cached.")
                : ObjectParser.DeserializeFromJson<T>(text);
    }

    // All maps are built before the first one is replaced. An id that stands twice makes the whole catalogue invalid.
    static void Take(
        List<PlayerResponseEntity> players, List<FormationResponseEntity> formations, List<SkillResponseEntity> skills,
        List<CombinationResponseEntity> combinations, List<VariationResponseEntity> variations,
        GameDesignResponseEntity gameDesign, InformationResponseEntity information) =>
        (PlayerDictionary, FormationDictionary, SkillDictionary, CombinationDictionary, VariationDictionary, GameDesign, Information) = (
            players.ToDictionary(player => player.PlayerId),
            formations.ToDictionary(formation => formation.FormationId),
            skills.ToDictionary(skill => skill.SkillId),
            combinations.ToDictionary(combination => combination.CombinationId),
            variations.ToDictionary(variation => variation.VariationId),
            gameDesign, information);
}
