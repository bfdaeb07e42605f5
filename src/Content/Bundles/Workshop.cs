/*
 * Runs an action over a sequence on several background threads and returns when all of them have
 * ended. The threads draw their items from one shared enumerator.
 */
namespace Kiv.Content.Bundles;

/// <summary>Works on threads of its own and leaves a core free: the thread pool belongs to the game that runs meanwhile.</summary>
static class Workshop
{
    public static void ForEach<T>(IEnumerable<T> work, Action<T> make)
    {
        using var items = work.GetEnumerator();
        Exception? failure = null;
        // Eight cores give seven threads, a single core still gives one.
        var hands = Enumerable.Range(0, Math.Max(1, Environment.ProcessorCount - 1))
            .Select(_ => new Thread(Work) { IsBackground = true, Priority = ThreadPriority.BelowNormal }).ToArray();
        Array.ForEach(hands, hand => hand.Start());
        Array.ForEach(hands, hand => hand.Join());
        if (failure is not null)
            throw new InvalidOperationException("Something cannot be made", failure);

        void Work()
        {
            try
            {
                while (failure is null && Next(out var item))
                    make(item);
            }
            catch (Exception e)
            {
                // Kept for the caller, as an exception leaving a thread would end the process. The
                // other threads finish their item and take no more.
                failure = e;
            }
        }

        bool Next(out T item)
        {
            // Moving on and reading must be one step, or two threads could get the same item.
            lock (items)
            {
                var isThere = items.MoveNext();
                item = isThere ? items.Current : default!;
                return isThere;
            }
        }
    }
}
