/*
 * Builds the help pages of the client, one titled item for each area of the game, each with a list
 * of headed paragraphs. MasterData.Create places them in the catalogue before it hashes it, so an
 * edited text also leads to a new version and reaches clients that hold an older one.
 */
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Master;

/// <summary>What the question marks of the game explain.</summary>
public static class HelpTexts
{
    /// <summary>
    /// The figures inside the texts are plain words and follow no constant. The hourly market list,
    /// the 13 fielders and 7 pitchers, or the 36 rounds with 10 teams have to be edited by hand
    /// when the rules change, or the help will contradict the game. The same goes for the ranks and
    /// rewards mentioned. Each page's kind must fit the property it is assigned to, as nothing
    /// checks this.
    /// </summary>
    public static InformationResponseEntity Create() => new()
    {
        agentInformationItem = Item(eInformationKindCode.AGENT, "エージェント",
            ("エージェントとは", "エージェントに依頼すると、入団を希望する選手がリストアップされます。その中から1人を選んで契約しましょう。"),
            ("リストアップ", "ゴールドやクリスタルを使って依頼します。候補は契約するか、もう一度依頼するまで残ります。"),
            ("レジェンドエージェント", "エージェントポイントを使って、好きな選手を指名できます。ポイントは契約やログインボーナスでたまります。"),
            ("選手パック", "パックは購入後にパックボックスへ届きます。ストックに空きがあるときに開けましょう。")),
        formationInformationItem = Item(eInformationKindCode.FORMATION, "オーダーカード",
            ("オーダーカードとは", "打順ごとの守備位置と、求められる能力を決めるカードです。条件に合う選手を並べるほど適合率が上がり、試合で力を発揮します。"),
            ("キーポジション", "カードに描かれた印のある打順は、勝敗のカギを握ります。頼れる選手を置きましょう。"),
            ("入手方法", "ショップでゴールドを使って購入できます。ラインナップは毎日入れ替わります。")),
        teamInformationItem = Item(eInformationKindCode.TEAM, "チーム編成",
            ("3つのチーム", "リーグ用、大会用、予備の3つのチームを編成できます。リーグ戦と練習試合には、リーグ用チームが出場します。"),
            ("一軍とファーム", "野手13人、投手7人が一軍です。契約した選手はストックに入ります。ファームに登録すると、編成画面で一軍と入れ替えられます。"),
            ("コンビネーション", "同じ球団の選手や相性の良い選手がそろうと発動し、対象選手の能力が上がります。"),
            ("適合率", "選手がオーダーカードの求める守備位置、打順、能力にどれだけ合っているかを表します。高いほど、試合で力を発揮できます。"),
            ("顔のマーク", "選手の調子です。赤い笑顔が絶好調で、オレンジ、緑、青と下がり、紫は絶不調。毎節変わり、球会の仲間とエールを送り合うと上がります。"),
            ("星のマーク", "候補の選手に並ぶ星は特性の数で、金色はレア特性です。編成画面で星の付いた場所は、キーポジションです。")),
        leagueInformationItem = Item(eInformationKindCode.LEAGUE, "リーグ戦",
            ("しくみ", "10チームが36節を戦います。1節は同じ相手との3連戦です。試合は自動で行われ、結果はリーグ画面で見られます。"),
            ("トロフィー", "勝つと増え、負けると減ります。シーズン終了時のトロフィー数で、次のシーズンのリーグが決まります。レジェンドリーグで集めすぎたトロフィーは、シーズンの終わりに一部が減ります。"),
            ("タイトル", "打率、本塁打、打点、盗塁、防御率、勝利、セーブ、奪三振の8部門で個人タイトルを争います。"),
            ("報酬", "シーズン終了後、順位に応じた報酬がプレゼントに届きます。")),
        clubInformationItem = Item(eInformationKindCode.CLUB, "球会",
            ("球会とは", "オーナー同士が集まるグループです。チャットで語り合い、練習試合やエール、トレードができます。"),
            ("エール", "エールを送ると、お互いの選手の調子が上がります。回数は毎日回復します。"),
            ("トレード", "ストックの選手を出品し、仲間とゴールドで取引できます。リーグランクがブロンズになると解放されます。")),
        transferInformationItem = Item(eInformationKindCode.TRANSFER, "移籍",
            ("選手を獲得する", "ほかのオーナーが登録した選手と契約できます。リストは1時間ごとに更新されます。"),
            ("選手を登録する", "ストックの選手に契約金を付けて登録します。契約が成立すると、契約金を受け取れます。手数料は相手のチームが払います。"),
            ("枠の解放", "リーグランクが上がると、登録枠と獲得枠が増えます。")),
        eventConventionInformationItem = Item(eInformationKindCode.TOURNAMENT, "大会",
            ("大会とは", "期間中にエントリーしたチームで争う短期決戦です。大会用チームが出場します。"),
            ("出場条件", "大会によって、リーグランクや選手の条件があります。詳細画面で確認しましょう。"),
            ("結果", "締め切り後に試合が行われ、順位に応じた報酬がプレゼントに届きます。")),
        trainingInformationItem = Item(eInformationKindCode.TRAINING, "トレーニング",
            ("特性再習得", "トレーニングポイントを使って、ストックの選手の特性を入れ替えます。レア特性とノーマル特性の数は変わりません。"),
            ("トレーニングポイント", "選手を引退させると手に入ります。"),
            ("中止", "トレーニングは途中で中止できます。使ったポイントは全額戻り、特性は元のままです。")),
    };

    /// <summary>
    /// Takes any number of heading and text pairs and keeps their order, which is the order of the
    /// list sent to the client. A page without pairs would get an empty list, not null.
    /// </summary>
    static InformationItemResponseEntity Item(eInformationKindCode kind, string title, params (string Title, string Text)[] parts) => new()
    {
        informationKind = (int)kind, title = title, informationElementList = [.. parts.Select(p => new InformationElementResponseEntity
        {
            title = p.Title, description = p.Text,
        })],
    };
}
