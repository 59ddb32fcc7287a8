using System.Threading;

namespace JUXFramework;

public interface IPhase
{
    /// <summary>Only while the phase has the focus.</summary>
    CancellationTokenSource? Cancellation { get; set; }

    /// <summary>Game time at which the phase last took the focus.</summary>
    float StartTime { get; set; }
}
