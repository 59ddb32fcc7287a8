using System;
using System.Threading.Tasks;

namespace EngineLayer;

/// <summary>
/// For code on the main thread that can try again later: how long it does so because of a held file, counted from here. Between two tries the game
/// goes on.
/// </summary>
public sealed class HeldFilePatience
{
    private const int MillisecondsBetweenTries = 100;

    private readonly long end = Environment.TickCount64 + HeldFile.Milliseconds;

    public bool IsOver => Environment.TickCount64 >= end;

    public bool Covers(Exception failure) => !IsOver && HeldFile.IsBehind(failure);

    public static Task Pause() => MainThread.Delay(MillisecondsBetweenTries);
}
