using Kiv.Engine.Drawing;
using SkiaSharp;
using Xunit;

namespace Kiv.Engine.Tests.Drawing;

public sealed class BitmapSpriteTests
{
    [Fact]
    public void What_nobody_sees_makes_room_and_comes_back()
    {
        var (unseen, seen) = (Read(SKColors.Red), Read(SKColors.Lime));
        for (var frame = 0; frame < 3; frame++)
        {
            // Each alone is more than a screen of this size may keep.
            Dots.MakeRoom(screenSize: 100);
            _ = seen.Image;
        }
        Assert.Equal((true, false), (unseen.IsLetGo, seen.IsLetGo));
        Assert.Equal(SKColors.Red, unseen.Image.PeekPixels().GetPixelColor(20, 20));
    }

    static BitmapSprite Read(SKColor color)
    {
        using var bitmap = new SKBitmap(40, 40);
        bitmap.Erase(color);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return BitmapSprite.Read("", png.AsSpan());
    }
}
