/*
 * Holds fixed display texts and templates for string.Format. Placeholders go by position, so a
 * template and the arguments of its callers must change together; too few arguments make
 * string.Format throw. Colour and size tags and icon names are part of the text and have to
 * survive editing or translation. Constants are compiled into the code that uses them, so other
 * assemblies must be rebuilt after a change.
 */
namespace Kiv.Client.Data;

/// <summary>Texts that more than one feature shows. A name between colons is an icon.</summary>
public static class KivTextConstants
{
    /// <summary>Shown in turn to a team without a league.</summary>
    public static readonly IReadOnlyList<string> LeagueInfoGuideText =
    [
        "エージェントで選手を獲得して\r\nチームを編成しましょう！",
        "ミッションは確認しましたか？\r\nクリスタルがすぐもらえますよ！",
        "エンブレムが変更できます！\r\n球団のエンブレムもありますよ！",
        "球会に入りませんか？\r\n練習試合でチーム力をチェック！",
        "球会でエール交換をすれば\r\n選手の調子を上げられますよ！",
        "移籍機能では他のオーナーと\r\n選手カードの売買ができます！",
        "大会にエントリーしましょう！\r\nすぐ試合をすることができます！",
    ];

    public const string Ok = "OK";
    public const string Next = "次へ";
    public const string Cancel = "キャンセル";
    public const string CheckTitle = "確認";

    /// <summary>
    /// Groups thousands by the culture of the formatting call: 1234567 becomes 1,234,567 under the
    /// invariant one.
    /// </summary>
    public const string Gold = ":UI_icon_gold: {0:#,0}";
    /// <summary>
    /// Ends with a line break, unlike Gold, so that several costs can be joined into lines.
    /// </summary>
    public const string ColoredGold = "<color=#E6B905>:UI_icon_gold: {0:#,0}</color>\n";
    public const string Crystal = ":UI_icon_crystal: {0:#,0}";
    public const string ColoredCrystal = "<color=#00B104>:UI_icon_crystal: {0:#,0}</color>\n";
    /// <summary>
    /// Takes two numbers: the tickets concerned, then those remaining.
    /// </summary>
    public const string ColoredAgentTicket = "<color=#FF7124FF>:UI_icon_ticket: ×{0:#,0}枚（残り{1:#,0}枚）</color>\n";
    public const string AttenTion = ":UI_icon_attention: {0}";

    /// <summary>
    /// D2 pads to two digits and accepts integers only: 1, 2, 3 give 01:02:03, while a float or
    /// double throws.
    /// </summary>
    public const string Countdown = ":UI_icon_time: {0:D2}:{1:D2}:{2:D2}";
    /// <summary>
    /// The day comes first and moves the hours to {1}, so the arguments of Countdown do not fit
    /// here.
    /// </summary>
    public const string CountdownWithDay = ":UI_icon_time: {0}日 {1:D2}:{2:D2}:{3:D2}";
    public const string CountdownRest = ":UI_icon_time: あと{0:D2}:{1:D2}:{2:D2}";
    public const string CountdownRestWithDay = ":UI_icon_time: あと{0}日 {1:D2}:{2:D2}:{3:D2}";

    public const string HomeBackTitle = "終了確認";
    public const string HomeBackBody = "ゲームを終了してよろしいですか？";
    public const string HomeBackOk = "終了";
    public const string HomeBackClose = "キャンセル";

    public const string DefaultErrorTitle = "エラー";
    public const string AccountStopTitle = "アカウント停止";
    public const string CrossDateErrorTitle = "日付変更";
    public const string RebootRequestTitle = "再起動";
    public const string NetworkNotReachable = "通信に失敗しました";
    public const string NoneError = "エラーが発生しました。";
    public const string ErrorTitleBack = "タイトルに戻ります。";
    /// <summary>
    /// The argument must be a bare noun, because the template adds the verb. Maintenance already
    /// ends with that verb and would double it.
    /// </summary>
    public const string RebootCommonMessage = "{0}です。\n再起動します。";
    public const string MaintenanceTitle = "メンテナンス";
    public const string Maintenance = "メンテナンス中です";
    public const string AppUpdate = "アプリ更新が必要です";
    /// <summary>
    /// The unit is part of the text, so the size must already be in megabytes.
    /// </summary>
    public const string LoadAssetBundleBody = "更新データをダウンロードします。\nおよそ　{0}MB\n※Wi-Fi環境でのダウンロードをおすすめします。";

    /// <summary>The number takes the place of %d.</summary>
    public const string TradeEntryLimit = "同時にトレードへ出品できる数は%d枚までです\n（1744）";

    public const string ClubRoleLeader = "リーダー";
    public const string ClubRoleSubLeader = "サブリーダー";
    public const string ClubRoleExpert = "ベテラン";
    public const string ClubRoleMember = "メンバー";
    public const string ClubMemberNameMe = "あなた";
    public const string ClubMemberName = "{0}さん";

    public const string DeckName0 = "リーグ用チーム";
    public const string DeckName1 = "大会用チーム";
    public const string NoLicencePlayerName = "No.{0}";
    /// <summary>
    /// Complete as it stands, with its own colour tag; KivDataUtility returns it in place of a
    /// catch copy.
    /// </summary>
    public const string NoLicencePlayerDescription = "<color=#FFFFFF>情報がありません。</color>";

    public const string InGameRegularTitle = "第{0}シーズン　第{1}節　第{2}戦";
    /// <summary>
    /// Takes the two ends of a range, better rank first, as in 11 and 20.
    /// </summary>
    public const string TournamentRewardItemHighRankRange = "<size=42>{0}</size>位〜<size=42>{1}</size>位";
    /// <summary>
    /// Has the same pattern as Countdown but is a separate constant, so a change to one leaves the
    /// other alone.
    /// </summary>
    public const string TrainingCountdownText = ":UI_icon_time: {0:D2}:{1:D2}:{2:D2}";
    public const string CostTrainingPointEmojiText = "<color=#1291d2>:UI_icon_training_02: {0:#,0}pt 消費</color>";
}
