using Kiv.Client.Assets;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Client.Shop;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>One order card in a list, with what the team has achieved with it.</summary>
public sealed class OrderIcon : Component
{
    /// <summary>Whose order cards are shown, and what a tap leads to. A mode is another when it holds all of its bits.</summary>
    [Flags]
    public enum eMode
    {
        FromMaster = 1,
        FromTeam = 2,
        OpenDetail = 1024,
        Edit = FromTeam | OpenDetail | 2048,
        Shop = FromMaster | OpenDetail | 4096,
        Album = FromMaster | OpenDetail | 8192,
        TeamEditor = Edit | 16384,
    }

    public Text orderNameText = null!, m_KindText = null!, championNumText = null!, winNumText = null!;
    EmojiText m_PriceText = null!;
    SceneObject m_Record = null!;
    public Image orderImage = null!;
    public CompositeToggle toggleNew = null!, championNumToggle = null!;
    public UIAnimation newIconAnim = null!;
    /// <summary>On for the card that the deck in hand plays by.</summary>
    public CompositeToggle myDataObj = null!;

    FormationResponseEntity? _orderData;
    eMode _mode;
    List<int> _formationIdList = [];

    public void SetId(int id, eMode mode, List<int> formationIdList)
    {
        (_orderData, _mode, _formationIdList) = (MasterDataModelUtility.GetFormationMasterById(id), mode, formationIdList);
        DataSet();
    }

    public void DataSet()
    {
        if (_orderData is not { FormationId: var id })
            return;
        LoadAssetFile.LoadOrderCardAsync(id, orderImage);
        OrderCardName.Show(_orderData.FormationName, m_KindText, orderNameText);
        var isNew = _mode == eMode.Shop ? ShopDataModel.NewFormationIdList.Contains(id)
            : _mode.HasFlag(eMode.Edit) && UIDialogOrderList.GetNewIdList().Contains(id);
        toggleNew.booleanValue = isNew;
        if (isNew)
            newIconAnim.Show();
        myDataObj.booleanValue = id == IdInUse();

        // A card on sale has not won anything yet.
        m_PriceText.Owner.SetActive(_mode == eMode.Shop);
        m_Record.SetActive(_mode != eMode.Shop);
        m_PriceText.Content = $":UI_icon_gold: {ShopDataModel.FormationPrice:#,0}";
        var record = GameRecordDataModel.FormationResultList.FirstOrDefault(result => result.FormationId == id);
        winNumText.Content = SecretNumbers.Own($"{record?.Win ?? 0}");
        championNumToggle.booleanValue = record is { WinnerCount: > 0 };
        championNumText.Content = $"{record?.WinnerCount ?? 0}";
    }

    public void OnClick()
    {
        if (_orderData is null || !_mode.HasFlag(eMode.OpenDetail))
            return;
        UIDialogOrderDetail.Open(new()
        {
            formationMaster = _orderData, operation = _mode, isFlickable = true, formationIdList = _formationIdList,
        });
        UIDialogOrderList.NewOrderCardDelete(_orderData.FormationId);
        DataSet();
    }

    int? IdInUse() => _mode == eMode.TeamEditor
        ? TeamEditDataModel.Instance.GetTempSaveData().FormationId
        : TeamDataModel.TeamDeckDictionary.GetValueOrDefault(TeamDataModel.TeamInfo.Value.Deck.Value)?.Value.FormationId;
}

/// <summary>Most names begin with the card's kind: 【機動型】疾風迅雷.</summary>
public static class OrderCardName
{
    const int KindLength = 5;

    public static (string Kind, string Name) Split(string name) =>
        name.StartsWith('【') && name.IndexOf('】') is > 0 and var end && end < name.Length - 1 ? (name[1..end], name[(end + 1)..]) : ("", name);

    /// <summary>A name without a kind has no label for it.</summary>
    public static void Show(string name, Text kindText, Text nameText)
    {
        (kindText.Content, nameText.Content) = Split(name);
        kindText.Owner.Parent!.SetActive(kindText.Content != "");
    }

    /// <summary>Lists are sorted by what stands after the kind, which is five characters long with its brackets.</summary>
    public static string SortKey(string name) => name.Length > KindLength ? name[KindLength..] : "";
}
