/*
 * Holds the club entity that is handed over on opening.
 */
using Kiv.Protocol;

namespace Kiv.Client.Club;

public sealed partial class UIDialogClanDetail : UIDialog
{
    public sealed class Argument : UIArgument
    {
        public ClubInfoResponseEntity? entity;
    }
}
