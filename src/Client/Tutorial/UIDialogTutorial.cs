/*
 * Hands the entry's title, pictures and texts to ShowPages, which pairs pictures and texts by
 * index; turning and closing come from the base class.
 */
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

    protected override IEnumerator CoInit()
    {
        // Without an entry no pages are made, and OnClickOk is not stored.
        if (Said.TutorialMasterData is not { } entry)
            yield break;
        yield return ShowPages(entry.Title, entry.ImageList, entry.TextList,
            (name, page) => LoadAssetFile.LoadTutorialImageAsync(name, page), Said.OnClickOk);
    }
}
