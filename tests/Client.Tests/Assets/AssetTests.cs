/*
 * Tests how the client finds, downloads, caches and hands out bundles, pictures and other files. A
 * test usually lays out files with Publish, which returns the hash of the list, and passes that
 * hash to Install, which makes the manager load the list. It then starts loads and lets RunUntil
 * step the game until they are done, since callbacks and results arrive while the game runs. The
 * manager and the cache folder are static, so the constructor points them at this test's server
 * and folder, and Dispose clears them again.
 */
using System.Diagnostics;
using System.Text;
using Kiv.Assets;
using Kiv.Client.Assets;
using Kiv.Client.Tests.Api;
using Kiv.Engine.Drawing;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using SkiaSharp;
using Xunit;

namespace Kiv.Client.Tests.Assets;

/// <summary>Downloads over real HTTP from a server whose files the tests choose.</summary>
public sealed class AssetTests : IDisposable
{
    readonly LoopbackServer _server = new();
    readonly Game _game = new();
    readonly string _folder = Directory.CreateTempSubdirectory("bundles").FullName;
    /// <summary>
    /// What the server can deliver, by the last part of the path. It is looked up at each request,
    /// so a test can add or remove a file between two loads.
    /// </summary>
    readonly Dictionary<string, byte[]> _files = [];
    readonly Errors _errors = Errors.Collect();
    /// <summary>
    /// Gets the name and bytes of a file just before it is sent and returns what goes out instead;
    /// at first it changes nothing.
    /// </summary>
    Func<string, byte[], byte[]> _damage = (_, file) => file;

    public AssetTests()
    {
        BundleCache.Folder = _folder;
        // Only the last part of the path counts: a request for ".../near" gets the file "near". A
        // name that is not in _files is answered with 404 and an empty body.
        _server.Answer = (call, response) =>
        {
            var name = call.Path.Split('/')[^1];
            if (_files.TryGetValue(name, out var file))
                return Task.FromResult(_damage(name, file));
            response.StatusCode = 404;
            return Task.FromResult(Array.Empty<byte>());
        };
        AssetBundleManager.SetSourceAssetBundleURL(_server.Address + "AssetBundles");
        // The value is thrown away; only the access to the property matters here.
        _ = AssetBundleManager.instance;
    }

