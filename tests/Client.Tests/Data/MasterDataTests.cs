/*
 * Sends small catalogues through Answer and checks what the save file and the models keep of them.
 * The first test goes round by the disk, the second spoils the cached skills, the third lets a bad
 * answer follow a good one. Save data and models are static, so a test works on what its own first
 * Answer has put there.
 */
using Kiv.Client.Data;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Data;

public sealed class MasterDataTests : Answers
{
    static MasterDataResponsePacket Catalogue(int version, params int[] players) => new()
    {
        masterDataVersion = version,
        playerList = [.. players.Select(id => new PlayerResponseEntity { playerId = id, displayName1 = "選手\n" + id, openTime = 5 })],
        formationList = [new() { formationId = 1, formationPositionList = [new() { battingOrder = 3, position = 4 }] }],
        gameDesign = new() { clubGameDesign = new() { tradeEntryLimit = 3 } },
    };

    [Fact]
    public void The_catalogue_comes_back_from_the_save_file_of_the_next_run()
    {
        // Clearing the models and reading the file again plays a restart: the checks below must be
        // met from what was saved.
        Answer(new MasterDataRequestPacket(), Catalogue(4, 1, 2));
        MasterDataModel.DataClear();
        KivUserDataManager.Initialise();

        Assert.Equal(4, KivUserDataManager.GetUserSaveData().intMasterDataVersion);
        Assert.True(MasterDataModel.SetCache());
        Assert.Equal("選手\n2", MasterDataModelUtility.GetPlayerMasterById(2).DisplayName1);
        // Batting orders count from zero: the answer's 3 is found under REGULAR_4TH, and its
        // position 4 reads as TB.
        Assert.Equal(ePositionCode.TB,
            MasterDataModelUtility.GetFormationMasterById(1).FormationPositionMap[eBattingOrderCode.REGULAR_4TH].PositionCode);
        Assert.Equal(3, MasterDataModel.GameDesign.ClubGameDesign.TradeEntryLimit);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{}")]
    [InlineData("{\"SkillList\":[{")]
    [InlineData("{\"SkillList\":[{\"skillId\":1},{\"skillId\":1}]}")]
    public void A_cache_with_a_hole_is_downloaded_again(string skills)
    {
        Answer(new MasterDataRequestPacket(), Catalogue(4, 1));
        // The catalogue before it was sound, so the skills alone are spoilt: empty, without a
        // list, cut off, or with the id 1 twice.
        KivUserDataManager.GetUserSaveData().strMasterSkillData = skills;
        Assert.False(MasterDataModel.SetCache());
    }

    [Fact]
    public void A_faulty_catalogue_leaves_the_old_one_in_force()
    {
        Answer(new MasterDataRequestPacket(), Catalogue(4, 1, 2));
        // Two players with the id 3 make version 5 unacceptable. The exception comes out through
        // Answer, and both players and version must still be those of 4.
        Assert.Throws<PacketFormatException>(() => Answer(new MasterDataRequestPacket(), Catalogue(5, 3, 3)));

        Assert.Equal([1, 2], MasterDataModel.PlayerDictionary.Keys);
        Assert.Equal(4, KivUserDataManager.GetUserSaveData().intMasterDataVersion);
    }
}
