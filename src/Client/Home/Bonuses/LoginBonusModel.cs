using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>The bonuses of the latest login, in the order in which they are shown.</summary>
public static class LoginBonusModel
{
    public static List<ILoginBonusResponseEntity> LoginBonusResponseEntityList { get; } = [];

    static int _told;

    /// <summary>Each once: the player comes back to the home screen many times.</summary>
    public static IEnumerable<ILoginBonusResponseEntity> Untold()
    {
        while (_told < LoginBonusResponseEntityList.Count)
            yield return LoginBonusResponseEntityList[_told++];
    }

    /// <summary>The team has been founded today.</summary>
    public static bool IsFirstDay =>
        LoginBonusResponseEntityList.Exists(bonus => bonus is EventLoginBonusResponseEntity { LoginDayCount: 1 });

    static LoginBonusModel()
    {
        Store.OnReset(LoginBonusResponseEntityList.Clear);
        Store.Fill(Take, LoginRequestPacket.response);
    }

    static void Take(LoginResponsePacket login)
    {
        _told = 0;
        LoginBonusResponseEntityList.Clear();
        if (login.SeasonLoginBonusResponseEntity is { LoginBonusRewardEntityList.Count: > 0 } season)
            LoginBonusResponseEntityList.Add(season);
        LoginBonusResponseEntityList.AddRange(login.EventLoginBonusResponseEntityList);
    }
}
