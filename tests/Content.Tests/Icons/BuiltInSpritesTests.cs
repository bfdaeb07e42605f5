/*
 * Checks the built-in sprites by name and by their pixels. The first test joins a start with each
 * of the ends split at spaces, so "UI_icon_rank" and "_league01" ask for "UI_icon_rank_league01".
 * The second runs once for each sprite, draws it on a bitmap larger than the sprite and counts the
 * visible pixels inside and outside its field.
 */
using Kiv.Content.Icons;
using SkiaSharp;
using Xunit;

namespace Kiv.Content.Tests.Icons;

public class BuiltInSpritesTests
{
    public static TheoryData<string> Names => [.. BuiltInSprites.All.Keys];

    /// <summary>Names that the game builds from codes, so that no compiler would miss them.</summary>
    [Theory]
    [InlineData("UI_icon_condition_", "01 02 03 04 05")]
    [InlineData("UI_icon_position_", "01 02 03 04 catcher first second third short left center right dh pinchhitter starter setupper closer")]
    [InlineData("UI_icon_rank", "01 02 03 04 05 _league01 _league02 _league03 _league04 _league05 _league06 _league07")]
    [InlineData("UI_icon_ModelTeamCode_team_", "01 02 03 04 05 06 07 08 09 10 11 12 13")]
    [InlineData("UI_icon_menu_", "shop_on shop_off team_on team_off league_on league_off club_on club_off transfer_on transfer_off tournament_on tournament_off")]
    [InlineData("UI_btn_", "01 02 03 04 09 menu_on")]
    [InlineData("UI_icon_", "crystal_bonus gold_bonus order_bonus pack_bonus pack_03 pack_04 time gold crystal ticket point attention training_02")]
    [InlineData("UI_img_", "agent_000 gold01")]
    [InlineData("UI_text_results_", "win lose draw")]
    [InlineData("", "UI_arrow_01 crystal gold trophy training_02 rank01 rank02 rank03 rank04 rank05")]
    public void Every_name_that_codes_turn_into_has_a_sprite(string start, string ends) =>
        Assert.All(ends.Split(' '), end => Assert.NotNull(BuiltInSprites.Find(start + end)));

    [Theory]
    [MemberData(nameof(Names))]
    public void A_sprite_is_visible_and_stays_in_its_field(string name)
    {
        // Room around the sprite, so that strokes beyond its field land on the bitmap and can be
        // counted instead of being cut off.
        const int margin = 24;
        var sprite = BuiltInSprites.All[name];
        int width = (int)Math.Ceiling(sprite.Width), height = (int)Math.Ceiling(sprite.Height);
        using var bitmap = new SKBitmap(width + 2 * margin, height + 2 * margin);
        // The canvas is disposed before the pixels are read, which ends the drawing first.
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Translate(margin, margin);
            sprite.Draw(canvas);
        }

        // One pixel more on each side than the sprite, for soft edges. With a width of 100 the
        // sprite covers columns 24 to 123 and the field columns 23 to 124.
        var field = SKRectI.Create(margin - 1, margin - 1, width + 2, height + 2);
        int inside = 0, outside = 0;
        for (var y = 0; y < bitmap.Height; y++)
            for (var x = 0; x < bitmap.Width; x++)
                if (bitmap.GetPixel(x, y).Alpha > 24)
                {
                    if (field.Contains(x, y))
                        inside++;
                    else
                        outside++;
                }
        Assert.Equal(0, outside);
        Assert.True(inside > 20, "nothing to be seen");
        // Opposite borders must leave something between them, as that middle is what can stretch.
        Assert.True(sprite.Border.Left + sprite.Border.Right < sprite.Width && sprite.Border.Top + sprite.Border.Bottom < sprite.Height);
    }
}
