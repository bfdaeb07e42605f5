using System.Collections;
using System.Text;
using Kiv.Client.Assets;

namespace Kiv.Client.Web;

/// <summary>A page has called the game: "kiv://path?key=value".</summary>
public sealed record WebViewMessage(string Scheme, string Path, IReadOnlyDictionary<string, string> Args)
{
    public static WebViewMessage Of(Uri address) => new(
        address.Scheme, (address.Host + address.AbsolutePath).TrimEnd('/'),
        address.Query.TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=', 2))
            .GroupBy(pair => pair[0])
            .ToDictionary(same => same.Key, same => Uri.UnescapeDataString(same.Last().ElementAtOrDefault(1) ?? "")));
}

/// <summary>
/// Shows web pages as a column of the game's own texts and pictures. Pages of other sites open in the system's browser.
/// </summary>
public sealed class WebView : Component
{
    ScrollView m_Scroll = null!;
    /// <summary>Each shows one kind of block, in the order of the kinds.</summary>
    public List<WebViewBlock> m_Blocks = [];

    /// <summary>The pages that were shown, the present one last.</summary>
    readonly List<string> _history = [];
    /// <summary>What was asked for last, and how many pages lie below it.</summary>
    (string Url, int Depth)? _asked;
    readonly Dictionary<string, string> _headers = [];
    readonly HashSet<string> _schemes = [];
    Routine? _loading;
    /// <summary>Of the page that is shown; a site may have sent us on to another.</summary>
    Uri? _address;

    public event Action<int, string> OnPageFinished = (_, _) => { };
    public event Action<int, string> OnPageErrorReceived = (_, _) => { };
    public event Action<WebViewMessage> OnMessageReceived = _ => { };

    /// <summary>Which addresses may be shown here.</summary>
    public Func<Uri, bool> IsOwnPage { get; set; } = _ => true;
    public bool CanGoBack => _history.Count > 1;
    public bool CanReload => _asked != null;

    public void SetHeaderField(string name, string value) => _headers[name] = value;
    public void AddUrlScheme(string scheme) => _schemes.Add(scheme);

    public void Load(string url) => Show(url, _history.Count);

    public void Reload()
    {
        if (_asked is { } last)
            Show(last.Url, last.Depth);
    }

    public void GoBack()
    {
        if (CanGoBack)
            Show(_history[^2], _history.Count - 2);
    }

    public void Stop() => _loading?.Stop();

    /// <summary>Follows a link of the page that is shown.</summary>
    public void Follow(string link)
    {
        if (!Uri.TryCreate(_address, link, out var target))
            return;
        if (_schemes.Contains(target.Scheme))
        {
            if (IsOwnPage(_address!))
                OnMessageReceived(WebViewMessage.Of(target));
        }
        else if (IsOwnPage(target))
            Load(target.AbsoluteUri);
        else
            KivUtility.OpenUrl(target.AbsoluteUri);
    }

    void Show(string url, int depth)
    {
        _asked = (url, depth);
        _loading?.Stop();
        _loading = StartRoutine(CoShow(url, depth));
    }

    /// <summary>What cannot be had leaves the page before.</summary>
    IEnumerator CoShow(string url, int depth)
    {
        var download = WebDownload.Start(url, _headers);
        yield return download;
        if (download.StatusCode == 0)
        {
            OnPageErrorReceived(0, download.Error);
            yield break;
        }
        if (download.StatusCode != 200)
        {
            OnPageFinished(download.StatusCode, url);
            yield break;
        }
        _history.RemoveRange(depth, _history.Count - depth);
        _history.Add(url);
        var page = HtmlPage.Parse(Encoding.UTF8.GetString(download.Data));
        Fill(page, _address = new Uri(download.Url));
        OnPageFinished(download.StatusCode, url);
        if (page.Refresh != "")
            Follow(page.Refresh);
    }

    void Fill(HtmlPage page, Uri address)
    {
        var column = m_Scroll.Content!.Owner;
        foreach (var old in column.Children.ToArray())
            old.DestroyNow();
        foreach (var block in page.Blocks)
        {
            var view = m_Blocks[(int)block.Kind].Clone(column);
            view.Owner.SetActive(true);
            view.Show(this, block, address);
        }
        m_Scroll.StopMovement();
        m_Scroll.ContentPosition = default;
    }
}

/// <summary>Draws one block of a page.</summary>
public sealed class WebViewBlock : Component
{
    Text? m_Text = null, m_Marker = null;
    RawImage? m_Picture = null;
    WebViewBlock? m_Cell = null, m_HeadCell = null;

    WebView? _page;
    string _target = "";

    public void Show(WebView page, HtmlBlock block, Uri address)
    {
        (_page, _target) = (page, block.Kind == HtmlKind.Picture ? "" : block.Target);
        m_Text?.Content = block.Text;
        m_Marker?.Content = block.Cells?[0].Text;
        if (m_Picture is { } picture && Uri.TryCreate(address, block.Target, out var source))
            LoadAssetFile.LoadBannerTextureAsync(source.AbsoluteUri, picture, picture.Rect.Rect.Size, null, () =>
                picture.Owner.GetOrAddComponent<LayoutElement>().PreferredHeight = picture.Rect.Height);
        if (m_Cell is null || m_HeadCell is null)
            return;
        foreach (var cell in block.Cells ?? [])
        {
            var view = (cell.IsHead ? m_HeadCell : m_Cell).Clone(Owner);
            view.Owner.SetActive(true);
            view.m_Text!.Content = cell.Text;
        }
    }

    public void OnClick()
    {
        if (_target != "")
            _page?.Follow(_target);
    }
}
