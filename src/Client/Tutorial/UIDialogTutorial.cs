using System.Collections;
using Kiv.Client.Assets;

namespace Kiv.Client.Tutorial;

/// <summary>Explains a step of the tutorial with pictures and a text for each.</summary>
public sealed class UIDialogTutorial : UIDialogPages<UIDialogTutorial, UIDialogTutorial.Argument>
{
    public sealed class Argument : UIArgument
    {
        public TutorialMaster.TutorialMasterData? TutorialMasterData;
        public Action? OnClickOk;
    }

    Text m_TextDescription = null!;

    protected override IEnumerator CoInit()
    {
        if (Said.TutorialMasterData is not { } entry)
            yield break;
        yield return ShowPages(entry.Title, entry.ImageList, (name, page) => LoadAssetFile.LoadTutorialImageAsync(name, page), Said.OnClickOk);
        m_ScrollSnap.WatchEachFrame(snap => snap.snapIndex)
            .Subscribe(index => m_TextDescription.Content = entry.TextList.ElementAtOrDefault(index)).AddTo(this);
    }
}
