using System.Collections;
using Kiv.Client.Assets;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Matches;

/// <summary>One side of a result: the team, its runs and what became of it.</summary>
public sealed class MatchResultTeam : Component
{
    const string ScoreUnknownText = "?";

    enum eGainTrophyToggle { Draw, Win, Lose }

    Image m_Emblem = null!;
    Text m_TeamName = null!, m_ClubName = null!, m_Trophy = null!, m_GainTrophy = null!, m_Score = null!;
    CompositeToggle m_GainTrophyToggle = null!;
    /// <summary>On for the own team's number.</summary>
    CompositeToggle m_ScoreToggle = null!;
    /// <summary>Its states are the result codes.</summary>
    CompositeToggle m_ResultToggle = null!;
    UIAnimation m_Stamp = null!;
    RectTransform m_Tile = null!;

    int _score, _gainTrophy;
    eMatchResultCode _result;

    public int teamId { get; private set; }
    public bool isMyTeam => teamId == TeamDataModel.TeamId;

    public SeType.eSeType resultSound => _result switch
    {
        eMatchResultCode.WIN => SeType.eSeType.MatchWin,
        eMatchResultCode.LOSE => SeType.eSeType.MatchLose,
        _ => SeType.eSeType.MatchDraw,
    };

    /// <param name="isLeague">The trophies are those that this match led to; else they are today's, which may be a secret.</param>
    public void SetTeam(MatchTeamResultResponseEntity team, int score, eMatchResultCode result, bool isLeague)
    {
        (teamId, _score, _gainTrophy, _result) = (team.TeamId, score, team.GainTrophy, result);
        m_TeamName.Content = team.TeamName;
        UILeague.SetClubName(m_ClubName, team.ClubName);
        // The grey of those without a club cannot be read on the picture.
        m_ClubName.Color = SKColors.White;
        m_Trophy.Content = isLeague ? KivGlobalParameter.GetTeamTrophy(team.Trophy) : SecretNumbers.Trophies(team.TeamId, team.Trophy);
        LoadAssetFile.LoadTeamIconAsync(team.TeamEmblemId, m_Emblem);
        m_ScoreToggle.booleanValue = isMyTeam;
        m_ResultToggle.indexValue = (int)result;
    }

    public void ShowScore(bool open)
    {
        m_Score.Content = open ? $"{_score}" : ScoreUnknownText;
        m_Trophy.Owner.SetActive(open);
        m_Stamp.Owner.SetActive(open);
        m_GainTrophy.Content = open ? $"{_gainTrophy:+0;-0}" : ScoreUnknownText;
        m_GainTrophyToggle.indexValue = (int)(!open || _gainTrophy == 0 ? eGainTrophyToggle.Draw
            : _gainTrophy > 0 ? eGainTrophyToggle.Win
            : eGainTrophyToggle.Lose);
    }

    /// <summary>The tile falls over like that of a scoreboard.</summary>
    public IEnumerator TurnScore()
    {
        const float half = 0.12f;
        Game.Current.Tweens.Scale(m_Tile, new(1, 0, 1), half).SetEase(Ease.InQuad);
        yield return new WaitForSeconds(half);
        m_Score.Content = $"{_score}";
        SoundManager.Instance?.Play(SeType.eSeType.OpenCard);
        Game.Current.Tweens.Scale(m_Tile, new(1, 1, 1), half * 2).SetEase(Ease.OutBack);
        yield return new WaitForSeconds(half * 2);
    }

    public void StampResult()
    {
        m_Stamp.Owner.SetActive(true);
        m_Stamp.Show(false);
    }
}
