/*
 * Turns the camera about the vertical axis through the pivot while distance, height and rotation
 * blend separately. The pivot is read on each call, so both offsets are measured afresh when it
 * moves.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Swings the camera round a pivot, which may move meanwhile.</summary>
public class RadialOrbitTransition(Placement pivotTarget, float time) : Transition
{
    private float elapsedTime;

    public override bool Update(Cameras.State start, Cameras.State end, ref Cameras.State current)
    {
        elapsedTime += Clock.Delta;
        float share = Numbers.Smooth(elapsedTime / time);
        Vector3 pivot = pivotTarget.Position;
        // Without Y, angle and distance are horizontal only; halfway between distances 4 and 8,
        // the camera is 6 from the pivot's axis, whatever its height.
        Vector3 from = (start.Position - pivot) with { Y = 0f },
            to = (end.Position - pivot) with { Y = 0f };
        var turn = Rotations.About(Vector3.UnitY, Vectors.AngleSigned(from, to, Vector3.UnitY) * share);
        Vector3 place = pivot + turn.Rotate(Vectors.Normalise(from)) * Numbers.Lerp(from.Length(), to.Length(), share);
        current.Rotation = Rotations.Nlerp(start.Rotation, end.Rotation, share);
        current.Position = place with { Y = Numbers.Lerp(start.Position.Y, end.Position.Y, share) };
        return share >= 1f;
    }
}
