using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>The wheel, with the places on it that the driver's hands hold and pass when they reach round.</summary>
public class SteeringWheelEntity : BodyEntity
{
    public Placement wheelBase = null!;
    public Placement leftIkTarget = null!,
        leftIkTarget2Bezier1 = null!,
        leftIkTarget2Bezier2 = null!,
        leftIkTarget2Bezier3 = null!;
    public Placement leftIkTarget3 = null!,
        leftIkTarget4 = null!,
        leftIkTarget5 = null!;
    public Placement rightIkTarget = null!,
        rightIkTarget2Bezier1 = null!,
        rightIkTarget2Bezier2 = null!,
        rightIkTarget2Bezier3 = null!;
    public Placement rightIkTarget3 = null!,
        rightIkTarget4 = null!,
        rightIkTarget5 = null!;

    /// <param name="rotation">Degrees.</param>
    public void SetWheelRotation(float rotation) => wheelBase.LocalEulerAngles = new Vector3(rotation, 0f, 0f);
}
