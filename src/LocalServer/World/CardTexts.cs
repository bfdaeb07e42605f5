/*
 * Composes the catch phrase and the portrait of a card from fixed lists of Japanese phrases. The
 * phrase depends on the person's style and is picked with the caller's dice. The portrait joins a
 * background, the club, the role, a standing by rarity and a habit into two sentences. Background
 * and habit come from dice seeded with the person's id, so they agree on all his cards.
 */
using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>The catch phrase and the short portrait on the back of a card.</summary>
public static class CardTexts
{
    /// <summary>
    /// Needs an entry for every style that a person can have, since the lookup in Write throws on a
    /// missing one.
    /// </summary>
    static readonly Dictionary<Style, string[]> Copies = new()
    {
        [Style.Contact] = ["狙った隙間に落とす名人", "一振りで流れを変える職人", "どんな球にも食らいつく", "広角に咲く安打の花", "頼れるつなぎ役"],
        [Style.Slugger] = ["夜空に架ける放物線", "一発で球場を揺らす男", "規格外のフルスイング", "場外まであと少し", "四番の誇りを背負って"],
        [Style.Speedster] = ["塁間を駆け抜ける疾風", "出れば二塁は約束の地", "内野安打の魔術師", "砂煙の向こう側へ", "足で稼ぐ先頭打者"],
        [Style.Glove] = ["抜けたと思えばもうそこに", "グラブに吸い込まれる白球", "守りで勝利を引き寄せる", "センターラインの番人", "派手さより確かさを"],
        [Style.AllRound] = ["走攻守に隙なし", "何でもこなす万能選手", "どこでも任せろ", "攻守をつなぐ要", "監督が手放せない一人"],
        [Style.Fireballer] = ["うなりを上げる剛速球", "真っすぐだけで勝負する", "球速表示に歓声が上がる", "力でねじ伏せる右も左も", "ミットを鳴らす豪腕"],
        [Style.Breaker] = ["打者の目の前で消える球", "七色の変化球を操る", "曲がる、落ちる、空を切る", "三振の山を築く曲者", "手元で逃げる魔性の一球"],
        [Style.Controller] = ["針の穴を通す制球力", "構えたミットは動かない", "四隅で組み立てる投球術", "無駄球を投げない男", "外角低めの芸術家"],
        [Style.Workhorse] = ["九回まで俺のマウンド", "投げるほど調子が上がる", "ローテーションの大黒柱", "疲れを知らない鉄の肩", "今日も明日も任せなさい"],
        [Style.Crafty] = ["打者を手玉に取る老獪さ", "緩急で時間を止める", "凡打の山こそ勲章", "タイミングは渡さない", "考える投手の教科書"],
    };

    /// <summary>
    /// Each entry runs straight into the club's name, so it must be able to modify a noun and has
    /// no full stop.
    /// </summary>
    static readonly string[] Roots =
    [
        "雪深い町の軟式野球部から這い上がった", "父の営む銭湯の裏庭で素振りを続けた", "島の分校でただ一人の野球部員だった", "大学では主将として創部初の優勝に導いた", "社会人時代は工場で働きながら腕を磨いた",
        "入団テストを経て最後の一枠をつかんだ", "双子の兄と壁当てに明け暮れた", "陸上部から転向した変わり種の", "名門校の補欠から大器晩成した", "高校時代は地方大会で無名だった",
        "海辺の漁師町に生まれ、船の上で足腰を鍛えた", "祖母の編んだ手袋でノックを受けて育った", "草野球の助っ人からスカウトの目に留まった", "卓球とそろばんが得意な",
    ];

    /// <summary>
    /// Each entry closes the portrait and so brings its own full stop.
    /// </summary>
    static readonly string[] Habits =
    [
        "試合前には必ず塩むすびを二つ食べる。", "ベンチでは一番の声出し役。", "オフには釣り船の免許を取ったという。", "道具の手入れは一日も欠かさない。", "登場曲は毎年ファンの投票で決める。",
        "猫を三匹飼っている。", "遠征先の喫茶店巡りが趣味。", "後輩の相談に夜通し付き合う兄貴分。", "勝った日だけ日記をつける。", "子ども向けの野球教室を毎冬開いている。",
        "験担ぎで左足からグラウンドに入る。", "将棋は有段者の腕前。", "口数は少ないが背中で語る。", "ヒーローインタビューの一言が人気。",
    ];

    public static (string Copy, string Description) Write(Person person, eCardRarityCode rarity, ref Dice dice)
    {
        // The pitching role decides first; the field counts only for a person with none of these
        // three roles.
        var role = person.PitchingRole switch
        {
            eMemberTypeCode.STARTER => "先発投手", eMemberTypeCode.SET_UPPER => "中継ぎ投手", eMemberTypeCode.CLOSER => "抑え投手",
            _ => person.Field switch
            {
                eFieldCode.CATCHER => "捕手", eFieldCode.INFIELDER => "内野手", eFieldCode.OUTFIELDER => "外野手", _ => "強打者",
            },
        };
        var fame = rarity switch
        {
            eCardRarityCode.NORMAL => "一軍定着を目指す", eCardRarityCode.RARE => "近年頭角を現した", eCardRarityCode.SUPER_RARE => "チームの顔となった",
            eCardRarityCode.ULTRA_RARE => "リーグを代表する", _ => "今も語り継がれる",
        };
        // One root and one habit for a person, whichever of his cards one turns over.
        var own = new Dice(Dice.Seed(person.Id, 77));
        // A starter on a normal card ends as の先発投手。一軍定着を目指す存在で、 and then the habit. The root is
        // picked before the habit; swapping the picks or changing the length of either list can
        // alter existing portraits.
        return (dice.Pick(Copies[person.Style]), $"{own.Pick(Roots)}{ModelClubs.Short(person.Club)}の{role}。{fame}存在で、{own.Pick(Habits)}");
    }
}
