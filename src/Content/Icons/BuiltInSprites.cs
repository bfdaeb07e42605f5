/*
 * Keeps a table from sprite name to size, border and drawing action, filled once by the static
 * constructor when the class is first used. The Add methods only register: the drawing itself is
 * left to Glyphs, Tokens, Marks, Frames and the other artwork classes, and runs when a sprite is
 * drawn. Find and All read the finished table. Names must be unique, because a second entry of the
 * same name throws and the class then cannot be used at all.
 */
using Kiv.Content.Drawing;
using Kiv.Content.Pictures;

namespace Kiv.Content.Icons;

/// <summary>Every sprite that lies inside the program, by name.</summary>
public static class BuiltInSprites
{
    const float Token = 48;
    static readonly Ink Amber = "#e6b905", Dark = "#1d1d1d", Resting = "#a9adb0";

    /// <summary>
    /// Field initialisers run before the constructor's body, so the table exists by the time the
    /// Add methods fill it.
    /// </summary>
    static readonly Dictionary<string, Sprite> Table = new();

    public static IReadOnlyDictionary<string, Sprite> All => Table;

    /// <summary>The sprite of this name, or null.</summary>
    public static Sprite? Find(string name) => Table.GetValueOrDefault(name);

    /// <summary>A white icon that is meant to be tinted.</summary>
    public static bool IsOneColour(string name) => name.StartsWith("UI_icon_") && Glyphs.Names.Contains(name["UI_icon_".Length..]);

    static BuiltInSprites()
    {
        AddGlyphs();
        AddTokens();
        AddMarks();
        AddButtons();
        AddSurfaces();
        AddCards();
        AddMatch();
        AddPictures();
        // Must come last: it looks up entries made by AddGlyphs, AddTokens and AddMarks and throws
        // if one is not there yet.
        AddShortNames();
    }

    /// <summary>
    /// The border is left at its default for sprites that are given none.
    /// </summary>
    static void Add(string name, float width, float height, Action<Pen> draw, SpriteBorder border = default) =>
        Table.Add(name, new(name, width, height, border, draw));

    /// <summary>
    /// For square sprites with the same border on all sides; a size of 36 with a border of 12
    /// leaves 12 in the middle.
    /// </summary>
    static void Stretched(string name, float size, float border, Action<Pen> draw) =>
        Add(name, size, size, draw, SpriteBorder.All(border));

    /// <summary>White icons, "UI_icon_close" and so on; the footer's six also come in the colours of their two states.</summary>
    static void AddGlyphs()
    {
        foreach (var glyph in Glyphs.Names)
            Add($"UI_icon_{glyph}", Glyphs.Size, Glyphs.Size, pen => Glyphs.Draw(pen, glyph, Ink.White));
        // The plain entry is white; "_on" is dark and "_off" grey, with the colour fixed in the
        // drawing.
        foreach (var page in new[] { "shop", "team", "league", "club", "transfer", "tournament" })
        {
            Add($"UI_icon_menu_{page}", Glyphs.Size, Glyphs.Size, pen => Glyphs.Draw(pen, page, Ink.White));
            Add($"UI_icon_menu_{page}_on", Glyphs.Size, Glyphs.Size, pen => Glyphs.Draw(pen, page, Dark));
            Add($"UI_icon_menu_{page}_off", Glyphs.Size, Glyphs.Size, pen => Glyphs.Draw(pen, page, Resting));
        }
        // An amber clock under a name of its own. "time" cannot be a glyph name as well, since the
        // loop above would have added this entry already, so IsOneColour answers false for it.
        Add("UI_icon_time", Glyphs.Size, Glyphs.Size, pen => Glyphs.Draw(pen, "clock", Amber));
        Add("UI_arrow_01", Glyphs.Size, Glyphs.Size, pen => Glyphs.Draw(pen, "right", Ink.White));
    }

