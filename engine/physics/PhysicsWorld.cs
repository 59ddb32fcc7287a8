namespace EngineLayer;

/// <summary>The rigid-body world: steps and queries.</summary>
public static class PhysicsWorld
{
    /// <summary>Off while the steps are made by hand; put it back in a finally block.</summary>
    public static bool AutoStep { get; set; } = true;

    internal static void Start() { }

    /// <summary>Places interpolated bodies where they really are, for step code.</summary>
    internal static void ShowTruePoses() { }

    /// <summary>One world step, new poses, then contacts, triggers and torn joints.</summary>
    internal static void StepOnce() { }

    /// <summary>Places interpolated bodies between their last two steps, for drawing.</summary>
    internal static void ShowBlendedPoses() { }

    internal static void Stop() { }
}
