using System.Text;

namespace Kiv.LocalServer.Assets;

/// <summary>The pages that the game opens in its own window: headings, paragraphs and links, nothing else.</summary>
public static class WebPages
{
    /// <summary>Each page is a title and parts of a heading and a text.</summary>
    static readonly Dictionary<string, (string Title, (string Heading, string Text)[] Parts)> Pages = new()
    {
        ["notice"] = ("お知らせ",
        [
            ("「九回裏」へようこそ", "オーナーのみなさん、はじめまして。選手を集め、打線を組み、リーグの頂点を目指しましょう。"),
            ("新オーナー応援ボーナス実施中", "はじめの7日間、ログインするたびに特別な報酬がメールで届きます。"),
            ("大会のご案内", "大会は毎時開催中です。参加は無料。大会用のオーダーを整えてエントリーしてください。"),
        ]),
        ["terms"] = ("利用規約",
        [
            ("第1条　このゲームについて", "このゲームはお使いのコンピューターの中だけで動作します。登場する選手、球団、リーグはすべて架空のものです。"),
            ("第2条　データの保存", "プレイデータは、お使いのコンピューターに保存されます。大切なデータは、ご自身で控えをお取りください。"),
            ("第3条　禁止事項", "ほかの方が不快に感じる名前やコメントの使用はお控えください。"),
        ]),
        ["payment"] = ("資金決済法に基づく表示", [("クリスタルについて", "このゲームのクリスタルは無償で付与されるもので、販売していません。")]),
        ["commerce"] = ("特定商取引法に基づく表示", [("販売について", "このゲームでは、有償での販売を行っていません。")]),
        ["privacy"] = ("プライバシー・ポリシー", [("個人情報の取り扱い", "入力された情報は、お使いのコンピューターの外へ送信されません。")]),
        ["credit"] = ("クレジット", [("制作", "「九回裏」制作委員会"), ("書体", "Noto Sans CJK JP（SIL Open Font License）")]),
        ["copyright"] = ("コピーライト", [("著作権", "画像と音声は、すべてこのゲームのために制作されたものです。")]),
        ["support"] = ("サポート",
            [("困ったときは", "画面が正しく表示されないときは、サポート画面の「キャッシュクリア」をお試しください。"), ("データの引き継ぎ", "オプションの「データ引き継ぎ」でパスワードを設定すると、別の端末でチームを引き継げます。")]),
        ["help"] = ("ヘルプ",
        [
            ("試合はいつ行われますか？", "リーグ戦は自動で進みます。次の試合時間はリーグ画面に表示されます。"),
            ("選手を強くするには？", "エージェントで新しい選手と契約し、控え選手の育成でスキルを入れ替えましょう。オーダーカードとの相性も大切です。"),
            ("控え選手がいっぱいです", "契約の解除、移籍、トレードで整理できます。"),
        ]),
        ["review"] = ("ストアレビュー", [("ご感想をお待ちしています", "遊んでくださってありがとうございます。")]),
        ["official"] = ("公式サイト", [("九回裏", "最後の一球まで、あなたのチームと。")]),
        ["howto"] = ("遊び方",
        [
            ("1　選手を集める", "ショップのエージェントに依頼して、気に入った選手と契約しましょう。"),
            ("2　オーダーを組む", "チーム画面で打順と投手を決めます。迷ったら「おまかせ編成」が便利です。"),
            ("3　試合を見る", "リーグ画面から、一球ごとの実況で試合を楽しめます。"),
        ]),
        ["schedule"] = ("スケジュール", [("大会", "毎時0分にエントリー受付を開始し、30分に締め切ります。結果は45分に発表されます。")]),
    };

    public static byte[]? Find(string path)
    {
        if (!Pages.TryGetValue(path["web/".Length..], out var page)) return null;
        var html = new StringBuilder("<!DOCTYPE html>\n<html lang=\"ja\">\n<head>\n<meta charset=\"utf-8\"/>\n")
            // The page itself tells the game when it may be seen.
            .Append("<meta http-equiv=\"refresh\" content=\"0;url=kiv://webview_control?command=0\"/>\n")
            .Append($"<title>{page.Title}</title>\n</head>\n<body>\n<h1>{page.Title}</h1>\n");
        foreach (var (heading, text) in page.Parts) html.Append($"<h2>{heading}</h2>\n<p>{text}</p>\n");
        return Encoding.UTF8.GetBytes(html.Append("</body>\n</html>\n").ToString());
    }
}