    static void AddTokens()
    {
        Add("UI_icon_gold", Token, Token, Tokens.Gold);
        Add("UI_icon_crystal", Token, Token, Tokens.Crystal);
        Add("UI_icon_ticket", Token, Token, Tokens.Ticket);
        Add("UI_icon_training_02", Token, Token, Tokens.TrainingPoint);
        Add("UI_icon_trophy", Token, Token, Tokens.Trophy);
        Add("UI_icon_point", Token, Token, Tokens.AgentPoint);
        Add("UI_icon_attention", Token, Token, Tokens.Attention);
    }

    /// <summary>
    /// These must stand above Positions: static fields are set in the order they are written, and
    /// the list would otherwise copy inks that are still empty.
    /// </summary>
    static readonly Ink Pitcher = "#5b6fe0", Catcher = "#1b9a97", Infield = "#c8703a", Outfield = "#4f9a3a", Bench = "#7d858c";

    /// <summary>
    /// The numbered names stand for the four groups and the others for single places or roles, so
    /// "01" and "pitcher" look alike, while "first" and "03" share only their colour.
    /// </summary>
    static readonly (string Name, string Text, Ink Ink)[] Positions =
    [
        ("01", "投", Pitcher), ("02", "捕", Catcher), ("03", "内", Infield), ("04", "外", Outfield),
        ("pitcher", "投", Pitcher), ("catcher", "捕", Catcher),
        ("first", "一", Infield), ("second", "二", Infield), ("third", "三", Infield), ("short", "遊", Infield),
        ("left", "左", Outfield), ("center", "中", Outfield), ("right", "右", Outfield),
        ("dh", "DH", Bench), ("pinchhitter", "代", Bench),
        ("starter", "先", Pitcher), ("setupper", "中継", Pitcher), ("closer", "抑", Pitcher),
    ];

    static void AddMarks()
    {
        for (var i = 1; i <= 5; i++)
        {
            // A for loop has one variable for all its rounds, and the drawing runs long after the
            // loop. Without this copy all five sprites would see i as 6; the other for loops here
            // copy theirs for the same reason.
            var grade = i;
            Add($"UI_icon_condition_{grade:D2}", 48, 48, pen => Marks.Condition(pen, grade));
            // Names count from 1 and rarities from 0: "UI_icon_rank01" shows rarity 0 and
            // "UI_icon_rank05" rarity 4. The plate's width depends on the rarity, its height does
            // not.
            var rarity = (Rarity)(grade - 1);
            Add($"UI_icon_rank{grade:D2}", RarityLook.PlateWidth(rarity), 44, pen => RarityLook.DrawPlate(pen, rarity));
        }
        foreach (var (name, text, ink) in Positions)
            Add($"UI_icon_position_{name}", 44, 44, pen => Marks.Position(pen, text, ink));
        for (var i = 1; i <= 7; i++)
        {
            var rank = i;
            Add($"UI_icon_rank_league{rank:D2}", 64, 64, pen => Marks.League(pen, rank));
        }
        for (var i = 1; i <= 3; i++)
        {
            var place = i;
            Add($"UI_cup_{place:D2}", 400, 400, pen => Marks.Cup(pen, place));
        }
        for (var i = 1; i <= 13; i++)
        {
            var club = i;
            Add($"UI_icon_ModelTeamCode_team_{club:D2}", 128, 128, pen =>
            {
                // Emblems are drawn in units of Emblem.Size, so the group scales them to the 128
                // that the sprite is registered with.
                using var fit = pen.Move(0, 0, 128 / Emblem.Size);
                ClubEmblems.Of(club).Draw(pen);
            });
            Add($"UI_card_back_team_{club:D2}", 480, 672, pen => CardFrame.Back(pen, club));
        }
    }

