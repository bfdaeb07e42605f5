/*
 * Serves both founding and changing a club with one form. OnStart first puts an existing club's
 * values into the fields, then Watch ties each text to its counter and the preview, so the
 * counters start from the right length. Any change of a text or stepper redraws the preview.
 * OnClickEstablish sends the request for the mode, and the dialog closes only when the answer
 * comes.
 */
using Kiv.Client.Boot;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>Founds a club, or changes the own one. How others will see it stands below.</summary>
public sealed class UIDialogClanSetting : UIDialog<UIDialogClanSetting, UIDialogClanSetting.Argument>
{
    public enum eMode { Create, Change }

    public sealed class Argument : UIArgument
    {
        public eMode mode;
        /// <summary>The club to change.</summary>
        public ClubInfoResponseEntity? entity;
    }

    InputField m_InputName = null!, m_InputComment = null!;
    Text m_InputNameCountText = null!, m_InputCommentCountText = null!;
    Stepper m_StepTrophy = null!, m_StepJoinType = null!;
    TextFormat m_TextMoney = null!;
    CompositeToggleBase m_ToggleMode = null!;
    ClanSummaryPresenter m_Preview = null!;
    Text m_Title = null!;

    protected override void OnStart()
    {
        m_Title.Content = Said.mode == eMode.Create ? "球会の設立" : "球会設定";
        m_ToggleMode.indexValue = (int)Said.mode;
        // The name of an existing club can't be changed, so its field is locked and dimmed.
        // Otherwise the cost of founding is filled in.
        if (Said is { mode: eMode.Change, entity: { } club })
        {
            m_InputName.Text = club.ClubName;
            m_InputName.Interactable = false;
            m_InputName.Owner.GetOrAddComponent<CanvasGroup>().Alpha = .5f;
            m_InputComment.Text = club.ClubComment;
            m_StepTrophy.value = club.TrophyLimit;
            m_StepJoinType.value = (int)club.ClubEntryConditionCode;
        }
        else
            m_TextMoney.SetArgument(MasterDataModel.GameDesign.ClubGameDesign.FoundationCostGold);
        Watch(m_InputName, m_InputNameCountText, KivUtilityConstants.ClubNameLength);
        Watch(m_InputComment, m_InputCommentCountText, KivUtilityConstants.CommentLength);
        m_StepTrophy.onValueChanged.AddListener(ShowPreview);
        m_StepJoinType.onValueChanged.AddListener(ShowPreview);
        ShowPreview();
    }

    void Watch(InputField field, Text counter, int most)
    {
        field.RefuseEmoji();
        // With a limit of 10, a text of 12 characters is replaced by its first 10.
        field.WrittenTexts().Where(text => text.Length > most).Subscribe(text => field.Text = text[..most]).AddTo(this);
        // The field's present text is put in front, so the counter is written at once and not only
        // after the first key.
        field.Changes.Prepend(field.Text).Subscribe(_ =>
        {
            // A text that is too long has been cut meanwhile.
            var length = field.Text.Length;
            // White at 0, yellow from 1 up to the limit, red above it: with a limit of 10, a
            // length of 10 is yellow and 11 is red.
            counter.Content = $"<color={(length == 0 ? "#FFFFFF" : length > most ? "#F2604A" : "#E6B905")}>{length}</color>/{most}";
            ShowPreview();
        }).AddTo(this);
    }

    /// <summary>
    /// Builds an entity from the form without sending anything. When founding, the id is -1, which
    /// the presenter shows as no id, with one member and the player's own trophies as score. Line
    /// breaks become spaces.
    /// </summary>
    void ShowPreview() => m_Preview.Setup(new()
    {
        clubId = Said.entity?.ClubId ?? -1, clubName = m_InputName.Text is "" ? "（球会名）" : m_InputName.Text,
        clubComment = m_InputComment.Text.Replace('\n', ' '),
        member = Said.entity?.Member ?? 1, score = Said.entity?.Score ?? TeamDataModel.TeamInfo.Value.Trophy.Value,
        entryCondition = m_StepJoinType.value, trophyLimit = m_StepTrophy.value,
    });

    public void OnClickEstablish()
    {
        var condition = (eClubEntryConditionCode)m_StepJoinType.value;
        // Returns before the name check, as a change sends only comment, condition and trophy
        // limit.
        if (Said.mode == eMode.Change)
        {
            ClubConfigurationChangeRequestPacket.Request(m_InputComment.Text, condition, m_StepTrophy.value, _ => Close()).AddTo(this);
            return;
        }
        // Trimmed before the check, so a name of nothing but spaces is refused as empty.
        m_InputName.Text = m_InputName.Text.Trim();
        if (m_InputName.Text == "")
        {
            UIToast.instance.ShowToast("球会名を入力してください");
            return;
        }
        ClubCreateRequestPacket.Request(eClubTypeCode.GENERAL_CLUB, m_InputName.Text, m_InputComment.Text, condition,
            m_StepTrophy.value, _ =>
        {
            AttributionAppUtility.ClubEntryEvent($"{TeamDataModel.TeamId}");
            // It tells how long the next founding has to wait.
            new HomeRequestPacket { isQuiet = true }.Request();
            Close();
        }).AddTo(this);
    }
}
