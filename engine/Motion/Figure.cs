using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Lets a person reach for things and look at them, on top of what the animator of the same object plays. Goals are
/// best set in <see cref="Posing"/>: the animator has moved the bones then, and the limbs follow right after.
/// </summary>
public sealed class Figure : Component
{
    private const float WidestTurn = 75f; // of the head, in degrees

    private static readonly List<Figure> active = [];

    private readonly List<(Placement Bone, Quaternion Rotation)> untouched = [];

    private StateAnimator? animator;

    public Limb? LeftArm,
        RightArm,
        LeftLeg,
        RightLeg;
    public Placement? Head;

    /// <summary>Forward in the head's own axes.</summary>
    public Vector3 FaceDirection = Vector3.UnitZ;

    public Vector3 LookPosition { get; set; }
    public float LookWeight { get; set; }

    /// <summary>Raised once a frame for each layer of the animator, with its number.</summary>
    public event Action<int>? Posing;

    /// <summary>
    /// Undoes the last frame's reaching. The animator doesn't move every bone, and the others would start from there.
    /// </summary>
    internal static void RestoreAll()
    {
        foreach (var figure in active)
        {
            foreach (var (bone, rotation) in figure.untouched)
                if (!bone.IsRemoved)
                    bone.LocalRotation = rotation;
            figure.untouched.Clear();
        }
    }

    internal static void PoseAll()
    {
        for (int i = 0; i < active.Count; i++)
        {
            try
            {
                active[i].Pose();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, active[i]);
            }
        }
    }

    private protected override void WhenActivated() => active.Add(this);

    private protected override void WhenDeactivated()
    {
        active.Remove(this);
        untouched.Clear();
    }

    private void Pose()
    {
        if (animator == null)
            animator = GetComponent<StateAnimator>();
        int layers = animator == null ? 1 : Math.Max(1, animator.LayerCount);
        for (int layer = 0; layer < layers; layer++)
            Posing?.Invoke(layer);
        Solve(LeftArm);
        Solve(RightArm);
        Solve(LeftLeg);
        Solve(RightLeg);
        if (Head != null && LookWeight > 0f)
            TurnHead(Head);
    }

    private void Solve(Limb? limb)
    {
        if (limb is null || (limb.PositionWeight <= 0f && limb.RotationWeight <= 0f))
            return;
        Remember(limb.Upper);
        Remember(limb.Lower);
        Remember(limb.End);
        limb.Solve();
    }

    private void TurnHead(Placement head)
    {
        Remember(head);
        var turn = Rotations.FromTo(head.Direction(FaceDirection), LookPosition - head.Position);
        float angle = Rotations.Angle(Quaternion.Identity, turn);
        float share = angle > WidestTurn ? WidestTurn / angle : 1f;
        head.Rotation = Rotations.Slerp(Quaternion.Identity, turn, share * LookWeight) * head.Rotation;
    }

    private void Remember(Placement bone) => untouched.Add((bone, bone.LocalRotation));
}
