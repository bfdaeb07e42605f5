using Kiv.Client.Assets;
using SkiaSharp;

namespace Kiv.Client.Matches;

/// <summary>Tells the score: both emblems, and a tile for each side that turns over to its new number.</summary>
public sealed class ScoreGetEffect : EffectBase
{
    static readonly SKColor Leads = new(0xFF, 0xD9, 0x40);

    public List<Image> teamEmblemImage = [];
    public List<Text> textScoreArray = [];

    public override void Begin(Said said, Action whenOver)
    {
        for (var side = 0; side < said.EmblemIds.Length; side++)
            LoadAssetFile.LoadTeamIconAsync(said.EmblemIds[side], teamEmblemImage[side]);
        Show(said.Scores, SKColors.White);
        base.Begin(said, whenOver);
    }

    /// <summary>While the tile stands on its edge.</summary>
    public void ScoreChangeCallback()
    {
        Show(Now.NextScores, SKColors.White);
        for (var side = 0; side < Now.NextScores.Length; side++)
            if (Now.NextScores[side] != Now.Scores[side])
                textScoreArray[side].Color = Leads;
    }

    /// <summary>At the end the winner's number shines.</summary>
    public void TellWinner()
    {
        Show(Now.NextScores, SKColors.White);
        if (Now.NextScores is [var away, var home] && away != home)
            textScoreArray[home > away ? 1 : 0].Color = Leads;
    }

    void Show(int[] scores, SKColor color)
    {
        for (var side = 0; side < scores.Length; side++)
            (textScoreArray[side].Content, textScoreArray[side].Color) = ($"{scores[side]}", color);
    }
}
