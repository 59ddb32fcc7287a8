using System;
using System.Threading.Tasks;

namespace EngineLayer;

/// <summary>
/// How long code on the main thread tries again because of a held file, counted from when this object is made. The game
/// goes on between two tries.
/// </summary>
public sealed class HeldFilePatience
{
    private const int MillisecondsBetweenTries = 100;

    private readonly long end = Environment.TickCount64 + HeldFile.Milliseconds;

    public bool IsOver => Environment.TickCount64 >= end;

    public bool Covers(Exception failure) => !IsOver && HeldFile.IsBehind(failure);

    public static Task Pause() => MainThread.Delay(MillisecondsBetweenTries);
}
