/*
 * Lets a team move to another device by a password that is stored only as a salted hash. Configure
 * checks the password and stores a TransferPassword for the session's team, and Settings reports
 * whether one exists. TakeOver finds it by team id, compares hashes, binds the team to the calling
 * session's Uid and removes the password. The Failures count in the document links one attempt to
 * the next.
 */
using System.Security.Cryptography;
using System.Text;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Accounts;

/// <summary>The password with which a team can be taken over by another device, once.</summary>
public sealed class TransferPassword : TeamDocument, IDocument
{
    public static string Kind => "transfer";
    public byte[] Salt { get; set; } = [];
    public byte[] Hash { get; set; } = [];

    /// <summary>Wrong attempts since the password was set; after too many it is worthless.</summary>
    public int Failures { get; set; }
}

public static class Transfers
{
    /// <summary>
    /// Both HashOf calls share the iteration count, so changing it makes hashes that are already
    /// stored impossible to match.
    /// </summary>
    const int Iterations = 100_000, MostFailures = 10;

    static byte[] HashOf(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, Iterations, HashAlgorithmName.SHA256, 32);

    public static List<TeamDataMigrationResponseEntity> Settings(Session session, int teamId) =>
        session.Documents.Find<TransferPassword>(teamId) == null ? [] :
        [new() { teamId = teamId, accountType = (int)eSnsAccountTypeCode.PASSWORD, status = (int)eTeamDataMigrationStatusCode.CONFIGURE }];

    public static TeamConfigureDataMigrationResponsePacket Configure(TeamConfigureDataMigrationRequestPacket request, Session session)
    {
        var password = request.userId ?? "";
        Refusal.Unless(request.accountType == (int)eSnsAccountTypeCode.PASSWORD && password.Length is >= 6 and <= 64
            && password.All(char.IsAsciiLetterOrDigit),
            eKivApiErrorCode.INVALID_PARAM, "パスワードは半角英数字6文字以上で入力してください。");
        var salt = RandomNumberGenerator.GetBytes(16);
        var teamId = session.Team.Id;
        session.Documents.Add(new TransferPassword { TeamId = teamId, Salt = salt, Hash = HashOf(password, salt) });
        return new() { teamDataMigrationList = Settings(session, teamId) };
    }

    public static TeamDataMigrationResponsePacket TakeOver(TeamDataMigrationRequestPacket request, Session session)
    {
        var setting = int.TryParse(request.account, out var teamId) ? session.Documents.Find<TransferPassword>(teamId) : null;
        Refusal.Unless(request.accountType == (int)eSnsAccountTypeCode.PASSWORD && setting != null,
            eKivApiErrorCode.TEAM_DATA_MIGRATION_NOT_CONFIGURE, "引き継ぎが設定されていません。");
        Refusal.Unless(session.Uid.Length > 0, eKivApiErrorCode.INVALID_PARAM, "引き継ぎに失敗しました。");
        // Once Failures has reached 10 the hash is not even computed, so the right password is
        // refused too.
        if (setting!.Failures >= MostFailures
            || !CryptographicOperations.FixedTimeEquals(setting.Hash, HashOf(request.userId ?? "", setting.Salt)))
        {
            setting.Failures++;
            // KeepsChanges lets the raised count outlive the refusal; without it the limit would
            // never be reached.
            throw new Refusal(eKivApiErrorCode.TEAM_DATA_MIGRATION_NOT_FOUND, "ユーザーIDまたはパスワードが正しくありません。") { KeepsChanges = true };
        }
        // Accounts with another Uid lose the team here, which leaves it to the new device alone.
        foreach (var old in session.Documents.All<Account>().Where(a => a.TeamId == teamId && a.Uid != session.Uid))
            session.Documents.Remove(old);
        session.Open(session.Documents.Add(new Account { Uid = session.Uid, TeamId = teamId, AgreedTerms = AccountFeature.TermsVersion }));
        // Removed only after success, so the same password cannot move the team a second time.
        session.Documents.Remove(setting);
        return new() { teamId = teamId };
    }
}
