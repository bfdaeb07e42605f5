/*
 * Turns the state held by the base class into a look, alone or as one of a row. A changed state
 * reaches CompositeToggle.OnObjectUpdate, which applies the matching Parameter and then reports to
 * the toggleGroup. The group works out its own mask, and its OnObjectUpdate sets the members on or
 * off by their bits. Both sides hold isNotifyLocked during their own change, which keeps the
 * reports from running in circles. A member's place in groupedToggles is its bit, so reordering
 * that list changes the meaning of the group's mask.
 */
using System.Numerics;
using SkiaSharp;

namespace Kiv.Client.UI;

/// <summary>
/// Gives its object another look in each state. A template lists what differs between the states: sprites="UI_tab_off, UI_tab_on",
/// colors, texts, actives, interactables; or it spells out whole parameters.
/// </summary>
public class CompositeToggle : CompositeToggleBase
{
    [Flags]
    public enum Effect { ActiveSelf = 1, GraphicEnable = 2, GraphicValue = 4, Color = 8, RectSize = 16, Interactable = 32, Action = 64 }

    [OwnedData]
    public sealed class Parameter
    {
        public bool activeSelf = true, graphicEnable = true, interactable = true;
        public string spriteName = "", text = "";
        public SKColor color = SKColors.White;
        public Sprite? sprite;
        public SKImage? texture;
        public TemplateEvent onToggle = new();
        public Vector2 rectSize;

        /// <summary>The look that the object has now, to come back to.</summary>
        public static Parameter Of(SceneObject at)
        {
            var graphic = at.GetComponent<Graphic>();
            return new()
            {
                spriteName = (graphic as AtlasImage)?.spriteName ?? "", sprite = (graphic as Image)?.Sprite,
                texture = (graphic as RawImage)?.Texture, text = (graphic as Text)?.Content ?? "",
                rectSize = at.Rect.Rect.Size, interactable = at.GetComponent<Selectable>()?.Interactable ?? true,
            };
        }
    }

    public List<Parameter> parameters = [];
    public Effect effect;
    public CompositeToggleGroup? toggleGroup;

    public string[] sprites { set => Each(value, Effect.GraphicValue, (state, name) => state.spriteName = name); }
    public string[] texts { set => Each(value, Effect.GraphicValue, (state, text) => state.text = text); }
    public SKColor[] colors { set => Each(value, Effect.Color, (state, color) => state.color = color); }
    public bool[] actives { set => Each(value, Effect.ActiveSelf, (state, active) => state.activeSelf = active); }
    public bool[] visibles { set => Each(value, Effect.GraphicEnable, (state, visible) => state.graphicEnable = visible); }
    public bool[] interactables { set => Each(value, Effect.Interactable, (state, on) => state.interactable = on); }

    /// <summary>The state to begin with.</summary>
    public int startIndex { set => indexValue = value; }

    public override int length => parameters.Count;
    /// <summary>
    /// A member of a group raises no onValueChanged of its own, and leaves its first state to the
    /// group.
    /// </summary>
    protected override bool isEnableCallback => indexInGroup < 0;
    protected override bool StartsByItself => indexInGroup < 0;
    /// <summary>
    /// A member has to wake unset when its group does, or a first state equal to the one it holds
    /// would be skipped and its look not applied.
    /// </summary>
    protected override bool ResetsValue => m_ResetValueOnAwake || toggleGroup is { m_ResetValueOnAwake: true };

    public int indexInGroup
    {
        get
        {
            if (toggleGroup != null && toggleGroup.groupType == CompositeToggleGroup.GroupType.Toggles)
                return toggleGroup.groupedToggles.IndexOf(this);
            // Reading the index also drops a group that is not of the Toggles type. In a Toggles
            // group that does not list this toggle, IndexOf gives -1 and the reference stays.
            toggleGroup = null;
            return -1;
        }
    }

    protected override void OnObjectUpdate()
    {
        var index = indexValue;
        // A mask of 0 gives index -1; like an index past the last parameter, it changes nothing
        // and sends no report to the group.
        if (index >= 0 && index < parameters.Count)
            Apply(parameters[index]);
    }

