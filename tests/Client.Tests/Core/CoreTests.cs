/*
 * Exercises the client's basic services: preferences, notices, the stored identity, observable
 * collections, deep copies, relative times, opening of addresses, singletons and rectangles. Each
 * test gets a fresh game and a temporary folder from the fields, since xUnit builds a new instance
 * per test. Preferences, the browser hook and the current game are static, so tests that use them
 * first set them up for themselves.
 */
using System.Numerics;
using Kiv.Client.Api;
using Kiv.Client.Core;
using Kiv.Client.Web;
using Kiv.Engine.Loop;
using Kiv.Engine.Reactive;
using Kiv.Engine.Scenes;
using Kiv.Protocol;
using R3;
using Xunit;

namespace Kiv.Client.Tests.Core;

public sealed class CoreTests : IDisposable
{
    readonly Game _game = new();
    readonly string _folder = Directory.CreateTempSubdirectory("kiv").FullName;

    /// <summary>
    /// Preferences outlive the test, so they are first opened on a file that was never written; the
    /// next test then finds none of these values. After that the folder can go.
    /// </summary>
    public void Dispose()
    {
        Preferences.Open(Path.Combine(_folder, "none.json"));
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void Preferences_survive_a_restart_and_a_broken_file()
    {
        var path = Path.Combine(_folder, "preferences.json");
        Preferences.Open(path);
        Preferences.SetInt("order", 3);
        Preferences.SetString("ids", "12_34");
        Preferences.Save();
        // Opening the same path again plays the restart: the values must now come from the file.
        Preferences.Open(path);
        Assert.Equal((3, "12_34", 1), (Preferences.GetInt("order"), Preferences.GetString("ids"), Preferences.GetInt("missing", 1)));

        // Another game, opened beside this one, has written meanwhile.
        File.WriteAllText(path, """{"order":4,"ids":"12"}""");
        // Just one key is set after the foreign write. Saving must put it into the file as it is
        // now, so order stays 4 and does not fall back to the 3 this game once wrote.
        Preferences.SetString("ids", "56");
        Preferences.Save();
        Assert.Equal("""{"order":4,"ids":"56"}""", File.ReadAllText(path));

        // The JSON is cut off in the middle. Opening must go on without values, yet keep the
        // unreadable text beside the file under .broken.
        File.WriteAllText(path, "{\"order\":");
        Preferences.Open(path);
        Assert.False(Preferences.HasKey("order"));
        Assert.Equal("{\"order\":", File.ReadAllText(path + ".broken"));
    }

    [Fact]
    public void Notices_are_unread_until_somebody_looks_at_them()
    {
        Preferences.Open(Path.Combine(_folder, "notices.json"));
        var now = ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue);
        // A notice from a minute ago is unread as nothing has been remembered yet; one dated an
        // hour ahead does not count before its time.
        Assert.Equal((true, false), (NoticeCheck.IsUnread(now - 60), NoticeCheck.IsUnread(now + 3600)));
        NoticeCheck.Remember();
        Assert.False(NoticeCheck.IsUnread(now - 60));
    }

    [Fact]
    public void Identity_moves_from_the_old_keys_to_the_new_one()
    {
        Preferences.Open(Path.Combine(_folder, "identity.json"));
        // There is no kiv_userdata yet, so Load has to fall back to the separate old keys. The
        // player id was never stored and becomes an empty string, not null.
        Preferences.SetString("kiv_uid", "u");
        Preferences.SetInt("TutorialReboot", 4);
        var data = new ApiUserData();
        data.Load();
        Assert.Equal(("u", "", 4), (data.uid, data.playerId, data.tutorialReboot));

        // Save gathers all values under one key, with the date as unix seconds: the 99 set here
        // appears as mLastRead.
        data.lastRead = ApiTimeUtil.ToDateTime(99);
        data.Save();
        Assert.Equal(
            """{"uid":"u","playerId":"","tutorialReboot":4,"platformCode":1,"comment":"","mLastRead":99}""",
            Preferences.GetString("kiv_userdata"));
        var loaded = new ApiUserData();
        loaded.Load();
        Assert.Equal(("u", ApiTimeUtil.ToDateTime(99)), (loaded.uid, loaded.lastRead));
    }

    [Fact]
    public void A_dictionary_comes_back_from_its_two_lists_only_when_they_fit()
    {
        var written = new SerializableDictionary<string, int> { ["a"] = 1, ["b"] = 2 };
        written.OnBeforeSerialize();
        // Only the two lists are handed over, as a serializer would do; the entries have to be
        // rebuilt from them.
        var read = new SerializableDictionary<string, int> { mKeys = written.mKeys, mValues = written.mValues };
        read.OnAfterDeserialize();
        Assert.Equal(written, read);
        // Two keys against one value can't be paired, so reading must throw instead of dropping a
        // key.
        read.mValues.RemoveAt(0);
        Assert.Contains("2 keys and 1 values", Assert.Throws<InvalidDataException>(read.OnAfterDeserialize).Message);
    }

