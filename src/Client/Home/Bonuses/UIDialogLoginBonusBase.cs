/*
 * Lets the subclass fill the dialog in Initialize, then plays the login bonus sound, even if
 * Initialize returned early.
 */
using Kiv.Protocol;

namespace Kiv.Client.Home;

public abstract class UIDialogLoginBonusBase : UIDialog
{
    public sealed class Argument : UIArgument
    {
        public ILoginBonusResponseEntity? LoginBonusEntity;
    }

    protected abstract void Initialize();

    protected override void OnStart()
    {
        Initialize();
        SoundManager.Instance?.Play(SeType.eSeType.LoginBonus);
    }
}
