using System.Globalization;
using System.Text.Json.Serialization;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Storage;
using Kiv.Protocol;

namespace Kiv.LocalServer.Teams;

/// <summary>The player's team. What belongs to one feature alone has a document of its own beside it.</summary>
public sealed class Team : IDocument
{
    public const int FirstId = 10_000_001;

    public static string Kind => "team";
    [JsonIgnore] public string Key => Id.ToString(CultureInfo.InvariantCulture);

    public int Id { get; set; }
    public string Name { get; set; } = "";
    public string Comment { get; set; } = "";
    public int EmblemId { get; set; }
    public int NamingRight { get; set; } = 1;
    public long CreatedAt { get; set; }
    public long LastAccess { get; set; }
    public DateOnly BirthDate { get; set; }

    /// <summary>Back after a long absence, until the player has answered the offer that is made to him.</summary>
    public bool IsResting { get; set; }

    /// <summary>The last day with a login bonus, and how many there have been.</summary>
    public int BonusDay { get; set; }
    public int LoginDays { get; set; }
    /// <summary>On which days of this week, Sunday first, the team has received it.</summary>
    public bool[] BonusWeek { get; set; } = new bool[7];

    /// <summary>The number of the last notice that each page of the home screen has shown.</summary>
    public Dictionary<PlacementTypeCode, int> ShownNotices { get; set; } = [];
    public eTutorialStepCode TutorialStep { get; set; }

    public int Trophy { get; set; }
    public int MaxTrophy { get; set; }
    public eLeagueRankCode MaxRank { get; set; }

    public Purse Purse { get; set; } = new();
    public int TrainingPoint { get; set; }
    public int AgentPoint { get; set; }
    public List<int> Emblems { get; set; } = [];
    public List<Pennant> Pennants { get; set; } = [];
    public List<OwnedOrderCard> OrderCards { get; set; } = [];

    public List<OwnedCard> Roster { get; set; } = [];
    public List<OwnedCard> Stock { get; set; } = [];
    public Deck[] Decks { get; set; } = [];
    public int DeckInUse { get; set; }

    /// <summary>Never goes back, so that no card id is used twice.</summary>
    public long CardsMade { get; set; }

    public Career Career { get; set; } = new();

    public long NewCardId() => Id * 1_000_000L + ++CardsMade;

    public void AddTrophies(int amount)
    {
        Trophy = Math.Clamp(Trophy + amount, 0, 999_999);
        MaxTrophy = Math.Max(MaxTrophy, Trophy);
    }

    public OwnedCard? FindCard(long id) => Roster.Find(c => c.Id == id) ?? Stock.Find(c => c.Id == id);

    /// <summary>A deck as it would play now.</summary>
    public Lineup LineupOf(int deck)
    {
        var cards = Roster.ToDictionary(c => c.Id);
        return new Lineup(Id, Decks[deck].OrderCardId, [.. Decks[deck].Slots.Select(id => cards[id].ForMatch())]);
    }
}

public sealed record Pennant(int Id, long Time);

/// <summary>What a team has achieved over all its seasons.</summary>
public sealed class Career
{
    public int Win { get; set; }
    public int Lose { get; set; }
    public int Draw { get; set; }
    public Figures Total { get; set; } = new();

    /// <summary>Figures by card of the catalogue; every card that was ever owned has an entry.</summary>
    public Dictionary<int, Figures> Cards { get; set; } = [];

    /// <summary>Titles won, in the order average, runs batted in, home runs, steals, ERA, wins, saves, strikeouts.</summary>
    public int[] Titles { get; set; } = new int[8];
    public int Championships { get; set; }

    /// <summary>Seasons in which one man led in average, home runs and runs batted in, or in ERA, wins and strikeouts.</summary>
    public int BatterCrowns { get; set; }
    public int PitcherCrowns { get; set; }

    /// <summary>League matches without a hit or run, and among them those without a runner.</summary>
    public int NoHitters { get; set; }
    public int PerfectGames { get; set; }
    public CupRecord Cups { get; set; } = new();
    public CupRecord ClubCups { get; set; } = new();

    /// <summary>Clubs joined and cards listed on the market, for the missions.</summary>
    public int ClubEntries { get; set; }
    public int MarketEntries { get; set; }

    public void Meet(int cardId) => Cards.TryAdd(cardId, new Figures());
}

/// <summary>What a team has achieved in tournaments of one kind.</summary>
public sealed class CupRecord
{
    /// <summary>By stages; most tournaments have only one.</summary>
    public int[] Entries { get; set; } = new int[3];
    /// <summary>How often it was first, second and third at the end.</summary>
    public int[] Places { get; set; } = new int[3];
    public int Win { get; set; }
    public int Lose { get; set; }
    public int Draw { get; set; }
}
