using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>The scoop on top of the engine, whose flaps open as it works.</summary>
public class BlowerEntity : EngineEntity, IEngineAnimated
{
    public bool NoValve;
    public Placement? ButterflyValve;
    public SceneObject? Rod;

    public void SetEngineInfo(float rpm, float torque, int gearChangeDelta)
    {
        if (!NoValve && ButterflyValve != null)
            ButterflyValve.LocalEulerAngles = new Vector3(0f, 0f, -90f * (rpm + torque) * 0.5f);
    }
}
