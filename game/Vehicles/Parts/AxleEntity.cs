using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The rear axle is the front one turned round: its left points are on the right of the truck.</summary>
public class AxleEntity : EngineEntity
{
    public Placement LinkRodLeftTop = null!,
        LinkRodLeftBottom = null!,
        LinkRodRightTop = null!,
        LinkRodRightBottom = null!;

    /// <summary>The hubs, which turn about their y axes to steer.</summary>
    public Placement LeftHub = null!,
        RightHub = null!;

    /// <summary>Where the wheels hang, each below its hub with z outwards.</summary>
    public Placement LeftWheelPoint = null!,
        RightWheelPoint = null!;

    public Placement LeftSuspension = null!,
        RightSuspension = null!,
        DriveTrain = null!;

    /// <summary>
    /// The bar between the steering arms begins at <see cref="TrussRodLookAt"/> and ends at
    /// <see cref="TrussPivotTarget"/>.
    /// </summary>
    public Placement TrussRod = null!,
        TrussPivotTarget = null!,
        TrussRodLookAt = null!;

    protected override void OnStarted()
    {
        if (TrussRod == null)
            return; // a stand-in has no points
        var look = TrussRod.SceneObject.GetOrAddComponent<LookConstraint>(); // a copy may have it already
        look.Target = TrussPivotTarget;
        look.Lock = LockedAxis.Y;
    }

    protected override void OnFrame()
    {
        if (TrussRod != null)
            TrussRod.Position = TrussRodLookAt.Position;
    }
}
