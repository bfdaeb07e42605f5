using R3;

namespace Kiv.Protocol;

/// <summary>Holds nothing until the first answer; from then on every new subscriber is given the latest one at once.</summary>
public sealed class ResponseStream<T> : Observable<T>, IResponseStream where T : class
{
    readonly Subject<T> _subject = new();

    public ResponseStream() => ResponseStreams.Add(this);

    public T? Value { get; private set; }

    /// <summary>Throws what a data store threw: an answer that cannot be taken in is none.</summary>
    public void Publish(T value)
    {
        ResponseStreams.TakeFailure();
        var before = Value;
        Value = value;
        ResponseStreams.Publish(value);
        _subject.OnNext(value);
        if (ResponseStreams.TakeFailure() is not { } failure)
            return;
        Value = before;
        throw new PacketFormatException(failure.Message, failure);
    }

    public void Clear() => Value = null;

    protected override IDisposable SubscribeCore(Observer<T> observer)
    {
        if (Value != null)
            observer.OnNext(Value);
        return _subject.Subscribe(observer.OnNext, observer.OnErrorResume, observer.OnCompleted);
    }
}

public interface IResponseStream
{
    void Clear();
}

public static class ResponseStreams
{
    static readonly List<IResponseStream> All = [];
    static readonly Subject<object> Answers = new();
    static Exception? _failure;

    /// <summary>The coming answers that say this, whatever they answer to. Heard before those who watch one kind of request.</summary>
    public static Observable<T> Of<T>() => Answers.OfType<object, T>();

    internal static void Publish(object answer) => Answers.OnNext(answer);

    internal static void Add(IResponseStream stream)
    {
        lock (All)
            All.Add(stream);
    }

    /// <summary>For subscribers without which an answer is worthless: the request ends as failed.</summary>
    public static void Fail(Exception exception) => _failure ??= exception;

    internal static Exception? TakeFailure() => Interlocked.Exchange(ref _failure, null);

    /// <summary>Forgets every latest answer. Called when the program changes to another team.</summary>
    public static void ClearAll()
    {
        lock (All)
            All.ForEach(stream => stream.Clear());
    }
}
