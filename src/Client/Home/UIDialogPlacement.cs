/*
 * Fetches the placement of the argument's type from TeamDataModel and loads its picture into
 * placementImage. If there is none, a null URL is passed on. Marking it as seen is left to whoever
 * opens the dialog.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>One large picture that a page shows once.</summary>
public sealed class UIDialogPlacement : UIDialog<UIDialogPlacement, UIDialogPlacement.UIDialogPlacementArgument>
{
    public sealed class UIDialogPlacementArgument : UIArgument
    {
        public PlacementTypeCode callType = PlacementTypeCode.INVALID;
    }

    public RawImage? placementImage;

    protected override void OnStart() => Setup(TeamDataModel.GetPlacement(Said.callType)?.PlacementUrl);

    void Setup(string? url) => LoadAssetFile.LoadBannerTextureAsync(url, placementImage, KivUtilityConstants.PlacementBannerDefaultSize);
}
