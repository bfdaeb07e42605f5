/*
 * Switches between two windows: an encouragement during the tutorial, and otherwise the next match
 * time with a random hint. While the tutorial runs, each new tutorial id calls SetInfo again;
 * outside it OnStart subscribes to nothing, so the owner has to call SetInfo.
 */
using Kiv.Client.Data;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>Stands in the series' place until the team has a league: when its first match is, and something to do until then.</summary>
public sealed class UINonLeagueInfo : Component
{
    public SceneObject messageWindow = null!, tutorialMessageWindow = null!;
    public Text tutorialMessage = null!, nextGameTime = null!, guideMessage = null!;

    protected override void OnStart()
    {
        if (TutorialManager.IsTutorial())
            TutorialManager.Instance?.NowTutorialId.Subscribe(_ => SetInfo()).AddTo(this);
    }

    public void SetInfo()
    {
        // At step Image5_1 the match window already appears, although the tutorial is still
        // running.
        var isLearning = TutorialManager.IsTutorial() && !TutorialManager.IsTutorialId(eTutorialId.Image5_1);
        messageWindow.SetActive(!isLearning);
        tutorialMessageWindow.SetActive(isLearning);
        if (isLearning)
        {
            tutorialMessage.Content = "チュートリアル中です。\nオーナーがんばって下さい!";
            return;
        }
        // MinValue means that no time is known; the time text then stays as it was, but a hint is
        // still chosen.
        var next = RegularSeriesDataModel.NextWeekMatchTime;
        if (next == DateTime.MinValue)
            Debug.LogError("次回試合時刻がありません");
        else
            nextGameTime.Content = $"{next.Month}/{next.Day}  {next.Hour,2}:{next.Minute:D2}";
        guideMessage.Content = KivTextConstants.LeagueInfoGuideText[Random.Shared.Next(KivTextConstants.LeagueInfoGuideText.Count)];
    }
}
