using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>A test drive on the ground that trucks are measured on.</summary>
public sealed class GameModeProvingGround : GameModeBase
{
    public override void Open()
    {
        base.Open();
        MakePlace();
        AsyncErrorHandling.WrapErrors(TestDrive.Begin(Vector3.Zero, 0f));
    }

    /// <summary>Makes the ground and its light.</summary>
    public static void MakePlace()
    {
        Surroundings.Reset();
        Studio.AddSun(28f, 120f);
        ProvingGround.Make();
    }
}
