using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>An arm or a leg: two bones and a hand or foot that reaches for a goal.</summary>
public sealed class Limb
{
    public Placement Upper = null!,
        Lower = null!,
        End = null!;

    /// <summary>
    /// Where the hand or foot should be, and how much it follows: 0 leaves the animator's pose, 1 reaches it.
    /// </summary>
    public Vector3 GoalPosition { get; set; }
    public float PositionWeight { get; set; }

    public Quaternion GoalRotation { get; set; } = Quaternion.Identity;
    public float RotationWeight { get; set; }

    /// <summary>The elbow or knee points towards this.</summary>
    public Vector3 HintPosition { get; set; }
    public float HintWeight { get; set; }

    /// <summary>Sets the goal with full weight.</summary>
    public void Reach(Vector3 position, Quaternion rotation)
    {
        GoalPosition = position;
        GoalRotation = rotation;
        PositionWeight = 1f;
        RotationWeight = 1f;
    }

    internal void Solve()
    {
        var endRotation = End.Rotation;
        if (PositionWeight > 0f)
            Bend();
        End.Rotation = Rotations.Slerp(endRotation, GoalRotation, RotationWeight);
    }

    private void Bend()
    {
        Vector3 root = Upper.Position,
            middle = Lower.Position,
            end = End.Position;
        var goal = Vectors.Lerp(end, GoalPosition, PositionWeight);
        float upperLength = Vector3.Distance(root, middle),
            lowerLength = Vector3.Distance(middle, end);
        // A goal out of reach straightens the limb, but never quite: a straight one could bend back the wrong way.
        float way = Numbers.Clamp(
            Vector3.Distance(root, goal),
            MathF.Abs(upperLength - lowerLength) + 0.001f,
            (upperLength + lowerLength) * 0.999f
        );
        var direction = Vectors.Normalise(goal - root);
        if (direction == Vector3.Zero || upperLength == 0f || lowerLength == 0f)
            return;

        var bend = Vectors.Normalise(Vectors.ProjectOnPlane(middle - root, direction));
        var hint = Vectors.Normalise(Vectors.ProjectOnPlane(HintPosition - root, direction));
        if (HintWeight > 0f && hint != Vector3.Zero)
            bend = Vectors.Normalise(Vectors.Lerp(bend, hint, HintWeight));
        if (bend == Vector3.Zero)
            bend = Vectors.AnyPerpendicular(direction);

        float cosine = Numbers.Clamp(
            (upperLength * upperLength + way * way - lowerLength * lowerLength) / (2f * upperLength * way),
            -1f,
            1f
        );
        var newMiddle = root + (direction * cosine + bend * MathF.Sqrt(1f - cosine * cosine)) * upperLength;
        Upper.Rotation = Rotations.FromTo(middle - root, newMiddle - root) * Upper.Rotation;
        Lower.Rotation =
            Rotations.FromTo(End.Position - Lower.Position, root + direction * way - Lower.Position) * Lower.Rotation;
    }
}
