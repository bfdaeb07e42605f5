/*
 * Lets the user edit the filter of one list on a working copy. OnStart builds the catalogue
 * buttons, copies the kept codes into _edited and ties each button to its list through Bind.
 * Clicks and ResetAll change only that copy and the controls, so closing without applying leaves
 * the kept codes and texts alone. OnClickApply hands the edited lists and the texts over to the
 * setting, tells the caller and closes. Only the fold states of the two long areas go straight
 * into the setting.
 */
using Kiv.Client.Data;

namespace Kiv.Client.Player;

/// <summary>Changes what a list of cards shows. Nothing counts before it is applied.</summary>
public sealed class UIDialogPlayerFilter : UIDialog<UIDialogPlayerFilter, UIDialogPlayerFilter.Argument>
{
    public enum eFilterTarget { Stock, Shop, Album, Training }

    public sealed class Argument : UIArgument
    {
        /// <summary>
        /// Picks the setting that is read and written, and whether the album buttons are shown.
        /// </summary>
        public eFilterTarget filterTarget;
        public Action<UIDialogPlayerFilter>? onApplyCallback;
    }

    const int SkillNameLength = 12, SkillDescriptionLength = 20;

    public List<PositionFilterSelect> positionFilterSelects = [];
    public List<BattingOrderFilterSelect> battingOrderFilterSelects = [];
    public List<HandedFilterSelect> handedFilterSelects = [];
    public List<ModelTeamCodeFilterSelect> modelTeamCodeFilterSelects = [];
    public List<AlbumRegisteredFilterSelect> albumRegisteredFilterSelects = [];
    public SceneObject albumRegisteredSelect = null!, combinationListParant = null!, variationListParant = null!;
    public CatalogueFilterSelect m_CatalogueTemplate = null!;
    public InputField strValueChangeInputField = null!, skillDetailInputField = null!;
    public Text strMaxLengthText = null!, strNowLengthText = null!, skillDetailMaxLengthText = null!, skillDetailNowLengthText = null!;
    public CompositeToggle variationAreaToggle = null!, combinationAreaToggle = null!;

    /// <summary>One for each group of buttons.</summary>
    readonly List<Action> _resets = [];
    /// <summary>
    /// Only its lists of codes are used. The texts live in the input fields until they are applied,
    /// and the fold states in the kept setting.
    /// </summary>
    readonly PlayerFilterSetting _edited = new();

    /// <summary>
    /// Looked up anew on each use, so it's the kept setting itself and not a copy; writing to it
    /// takes effect at once.
    /// </summary>
    PlayerFilterSetting Setting => GetCurrentFilter(Said.filterTarget);

    public static PlayerFilterSetting GetCurrentFilter(eFilterTarget target) => target switch
    {
        eFilterTarget.Shop => PlayerFilterDataModel.ShopFilterSetting,
        eFilterTarget.Album => PlayerFilterDataModel.AlbumFilterSetting,
        eFilterTarget.Training => PlayerFilterDataModel.TrainingFilterSetting,
        _ => PlayerFilterDataModel.StockFilterSetting,
    };

    protected override void OnStart()
    {
        albumRegisteredSelect.SetActive(Said.filterTarget == eFilterTarget.Album);
        // The catalogue buttons have to exist with their ids before Bind runs, since Bind reads
        // each code once and remembers it.
        var combinations = Catalogue(combinationListParant,
            MasterDataModel.CombinationDictionary.Values.Select(c => (c.CombinationId, c.CombinationName)));
        var variations = Catalogue(variationListParant,
            MasterDataModel.VariationDictionary.Values.Select(v => (v.VariationId, v.VariationName)));

        var from = Setting;
        Bind(positionFilterSelects, select => select.positioonCode, _edited.PositionMatchCodeList, from.PositionMatchCodeList);
        // The same buttons are bound a second time for the pitching role. One that carries both
        // codes gets two handlers, each keeping its own list; where a code is -1, that binding is
        // skipped.
        Bind(positionFilterSelects, select => select.pitchMatchCode, _edited.PitchMatchCodeList, from.PitchMatchCodeList);
        Bind(battingOrderFilterSelects, select => select.battingOrderCode, _edited.BattingOrderCodeList, from.BattingOrderCodeList);
        Bind(handedFilterSelects, select => select.handedTypeCode, _edited.HandedTypeCodeList, from.HandedTypeCodeList);
        Bind(modelTeamCodeFilterSelects, select => select.modelTeamCode, _edited.ModelTeamCodeList, from.ModelTeamCodeList);
        Bind(albumRegisteredFilterSelects, select => select.albumRegisteredCode,
            _edited.AlbumRegisteredCodeList, from.AlbumRegisteredCodeList);
        Bind(combinations, select => select.Id, _edited.CombinationIdList, from.CombinationIdList);
        Bind(variations, select => select.Id, _edited.VariationIdList, from.VariationIdList);

        new KivInputFieldUtility(strValueChangeInputField, SkillNameLength, strMaxLengthText, strNowLengthText).Initialize();
        new KivInputFieldUtility(skillDetailInputField, SkillDescriptionLength, skillDetailMaxLengthText, skillDetailNowLengthText)
            .Initialize();
        (strValueChangeInputField.Text, skillDetailInputField.Text) = (from.SkillString, from.SkillDetailString);

        variationAreaToggle.booleanValue = from.IsVariationAreaOpen;
        combinationAreaToggle.booleanValue = from.IsCombinationAreaOpen;
    }

