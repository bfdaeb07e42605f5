/*
 * Declares a dialog argument that carries one mission type for the tab.
 */
using Kiv.Protocol;

namespace Kiv.Client.Home;

public sealed partial class UIDialogMission : UIDialog
{
    public sealed class Argument : UIArgument
    {
        public eMissionType tabType;
    }
}
