using System.Numerics;
using Kiv.Engine.Drawing;
using Kiv.Engine.Input;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.Engine.Templates;
using Kiv.Engine.Typography;
using R3;

namespace Kiv.Engine.Controls;

/// <summary>Answers the character to insert in place of the typed one, or '\0' for none.</summary>
public delegate char CharacterValidator(string text, int at, char typed);

/// <summary>A text that the player writes, with mouse, keyboard and input method.</summary>
public partial class InputField : Selectable, IBeginDrag, IDrag, IEndDrag, IScroll, ITextTarget
{
    readonly Subject<string> _changes = new();
    readonly List<CharacterValidator> _validators = [];
    string m_text = "";
    int m_characterLimit;
    bool m_multiline, m_keepsEnter;
    Text? m_textView;
    Graphic? m_placeholder;
    TemplateEvent<string> m_change = new(), m_endEdit = new(), m_enter = new();

    string _composition = "", _textBefore = "";
    int _caret, _anchor, _pressedAt, _compositionCaret;
    /// <summary>Since it got the keyboard, all of it is chosen, and the player has done nothing with it.</summary>
    bool _isUntouched;
    TextMarks? _marks;

    /// <summary>Writing it, too, tells of the change.</summary>
    public string Text
    {
        get => m_text;
        set
        {
            // The field has no place for what cannot be seen, "\r" for instance.
            value = string.Concat((value ?? "").Where(character => character == '\n' || !char.IsControl(character)));
            if (m_characterLimit > 0 && value.Length > m_characterLimit)
                value = value[..(char.IsHighSurrogate(value[m_characterLimit - 1]) ? m_characterLimit - 1 : m_characterLimit)];
            if (value == m_text)
                return;
            var wasAtEnd = _caret == m_text.Length;
            m_text = value;
            _caret = _anchor = wasAtEnd ? value.Length : Math.Min(_caret, value.Length);
            ShowText();
            TellChange();
        }
    }

    /// <summary>In UTF-16 units; 0 sets no limit.</summary>
    public int CharacterLimit { get => m_characterLimit; set => m_characterLimit = value; }
    /// <summary>Enter begins a new line instead of ending the edit.</summary>
    public bool Multiline { get => m_multiline; set => m_multiline = value; }
    /// <summary>Enter does no more than end the edit: nobody sells by accident.</summary>
    public bool KeepsEnter { get => m_keepsEnter; set => m_keepsEnter = value; }
    public Text? TextView { get => m_textView; set => m_textView = value; }
    /// <summary>Shows while there is no text.</summary>
    public Graphic? Placeholder { get => m_placeholder; set => m_placeholder = value; }

    public bool IsEditing { get; private set; }
    public string SelectedText => m_text[Math.Min(_caret, _anchor)..Math.Max(_caret, _anchor)];

    public TemplateEvent<string> Change => m_change;
    public TemplateEvent<string> EndEdit => m_endEdit;
    /// <summary>The edit was ended with this key.</summary>
    public TemplateEvent<string> Enter => m_enter;
    public Observable<string> Changes => _changes;

    /// <summary>Each typed or pasted character passes through all validators, in the order in which they were added.</summary>
    public void AddValidator(CharacterValidator validator) => _validators.Add(validator);

    public void BeginEdit()
    {
        if (IsActiveAndEnabled && IsInteractable())
            Game.Current.Events.Focus(this);
    }

    public void FinishEdit()
    {
        if (IsEditing)
            Game.Current.Events.Focus(null);
    }

    public void Select(int from, int to)
    {
        _anchor = Math.Clamp(from, 0, m_text.Length);
        _caret = Math.Clamp(to, 0, m_text.Length);
        ShowCaret();
    }

    protected override void OnWake()
    {
        if (m_textView is null)
            return;
        m_textView.IsRich = false;
        m_textView.IsEdited = true;
        m_textView.Fit = TextFit.Overflow;
        m_textView.Wraps = m_multiline;
        PlaceInWindow(m_textView);
        _marks = m_textView.Owner.GetOrAddComponent<TextMarks>();
        _marks.TakesTaps = false;
        ShowText();
    }

    protected override void OnDisable()
    {
        FinishEdit();
        base.OnDisable();
    }

    /// <summary>Some fields grow with their text.</summary>
    protected internal override void OnRectChanged()
    {
        base.OnRectChanged();
        if (_marks is not null && m_textView is not null)
            FitText(m_textView);
    }

