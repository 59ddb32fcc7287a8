using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Trucks;

/// <summary>
/// The measures that the parts of one engine share, from the crankshaft, z forward. All engines end at the same place
/// in front, where belts and hoses meet them; fewer cylinders make them shorter at the back. Mount B has the wider
/// heads.
/// </summary>
public readonly record struct EngineForm(BlockMount Mount, int Cylinders)
{
    public const float Front = 0.31f,
        BankAngle = 45f;

    /// <summary>Heights along a bank.</summary>
    public const float HeadFoot = 0.265f,
        HeadTop = 0.395f;

    /// <summary>Heights of the block's manifold, of an intake on it, and of a carburettor above its own foot.</summary>
    public const float ManifoldTop = 0.32f,
        IntakeTop = 0.41f,
        CarburetorHeight = 0.09f;

    private const float CylinderStep = 0.1375f,
        EndWall = 0.035f;

    public static IEnumerable<EngineForm> All =>
        from mount in (BlockMount[])[BlockMount.A, BlockMount.B]
        from cylinders in (int[])[4, 6, 8]
        select new EngineForm(mount, cylinders);

    public int PerBank => Cylinders / 2;
    public float Length => PerBank * CylinderStep + 2f * EndWall;
    public float Back => Front - Length;
    public float Middle => Front - Length / 2f;
    public float HeadWidth => Mount == BlockMount.A ? 0.17f : 0.22f;

    /// <summary>Turns what is built upright onto the right bank.</summary>
    public static Quaternion OntoBank => Rotations.Euler(0f, 0f, -BankAngle);

    /// <param name="cylinder">Counted from the front.</param>
    public float ZOf(int cylinder) => Front - EndWall - CylinderStep * (cylinder + 0.5f);

    /// <summary>Returns the point where the gas leaves a cylinder of the right bank.</summary>
    public Vector3 PortOf(int cylinder) =>
        OntoBank.Rotate(new Vector3(HeadWidth / 2f + 0.01f, (HeadFoot + HeadTop) / 2f, ZOf(cylinder)));

    /// <summary>Returns the form as in the names of models, such as "A_V8".</summary>
    public override string ToString() => $"{Mount}_V{Cylinders}";
}
