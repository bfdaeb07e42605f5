using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>The bonuses of the latest login, in the order in which they are shown.</summary>
public static class LoginBonusModel
{
    public static List<ILoginBonusResponseEntity> LoginBonusResponseEntityList { get; } = [];

    /// <summary>The team has been founded today.</summary>
    public static bool IsFirstDay => LoginBonusResponseEntityList.Exists(bonus => bonus is EventLoginBonusResponseEntity { LoginDayCount: 1 });

    static LoginBonusModel()
    {
        Store.OnReset(LoginBonusResponseEntityList.Clear);
        Store.Fill(Take, LoginRequestPacket.response);
    }

    static void Take(LoginResponsePacket login)
    {
        LoginBonusResponseEntityList.Clear();
        if (login.SeasonLoginBonusResponseEntity is { LoginBonusRewardEntityList.Count: > 0 } season)
            LoginBonusResponseEntityList.Add(season);
        LoginBonusResponseEntityList.AddRange(login.EventLoginBonusResponseEntityList);
    }
}
