using System;
using System.Threading;

namespace JUXFramework;

/// <summary>
/// The source of ids for saved records: <c>long id = new UniqueLong();</c>. Ids are unique within a run, on any thread,
/// and those of a later run are higher, since they start from the clock.
/// </summary>
public struct UniqueLong
{
    private static readonly long startTicks = DateTime.UtcNow.Ticks;
    private static long offset;

    public static implicit operator long(UniqueLong _) => startTicks + Interlocked.Increment(ref offset);
}
