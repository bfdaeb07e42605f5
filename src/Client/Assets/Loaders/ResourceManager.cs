/*
 * Keeps built-in resources in a list of entries, one per file name, each with its state, priority
 * and waiting callbacks. LoadData adds an entry and starts the Load routine, which fills in data
 * and state and then calls loadEndEvent. Callers poll GetLoadState or wait for the callback, then
 * take the result with GetObject. Entries stay, failed ones included, until they are released.
 */
using System.Collections;

namespace Kiv.Client.Assets;

/// <summary>Holds resources of the program by their file names, and lets them go by priority.</summary>
public sealed class ResourceManager : SdkSingleton<ResourceManager>
{
    public enum LoadState { NONE, START, WAIT, END, ERROR }

    sealed class ObjectData(string fileName, int priority)
    {
        public readonly string fileName = fileName;
        public readonly int priority = priority;
        public object? data;
        public LoadState state = LoadState.START;
        public Action? loadEndEvent;
        public Routine? routine;
    }

    readonly List<ObjectData> _objDataList = [];

    /// <summary>Begins to load, or joins a load that has begun.</summary>
    public void LoadData(string path, string fileName, int priority = 0, Action? loadEndEvent = null)
    {
        // Only the file name is compared: the same name under another path joins the first entry,
        // whose priority also stays.
        if (Find(fileName) is { } known)
        {
            // A finished entry answers at once, even after an error; only a Release before the
            // call makes it load again.
            if (known.state is LoadState.END or LoadState.ERROR)
                loadEndEvent?.Invoke();
            else
                known.loadEndEvent += loadEndEvent;
            return;
        }
        var entry = new ObjectData(fileName, priority) { loadEndEvent = loadEndEvent };
        _objDataList.Add(entry);
        entry.routine = StartRoutine(Load(path, entry));
    }

    public LoadState GetLoadState(string fileName) => Find(fileName)?.state ?? LoadState.NONE;
    public T? GetObject<T>(string fileName) where T : class => Find(fileName)?.data as T;

    public void Release(string fileName)
    {
        if (Find(fileName) is { } entry)
            Release(entry);
    }

    /// <summary>Those up to this priority.</summary>
    public void ReleasePriority(int priority)
    {
        // With priorities 0, 5 and 10, a call with 5 releases the first two. The array is needed
        // because Release removes from the list being searched.
        foreach (var entry in _objDataList.Where(entry => entry.priority <= priority).ToArray())
            Release(entry);
    }

    public void ReleaseAll() => ReleasePriority(int.MaxValue);

    ObjectData? Find(string fileName) => _objDataList.Find(entry => entry.fileName == fileName);

    /// <summary>
    /// Does not call loadEndEvent; afterwards the name reports NONE.
    /// </summary>
    void Release(ObjectData entry)
    {
        entry.routine?.Stop();
        _objDataList.Remove(entry);
    }

    static IEnumerator Load(string path, ObjectData entry)
    {
        entry.state = LoadState.WAIT;
        // The extension is dropped and path is simply put in front, so it must bring its own
        // slash: ui/ and icon.png ask for ui/icon.
        var loading = BuiltInResources.LoadAsync(path + Path.ChangeExtension(entry.fileName, null), typeof(object));
        yield return loading;
        entry.data = loading.IsCompletedSuccessfully ? loading.Result : null;
        entry.state = entry.data is null ? LoadState.ERROR : LoadState.END;
        if (entry.data is null)
            Debug.LogError("LoadAsync : LoadError : " + entry.fileName);
        // Called last, so a callback already finds the final state and data.
        entry.loadEndEvent?.Invoke();
    }
}