    static void AddButtons()
    {
        // The names are written out because the numbers have a gap: 04 is followed by 09.
        foreach (var (name, face) in new[]
        {
            ("01", Frames.Face.Yellow), ("02", Frames.Face.Red), ("03", Frames.Face.White), ("04", Frames.Face.Grey),
            ("09", Frames.Face.Season),
        })
        {
            Add($"UI_btn_{name}", Frames.ButtonSize, Frames.ButtonSize, pen => Frames.Button(pen, face), new(14, 14, 14, 18));
        }
        Add("UI_btn_menu_on", 108, 118, Frames.FooterTab, new(14, 14, 14, 4));
        Add("UI_btn_close", 64, 64, pen => Frames.RoundButton(pen, "close"));
        Add("UI_btn_page_left", 30, 72, pen => Frames.PageTab(pen, right: false));
        Add("UI_btn_page_right", 30, 72, pen => Frames.PageTab(pen, right: true));
        Add("UI_tab_on", 48, 56, pen => Frames.Tab(pen, chosen: true), new(12, 12, 12, 4));
        Add("UI_tab_off", 48, 56, pen => Frames.Tab(pen, chosen: false), new(12, 12, 12, 4));
        Stretched("UI_choice", 36, 12, Frames.Choice);
        Add("UI_switch_on", 96, 48, pen => Frames.Switch(pen, on: true));
        Add("UI_switch_off", 96, 48, pen => Frames.Switch(pen, on: false));
        Add("UI_slider_knob", 44, 47, Frames.Knob);
        Add("UI_slider_track", 28, 14, pen => Frames.Pill(pen, "#101214"), new(7, 6, 7, 6));
        Add("UI_slider_fill", 28, 14, pen => Frames.Pill(pen, Amber), new(7, 6, 7, 6));
    }

    static void AddSurfaces()
    {
        Add("UI_header", 64, 64, Frames.Header, SpriteBorder.All(6));
        Add("UI_footer", 64, 104, Frames.Footer, SpriteBorder.All(6));
        Add("UI_badge", 32, 30, Frames.Badge, new(15, 14, 15, 14));
        Add("UI_new", 52, 24, Frames.New);
        Stretched("UI_tag", 24, 6, pen => Frames.Tag(pen, Ink.White));
        Add("UI_pip_on", 13, 13, pen => Frames.Pip(pen, lit: true));
        Add("UI_pip_off", 13, 13, pen => Frames.Pip(pen, lit: false));
        // Both ends are the same black and differ only in alpha, so the edge darkens evenly from
        // clear at the top to solid at the bottom.
        Add("UI_soft_edge", 32, 32, pen => pen.Fill(Gradient.Down((0, ((Ink)"#000000").Fade(0)), (1, "#000000")), Pen.Box(0, 0, 32, 32)));
        Add("UI_plate", 32, 36, pen => Frames.Plate(pen, Amber));
        Add("UI_plate_white", 32, 36, pen => Frames.Plate(pen, Ink.White));
        // Follows the length of GaugeBands, so a band added there gets a sprite here, numbered
        // from 0. The band is read now, because i would be past the end by the time of drawing.
        for (var i = 0; i < Frames.GaugeBands.Length; i++)
        {
            var band = Frames.GaugeBands[i];
            Add($"UI_gauge_{i}", 200, 14, pen => Frames.Gauge(pen, band));
        }
        Add("UI_gauge_notches", 200, 14, Frames.GaugeNotches);
        Add("UI_ball", 50, 50, pen => Gear.Ball(pen, 25, 25, 24));
    }