    [Fact]
    public void Set_keeps_properties_and_tells_once()
    {
        var dict = new ReactiveDictionary<int, ReactiveProperty<string>>();
        // The key is the first character widened from char to int, so '2' is key 50.
        dict.Set(["1a", "2a"], item => item[0]);
        // Lets the first Set's notice pass before the test subscribes; otherwise it could be
        // counted too.
        _game.Step(0);
        var kept = dict['2'];
        var told = 0;
        using var watch = dict.ObserveAnyChanged().Subscribe(_ => told++);
        // This removes key '1', changes '2' and adds '3', three changes that must arrive as one
        // notice. The frames that follow would reveal a late second one.
        dict.Set(["2b", "3b"], item => item[0]);
        for (var i = 0; i < 5; i++)
            _game.Step(0);
        Assert.Equal(1, told);
        Assert.Equal(['2', '3'], dict.Keys.Order());
        // The property object must survive, as whoever subscribed to it would otherwise miss the
        // new value.
        Assert.Same(kept, dict['2']);
        Assert.Equal("2b", kept.Value);

        var list = new ReactiveCollection<string>(["a", "b", "c"]);
        var events = new List<string>();
        using var replaced = list.ObserveReplace().Subscribe(change => events.Add($"{change.Index}{change.NewValue}"));
        using var removed = list.ObserveRemove().Subscribe(change => events.Add($"-{change.Value}"));
        // Lists are matched by position: 0 is replaced even though "a" is equal, 1 becomes "d",
        // and the surplus "c" is removed last.
        list.Set(["a", "d"]);
        Assert.Equal(["0a", "1d", "-c"], events);
    }

    [Fact]
    public void A_copy_shares_nothing_with_its_original()
    {
        var deck = new List<List<long>> { new() { 1, 2 }, new() };
        // The inner lists must be copied as well, the empty one included; a shallow copy would
        // pass the added 3 and 4 on to the original.
        var copy = KivUtility.CloneDeep(deck);
        copy[0].Add(3);
        copy[1].Add(4);
        Assert.Equal([1, 2], deck[0]);
        Assert.Equal([1, 2, 3], copy[0]);
        Assert.Empty(deck[1]);
    }

    /// <summary>
    /// The largest whole unit is shown, rounded down: 25 hours are one day. From 14 days on the
    /// text stops growing, and a time in the future reads as 0 minutes. The extra second puts each
    /// time safely past its full minute.
    /// </summary>
    [Theory]
    [InlineData(20 * 24 * 60, "14日以上前")]
    [InlineData(25 * 60, "1日前")]
    [InlineData(61, "1時間前")]
    [InlineData(59, "59分前")]
    [InlineData(-5, "0分前")]
    public void How_long_ago(int minutes, string text) =>
        Assert.Equal(text, KivUtility.GetRelativeTimeText(DateTime.UtcNow.AddMinutes(-minutes).AddSeconds(-1)));

    [Theory]
    [InlineData("https://game.example/a?b=1", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/bin/sh", false)]
    [InlineData("javascript:alert(1)", false)]
    public void Only_web_addresses_reach_the_system(string url, bool opens)
    {
        // The hook is static. It is swapped for a list so that no browser opens, and put back
        // before the assertion, which may throw.
        var before = KivUtility.Browser;
        var opened = new List<string>();
        KivUtility.Browser = opened.Add;
        KivUtility.OpenUrlScheme("package", "scheme:", url);
        KivUtility.Browser = before;
        Assert.Equal(opens ? [url] : [], opened);
    }

    /// <summary>
    /// Nested and private, so no other test shares this singleton type.
    /// </summary>
    sealed class Manager : PersistentSingleton<Manager>;

    [Fact]
    public void A_second_manager_removes_itself()
    {
        // The first access creates the manager and names its object after the type.
        var first = Manager.instance;
        Assert.Equal("Manager", first.Name);
        var other = new SceneObject("other");
        _game.Scenes.Create("scene").Add(other);
        var second = other.AddComponent<Manager>();
        _game.Step(0);
        Assert.True(second.IsDestroyed);
        Assert.Same(first, Manager.instance);
        // A new game becomes the current one and gets a manager of its own, so the instance lasts
        // as long as its game, not the process.
        var next = new Game();
        Assert.NotSame(first, Manager.instance);
        Assert.Same(next, Game.Current);
    }

    [Fact]
    public void Touching_rectangles_overlap()
    {
        var scene = _game.Scenes.Create("scene");
        var (a, b) = (new SceneObject("a"), new SceneObject("b"));
        scene.Add(a);
        scene.Add(b);
        // Both have the default size. An offset of 100 makes the edges meet, which still counts as
        // overlap; one unit more separates them.
        b.Rect.LocalPosition = a.Rect.LocalPosition + new Vector2(100, 0);
        Assert.True(a.Rect.Overlap(b.Rect));
        b.Rect.AddLocalPosition(1);
        Assert.False(a.Rect.Overlap(b.Rect));
    }
}
