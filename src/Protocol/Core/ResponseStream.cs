using R3;

namespace Kiv.Protocol;

/// <summary>Holds nothing until the first answer; from then on every new subscriber is given the latest one at once.</summary>
public sealed class ResponseStream<T> : Observable<T>, IResponseStream where T : class
{
    readonly Subject<T> m_subject = new();

    public ResponseStream() => ResponseStreams.Add(this);

    public T? Value { get; private set; }

    /// <summary>Throws what a data store threw: an answer that cannot be taken in is none.</summary>
    public void Publish(T value)
    {
        ResponseStreams.TakeFailure();
        var before = Value;
        Value = value;
        m_subject.OnNext(value);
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
        return m_subject.Subscribe(observer.OnNext, observer.OnErrorResume, observer.OnCompleted);
    }
}

public interface IResponseStream
{
    void Clear();
}

public static class ResponseStreams
{
    static readonly List<IResponseStream> s_all = [];
    static Exception? s_failure;

    internal static void Add(IResponseStream stream)
    {
        lock (s_all)
            s_all.Add(stream);
    }

    /// <summary>For subscribers without which an answer is worthless: the request ends as failed.</summary>
    public static void Fail(Exception exception) => s_failure ??= exception;

    internal static Exception? TakeFailure() => Interlocked.Exchange(ref s_failure, null);

    /// <summary>Forgets every latest answer. Called when the program changes to another team.</summary>
    public static void ClearAll()
    {
        lock (s_all)
            s_all.ForEach(stream => stream.Clear());
    }
}
