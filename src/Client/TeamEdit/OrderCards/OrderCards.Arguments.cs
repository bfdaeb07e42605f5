using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

public sealed partial class OrderIcon : Component
{
    /// <summary>Whose order cards are shown, and what a tap leads to. A mode is another when it holds all of its bits.</summary>
    [Flags]
    public enum eMode
    {
        FromMaster = 1,
        FromTeam = 2,
        OpenDetail = 1024,
        Edit = FromTeam | OpenDetail | 2048,
        Shop = FromMaster | OpenDetail | 4096,
        Album = FromMaster | OpenDetail | 8192,
        TeamEditor = Edit | 16384,
    }
}

public sealed partial class UIDialogOrderList : UIDialog
{
    public sealed class Argument : UIArgument
    {
        public OrderIcon.eMode mode = OrderIcon.eMode.FromMaster;
        public ReactiveCollection<int> list = [];
    }
}

public sealed partial class UIDialogOrderDetail : UIDialog
{
    public sealed class UIDialogOrderDetailArgument : UIArgument
    {
        public FormationResponseEntity? formationMaster;
        /// <summary>To page through.</summary>
        public List<int>? formationIdList;
        public OrderIcon.eMode operation;
        public bool isFlickable;
    }
}
