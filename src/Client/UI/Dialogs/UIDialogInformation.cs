/*
 * Fills a scrolling list with headed explanations, either handed over in the argument or looked up
 * in the master data by kind. OnStart chooses the source and requests the master data when the
 * lookup finds nothing; SetData then clones one InformationDataPresenter per entry. InformationBtn
 * opens the dialog for the kind it carries.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.UI;

/// <summary>Explains a feature: a list of headings with their texts.</summary>
public sealed class UIDialogInformation : UIDialog<UIDialogInformation, UIDialogInformation.Argument>
{
    public sealed class Argument : UIArgument
    {
        /// <summary>
        /// USEARGUMENTVALUE makes the dialog show Title and InfoItemDataList; for other kinds those
        /// two are ignored.
        /// </summary>
        public eInformationKindCode KindCode = eInformationKindCode.INVALID;
        public string Title = "";
        public List<InfoItemData>? InfoItemDataList;
    }

    public sealed record InfoItemData(string Title, string Description);

    Text m_Title = null!;
    ScrollView m_Scroll = null!;
    InformationDataPresenter m_Template = null!;

    protected override void OnStart()
    {
        // The template only serves for cloning and must not appear as an entry itself.
        m_Template.Owner.SetActive(false);
        if (Said.KindCode == eInformationKindCode.USEARGUMENTVALUE)
            SetData(Said.Title, Said.InfoItemDataList ?? []);
        else if (GetInfomationData(Said.KindCode) is { } item)
            SetData(item);
        else
            new MasterDataRequestPacket().Request(_ =>
            {
                // The answer can arrive after the dialog has gone, so that is checked before its
                // views are touched. The lookup is repeated because the data may be there now.
                if (this != null && GetInfomationData(Said.KindCode) is { } late)
                    SetData(late);
            });
    }

    /// <summary>
    /// Returns null for a kind without an entry here, so a new kind needs its own line in the
    /// switch.
    /// </summary>
    static InformationItemResponseEntity? GetInfomationData(eInformationKindCode kindCode)
    {
        var all = MasterDataModel.Information;
        var item = kindCode switch
        {
            eInformationKindCode.AGENT => all.AgentInformationItem,
            eInformationKindCode.FORMATION => all.FormationInformationItem,
            eInformationKindCode.TEAM => all.TeamInformationItem,
            eInformationKindCode.LEAGUE => all.LeagueInformationItem,
            eInformationKindCode.CLUB => all.ClubInformationItem,
            eInformationKindCode.TRANSFER => all.TransferInformationItem,
            eInformationKindCode.TOURNAMENT => all.EventConventionInformationItem,
            eInformationKindCode.TRAINING => all.TrainingInformationItem,
            _ => null,
        };
        // An item with an empty title counts as not loaded, which sends OnStart to the request.
        return item is { Title: not "" } ? item : null;
    }

    /// <summary>
    /// Turns the server's elements into the same records that callers pass in, so both sources
    /// share one way of building the list.
    /// </summary>
    void SetData(InformationItemResponseEntity item) =>
        SetData(item.Title, item.InformationElementList.Select(element => new InfoItemData(element.Title, element.Description)));

    void SetData(string title, IEnumerable<InfoItemData> items)
    {
        m_Title.Content = title;
        foreach (var item in items)
        {
            var view = m_Template.Clone(m_Scroll.Content!.Owner);
            view.SetData(item.Title, item.Description);
            // The template was switched off before it was cloned, so each copy is switched on
            // after its texts are set.
            view.Owner.SetActive(true);
        }
    }
}

/// <summary>
/// One entry of the list, a heading with its text; UIDialogInformation clones it and fills it
/// through SetData.
/// </summary>
public sealed class InformationDataPresenter : Component
{
    Text m_Title = null!, m_Description = null!;

    public void SetData(string titleStr, string descriptionStr)
    {
        m_Title.Content = titleStr;
        m_Description.Content = descriptionStr;
    }
}

/// <summary>Opens the help of its feature.</summary>
public sealed class InformationBtn : Component
{
    eInformationKindCode m_KindCode = eInformationKindCode.INVALID;

    public eInformationKindCode kindCode { get => m_KindCode; set => m_KindCode = value; }

    public void OpenDialogCallback() =>
        UIDialogInformation.Open(new() { KindCode = kindCode });
}
