/*
 * Registers a new team, handles the check of and consent to the terms, and deletes the account.
 * Registration is the one step here with a side effect: after its response is read,
 * PostDeserialize stores the new team id in the shared request metadata of ApiTransport.Current.
 * The terms and delete requests carry no fields of their own.
 */
using System.Globalization;

namespace Kiv.Protocol;

[ApiPost("regist")]
public sealed partial class RegistRequestPacket(
    string teamName, int birthYear, int birthMonth, int birthDay, string advertisingId = "", int parentTeamId = -1)
    : ApiRequest<RegistRequestPacket, RegistResponsePacket>
{
    [Wire(0)] public string teamName = teamName;
    [Wire(1)] public int birthYear = birthYear;
    [Wire(2)] public int birthMonth = birthMonth;
    [Wire(3)] public int birthDay = birthDay;
    [Wire(4)] public string advertisingId = advertisingId;
    [Wire(5)] public int parentTeamId = parentTeamId;

    /// <summary>From here on every request names the new team.</summary>
    public override void PostDeserialize(RegistResponsePacket response)
    {
        // teamId starts at 0, so a response that brings no id leaves the current playerId as it
        // was. An id of 1234 is stored as the text 1234.
        if (response.teamId > 0)
            ApiTransport.Current.requestMeta.playerId = response.teamId.ToString(CultureInfo.InvariantCulture);
    }
}

public sealed partial class RegistResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int teamId;
    /// <summary>
    /// The initial objects and lists only stand until a value is assigned; they do not keep a null
    /// from being assigned later.
    /// </summary>
    [Wire(2)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(3)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(4)] public List<TeamFormationResponseEntity> teamFormationList = [];
    [Wire(5)] public List<TeamDeckResponseEntity> teamDeckList = [];
    [Wire(6)] public List<TeamPlayerResponseEntity> teamPlayerList = [];
    [Wire(7)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}

[ApiGet("terms/check")]
public sealed partial class TermsCheckRequestPacket : ApiRequest<TermsCheckRequestPacket, TermsCheckResponsePacket>;

/// <summary>Whether the user has to agree to the terms, for the first time or again.</summary>
public sealed partial class TermsCheckResponsePacket : ApiResponsePacket
{
    [Wire(1)] public bool isUpdate;
    [Wire(2)] public string termdWording = "";
}

[ApiGet("terms/agree")]
public sealed partial class TermsAgreeRequestPacket : ApiRequest<TermsAgreeRequestPacket, TermsAgreeResponsePacket>;

/// <summary>
/// Adds no fields, so the caller learns only what ApiResponsePacket itself carries.
/// </summary>
public sealed class TermsAgreeResponsePacket : ApiResponsePacket;

[ApiPost("delete")]
public sealed partial class AccountDeleteRequestPacket : ApiRequest<AccountDeleteRequestPacket, AccountDeleteResponsePacket>;

public sealed class AccountDeleteResponsePacket : ApiResponsePacket;
