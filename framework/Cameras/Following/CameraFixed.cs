using EngineLayer;

namespace JUXFramework;

/// <summary>A camera fixed to something, such as the bonnet or the driver's seat.</summary>
public class CameraFixed : Cameras.Behaviour
{
    private Placement? parent;

    public CameraFixed(string name, Placement parent, float fieldOfView)
        : base(name)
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
        if (parent.Exists())
            Move(parent);
    }
}
