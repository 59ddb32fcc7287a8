/*
 * Blends position, rotation and field of view from the start state to the end state by the share
 * of the time that has passed. Each call of Update first tests for arrival, then adds the frame's
 * time and passes one interpolation value to the three virtual methods. These compute from start
 * and end, not from the previous frame's result, so a changed end takes effect at once.
 */
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Moves straight to the end in a given time. Derived classes can replace the movement of position, rotation and field
/// of view separately.
/// </summary>
public class LerpTransition(float time) : Transition
{
    protected float transitionTime = time,
        elapsed; // seconds

    /// <summary>Whether the movement begins and ends gently.</summary>
    public bool Smoothing { get; set; }

    public override bool Update(Cameras.State start, Cameras.State end, ref Cameras.State current)
    {
        // Tested before moving, so the frame whose interpolation reaches 1 still returns false;
        // the next call sets the exact end values and returns true.
        if (DoesMatch(current, end))
        {
            current.Position = end.Position;
            current.Rotation = end.Rotation;
            current.FieldOfView = end.FieldOfView;
            return true;
        }
        elapsed += Clock.Delta;
        // With a time of 2, an elapsed 0.5 gives 0.25. A time of 0 would divide by zero, so it
        // jumps to 1 once any time has passed.
        float interpolation =
            transitionTime > 0f ? Numbers.Clamp01(elapsed / transitionTime)
            : elapsed > 0f ? 1f
            : 0f;
        if (Smoothing)
            interpolation = Numbers.Smooth(interpolation);
        UpdatePosition(interpolation, start, end, ref current);
        UpdateRotation(interpolation, start, end, ref current);
        UpdateFieldOfView(interpolation, start, end, ref current);
        return false;
    }

    protected virtual bool DoesMatch(Cameras.State current, Cameras.State end) => current.Approximately(end);

    protected virtual void UpdatePosition(
        float interpolation,
        Cameras.State start,
        Cameras.State end,
        ref Cameras.State current
    ) => current.Position = Vectors.Lerp(start.Position, end.Position, interpolation);

    protected virtual void UpdateRotation(
        float interpolation,
        Cameras.State start,
        Cameras.State end,
        ref Cameras.State current
    ) => current.Rotation = Rotations.Slerp(start.Rotation, end.Rotation, interpolation);

    protected virtual void UpdateFieldOfView(
        float interpolation,
        Cameras.State start,
        Cameras.State end,
        ref Cameras.State current
    ) => current.FieldOfView = Numbers.Lerp(start.FieldOfView, end.FieldOfView, interpolation);
}
