/*
 * Holds raw counts for a whole team and for a single card, fielding and pitching side by side. The
 * statistics from fielderTpa to pitcherEr are the same in both and in the same order, but sit two
 * indexes lower in the card's record: fielderTpa is 4 for the team and 2 for the card, pitcherEr
 * 38 and 36. No rates are stored; a reader has to work them out and allow for a zero divisor.
 */
namespace Kiv.Protocol;

/// <summary>Totals of a team.</summary>
public sealed partial class TeamResultResponseEntity : ResponseEntity
{
    [Wire(0)] public int games;
    [Wire(1)] public int win;
    [Wire(2)] public int lose;
    [Wire(3)] public int draw;
    [Wire(4)] public int fielderTpa;
    /// <summary>
    /// The counts are int, so an average needs a conversion first: 30 hits in 100 at bats give 0 in
    /// integer division, 0.3 in floating point. With 0 at bats, integer division throws.
    /// </summary>
    [Wire(5)] public int fielderAb;
    [Wire(6)] public int fielderR;
    [Wire(7)] public int fielderH;
    [Wire(8)] public int fielder2b;
    [Wire(9)] public int fielder3b;
    [Wire(10)] public int fielderHr;
    [Wire(11)] public int fielderRbi;
    [Wire(12)] public int fielderSo;
    [Wire(13)] public int fielderBb;
    [Wire(14)] public int fielderHbp;
    [Wire(15)] public int fielderIbb;
    [Wire(16)] public int fielderSh;
    [Wire(17)] public int fielderSf;
    [Wire(18)] public int fielderSb;
    [Wire(19)] public int fielderA;
    [Wire(20)] public int fielderGidp;
    [Wire(21)] public int fielderE;
    [Wire(22)] public int pitcherGp;
    [Wire(23)] public int pitcherCg;
    [Wire(24)] public int pitcherSho;
    [Wire(25)] public int pitcherW;
    [Wire(26)] public int pitcherL;
    [Wire(27)] public int pitcherHld;
    [Wire(28)] public int pitcherSv;
    [Wire(29)] public int pitcherPa;
    /// <summary>
    /// 20 outs are 6 innings and 2 outs: 20 / 3 and 20 % 3.
    /// </summary>
    [Wire(30)] public int pitcherIp; // outs, not innings
    [Wire(31)] public int pitcherH;
    [Wire(32)] public int pitcherHr;
    [Wire(33)] public int pitcherSo;
    [Wire(34)] public int pitcherBb;
    [Wire(35)] public int pitcherHbp;
    [Wire(36)] public int pitcherWp;
    [Wire(37)] public int pitcherR;
    [Wire(38)] public int pitcherEr;
}

/// <summary>Totals of one card.</summary>
public sealed partial class PlayerResultResponseEntity : ResponseEntity
{
    /// <summary>
    /// Unlike the team's totals, this record names its owner. SetPlayerId changes this field and
    /// resets no counter, so an empty record has to start from a new object.
    /// </summary>
    [Wire(0)] public int playerId;
    [Wire(1)] public int fielderGames;
    [Wire(2)] public int fielderTpa;
    [Wire(3)] public int fielderAb;
    [Wire(4)] public int fielderR;
    [Wire(5)] public int fielderH;
    [Wire(6)] public int fielder2b;
    [Wire(7)] public int fielder3b;
    [Wire(8)] public int fielderHr;
    [Wire(9)] public int fielderRbi;
    [Wire(10)] public int fielderSo;
    [Wire(11)] public int fielderBb;
    [Wire(12)] public int fielderHbp;
    [Wire(13)] public int fielderIbb;
    [Wire(14)] public int fielderSh;
    [Wire(15)] public int fielderSf;
    [Wire(16)] public int fielderSb;
    [Wire(17)] public int fielderA;
    [Wire(18)] public int fielderGidp;
    [Wire(19)] public int fielderE;
    [Wire(20)] public int pitcherGp;
    [Wire(21)] public int pitcherCg;
    [Wire(22)] public int pitcherSho;
    [Wire(23)] public int pitcherW;
    [Wire(24)] public int pitcherL;
    [Wire(25)] public int pitcherHld;
    [Wire(26)] public int pitcherSv;
    [Wire(27)] public int pitcherPa;
    [Wire(28)] public int pitcherIp; // outs, not innings
    [Wire(29)] public int pitcherH;
    [Wire(30)] public int pitcherHr;
    [Wire(31)] public int pitcherSo;
    [Wire(32)] public int pitcherBb;
    [Wire(33)] public int pitcherHbp;
    [Wire(34)] public int pitcherWp;
    [Wire(35)] public int pitcherR;
    [Wire(36)] public int pitcherEr;

    /// <summary>Makes an empty record for a card that never played.</summary>
    public void SetPlayerId(int id) => playerId = id;
}