    public void Dispose()
    {
        // The manager is emptied while the server and the folder still exist, and the list is
        // dropped so that the next test does not start with this one's bundles.
        AssetBundleManager.ClearAll().Wait();
        AssetBundleManager.AssetBundleManifestObject = null;
        _errors.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, true);
    }

    /// <summary>Bundles of texts; each entry is a bundle, what it depends on, and its assets: "name" or "name=text".</summary>
    UInt128 Publish(params (string Name, string[] Needs, string[] Assets)[] bundles)
    {
        // Each call replaces the whole set, so a bundle that is not named again is gone from the
        // server.
        _files.Clear();
        // An asset is split at the first "=" only, so "Night=<Object name='Lights'/>" keeps the
        // later "=" in its text. Without a text it gets "bundle/asset": asset "a" in "near" reads
        // "near/a", which shows in a result where it came from.
        foreach (var (name, _, assets) in bundles)
            _files[name] =
                new Bundle(assets.Select(asset => asset.Split('=', 2)).Select(asset =>
                    new Asset(asset[0], AssetKind.Text, Encoding.UTF8.GetBytes(asset.ElementAtOrDefault(1) ?? $"{name}/{asset[0]}")))).ToBytes();
        // The list carries the hash of each bundle's bytes, so it can be built only after the
        // bundles are stored.
        var manifest =
            new BundleManifest(bundles.Select(bundle => new BundleEntry(bundle.Name, Bundle.HashOf(_files[bundle.Name]), bundle.Needs)));
        // The list is itself a bundle, served under the name "Android". The returned hash is that
        // of this outer bundle, and Install needs it to ask for the list.
        _files["Android"] = new Bundle([new Asset(BundleManifest.AssetName, AssetKind.Text, manifest.ToJson())]).ToBytes();
        return Bundle.HashOf(_files["Android"]);
    }

    /// <summary>
    /// Makes the list with this hash the current one. It steps one frame more after the list is
    /// there, then forgets the calls so far, so Asked shows only what is fetched after the
    /// installation.
    /// </summary>
    void Install(UInt128 hash)
    {
        var manifest = AssetBundleManager.UpdateManifest(hash, null);
        RunUntil(manifest.IsDone);
        Assert.Null(manifest.error);
        _game.Step(0.03);
        _server.Calls.Clear();
    }

    /// <summary>
    /// Steps the game until the condition holds. The condition is checked first, so one that is
    /// already true costs no frame. Each round advances the game by 0.03 seconds but sleeps only
    /// about a millisecond, which leaves the real downloads time to arrive; after 60 real seconds
    /// the test fails instead of hanging.
    /// </summary>
    void RunUntil(Func<bool> isDone)
    {
        for (var watch = Stopwatch.StartNew(); !isDone(); Thread.Sleep(1))
        {
            Assert.True(watch.Elapsed.TotalSeconds < 60, "This takes too long");
            _game.Step(0.03);
        }
    }

    /// <summary>
    /// Sorted, because downloads may reach the server in a different order from one run to the
    /// next. A name appears once per request, so a repeated download shows up as a double entry.
    /// </summary>
    string[] Asked => [.. _server.Calls.Select(call => call.Path.Split('/')[^1]).Order()];

    [Fact]
    public void A_bundle_may_lie_elsewhere_than_the_others()
    {
        Install(Publish(("near", [], ["a"]), ("far", [], ["b"])));
        // The space in the folder's name becomes %20 in the address, so this also checks that file
        // addresses are unescaped.
        var elsewhere = Directory.CreateDirectory(Path.Combine(_folder, "else where"));
        File.WriteAllBytes(Path.Combine(elsewhere.FullName, "near"), _files["near"]);
        // Null means no other place, and the bundle then comes from the usual source.
        string? Override(string name) => name == "near" ? new Uri(elsewhere.FullName).AbsoluteUri : null;
        AssetBundleManager.overrideBaseDownloadingURL += Override;
        var texts = new List<string?>();
        AssetBundleManager.LoadAssetAsync<string>("near", "a", texts.Add);
        AssetBundleManager.LoadAssetAsync<string>("far", "b", texts.Add);
        RunUntil(() => texts.Count == 2);
        // The event is static and would outlive this test, so the handler is taken off before the
        // results are checked.
        AssetBundleManager.overrideBaseDownloadingURL -= Override;
        Assert.Equal(["far/b", "near/a"], texts.Order());
        Assert.Equal(["far"], Asked);
    }

    [Fact]
    public void Bundles_may_lie_in_a_folder()
    {
        var hash = Publish(("a", [], ["1"]));
        // The source is set to "own", yet the files lie in "own/Android", since the manager looks
        // in that subfolder.
        var folder = Directory.CreateDirectory(Path.Combine(_folder, "own", "Android")).FullName;
        foreach (var (name, file) in _files)
            File.WriteAllBytes(Path.Combine(folder, name), file);
        // This must come before Install, because the list is read from the same source as the
        // bundles.
        AssetBundleManager.SetSourceAssetBundleURL(Path.Combine(_folder, "own"));
        Install(hash);
        var load = AssetBundleManager.LoadAssetAsync<string>("a", "1", null);
        RunUntil(load.IsDone);
        Assert.Equal("a/1", load.GetAsset<string>());
    }

    [Fact]
    public void Preloaded_bundles_come_from_the_disk_afterwards()
    {
        var hash = Publish(("a", [], ["1"]), ("b", [], ["1"]));
        Install(hash);
        var preload = AssetBundleManager.PreloadAssetBundle(null)!;
        RunUntil(preload.IsDone);
        Assert.Equal((1f, null), (preload.progress, preload.error));
        Assert.Equal(["a", "b"], Asked);
        Assert.Empty(AssetBundleManager.NotCached());

        // Installing again empties the record of calls, so the empty Asked at the end proves that
        // neither the preload nor the load went to the server for a bundle.
        Install(hash);
        var again = AssetBundleManager.PreloadAssetBundle(null)!;
        string? text = null;
        AssetBundleManager.LoadAssetAsync<string>("a", "1", loaded => text = loaded);
        RunUntil(() => again.IsDone() && text is not null);
        Assert.Equal("a/1", text);
        Assert.Empty(Asked);
    }

    [Fact]
    public void A_new_list_drops_only_what_has_changed()
    {
        Install(Publish(("a", [], ["1"]), ("b", [], ["1"])));
        RunUntil(AssetBundleManager.PreloadAssetBundle(null)!.IsDone);
        // Bundle "a" has the same bytes and so the same hash as before, and its stored copy stays
        // valid. The second asset changes the hash of "b", so only "b" counts as not cached.
        Install(Publish(("a", [], ["1"]), ("b", [], ["1", "2"])));
        Assert.Equal(["b"], AssetBundleManager.NotCached().Select(bundle => bundle.Name));
    }

    [Fact]
    public void A_damaged_download_is_fetched_again()
    {
        Install(Publish(("a", [], ["1"])));
        var times = 0;
        // Only the first delivery has its last byte inverted. The manager has to notice and ask
        // again, so times ends at 2 with no error. The list was loaded before this was set and is
        // not counted.
        _damage = (_, file) => ++times == 1 ? [.. file[..^1], (byte)~file[^1]] : file;
        var preload = AssetBundleManager.PreloadAssetBundle(null)!;
        RunUntil(preload.IsDone);
        Assert.Equal((2, null), (times, preload.error));

        // A file that went bad on the disk counts as missing.
        var stored = Directory.GetFiles(_folder, "a@*").Single();
        // The stored copy no longer fits its name, so the next load has to fetch the bundle a
        // third time.
        File.WriteAllBytes(stored, [1, 2, 3]);
        string? text = null;
        AssetBundleManager.LoadAssetAsync<string>("a", "1", loaded => text = loaded);
        RunUntil(() => text is not null);
        Assert.Equal((3, "a/1"), (times, text));
    }

    [Fact]
    public void Equal_requests_share_one_download_and_one_failure_hurts_nobody_else()
    {
        Install(Publish(("a", [], ["1"])));
        List<string?> got = [];
        // Three requests for the same asset are made before any frame runs. The third returns the
        // same operation as the first, and the throwing callback between them lands in the errors
        // without keeping the third from its result.
        var first = AssetBundleManager.LoadAssetAsync<string>("a", "1", got.Add);
        AssetBundleManager.LoadAssetAsync<string>("a", "1", _ => throw new InvalidOperationException("broken screen"));
        Assert.Same(first, AssetBundleManager.LoadAssetAsync<string>("a", "1", got.Add));
        RunUntil(() => got.Count == 2);
        Assert.Equal((1, "a/1"), (Asked.Length, got[1]));
        Assert.Contains(_errors, error => error.Contains("broken screen"));

        // The asset is still held at this point, so the callback runs within the call itself,
        // before the next frame. One frame later the bundle has been let go.
        AssetBundleManager.LoadAssetAsync<string>("a", "1", got.Add);
        Assert.Equal(3, got.Count);
        _game.Step(0.03);
        Assert.False(AssetBundleManager.IsAssetBundleDownloaded("a"));
    }

    [Fact]
    public void A_scene_from_a_bundle_comes_beside_the_others_or_in_their_place()
    {
        Install(Publish(("parks", [], ["Night=<Object name='Lights'/>", "Day=<Object name='Sun'/>"])));
        // The last argument decides whether the level joins those already loaded (true) or takes
        // their place (false). So Lights and Sun stand together at first, and Lights is gone after
        // Day is loaded with false.
        RunUntil(AssetBundleManager.LoadLevelAsync("parks", "Night", true).IsDone);
        RunUntil(AssetBundleManager.LoadLevelAsync("parks", "Day", true).IsDone);
        Assert.NotNull(_game.Scenes.Find("Lights"));
        Assert.NotNull(_game.Scenes.Find("Sun"));
        RunUntil(AssetBundleManager.LoadLevelAsync("parks", "Day", false).IsDone);
        _game.Step(0.03);
        Assert.Equal((null, 2), (_game.Scenes.Find("Lights"), _game.Scenes.Loaded.Count));
        // The operation for a level that does not exist still finishes; the failure is told only
        // through the errors.
        RunUntil(AssetBundleManager.LoadLevelAsync("parks", "Dawn", true).IsDone);
        Assert.Contains(_errors, error => error.Contains("There is no level Dawn in parks"));
    }

    [Fact]
    public void A_bundle_waits_for_what_it_depends_on_and_fails_with_it()
    {
        Install(Publish(("a", ["b"], ["1"]), ("b", [], ["1"]), ("c", ["d"], ["1"]), ("d", [], ["1"])));
        // Removed after the installation, so the list still names "d" as something "c" needs while
        // the server answers 404 for it.
        _files.Remove("d");
        List<string?> got = [];
        AssetBundleManager.LoadAssetAsync<string>("a", "1", got.Add);
        RunUntil(() => got.Count == 1);
        AssetBundleManager.LoadAssetAsync<string>("c", "1", got.Add);
        RunUntil(() => got.Count == 2);
        // "a" arrives because "b" does; "c" is fetched too, but ends with null because "d" is
        // missing.
        Assert.Equal(["a/1", null], got);
        Assert.Equal(["a", "b", "c", "d"], Asked);
        Assert.Contains(_errors, error => error.Contains("Failed downloading bundle d from"));
    }

    /// <summary>
    /// In the first case the bundle is there but the asset is not; in the second the bundle itself
    /// is unknown to the list and the server. Both loads must finish with null rather than hang.
    /// </summary>
    [Theory]
    [InlineData("a", "9", "There is no asset with name 9(String) in a")]
    [InlineData("x", "1", "Failed downloading bundle x from")]
    public void What_is_not_there_ends_with_nothing(string bundle, string asset, string error)
    {
        Install(Publish(("a", [], ["1"])));
        var loading = AssetBundleManager.LoadAssetAsync<string>(bundle, asset, null);
        RunUntil(loading.IsDone);
        Assert.Null(loading.GetAsset<string>());
        Assert.Contains(_errors, line => line.Contains(error));
    }

    [Fact]
    public void An_image_shows_what_it_was_last_asked_for()
    {
        // The widths 10, 20 and 30 tell the pictures apart, so a test can see from the sprite
        // which one is shown. The names are the ones the loaders build: face 15 is looked for as
        // "00015_m" in "00010_player_m", and order card 2 as "Order_00002" in "order".
        _files["order"] = new Bundle([Picture("Order_00001", 10), Picture("Order_00002", 20)]).ToBytes();
        _files["00010_player_m"] = new Bundle([Picture("00015_m", 30)]).ToBytes();
        var manifest =
            new BundleManifest(new[] { "order", "00010_player_m" }.Select(name => new BundleEntry(name, Bundle.HashOf(_files[name]), [])));
        _files["Android"] = new Bundle([new Asset(BundleManifest.AssetName, AssetKind.Text, manifest.ToJson())]).ToBytes();
        Install(Bundle.HashOf(_files["Android"]));
        var image = new SceneObject("Image").AddComponent<Image>();

        // Both loads aim at the same image. Whichever finishes first, the later request wins, so
        // the width must end at 20 and not 30. Until then the image is transparent.
        var player = LoadAssetFile.LoadFaceImageAsync(15, image);
        var order = LoadAssetFile.LoadOrderCardAsync(2, image);
        Assert.Equal(0, image.Color.Alpha);
        RunUntil(() => player.IsDone() && order.IsDone() && image.Sprite is not null);
        _game.Step(0.03);
        Assert.Equal((20f, (byte)255), (image.Sprite!.Width, image.Color.Alpha));

        // One that is here already shows at once; one that does not exist leaves nothing.
        LoadAssetFile.LoadFaceImageAsync(15, image);
        Assert.Equal((30f, (byte)255), (image.Sprite!.Width, image.Color.Alpha));
        // There is no card 3 in the bundle, so the image must lose the face it was showing instead
        // of keeping an outdated one.
        var missing = LoadAssetFile.LoadOrderCardAsync(3, image);
        RunUntil(missing.IsDone);
        _game.Step(0.03);
        Assert.Equal((null, (byte)0), (image.Sprite, image.Color.Alpha));

        static Asset Picture(string name, int width)
        {
            using var bitmap = new SKBitmap(width, 10);
            return new Asset(name, AssetKind.Picture, bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        }
    }

    [Fact]
    public void A_banner_takes_the_picture_from_the_web_and_its_shape()
    {
        using var bitmap = new SKBitmap(1200, 400);
        _files["banner.png"] = bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        var banner = new SceneObject("Banner").AddComponent<RawImage>();
        _game.Scenes.Create("Test").Add(banner.Owner);
        var isReady = false;
        // The picture is 1200 by 400 and the width asked for is 600, so the height becomes 600 *
        // 400 / 1200 = 200, and the 50 that was passed gives way to the picture's shape.
        LoadAssetFile.LoadBannerTextureAsync(_server.Address + "banner.png", banner, new(600, 50), null, () => isReady = true);
        RunUntil(() => isReady);
        Assert.Equal((600f, 200f), (banner.Rect.Width, banner.Rect.Height));

        // The server has no such file; the banner's earlier texture must go as well.
        var missing = LoadAssetFile.LoadTextureAsync(_server.Address + "gone.png", banner)!;
        RunUntil(missing.IsDone);
        _game.Step(0.03);
        Assert.Null(banner.Texture);
    }

    [Fact]
    public void The_loaders_by_name_find_files_resources_and_the_web_and_forget_nothing()
    {
        // The loader looks in the machine's folder for passing files, where another run may be at work.
        var name = $"loader-test-{Guid.NewGuid():n}";
        var file = Path.Combine(Path.GetTempPath(), name);
        File.WriteAllBytes(file, new Bundle([new Asset(name, AssetKind.Text, "hello"u8.ToArray())]).ToBytes());
        _files["a.bin"] = [1, 2, 3];
        List<object?> got = [];
        try
        {
            AssetManager.instance.LoadAsync(name, got.Add);
            AssetManager.instance.LoadAsync("nothing", got.Add);
            RunUntil(() => got.Count == 2);
            // The two results may come in either order, so null is sorted to the front before
            // comparing.
            Assert.Equal([null, "hello"], got.OrderBy(item => item is not null));

            var resources = ResourceManager.Instance;
            resources.LoadData("Any/", "UI_ball.png", 3, () => got.Add("ball"));
            WebResourceManager.Instance.LoadWebData(_server.Address + "a.bin", WebResourceManager.LoadType.Binary, () => got.Add("bytes"));
            RunUntil(() => got.Count == 4);
            Assert.NotNull(resources.GetObject<Sprite>("UI_ball.png"));
            Assert.Equal([1, 2, 3], WebResourceManager.Instance.GetObject(_server.Address + "a.bin"));
            // The resource was loaded with priority 3. Releasing priority 2 leaves it loaded, and
            // releasing 3 drops it.
            resources.ReleasePriority(2);
            Assert.Equal(ResourceManager.LoadState.END, resources.GetLoadState("UI_ball.png"));
            resources.ReleasePriority(3);
            Assert.Equal(ResourceManager.LoadState.NONE, resources.GetLoadState("UI_ball.png"));
        }
        finally
        {
            // This file lies outside the test's own folder, so Dispose would not remove it.
            File.Delete(file);
        }
    }
}
