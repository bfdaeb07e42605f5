using System.Collections;
using Kiv.Client.Api;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Boot;

/// <summary>Where every start begins, and every restart after an error, a change of date or a change of account.</summary>
public sealed class UIScreenSplash : UIScreen
{
    static readonly string[] NextScreens =
    [
        "UIScreenTitle", "UIHeader", "UIFooter", "UIScreenHome", "UILeague",
        "UITeamData", "UITrainingData", "UIShop", "UIClan", "UITransfers", "UITournament",
        // Their first frames are to run smoothly.
        "UIDialogPackEffect", "UIDialogPlayerEndShuffleDetail",
    ];
    static readonly TimeSpan Phase = TimeSpan.FromSeconds(1);

    KivButtonEx m_Button = null!;
    UIAnimation m_Anim = null!;

    protected override void OnStart()
    {
        SoundManager.Instance?.StopBgm();
        TeamDataModel.apiUserData.Load();
        // The title takes them from the version file again.
        var meta = ApiManager.instance.requestMeta;
        meta.packetEncryptCode = PacketEncryptCode.INVALID;
        meta.packetProtocolCode = PacketProtocolCode.INVALID;
        meta.contentTypeCode = ContentTypeCode.INVALID;

        UIInteractionManager.HideIntraction();
        StartRoutine(PrepareNextScreens());
        m_Button.Interactable = false;
        var leaving = Observable.Timer(Phase).Do(_ => m_Button.Interactable = true).Delay(Phase)
            .Subscribe(_ =>
            {
                m_Button.Interactable = false;
                m_Anim.Hide(false, () =>
                {
                    // It need not fade again when the title takes its place.
                    m_Anim.hide = UITweenData.None;
                    ScreenToTitle();
                });
            }).AddTo(this);
        m_Button.Clicks.Take(1).Subscribe(_ =>
        {
            leaving.Dispose();
            m_Button.Interactable = false;
            ScreenToTitle();
        }).AddTo(this);
    }

    /// <summary>Nothing moves here, so nobody sees that the next screens are being built.</summary>
    static IEnumerator PrepareNextScreens()
    {
        yield return new WaitForSeconds(0.5f);
        Store.Open();
        yield return null;
        if (Sprites.BuiltIn.GetSprite("UI_img_title") is { } ground)
            ground.Prepare(new(ground.Width, ground.Height));
        yield return null;
        foreach (var name in NextScreens)
        {
            if (Game.Current.Templates.Contains(name))
                // What it takes to copy these objects is found out with the first copy.
                Game.Current.Templates.PrototypeOf(name).Clone();
            yield return null;
        }
    }

    public void ScreenToTitle() => UIManager.ReqScreen<UIScreenTitle>();
}
