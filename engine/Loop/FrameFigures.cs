namespace EngineLayer;

/// <summary>What <see cref="FrameMeter"/> has measured.</summary>
public readonly record struct FrameFigures
{
    /// <summary>Milliseconds from one finished frame to the next, including the time spent waiting.</summary>
    public float MsMedian { get; init; }
    public float MsP99 { get; init; }

    /// <summary>Processor time of the game's own work in a frame, without the graphics driver's.</summary>
    public float GameMsMedian { get; init; }

    /// <summary>Processor time of all threads in a frame: the drawing too, where there is no graphics card.</summary>
    public float ProcessorMsMedian { get; init; }

    /// <summary>Physics steps, with all calls of the game, in a second of processor time.</summary>
    public float StepsPerSecond { get; init; }

    /// <summary>Bytes of garbage on the main thread.</summary>
    public float BytesPerFrame { get; init; }
    public float BytesPerStep { get; init; }

    /// <summary>The number of draw calls in the last frame.</summary>
    public int DrawCalls { get; init; }
}