    static void AddCards()
    {
        for (var i = 1; i <= 5; i++)
        {
            var rarity = (Rarity)(i - 1);
            // The stretching card sprites all leave 100 between their borders: 160 with 30 here
            // and in the shape, 176 with 38 in the choice, 208 with 54 in the glow. Change size
            // and border together to keep that middle.
            Add($"UI_card_rim{i:D2}", 160, 160, pen => CardFrame.Rim(pen, rarity), SpriteBorder.All(30));
            Add($"UI_card_tall_rim{i:D2}", 480, 672, pen => CardFrame.TallRim(pen, rarity));
            Add($"UI_pack{i:D2}", 300, 400, pen => RarityLook.DrawPack(pen, rarity));
        }
        // A null rarity asks for the pack without one, next to the five numbered packs.
        Add("UI_pack", 300, 400, pen => RarityLook.DrawPack(pen, null));
        Add("UI_pack_light", 680, 476, RarityLook.DrawPackLight);
        Add("UI_card_shape", 160, 160, CardFrame.Shape, SpriteBorder.All(30));
        Add("UI_card_tall_shape", 480, 672, CardFrame.TallShape);
        Add("UI_card_choice", 176, 176, CardFrame.Choice, SpriteBorder.All(38));
        Add("UI_card_glow", 208, 208, CardFrame.Glow, SpriteBorder.All(54));
        Add("UI_card_back", 480, 672, CardFrame.Back);
        Add("UI_key_position", 32, 36, Frames.KeyPosition);
        Add("UI_stamp_contract", 108, 80, Frames.ContractStamp);
        Add("UI_mark_stock", 34, 34, pen => Frames.CardMark(pen, "box", "#4f9a3a"));
        Add("UI_mark_protected", 34, 34, pen => Frames.CardMark(pen, "lock", "#1291d2"));
        Add("UI_mark_untradable", 34, 34, pen => Frames.CardMark(pen, "untradable", "#6b6b6b"));
        Add("UI_mark_check", 34, 34, pen => Frames.CardMark(pen, "check", "#4f9a3a"));
    }

    static void AddMatch()
    {
        Add("UI_text_results_win", 200, 70, pen => Frames.Result(pen, "WIN", "#ffd940"));
        Add("UI_text_results_lose", 200, 70, pen => Frames.Result(pen, "LOSE", "#bcd4ea"));
        Add("UI_text_results_draw", 200, 70, pen => Frames.Result(pen, "DRAW", Ink.White));
        Stretched("UI_flap", 42, 6, pen => Frames.Flap(pen, playing: false));
        Stretched("UI_flap_now", 42, 6, pen => Frames.Flap(pen, playing: true));
        // Null stands for a lamp without a colour; the three others differ only in the ink they
        // pass.
        Add("UI_lamp_off", 33, 33, pen => Frames.Lamp(pen, null));
        Add("UI_lamp_ball", 33, 33, pen => Frames.Lamp(pen, "#4fd04a"));
        Add("UI_lamp_strike", 33, 33, pen => Frames.Lamp(pen, "#ffd22e"));
        Add("UI_lamp_out", 33, 33, pen => Frames.Lamp(pen, "#ff4a3a"));
        Add("UI_base_on", 48, 48, pen => Frames.Base(pen, taken: true));
        Add("UI_base_off", 48, 48, pen => Frames.Base(pen, taken: false));
        Add("UI_versus", 200, 206, MatchMarks.Versus);
        Add("UI_play_tile", 324, 130, MatchMarks.Tile);
        // With the type written out, the strings turn into inks as the list is built, so a
        // malformed colour fails at once and not at the first drawing.
        foreach (var (name, dark, light) in new (string, Ink, Ink)[]
        {
            ("hit", "#b3260f", "#ff7a1e"), ("out", "#1d3f66", "#3f78b4"), ("error", "#4b2391", "#9a5ce0"), ("sacrifice", "#0b5a34", "#3fbf6a"),
        })
            Add($"UI_play_tile_{name}", 324, 130, pen => MatchMarks.TileFill(pen, dark, light));
        Add("UI_play_ball", 120, 80, MatchMarks.FlyingBall);
        Add("UI_play_caught", 120, 120, MatchMarks.Caught);
        Add("UI_play_bats", 160, 240, MatchMarks.Bats);
        Add("UI_play_arrow", 300, 48, MatchMarks.Arrow);
        Add("UI_play_star", 420, 420, MatchMarks.Star);
        Add("UI_play_chalk", 400, 220, MatchMarks.Chalk);
        Add("UI_play_clay", 640, 110, MatchMarks.Clay);
        Add("UI_play_dust", 210, 80, MatchMarks.Dust);
        Add("UI_score_tile", 92, 112, MatchMarks.ScoreTile);
    }

