using EngineLayer;

namespace JUXFramework;

/// <summary>A camera that turns after its target from wherever it has been put.</summary>
public class CameraSmoothLook(string name, Placement target, float damping, bool smooth) : Cameras.Behaviour(name)
{
    public float damping = damping;
    public bool smooth = smooth;

    public override void Update(float timeDeltaTime)
    {
        if (!target.Exists())
            return;
        if (smooth)
            Rotation = Rotations.Slerp(Rotation, Rotations.Look(target.Position - Position), damping * timeDeltaTime);
        else
            LookAt(target);
    }
}
