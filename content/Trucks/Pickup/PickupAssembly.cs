/*
 * Registers templates for whole pick-ups and assembles them from lists of model names. For each
 * truck made, the constructor maps part classes to model names, and Build then works outwards from
 * the chassis, because a part's mounts can be read only once that part exists. Fit makes a part
 * that the build must have and returns its entity for further mounting, while FitAny passes over
 * kinds that the build lacks. Both take their models from the one dictionary, which does not
 * change after construction.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// Puts whole pick-ups together, each part on its mount. The game's own trucks are built from records; these are for scenes that
/// only need a truck to look at.
/// </summary>
public sealed class PickupAssembly
{
    /// <summary>The templates, each with the models that it is made of.</summary>
    public static readonly IReadOnlyDictionary<string, string[]> Builds = new Dictionary<string, string[]>
    {
        ["Trucks/Pickup"] =
        [
            "Chassis02_FrontA", "Axle03", "Suspension03", "Wheel03", "Tyre22", "Gearbox03", "Battery01", "FuelTank02",
            "Block10", "Rocker02_A_V8", "Sump01A_V8", "Supercharger03_V8", "Carburetor02", "Blower02", "Exhaust02_Front_A_V8",
            "Radiator02", "RadiatorHose01_Front_2", "Cockpit01_Front", "Seat02", "SteeringWheel01", "Gearstick02_Front_Mount",
            "Cabin", "Rear", "FrontArch", "Hood08", "Grill08", "FrontBumper", "TrayDoor", "RearBumper",
        ],
        ["Trucks/FarmPickup"] =
        [
            "Chassis01_FrontA", "Axle01", "Suspension01", "Wheel01", "Tyre02", "Gearbox01", "Battery01", "FuelTank01",
            "Block01", "Rocker01_A_V4", "Sump01A_V4", "Supercharger01_SingleIntake_A_V4", "Carburetor01", "Blower01", "Exhaust01_A_V4",
            "Radiator01", "RadiatorHose01_Front_1", "Cockpit01_Front", "Seat01", "SteeringWheel01", "Gearstick01_Front_Mount",
            "Cabin", "Rear", "FrontArch", "Hood", "Grill", "FrontBumper", "TrayDoor", "RearBumper", "Bullbar01",
        ],
        ["Trucks/CamperPickup"] =
        [
            "Chassis02_FrontB", "Axle02", "Suspension02", "Wheel04", "Tyre03", "Gearbox02", "Battery01", "FuelTank02",
            "Block04", "Rocker02_B_V6", "Sump01B_V6", "Supercharger02_V6", "Carburetor02", "Blower03", "Exhaust03Canopy_Front_B_V6",
            "Radiator02", "RadiatorHose01_Front_2", "Cockpit01_Front", "Seat02", "SteeringWheel01", "Gearstick02_Front_Mount",
            "Cabin", "Rear", "FrontArch", "Hood07_BlowerAlt", "Grill", "FrontBumper07", "TrayDoor", "RearBumper07", "Canopy",
        ],
        ["Trucks/ArenaPickup"] =
        [
            "Chassis03_RearB", "Axle04", "Suspension03", "Wheel05", "Tyre26", "Gearbox04", "Battery01", "FuelTank03",
            "Block06", "Rocker03_B_V8", "Sump01B_V8", "Supercharger01_DoubleIntake_B_V8", "Carburetor03", "Blower04_Double", "Exhaust08_04",
            "Turbocharger04", "TurboPiping01_A_V8_04", "Intercooler03", "IntercoolerHose01_Rear_03",
            "Radiator03", "RadiatorHose01_Rear_3", "Cockpit01_Rear", "Seat03", "SteeringWheel01", "Gearstick03_Standard_Mount",
            "Cabin", "Rear", "FrontArch07", "Hood07", "Grill07", "FrontBumper07", "TrayDoor", "RearBumper08", "Bullbar02",
        ],
    };

    /// <summary>
    /// Chassis, cockpit and body panels hang directly from this; everything else hangs from a mount
    /// on another part.
    /// </summary>
    private readonly Placement root;
    /// <summary>
    /// One model for each class, so a single axle entry serves front and rear, and a single wheel
    /// entry all four corners.
    /// </summary>
    private readonly Dictionary<Type, string> models; // by the class of their part

    private PickupAssembly(Placement root, string[] names, int level)
    {
        this.root = root;
        // A name may be a model's own or an alias. Single throws unless exactly one kind knows it,
        // and ToDictionary throws when two names in a build belong to the same class. The level
        // goes only into the stored value, since the search needs the plain name.
        models = names.Select(name => PartCatalogue.Folder + name).ToDictionary(
            name => PartCatalogue.All.Single(kind => kind.Models.Any(model => model.Name == name || model.Aliases.Contains(name))).Data,
            name => PartModel.AtLevel(name, level));
    }

    /// <summary>Each build by its name, at every level of detail as in "Trucks/Pickup_LOD1", and without panels as in "Trucks/Pickup_Bare".</summary>
    public static void Register()
    {
        foreach (var (name, parts) in Builds)
        {
            // The constructor runs inside the lambda, so a wrong part name shows up when the truck
            // is made, not while registering.
            TemplateStore.Register(name, root => new PickupAssembly(root.Placement, parts, 0).Build());
            TemplateStore.Register(name + "_Bare", root => new PickupAssembly(root.Placement, parts, 0).Build(hasBody: false));
            foreach (int level in Enumerable.Range(0, ModelKit.Levels))
                TemplateStore.Register(PartModel.AtLevel(name, level), root => new PickupAssembly(root.Placement, parts, level).Build());
        }
    }

    private void Build(bool hasBody = true)
    {
        // Comes first, since engine, axles and suspension all take their places from its mounts.
        var chassis = Fit<ChassisData, ChassisEntity>(root);
        MountPoints mounts = chassis.Mounts;
        var gearbox = FitEngine(mounts);
        var cockpit = Fit<CockpitData, CockpitEntity>(root);
        FitAny(cockpit.SeatMount, typeof(SeatData));
        FitAny(cockpit.SteeringMount, typeof(SteeringWheelData));
        FitAny(cockpit.GearstickPivot, typeof(GearstickData));
        if (hasBody)
        {
            // Offers every panel kind; the build's list decides which appear, so a canopy comes
            // only where it is named.
            FitAny(root, [.. PickupPanels.All.Select(kind => kind.Data)]);
            // Has to follow the panels, because the bullbar hangs on the bumper they bring. The
            // bumper is looked up even if the build has no bullbar, so every build with a body
            // needs one.
            FitAny(root.GetComponentInChildren<FrontBumperEntity>(includeInactive: true)!.BumperMountPointOverride!, typeof(BullbarData));
        }

        // The rear axle is turned round: its right points are on the truck's left.
        AxleEntity front = Fit<AxleData, AxleEntity>(mounts.Axle_Front), rear = Fit<AxleData, AxleEntity>(mounts.Axle_Rear);
        // Wheel and pins go on the axle, the shock's housing on the chassis. isLeft means the side
        // of the truck, not of the axle, so the rear's right points go with Rear_Left_Suspension
        // and true.
        FitCorner(front.LeftWheelPoint, front.LeftSuspension, mounts.Front_Left_Suspension, isLeft: true);
        FitCorner(front.RightWheelPoint, front.RightSuspension, mounts.Front_Right_Suspension, isLeft: false);
        FitCorner(rear.RightWheelPoint, rear.RightSuspension, mounts.Rear_Left_Suspension, isLeft: true);
        FitCorner(rear.LeftWheelPoint, rear.LeftSuspension, mounts.Rear_Right_Suspension, isLeft: false);
        // The rear rods are passed right before left for the same half turn. This needs both axles
        // and the gearbox in place, so it ends the build.
        chassis.SetRodTargets(true, true,
            front.LinkRodLeftTop, front.LinkRodLeftBottom, front.LinkRodRightTop, front.LinkRodRightBottom, front.DriveTrain,
            rear.LinkRodRightTop, rear.LinkRodRightBottom, rear.LinkRodLeftTop, rear.LinkRodLeftBottom, rear.DriveTrain, gearbox.DriveshaftPivot);
    }

    private GearboxEntity FitEngine(MountPoints mounts)
    {
        // Turbocharger and piping are absent from all builds but the arena truck, and FitAny skips
        // them, as it does the intercooler and its hose below.
        FitAny(mounts.Engine, typeof(RockerData), typeof(SumpData), typeof(ExhaustData), typeof(TurbochargerData), typeof(TurboPipingData));
        FitAny(mounts.Radiator, typeof(RadiatorData), typeof(RadiatorHoseData));
        FitAny(mounts.Intercooler, typeof(IntercoolerData), typeof(IntercoolerHoseData));
        FitAny(mounts.Battery, typeof(BatteryData));
        FitAny(mounts.Fuel_Tank, typeof(FuelTankData));
        // A chain in which each part gives the mount of the next: supercharger, carburetor,
        // blower. The first two go through Fit, so no build can do without them.
        var carburetor = Fit<CarburetorData, CarburetorEntity>(Fit<SuperchargerData, SuperchargerEntity>(mounts.Engine).CarburetorMount);
        FitAny(carburetor.BlowerMount, typeof(BlowerData));
        // The gearbox hangs on the block, not on the chassis. It is returned because Build needs
        // its driveshaft pivot for the rods.
        return Fit<GearboxData, GearboxEntity>(Fit<BlockData, BlockEntity>(mounts.Engine).GearBoxMount);
    }

    private void FitCorner(Placement wheelPoint, Placement pinsPoint, Placement housingPoint, bool isLeft)
    {
        var tyre = Fit<TyreData, TyreEntity>(Fit<WheelData, WheelEntity>(wheelPoint).TyreMountPoint);
        var shock = Fit<SuspensionData, SuspensionEntity>(housingPoint);
        // The housing stays on the chassis while the pins become children of the axle, so the
        // shock spans the two. The position is zeroed after the change of parent, as it is
        // relative to the parent.
        shock.pins.SetParent(pinsPoint);
        shock.pins.LocalPosition = Vector3.Zero;
        shock.Enable(true);
        if (!isLeft) return;
        tyre.Placement.LocalRotation = Rotations.Euler(0f, 180f, 0f); // treads point the same way on both sides
        // Two negative axes together are a half turn about z, not a mirroring, so the faces are
        // not turned inside out.
        shock.Placement.LocalScale = new Vector3(-1f, -1f, 1f); // gas bottles face outwards
    }

    /// <summary>
    /// Throws if the build has no model for TData. TEntity must be the component that this model
    /// carries, as the result is used without a null check.
    /// </summary>
    private TEntity Fit<TData, TEntity>(Placement mount) where TEntity : PartEntity =>
        TemplateStore.Make(models[typeof(TData)], mount).GetComponent<TEntity>()!;

    /// <summary>Those of these kinds that the build has.</summary>
    private void FitAny(Placement mount, params Type[] kinds)
    {
        // Keeps the order of the kinds given and drops what it makes, so use Fit where a later
        // step needs the entity.
        foreach (var kind in kinds.Where(models.ContainsKey)) TemplateStore.Make(models[kind], mount);
    }
}
