/*
 * Builds one row per request header and ties it to ApiManager's requestMeta in both directions.
 * Each Register method clones a template, watches the getter every frame to show the current
 * value, and passes the user's changes to the setter. RegisterInt goes through RegisterString and
 * only adds the conversion. The order of the calls in OnStart is also the layout, since
 * Instantiate places rows by a running count of cells.
 */
using System.Globalization;
using System.Numerics;
using Kiv.Client.Api;
using Kiv.Protocol;

namespace Kiv.Client.DevTools;

/// <summary>
/// A row for each header that requests carry. What answers change shows here, what is written here goes out with the next request.
/// </summary>
public sealed class ApiTestHeaderPresenter : Component
{
    const float ColumnWidth = 314, LineHeight = 43;

    SceneObject m_HeaderItem_Enum = null!, m_HeaderItem_String = null!, m_HeaderItem_Bool = null!;
    /// <summary>
    /// Cells used so far, two to a line; a wide row counts as two.
    /// </summary>
    int _cells;

    protected override void OnStart()
    {
        // Read once: all rows keep working on this object, so the manager must have its
        // requestMeta before this runs.
        var meta = ApiManager.instance.requestMeta;
        RegisterEnum("Content-Type", () => meta.contentTypeCode, value => meta.contentTypeCode = value);
        RegisterEnum("packet-protocol", () => meta.packetProtocolCode, value => meta.packetProtocolCode = value);
        RegisterEnum("packet-encrypt", () => meta.packetEncryptCode, value => meta.packetEncryptCode = value);
        RegisterEnum("language-code", () => meta.languageCode, value => meta.languageCode = value);
        RegisterEnum("platform", () => meta.platformCode, value => meta.platformCode = value);
        RegisterString("session-id", () => meta.sessionId, value => meta.sessionId = value);
        RegisterString("player-id", () => meta.playerId, value => meta.playerId = value);
        RegisterString("app-version", () => meta.appVersion, value => meta.appVersion = value);
        RegisterString("app-id", () => meta.appId, value => meta.appId = value, isWide: true);
        // A new uid has no player yet, so the player id goes back to -1, the value ApiTestManager
        // starts with when none is stored. That class watches both and stores the change.
        RegisterString("uid", () => meta.uid, value => meta.uid = value, "Reset",
            () => (meta.uid, meta.playerId) = (ApiTestManager.NewUid(), "-1"), true);
        // With an empty free token the button gets no name, which hides it.
        RegisterString("token", () => meta.token, value => meta.token = value,
            KivApiConstants.ApiFreeToken == "" ? "" : "Free", () => meta.token = KivApiConstants.ApiFreeToken, true);
        RegisterInt("debug-error-code", () => meta.debugErrorCode, value => meta.debugErrorCode = value);
        RegisterInt("debug-response-delay", () => meta.debugResponseDelay, value => meta.debugResponseDelay = value);
    }

    void RegisterEnum<T>(string title, Func<T> getter, Action<T> setter) where T : struct, Enum
    {
        var list = Instantiate(m_HeaderItem_Enum, title).GetComponentInChildren<Dropdown>()!;
        var values = Enum.GetValues<T>();
        list.Options = Enum.GetNames<T>();
        // GetNames and GetValues list the codes in the same order, so one index serves both: for
        // codes 1, 4 and 9, the value 4 selects entry 1. Writing the value back through the setter
        // leaves the getter as it was, so the two directions come to rest.
        this.WatchEachFrame(_ => getter()).Subscribe(value => list.Value = Array.IndexOf(values, value)).AddTo(this);
        list.Changes.Subscribe(index => setter(values[index])).AddTo(this);
    }

    void RegisterString(string title, Func<string> getter, Action<string> setter, string buttonName = "", Action? buttonAction = null,
        bool isWide = false)
    {
        var row = Instantiate(m_HeaderItem_String, title, isWide);
        var field = row.GetComponentInChildren<InputField>()!;
        this.WatchEachFrame(_ => getter()).Subscribe(text => field.Text = text).AddTo(this);
        field.Changes.Subscribe(setter).AddTo(this);

        var button = row.GetComponentInChildren<KivButtonEx>(true)!;
        // Every row has the button from its template; only those with a name show it.
        button.Owner.SetActive(buttonName != "");
        button.Owner.GetComponentInChildren<Text>(true)!.Content = buttonName;
        if (buttonAction != null)
            button.Click.AddListener(buttonAction);
    }

    /// <summary>What is no number changes nothing.</summary>
    void RegisterInt(string title, Func<int> getter, Action<int> setter) =>
        RegisterString(title, () => getter().ToString(CultureInfo.InvariantCulture), text =>
        {
            // "12a" never reaches the setter, and the header keeps its number. "007" sets 7.
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var number))
                setter(number);
        });

    /// <summary>For headers that are on or off; so far there is none.</summary>
    public void RegisterBool(string title, Func<bool> getter, Action<bool> setter)
    {
        var toggle = Instantiate(m_HeaderItem_Bool, title).GetComponentInChildren<CompositeToggle>()!;
        this.WatchEachFrame(_ => getter()).Subscribe(value => toggle.booleanValue = value).AddTo(this);
        // The first value is only the state the toggle starts with. Without Skip it would go to
        // the setter as if the user had chosen it, and could overwrite the header.
        toggle.WatchEachFrame(on => on.booleanValue).Skip(1).Subscribe(setter).AddTo(this);
    }

    /// <summary>Two stand in a line, or a wide one.</summary>
    SceneObject Instantiate(SceneObject template, string title, bool isWide = false)
    {
        var row = template.Clone(template.Parent);
        row.Name = title;
        row.GetComponentInChildren<Text>(true)!.Content = title;
        row.Rect.AnchoredPosition += new Vector2(_cells % 2 * ColumnWidth, -(_cells / 2) * LineHeight);
        if (isWide)
            row.Rect.SizeDelta += new Vector2(ColumnWidth, 0);
        _cells += isWide ? 2 : 1;
        row.SetActive(true);
        return row;
    }
}
