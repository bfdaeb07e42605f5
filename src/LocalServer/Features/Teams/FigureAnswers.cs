/*
 * Copies counted figures into the flat result records that the client reads, for a card, a team
 * and an order card. The methods only read their arguments and return a new record, so callers
 * supply what the figures lack, such as the card id or the team's wins. TeamAnswers and
 * RivalAnswers build their results through them.
 */
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Teams;

/// <summary>Figures in the form of the game's records.</summary>
public static class FigureAnswers
{
    /// <summary>
    /// Figures do not know their card, hence the id as a parameter. pitcherIp takes Stat.POuts as
    /// it stands, with no division into innings, and fielderA is filled from Stat.Cs.
    /// </summary>
    public static PlayerResultResponseEntity ToPlayerResult(this Figures f, int cardId) => new()
    {
        playerId = cardId, fielderGames = f[Stat.Games], fielderTpa = f[Stat.Tpa], fielderAb = f[Stat.Ab], fielderR = f[Stat.R],
        fielderH = f[Stat.H], fielder2b = f[Stat.Double], fielder3b = f[Stat.Triple], fielderHr = f[Stat.Hr],
        fielderRbi = f[Stat.Rbi], fielderSo = f[Stat.So], fielderBb = f[Stat.Bb], fielderHbp = f[Stat.Hbp],
        fielderIbb = f[Stat.Ibb], fielderSh = f[Stat.Sh], fielderSf = f[Stat.Sf], fielderSb = f[Stat.Sb], fielderA = f[Stat.Cs],
        fielderGidp = f[Stat.Gidp], fielderE = f[Stat.E], pitcherGp = f[Stat.PGames], pitcherCg = f[Stat.PComplete],
        pitcherSho = f[Stat.PShutout], pitcherW = f[Stat.PWin], pitcherL = f[Stat.PLose], pitcherHld = f[Stat.PHold],
        pitcherSv = f[Stat.PSave], pitcherPa = f[Stat.PBatters], pitcherIp = f[Stat.POuts], pitcherH = f[Stat.PH],
        pitcherHr = f[Stat.PHr], pitcherSo = f[Stat.PSo], pitcherBb = f[Stat.PBb], pitcherHbp = f[Stat.PHbp],
        pitcherWp = f[Stat.PWild], pitcherR = f[Stat.PR], pitcherEr = f[Stat.PEr],
    };

    public static TeamResultResponseEntity ToTeamResult(this Career career) =>
        ToTeamResult(career.Total, career.Win, career.Lose, career.Draw);

    /// <summary>
    /// The number of games is the sum of the three results, so 60 wins, 50 losses and 3 draws give
    /// 113. The team's results come in separately from the figures because a rival's are worked out
    /// without any: RivalAnswers passes fresh Figures with them.
    /// </summary>
    public static TeamResultResponseEntity ToTeamResult(Figures f, int win, int lose, int draw) => new()
    {
        games = win + lose + draw, win = win, lose = lose, draw = draw, fielderTpa = f[Stat.Tpa], fielderAb = f[Stat.Ab],
        fielderR = f[Stat.R], fielderH = f[Stat.H], fielder2b = f[Stat.Double], fielder3b = f[Stat.Triple], fielderHr = f[Stat.Hr],
        fielderRbi = f[Stat.Rbi], fielderSo = f[Stat.So], fielderBb = f[Stat.Bb], fielderHbp = f[Stat.Hbp],
        fielderIbb = f[Stat.Ibb], fielderSh = f[Stat.Sh], fielderSf = f[Stat.Sf], fielderSb = f[Stat.Sb], fielderA = f[Stat.Cs],
        fielderGidp = f[Stat.Gidp], fielderE = f[Stat.E], pitcherGp = f[Stat.PGames], pitcherCg = f[Stat.PComplete],
        pitcherSho = f[Stat.PShutout], pitcherW = f[Stat.PWin], pitcherL = f[Stat.PLose], pitcherHld = f[Stat.PHold],
        pitcherSv = f[Stat.PSave], pitcherPa = f[Stat.PBatters], pitcherIp = f[Stat.POuts], pitcherH = f[Stat.PH],
        pitcherHr = f[Stat.PHr], pitcherSo = f[Stat.PSo], pitcherBb = f[Stat.PBb], pitcherHbp = f[Stat.PHbp],
        pitcherWp = f[Stat.PWild], pitcherR = f[Stat.PR], pitcherEr = f[Stat.PEr],
    };

    /// <summary>
    /// Of the figures only runs are known for an order card: those scored go to fielderR, those
    /// conceded to pitcherR. Here games is copied from the card, not summed.
    /// </summary>
    public static FormationResultResponseEntity ToResult(this OwnedOrderCard card) => new()
    {
        formationId = card.Id, winnerCount = card.Winner, secondCount = card.Second, thirdCount = card.Third,
        games = card.Games, win = card.Win, lose = card.Lose, draw = card.Draw, fielderR = card.RunsFor, pitcherR = card.RunsAgainst,
    };
}
