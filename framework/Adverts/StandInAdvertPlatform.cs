using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>
/// Stands in for an advertising service in tests and the advert test mode: shows nothing, and ends each advert as it is
/// told to.
/// </summary>
public sealed class StandInAdvertPlatform : IAdvertPlatform
{
    public bool IsReady { get; set; } = true;
    public IAdvertPlatform.Outcome NextOutcome { get; set; }

    public Task<IAdvertPlatform.Outcome> Show(bool isRewarded) => Task.FromResult(NextOutcome);
}