    protected internal override void OnUpdate()
    {
        if (IsEditing)
            _marks?.Blink();
    }

    // ---- pointer

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!IsPressed)
            return;
        BeginEdit();
        EndComposition();
        _pressedAt = IndexAt(e.Position);
        // The first tap into a short field takes all of it, so that a new price replaces the old one.
        // The field may have had the keyboard before, since its dialog opened.
        var takesAll = _isUntouched && !m_multiline;
        _isUntouched = false;
        if (takesAll)
            return;
        _caret = _anchor = _pressedAt;
        ShowCaret();
    }

    public void OnBeginDrag(PointerEvent e) => _anchor = _pressedAt;

    public void OnDrag(PointerEvent e)
    {
        if (!IsEditing)
            return;
        _caret = IndexAt(e.Position);
        ShowCaret();
    }

    public void OnEndDrag(PointerEvent e) { }

    int IndexAt(Vector2 world)
    {
        if (m_textView is null)
            return m_text.Length;
        var box = m_textView.Rect.Rect;
        var local = m_textView.Rect.FromWorldPoint(world) - box.Min;
        var point = new Vector2(local.X, box.Height - local.Y);
        var carets = m_textView.Carets();
        // The line first, then the nearest gap in it.
        var line = carets[0];
        foreach (var caret in carets)
            if (caret.Y <= point.Y)
                line = caret;
        var best = 0;
        var distance = float.MaxValue;
        for (var i = 0; i < carets.Count; i++)
            if (carets[i].Y == line.Y && MathF.Abs(carets[i].X - point.X) < distance)
                (best, distance) = (i, MathF.Abs(carets[i].X - point.X));
        return Math.Min(best, m_text.Length);
    }

    // ---- keyboard

    Box ITextTarget.CaretBox
    {
        get
        {
            if (m_textView is null)
                return default;
            var caret = m_textView.Carets()[_caret + _compositionCaret];
            var box = m_textView.Rect.Rect;
            var foot = m_textView.Rect.ToWorldPoint(new(box.X + caret.X, box.Max.Y - caret.Y - caret.Height));
            return new(foot.X, foot.Y, 2, caret.Height);
        }
    }

    void ITextTarget.OnFocus()
    {
        IsEditing = true;
        _textBefore = m_text;
        _caret = m_text.Length;
        // A short text is written anew, a long one is gone on with.
        _anchor = m_multiline ? _caret : 0;
        _isUntouched = true;
        ShowCaret();
    }

    /// <summary>
    /// What the input method is still working on counts as written: nobody wants to lose a name to a tap on the next button.
    /// </summary>
    void ITextTarget.OnFocusLost()
    {
        var composed = _composition;
        EndComposition();
        if (composed.Length > 0)
            Replace(composed);
        IsEditing = false;
        _anchor = _caret;
        ShowCaret();
        m_endEdit.Invoke(m_text);
    }

    void ITextTarget.OnComposition(string text, int caret)
    {
        if (_composition.Length == 0 && text.Length > 0)
            Replace("");
        _composition = text;
        _compositionCaret = Math.Clamp(caret, 0, text.Length);
        ShowText();
    }

    void ITextTarget.OnText(string text)
    {
        EndComposition();
        Replace(text);
    }

    bool ITextTarget.OnKey(Key key, KeyModifiers modifiers)
    {
        // The input method has its own use for these keys.
        if (_composition.Length > 0)
            return true;
        var (low, high) = (Math.Min(_caret, _anchor), Math.Max(_caret, _anchor));
        var selects = modifiers.HasFlag(KeyModifiers.Shift);
        switch (key)
        {
            case Key.Escape:
                Text = _textBefore;
                FinishEdit();
                return true;
            case Key.Enter when m_multiline:
                Replace("\n");
                return true;
            case Key.Enter or Key.Tab:
                // What follows is for whoever holds the field.
                FinishEdit();
                if (key == Key.Enter)
                    m_enter.Invoke(m_text);
                return m_keepsEnter && key == Key.Enter;
            case Key.Backspace:
                _anchor = low == high ? Step(-1) : _anchor;
                Replace("");
                return true;
            case Key.Delete:
                _anchor = low == high ? Step(1) : _anchor;
                Replace("");
                return true;
            case Key.Left:
                return MoveCaret(low == high || selects ? Step(-1) : low, selects);
            case Key.Right:
                return MoveCaret(low == high || selects ? Step(1) : high, selects);
            case Key.Up:
                return MoveCaret(m_multiline ? Line(-1) : 0, selects);
            case Key.Down:
                return MoveCaret(m_multiline ? Line(1) : m_text.Length, selects);
            case Key.Home:
                return MoveCaret(_caret == 0 ? 0 : m_text.LastIndexOf('\n', _caret - 1) + 1, selects);
            case Key.End:
                return MoveCaret(m_text.IndexOf('\n', _caret) is >= 0 and var end ? end : m_text.Length, selects);
            case Key.A when modifiers.HasFlag(KeyModifiers.Command):
                Select(0, m_text.Length);
                return true;
            case Key.C or Key.X when modifiers.HasFlag(KeyModifiers.Command):
                if (low == high)
                    return true;
                Game.Current.Events.Clipboard.Text = SelectedText;
                if (key == Key.X)
                    Replace("");
                return true;
            case Key.V when modifiers.HasFlag(KeyModifiers.Command):
                Replace(Game.Current.Events.Clipboard.Text);
                return true;
        }
        return false;
    }

    bool MoveCaret(int to, bool selects)
    {
        (_caret, _isUntouched) = (to, false);
        if (!selects)
            _anchor = to;
        ShowCaret();
        return true;
    }

    /// <summary>The next gap in this direction; a surrogate pair is one character.</summary>
    int Step(int direction)
    {
        var to = Math.Clamp(_caret + direction, 0, m_text.Length);
        return to > 0 && to < m_text.Length && char.IsLowSurrogate(m_text[to]) && char.IsHighSurrogate(m_text[to - 1])
            ? to + direction
            : to;
    }

    /// <summary>The gap above or below the caret.</summary>
    int Line(int direction)
    {
        if (m_textView is null)
            return _caret;
        var here = m_textView.Carets()[_caret];
        var box = m_textView.Rect.Rect;
        var down = here.Y + here.Height * (0.5f + direction);
        return IndexAt(m_textView.Rect.ToWorldPoint(new(box.X + here.X, box.Max.Y - down)));
    }

    /// <summary>Puts the text in the place of the selection, as far as validators and limit let it.</summary>
    void Replace(string typed)
    {
        var start = Math.Min(_caret, _anchor);
        var (at, text) = (start, m_text.Remove(start, Math.Abs(_caret - _anchor)));
        foreach (var character in typed)
        {
            var valid = character;
            if (valid == '\r' || valid == '\n' && !m_multiline || char.IsControl(valid) && valid != '\n')
                continue;
            foreach (var validator in _validators)
                if (valid != '\0')
                    valid = validator(text, at, valid);
            // Half a character is none.
            var needed = char.IsHighSurrogate(valid) ? 2 : 1;
            if (valid == '\0' || m_characterLimit > 0 && text.Length + needed > m_characterLimit
                || char.IsLowSurrogate(valid) && (at == 0 || !char.IsHighSurrogate(text[at - 1])))
                continue;
            text = text.Insert(at++, valid.ToString());
        }
        // What is refused takes nothing away.
        if (at == start && typed.Length > 0)
            return;
        _isUntouched = false;
        _caret = _anchor = at;
        var changed = text != m_text;
        m_text = text;
        ShowText();
        if (changed)
            TellChange();
    }

    void TellChange()
    {
        m_change.Invoke(m_text);
        _changes.OnNext(m_text);
    }

    void EndComposition()
    {
        if (_composition.Length == 0)
            return;
        _composition = "";
        _compositionCaret = 0;
        ShowText();
    }

    // ---- looks

    void ShowText()
    {
        if (m_textView is not null)
            m_textView.Content = m_text.Insert(_caret, _composition);
        if (m_placeholder is not null)
            m_placeholder.Enabled = m_text.Length == 0 && _composition.Length == 0;
        ShowCaret();
    }

    void ShowCaret()
    {
        if (_marks is null || m_textView is null)
            return;
        FitText(m_textView);
        if (!IsEditing)
        {
            _marks.Hide();
            return;
        }
        var (caret, places) = (_caret + _compositionCaret, m_textView.Carets());
        _marks.Show(places, caret, Math.Min(_caret, _anchor), Math.Max(_caret, _anchor), _caret, _caret + _composition.Length);
        ScrollTo(m_textView, places[caret]);
    }
}