    void Apply(Parameter state)
    {
        if (effect.HasFlag(Effect.ActiveSelf))
            Owner.SetActive(state.activeSelf);
        if (GetComponent<Graphic>() is { } graphic)
        {
            if (effect.HasFlag(Effect.GraphicEnable))
                graphic.Enabled = state.graphicEnable;
            if (effect.HasFlag(Effect.Color))
                graphic.Color = state.color;
            if (effect.HasFlag(Effect.GraphicValue))
                ApplyValue(graphic, state);
        }
        if (effect.HasFlag(Effect.RectSize))
            Rect.SetSize(state.rectSize);
        if (effect.HasFlag(Effect.Interactable))
            GetComponent<Selectable>()?.Interactable = state.interactable;
        if (effect.HasFlag(Effect.Action))
            state.onToggle.Invoke();
        NotifyToSyncParentToggle();
    }

    static void ApplyValue(Graphic graphic, Parameter state)
    {
        switch (graphic)
        {
            // AtlasImage is itself an Image, so it has to be matched first to be set by name.
            case AtlasImage image:
                image.spriteName = state.spriteName;
                break;
            case Image image:
                image.Sprite = state.sprite;
                break;
            case Text text:
                text.Content = state.text;
                break;
            case RawImage image:
                image.Texture = state.texture;
                break;
        }
    }

    /// <summary>Tells the group what this member has become; switching one off hands over to the next.</summary>
    void NotifyToSyncParentToggle()
    {
        var index = indexInGroup;
        // A locked group is just now setting its members, so their reports are dropped.
        if (index < 0 || toggleGroup!.isNotifyLocked)
            return;
        var group = toggleGroup;
        var bit = 1 << index;
        // With three members, switching on the one at 1 gives 2 by default and 3 for Count.
        // Switching off the one at 2 gives 1 by default, as (2 + 1) % 3 wraps to 0, and 3 for
        // Count, where those before it stay on.
        group.maskValue = group.valueType switch
        {
            ValueType.Count => booleanValue ? (bit << 1) - 1 : bit - 1,
            ValueType.Mask => booleanValue ? group.maskValue | bit : group.maskValue & ~bit,
            _ => booleanValue ? bit : 1 << (index + 1) % group.length,
        };
    }

    // A template that describes the looks leaves none to what the object happens to show.
    void Each<T>(T[] values, Effect what, Action<Parameter, T> set)
    {
        effect |= what;
        m_ResetValueOnAwake = true;
        // Grown but never cut, so lists of unequal length can meet: three sprites and two colors
        // leave the third state white.
        while (parameters.Count < values.Length)
            parameters.Add(new Parameter());
        for (var i = 0; i < values.Length; i++)
            set(parameters[i], values[i]);
    }
}

/// <summary>Sets a row of toggles, or of objects, from one state.</summary>
public sealed class CompositeToggleGroup : CompositeToggleBase
{
    public enum GroupType { Toggles, Activate }

    public GroupType groupType;
    public List<SceneObject> activateList = [];
    public List<CompositeToggle> groupedToggles = [];

    public override int length => groupType == GroupType.Activate ? activateList.Count : groupedToggles.Count;

    public void Add(CompositeToggle toggle)
    {
        if (groupType != GroupType.Toggles || groupedToggles.Contains(toggle))
            return;
        groupedToggles.Add(toggle);
        FixGroupList();
    }

    public void FixGroupList()
    {
        // The group drives its members bit by bit, so each is cut off from a toggle above, which
        // would hand it a whole mask.
        foreach (var toggle in groupedToggles)
        {
            if (toggle == null)
                continue;
            toggle.valueType = ValueType.Boolean;
            toggle.toggleGroup = this;
            toggle.ignoreParentToggle = true;
        }
    }

    protected override void OnWake()
    {
        FixGroupList();
        base.OnWake();
    }

    /// <summary>Off before on.</summary>
    protected override void OnObjectUpdate()
    {
        // With mask 5 and three members, the first pass switches off the one at 1, the second
        // switches on those at 0 and 2. A locked member is skipped, since its own change is still
        // under way.
        foreach (var on in new[] { false, true })
            for (var i = 0; i < length; i++)
            {
                if ((maskValue >> i & 1) == 1 != on)
                    continue;
                if (groupType == GroupType.Activate)
                    activateList[i].OrNull()?.SetActive(on);
                else if (groupedToggles[i].OrNull() is { isNotifyLocked: false } toggle)
                {
                    toggle.toggleGroup = this;
                    toggle.booleanValue = on;
                }
            }
    }
}

/// <summary>A tap brings the toggle beside it to its next state.</summary>
public sealed class CompositeToggleSelector : Selectable, IPointerClick
{
    public void OnPointerClick(PointerEvent e)
    {
        // With two states, a second tap switches the toggle back off.
        if (IsInteractable())
            GetComponent<CompositeToggleBase>()?.Toggle();
    }
}
