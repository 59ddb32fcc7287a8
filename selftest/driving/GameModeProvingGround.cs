using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>The same drive on the ground that trucks are measured on.</summary>
public sealed class GameModeProvingGround : GameModeBase
{
    public override void Open()
    {
        base.Open();
        MakePlace();
        TestDrive.Begin(Vector3.Zero, 0f);
    }

    /// <summary>The ground in its light.</summary>
    public static void MakePlace()
    {
        Surroundings.Reset();
        var sun = new SceneObject("Sun").AddComponent<SceneLight>();
        (sun.Kind, sun.CastsShadows, sun.Color, sun.Intensity) = (LightKind.Sun, true, Color.Hex(0xFFD9A8), 3.2f);
        sun.Placement.Rotation = Rotations.Euler(28f, 120f, 0f);
        ProvingGround.Make();
    }
}
