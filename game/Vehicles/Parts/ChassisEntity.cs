using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>The frame, with the rods and shafts that follow the axles.</summary>
public partial class ChassisEntity : BodyEntity
{
    public LinkRodParts LinkRodFLTop = new(),
        LinkRodFLBottom = new(),
        LinkRodFRTop = new(),
        LinkRodFRBottom = new();
    public LinkRodParts LinkRodRLTop = new(),
        LinkRodRLBottom = new(),
        LinkRodRRTop = new(),
        LinkRodRRBottom = new();
    public LinkRodParts DriveTrainFront = new(),
        DriveTrainRear = new();

    /// <summary>
    /// The shaft comes from the gearbox, at the front connector, and ends on the box, at the rear one.
    /// </summary>
    [Stored]
    internal Placement transferBox = null!,
        driveshaft = null!,
        frontConnector = null!,
        rearConnector = null!;

    public MountPoints Mounts = null!;
    public CameraPoints CamPoints = null!;
    public Placement FirstPersonView = null!,
        BonnetView = null!;

    private Rod[] frontRods = [],
        rearRods = [];

    public Placement TransferBox => transferBox;

    public void ShowTransferBoxConnectors(bool enabled)
    {
        foreach (var child in transferBox.Children)
            child.SceneObject.SetActive(enabled);
    }

    /// <summary>The bounds of the frame alone, in its own space.</summary>
    public Bounds GetBounds() => BoundsOf(Placement);

    /// <summary>
    /// Hooks the rods to their axles. Sides are those of the truck; an end that is not enabled needs no targets.
    /// </summary>
    public void SetRodTargets(
        bool frontEnabled,
        bool rearEnabled,
        Placement? FLTopTarget,
        Placement? FLBottomTarget,
        Placement? FRTopTarget,
        Placement? FRBottomTarget,
        Placement? FrontDriveTrainTarget,
        Placement? RLTopTarget,
        Placement? RLBottomTarget,
        Placement? RRTopTarget,
        Placement? RRBottomTarget,
        Placement? RearDriveTrainTarget,
        Placement? gearboxPivot
    )
    {
        frontRods =
        [
            new LinkRod(LinkRodFLTop, FLTopTarget),
            new LinkRod(LinkRodFLBottom, FLBottomTarget),
            new LinkRod(LinkRodFRTop, FRTopTarget),
            new LinkRod(LinkRodFRBottom, FRBottomTarget),
            new DrivetrainRod(DriveTrainFront.rod, FrontDriveTrainTarget),
        ];
        rearRods =
        [
            new LinkRod(LinkRodRLTop, RLTopTarget),
            new LinkRod(LinkRodRLBottom, RLBottomTarget),
            new LinkRod(LinkRodRRTop, RRTopTarget),
            new LinkRod(LinkRodRRBottom, RRBottomTarget),
            new DrivetrainRod(DriveTrainRear.rod, RearDriveTrainTarget),
        ];
        if (!frontEnabled)
            RemoveRodLookAts(front: true);
        if (!rearEnabled)
            RemoveRodLookAts(front: false);
        if (gearboxPivot != null)
            frontConnector.Position = gearboxPivot.Position;
        FitDriveshaft();
    }

    /// <summary>Stops the rods of an axle where they are, once it has been torn off.</summary>
    public void RemoveRodLookAts(bool front)
    {
        foreach (var rod in front ? frontRods : rearRods)
            rod.Break();
    }

    public void ForceUpdateRods()
    {
        Vector3 up = Placement.Up;
        foreach (var rod in frontRods)
            rod.Update(up);
        foreach (var rod in rearRods)
            rod.Update(up);
    }

    protected override void OnFrame() => ForceUpdateRods();

    private void FitDriveshaft()
    {
        Vector3 up = Placement.Up;
        frontConnector.LookAt(rearConnector.Position, up);
        rearConnector.LookAt(frontConnector.Position, up);
        Vector3 from = TipOf(frontConnector),
            to = TipOf(rearConnector);
        driveshaft.LocalScale = driveshaft.LocalScale with
        {
            Z = Vector3.Distance(from, to) / BoundsOf(driveshaft).Size.Z,
        };
        driveshaft.SetPose((from + to) / 2f, Rotations.Look(to - from, up));

        static Vector3 TipOf(Placement connector) => connector.Position + connector.Forward * BoundsOf(connector).Max.Z;
    }

    private static Bounds BoundsOf(Placement piece) =>
        piece.GetComponentInChildren<MeshHolder>(includeInactive: true)!.SharedMesh!.Bounds;
}
