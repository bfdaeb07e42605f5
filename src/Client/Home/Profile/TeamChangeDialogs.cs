/*
 * Lets the player change the name and the comment of the own team, in two dialogs on a common base
 * that checks the input. Both send the text and write the team from the answer into TeamDataModel,
 * so views that follow it change too. The name takes an extra step through a confirmation popup;
 * the comment is sent at once.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>A new name for the own team. It can be given only once, so the dialog asks again.</summary>
public sealed class UIDialogTeamNameChange : BaseStringChangeDialog
{
    Popup m_Confirmation = null!;
    Text m_NewName = null!;

    protected override void OnStart()
    {
        strMaxLength = KivUtilityConstants.TeamNameLength;
        originStrValue = TeamDataModel.TeamInfo.Value.TeamName.Value;
        SetEvent();
        InputStrCheck(strValueChangeInputField.Text);
    }

    public void OnClickOk()
    {
        // Trimmed before the check, so what is checked, shown and sent is the same text.
        strValueChangeInputField.Text = strValueChangeInputField.Text.Trim();
        if (!CanConfirm())
            return;
        m_NewName.Content = strValueChangeInputField.Text;
        m_Confirmation.Open();
    }

    /// <summary>
    /// Sends the text of the input field, not that of the popup.
    /// </summary>
    public void OnChangedNameSendCallback() => TeamChangeNameRequestPacket.Request(strValueChangeInputField.Text, answer =>
    {
        TeamDataModel.OverWriteTeamInfoEntity(answer.TeamInfo);
        Close();
    }, error =>
    {
        // The status code doubles as the warning state. The popup closes so that the warning on
        // the input can be seen; with ChangeCountOver another try is pointless and the whole
        // dialog closes.
        ServerWarningSet(error.StatusCode);
        m_Confirmation.Close();
        if (error.StatusCode == (int)eWarningState.ChangeCountOver)
            Close();
        else
            WarningSet((eWarningState)error.StatusCode);
    });
}

/// <summary>What the own team says of itself.</summary>
public sealed class UIDialogCommentChange : BaseStringChangeDialog
{
    protected override void OnStart()
    {
        strMaxLength = KivUtilityConstants.CommentLength;
        originStrValue = TeamDataModel.TeamInfo.Value.Comment.Value;
        SetEvent();
        // The old comment is put in before the check, so the first check judges what the field
        // shows.
        strValueChangeInputField.Text = originStrValue;
        InputStrCheck(originStrValue);
    }

    public void OnClickOk()
    {
        if (!CanConfirm())
            return;
        TeamChangeCommentRequestPacket.Request(strValueChangeInputField.Text, answer =>
        {
            TeamDataModel.OverWriteTeamInfoEntity(answer.TeamInfo);
            Close();
        }, error =>
        {
            ServerWarningSet(error.StatusCode);
            WarningSet((eWarningState)error.StatusCode);
        });
    }
}
