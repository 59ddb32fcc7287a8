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
    private float time;

    protected override void OnStarted()
    {
        middle = Placement.LocalRotation;
        time = SceneObject.Id * 0.7f; // no two in step
    }

    protected override void OnFrame()
    {
        time += Clock.Delta;
        Placement.LocalRotation = middle * Rotations.Euler(0f, 0f, MathF.Sin(time * Pace * Degrees) * Degrees);
    }
}
