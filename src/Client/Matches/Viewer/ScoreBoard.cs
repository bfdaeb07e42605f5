using System.Numerics;
using Kiv.Client.Assets;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>The line score: a row for each side, the away side above.</summary>
public sealed class ScoreBoard : Component
{
    public List<ScoreTeam> scoreTeamList = [];

    public void SetTeamEmblemId(eHalfInningCode side, int teamEmblemId)
    {
        if (teamEmblemId != -1)
            LoadAssetFile.LoadTeamIconAsync(teamEmblemId, scoreTeamList[(int)side].teamLogoImage);
    }

    /// <param name="scoreArray">A row for each side; -1 is drawn empty.</param>
    /// <param name="playBallEnd">Marks a last half inning that was not played, or not to its end.</param>
    /// <param name="isNews">What changes is to be noticed.</param>
    public void SetScore(int[][] scoreArray, bool playBallEnd, bool isNews = false)
    {
        for (var side = 0; side < scoreTeamList.Count; side++)
            for (var cell = 0; cell < scoreArray[side].Length; cell++)
                if (scoreTeamList[side].SetScore(cell, scoreArray[side][cell]) && isNews)
                    scoreTeamList[side].scorePartsList[cell].scoreText.Rect.Pop();
        if (!playBallEnd)
            return;
        const int last = MatchReplay.Innings - 1;
        var (away, home) = (scoreArray[0].Take(MatchReplay.Innings).Sum(), scoreArray[1].Take(last).Sum());
        if (away < home)
            scoreTeamList[1].SetScore(last, "X");
        else if (away < home + scoreArray[1][last])
            scoreTeamList[1].SetScore(last, $"{scoreArray[1][last]}X");
    }

    /// <summary>Lights the half inning that is being played.</summary>
    public void Selected(int inningCount, int halfInning, bool visibleFlag)
    {
        for (var side = 0; side < scoreTeamList.Count; side++)
            for (var cell = 0; cell < scoreTeamList[side].scorePartsList.Count; cell++)
                scoreTeamList[side].scorePartsList[cell].Selected(visibleFlag && side == halfInning && cell == inningCount);
    }
}

/// <summary>One side's nine innings, runs, hits and errors.</summary>
public sealed class ScoreTeam : Component
{
    public Image teamLogoImage = null!;
    public List<ScoreParts> scorePartsList = [];

    /// <summary>Whether the tile showed something else.</summary>
    public bool SetScore(int cell, int score) => SetScore(cell, score < 0 ? "" : $"{score}");
    public bool SetScore(int cell, string text) => cell < scorePartsList.Count && scorePartsList[cell].SetScore(text);
}

/// <summary>A tile of the board.</summary>
public sealed class ScoreParts : Component
{
    public Text scoreText = null!;
    public SceneObject selectedImage = null!;

    public bool SetScore(string text)
    {
        var isNew = scoreText.Content != text;
        scoreText.Content = text;
        return isNew;
    }

    public void Selected(bool enabledFlag) => selectedImage.SetActive(enabledFlag);
}

/// <summary>Inning, balls, strikes and outs.</summary>
public sealed class CountBoard : Component
{
    public CompositeToggleGroup toggleBallCount = null!, toggleStrikeCount = null!, toggleOutCount = null!;
    public Text textInning = null!;

    public void SetCount(int strikeCnt, int ballCnt, int outCnt)
    {
        toggleStrikeCount.Light((1 << strikeCnt) - 1);
        toggleBallCount.Light((1 << ballCnt) - 1);
        toggleOutCount.Light((1 << outCnt) - 1);
    }

    public void SetInning(string inningTxt) => textInning.Content = inningTxt;
}

static class Lamps
{
    const float PopTime = 0.4f;

    /// <summary>Each bit is a lamp; those that go on are noticed.</summary>
    public static void Light(this CompositeToggleGroup lamps, int mask)
    {
        var news = mask & ~Math.Max(0, lamps.maskValue);
        lamps.maskValue = mask;
        for (var i = 0; i < lamps.groupedToggles.Count; i++)
            if ((news >> i & 1) == 1)
                lamps.groupedToggles[i].Rect.Pop();
    }

    public static void Pop(this RectTransform rect)
    {
        rect.Scale = new(1.5f, 1.5f, 1);
        Game.Current.Tweens.Scale(rect, Vector3.One, PopTime).SetEase(Ease.OutBack);
    }
}
