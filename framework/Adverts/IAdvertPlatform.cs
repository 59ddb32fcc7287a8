using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>An advertising service.</summary>
public interface IAdvertPlatform
{
    enum Outcome
    {
        Watched,
        Skipped,
        Failed,
    }

    /// <summary>Whether an advert is loaded.</summary>
    bool IsReady { get; }

    /// <summary>Ends when the advert has closed.</summary>
    Task<Outcome> Show(bool isRewarded);
}