    public void OnClickApply()
    {
        // The lists themselves change hands and aren't copied. From here on _edited and the
        // setting share them, so a later click or reset in this dialog would reach the setting
        // too.
        var to = Setting;
        (to.PositionMatchCodeList, to.PitchMatchCodeList, to.BattingOrderCodeList) =
            (_edited.PositionMatchCodeList, _edited.PitchMatchCodeList, _edited.BattingOrderCodeList);
        (to.HandedTypeCodeList, to.ModelTeamCodeList, to.AlbumRegisteredCodeList) =
            (_edited.HandedTypeCodeList, _edited.ModelTeamCodeList, _edited.AlbumRegisteredCodeList);
        (to.CombinationIdList, to.VariationIdList) = (_edited.CombinationIdList, _edited.VariationIdList);
        (to.SkillString, to.SkillDetailString) = (strValueChangeInputField.Text, skillDetailInputField.Text);
        // Called once the setting is complete, so the caller can rebuild its list from the new
        // filter, and before Close.
        Said.onApplyCallback?.Invoke(this);
        Close();
    }

    public void ResetAll()
    {
        // Empties the edited lists and switches the buttons off. The kept setting doesn't change
        // until the user applies.
        _resets.ForEach(reset => reset());
        strValueChangeInputField.Text = skillDetailInputField.Text = "";
    }

    // ---- the two long lists can be folded away; that is kept at once

    public void OnClickVariationArea()
    {
        // The setting is flipped first and the toggle follows it, so both agree even if the toggle
        // had been changed elsewhere.
        Setting.IsVariationAreaOpen = !Setting.IsVariationAreaOpen;
        variationAreaToggle.booleanValue = Setting.IsVariationAreaOpen;
    }

    public void OnClickCombinationArea()
    {
        Setting.IsCombinationAreaOpen = !Setting.IsCombinationAreaOpen;
        combinationAreaToggle.booleanValue = Setting.IsCombinationAreaOpen;
    }

    List<CatalogueFilterSelect> Catalogue(SceneObject parent, IEnumerable<(int Id, string Name)> entries) =>
        [.. entries.Select(entry =>
        {
            var select = m_CatalogueTemplate.Clone(parent);
            select.DataSet(entry.Id, entry.Name);
            // Switched on explicitly, so that the template itself may stay hidden in the scene.
            select.Owner.SetActive(true);
            return select;
        })];

    /// <summary>Codes of the setting that no button shows stay in the list.</summary>
    void Bind<TSelect, TCode>(List<TSelect> selects, Func<TSelect, TCode> codeOf, List<TCode> edited, List<TCode> from)
        where TSelect : FilterSelectBase
    {
        // Copies the codes, so that clicks don't touch the kept list.
        edited.AddRange(from);
        foreach (var select in selects)
        {
            var code = codeOf(select);
            // A button with -1 stands for no code in this group: it gets no handler here, and its
            // toggle isn't set from the list.
            if (Convert.ToInt32(code) == -1)
                continue;
            if (edited.Contains(code))
                select.toggle.booleanValue = true;
            // Removing first keeps a code from being listed twice. From [1, 2], switching 1 off
            // gives [2], and switching it on again gives [2, 1]; the order doesn't matter to the
            // filter, except that the album check reads a single entry.
            select.PostOnClick += () =>
            {
                edited.Remove(code);
                if (select.toggle.booleanValue)
                    edited.Add(code);
            };
        }
        // Sets the toggles directly, without OnClick, so no PostOnClick handler runs. Clear also
        // drops the codes that no button shows.
        _resets.Add(() =>
        {
            edited.Clear();
            selects.ForEach(select => select.toggle.booleanValue = false);
        });
    }
}
