namespace Kiv.Protocol;

[ApiPost("placement/showed")]
public sealed class PlacementRequestPacket(int placementType) : ApiRequest<PlacementRequestPacket, PlacementResponsePacket>
{
    [Wire(0)] public int placementType = placementType;
}

public sealed class PlacementResponsePacket : ApiResponsePacket;

/// <summary>A notice with a picture that is shown once on its page.</summary>
public sealed partial class PlacementResponseEntity : ResponseEntity
{
    [Wire(0)] public int placementType;
    [Wire(1)] public bool isShowed;
    [Wire(2)] public string placementUrl = "";

    public PlacementTypeCode PlacementType => (PlacementTypeCode)placementType;

    /// <summary>The client marks a notice the moment it shows it.</summary>
    public bool IsShowed { get; set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        IsShowed = isShowed;
    }
}
