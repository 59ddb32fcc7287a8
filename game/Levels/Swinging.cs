using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>Turns something to and fro about its forward axis: a marshal's flag, a load on its hook.</summary>
public sealed class Swinging : Component
{
    private const float Pace = 0.17f; // what swings far, like a flag, is light and quick

    public float Degrees;

    private Quaternion middle;
    private float turn; // of the whole swing, in radians

    protected override void OnStarted()
    {
        middle = Placement.LocalRotation;
        Vector3 place = Placement.Position;
        turn = Numbers.Repeat(place.X + 0.7f * place.Z, MathF.Tau); // no two in step
    }

    protected override void OnFrame()
    {
        turn = Numbers.Repeat(turn + Clock.Delta * Pace * Degrees, MathF.Tau);
        Placement.LocalRotation = middle * Rotations.Euler(0f, 0f, MathF.Sin(turn) * Degrees);
    }
}
