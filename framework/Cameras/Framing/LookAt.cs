using EngineLayer;

namespace JUXFramework;

/// <summary>Keeps its object turned towards a target from the first frame on.</summary>
public class LookAt : LookConstraint
{
    private bool initialized;

    /// <summary>The axis of the root object that counts as up.</summary>
    public new enum Lock
    {
        None,
        X,
        Y,
        Z,
    }

    public Lock AxisLock
    {
        get => (Lock)base.Lock;
        set => base.Lock = (LockedAxis)value;
    }
    public Placement? target
    {
        get => Target;
        set => Target = value;
    }

    public static LookAt Create(Placement looker, Placement target, Lock axisLock)
    {
        var look = looker.SceneObject.AddComponent<LookAt>();
        look.AxisLock = axisLock;
        look.target = target;
        return look;
    }

    public void LookAtTarget()
    {
        if (initialized)
            ApplyNow();
    }

    /// <summary>Turns the object at once, for callers that need its pose before the first frame.</summary>
    public void ForceImmediateLookAt()
    {
        initialized = true;
        ApplyNow();
    }

    protected override void OnStarted() => ForceImmediateLookAt();
}
