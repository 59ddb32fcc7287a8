using EngineLayer;

namespace JUXFramework;

/// <summary>Sits on something: the bonnet, the driver's seat.</summary>
public class CameraFixed : Cameras.Behaviour
{
    private Placement? parent;

    public CameraFixed(string name, Placement parent, float fieldOfView) : base(name)
    {
        FieldOfView = fieldOfView;
        UpdateTarget(parent);
    }

    public void UpdateTarget(Placement? target)
    {
        parent = target;
        Update(0f);
    }

    public override void Update(float timeDeltaTime)
    {
        if (parent.Exists()) Move(parent);
    }
}
