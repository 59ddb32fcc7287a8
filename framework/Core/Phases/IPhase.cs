using System.Threading;

namespace JUXFramework;

public interface IPhase
{
    /// <summary>Cancelled when the phase loses the focus; null while it doesn't have it.</summary>
    CancellationTokenSource? Cancellation { get; set; }

    /// <summary>Game time at which the phase last took the focus.</summary>
    float StartTime { get; set; }
}
