using Kiv.Content.Bundles;
using Kiv.Protocol;

namespace Kiv.LocalServer.Serving;

/// <summary>All pictures and sounds, made once. When that has failed, whoever asks next lets it be tried again.</summary>
public sealed class Downloads(Func<Task<BundleStore>> make)
{
    readonly Lock _gate = new();
    Task<BundleStore>? _made;

    public Task<BundleStore> Made
    {
        get
        {
            lock (_gate)
                return _made ??= make();
        }
    }

    /// <summary>What has been made.</summary>
    /// <exception cref="Refusal">Nothing: it says why.</exception>
    public BundleStore Take()
    {
        var made = Made;
        try
        {
            return made.GetAwaiter().GetResult();
        }
        catch (Exception error)
        {
            // Several may have waited for it, and the next try may run already.
            lock (_gate)
                if (_made == made)
                    _made = null;
            Console.Error.WriteLine(error);
            throw new Refusal(eKivApiErrorCode.ERROR, IsDiskFull(error.GetBaseException())
                ? "ディスクの空き容量が足りないため、画像と音を準備できません。\n空きを増やして、もう一度お試しください。"
                : "画像と音を準備できませんでした。もう一度お試しください。");
        }
    }

    /// <summary>By the system's own number: 28 on Linux and macOS, 39 and 112 on Windows.</summary>
    static bool IsDiskFull(Exception error) => error is IOException && (error.HResult & 0xFFFF) is 28 or 39 or 112;
}
