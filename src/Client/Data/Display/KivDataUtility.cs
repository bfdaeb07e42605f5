/*
 * Chooses the picture id and texts that may be shown for a player. The text getters pass a
 * selector and a substitute to Text, the picture getter works on its own, and both leave the
 * decision to IsShown. The record comes from MasterDataModelUtility, so an id missing from the
 * catalogue also starts the reload dialog there.
 */
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>Players without a name licence stay anonymous, except on the own team.</summary>
public static class KivDataUtility
{
    /// <summary>The id of the picture to show.</summary>
    public static int GetLicenceCheckedPlayerId(int playerId, bool isMyTeam)
    {
        // Looked up for the own team too, although its id is returned unchanged.
        var player = MasterDataModelUtility.GetPlayerMasterById(playerId);
        return IsShown(player, isMyTeam) ? playerId : AnonymousPictureOf(player);
    }

    /// <summary>One for each rank, of a batter or a pitcher.</summary>
    public static int AnonymousPictureOf(PlayerResponseEntity player) =>
        KivUtilityConstants.NoLicenePlayerBaseId + (int)player.CardRarityCode
            + (player.FieldCode == eFieldCode.PITCHER ? KivUtilityConstants.FieldTypeDiffNum : 0);

    /// <summary>
    /// The substitute carries the id, so anonymous players can still be told apart: 12 gives
    /// "No.12".
    /// </summary>
    public static string GetLicenceCheckPlayerDisplayName1(int playerId, bool isMyTeam) =>
        Text(playerId, isMyTeam, player => player.DisplayName1, string.Format(KivTextConstants.NoLicencePlayerName, playerId));

    public static string GetLicenceCheckPlayerDisplayName3(int playerId, bool isMyTeam) =>
        Text(playerId, isMyTeam, player => player.DisplayName3, string.Format(KivTextConstants.NoLicencePlayerName, playerId));

    public static string GetLicenceCheckPlayerDisplayRuby1(int playerId, bool isMyTeam) =>
        Text(playerId, isMyTeam, player => player.DisplayRuby1, "");

    public static string GetLicenceCheckPlayerCatchCopy(int playerId, bool isMyTeam) =>
        Text(playerId, isMyTeam, player => player.CatchCopy, KivTextConstants.NoLicencePlayerDescription);

    public static string GetLicenceCheckPlayerDescription(int playerId, bool isMyTeam) =>
        Text(playerId, isMyTeam, player => player.Description, "");

    /// <summary>
    /// The selector runs only for a player who is shown, while the substitute has already been
    /// built by the caller.
    /// </summary>
    static string Text(int playerId, bool isMyTeam, Func<PlayerResponseEntity, string> text, string anonymous)
    {
        var player = MasterDataModelUtility.GetPlayerMasterById(playerId);
        return IsShown(player, isMyTeam) ? text(player) : anonymous;
    }

    /// <summary>
    /// Any code other than UNDER_LICENSE counts as unlicensed, so a new licence code hides its
    /// players until it is added here.
    /// </summary>
    static bool IsShown(PlayerResponseEntity player, bool isMyTeam) => isMyTeam || player.LicenseCode == eLicenseCode.UNDER_LICENSE;
}
