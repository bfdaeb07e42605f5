using Kiv.Client.Api;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Boot;

/// <summary>Where every start begins, and every restart after an error, a change of date or a change of account.</summary>
public sealed class UIScreenSplash : UIScreen
{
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

        m_Button.Interactable = false;
        var leaving = Observable.Timer(Phase).Do(_ => m_Button.Interactable = true).Delay(Phase)
            .Subscribe(_ =>
            {
                m_Button.Interactable = false;
                m_Anim.Hide(false, ScreenToTitle);
            }).AddTo(this);
        m_Button.Clicks.Take(1).Subscribe(_ =>
        {
            leaving.Dispose();
            m_Button.Interactable = false;
            ScreenToTitle();
        }).AddTo(this);
    }

    public void ScreenToTitle() => UIManager.ReqScreen("UIScreenTitle");
}