    static void AddPictures()
    {
        // Ten piles, as both 0 and 9 count; the names run from "UI_img_gold00" to "UI_img_gold09".
        for (var i = 0; i <= 9; i++)
        {
            var size = i;
            Add($"UI_img_gold{size:D2}", 140, 100, pen => Tokens.GoldPile(pen, size));
        }
        // AgentCount must match the length of the list in Artwork, because the number is used as
        // an index there when the sprite is drawn.
        for (var i = 0; i < Artwork.AgentCount; i++)
        {
            var number = i;
            Add($"UI_img_agent_{number:D3}", 616, 346, pen => Artwork.Agent(pen, number));
        }
        Add("UI_img_title", 640, 1244, Artwork.Title);
        Add("UI_img_logo", 640, 330, Artwork.Logo);
        Add("UI_img_field", 640, 486, Artwork.LineupField);
        Add("UI_img_bullpen", 640, 598, Artwork.Bullpen);
        Add("UI_img_diamond", 240, 164, Artwork.Diamond);
        Add("UI_img_secretary", 400, 400, Artwork.Secretary);
        Add("UI_img_invitation", 612, 220, Artwork.Invitation);
        Add("UI_img_hand", 200, 220, Artwork.Hand);
        Add("UI_img_club_call", 616, 118, ClubArtwork.Call);
        Add("UI_img_club_founding", 612, 216, ClubArtwork.Founding);
        Add("UI_img_club_match", 612, 156, ClubArtwork.Competition);
        Add("tournament_banner_empty", 610, 220, pen => Artwork.Placeholder(pen, 610, 220));
        Add("tournament_title_empty", 560, 80, pen => Artwork.Placeholder(pen, 560, 80));
        Add("UI_icon_order_bonus", 96, 96, Artwork.OrderCards);
        Add("UI_icon_crystal_bonus", 96, 96, pen =>
        {
            // Later crystals cover earlier ones, so the large one is in front. It is 48 × 1.25 =
            // 60 wide and spans 18 to 78 across and 28 to 88 down, inside the 96.
            foreach (var (x, y, scale) in new[] { (6, 8, 1.0), (42, 8, 1.0), (18, 28, 1.25) })
                using (pen.Move(x, y, scale))
                    Tokens.Crystal(pen);
        });
        Add("UI_icon_gold_bonus", 96, 96, pen =>
        {
            // The .0 matters: 96 / 138 in whole numbers is 0. The factor of about .7 makes the
            // pile roughly 70 high, which 12 from the top sets near the middle.
            using var fit = pen.Move(0, 12, 96 / 138.0);
            Tokens.GoldPile(pen, 6);
        });
        Add("UI_icon_pack_03", 96, 96, pen => SmallPack(pen, Rarity.SR, 12, 0));
        Add("UI_icon_pack_04", 96, 96, pen => SmallPack(pen, Rarity.UR, 12, 0));
        Add("UI_icon_pack_bonus", 96, 96, pen =>
        {
            // The order decides the overlap: the UR pack is drawn second and lies on top.
            SmallPack(pen, Rarity.SR, 2, -9);
            SmallPack(pen, Rarity.UR, 24, 8);
        });
    }

    static void SmallPack(Pen pen, Rarity rarity, double x, double turn)
    {
        // An upright pack of 300 × 400 at .24 is 72 × 96, which fills the height and is centred by
        // an x of 12. Tilted packs shrink to 63 × 84 and turn around their upper left corner: at
        // -9 degrees the right corner rises by about 10, so the pack starts at 12, while at 8
        // degrees it sinks and 2 is enough.
        using var place = pen.Move(x, turn < 0 ? 12 : turn > 0 ? 2 : 0, turn == 0 ? .24 : .21, turn);
        RarityLook.DrawPack(pen, rarity);
    }

    /// <summary>Rewards are also named without the prefix.</summary>
    static void AddShortNames()
    {
        // Both names lead to the same sprite, which was created with the long one. All therefore
        // lists these thirteen twice.
        foreach (var name in new[] { "crystal", "gold", "ticket", "point", "trophy", "training_02", "time", "attention", "rank01", "rank02", "rank03", "rank04", "rank05" })
            Table.Add(name, Table[$"UI_icon_{name}"]);
    }
}
