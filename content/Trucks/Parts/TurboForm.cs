using System.Numerics;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// The measures that a turbocharger shares with its pipes: those of the right one, from the crankshaft.
/// </summary>
/// <param name="Size">1 for a turbocharger of middle size.</param>
public readonly record struct TurboForm(float Size, bool IsTwin, Finish Finish)
{
    public static readonly Vector3 Middle = new(0.45f, 0.29f, 0.44f);

    /// <summary>The outlet for air, which faces the middle of the engine.</summary>
    public Vector3 AirOutlet => Middle + new Vector3(-0.11f, 0.085f, 0f) * Size;

    /// <summary>The inlet for exhaust gas, which faces down.</summary>
    public Vector3 GasInlet => Middle + new Vector3(0.02f, -0.06f, -0.115f) * Size;

    /// <summary>The outlet for exhaust gas, which faces back.</summary>
    public Vector3 GasOutlet => Middle + new Vector3(0f, 0f, -0.15f) * Size;
}
