using System.Text.Json;
using Kiv.Client.Assets;

namespace Kiv.Client.Tutorial;

/// <summary>The pictures of one guide.</summary>
public sealed record GuideMasterData(UIDialogGuide.eType GuideType, IReadOnlyList<string> imageList);

public sealed class GuideMaster(List<GuideMasterData> list)
{
    public GuideMasterData? GetData(UIDialogGuide.eType guideType) => list.Find(guide => guide.GuideType == guideType);

    public static GuideMaster Parse(ReadOnlySpan<byte> json) =>
        new(JsonSerializer.Deserialize<List<GuideMasterData>>(json, JsonSerializerOptions.Web)
            ?? throw new InvalidDataException("There are no guides"));
}

/// <summary>Knows the guides that explain a page of the home screen at the first visit.</summary>
public sealed class GuideManager
{
    public static GuideManager Instance { get; } = new();

    GuideMaster? _guideMaster;

    public void Initialize() => LoadAssetFile.LoadGuideMasterAsync(master => _guideMaster = master);
    public GuideMasterData? GetMasterData(UIDialogGuide.eType type) => _guideMaster?.GetData(type);
}
