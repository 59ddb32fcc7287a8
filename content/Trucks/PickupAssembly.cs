using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// Puts a whole pick-up together from its parts, each on its mount. The game's own trucks are built from records; this one is for
/// scenes that only need a truck to look at.
/// </summary>
public static class PickupAssembly
{
    // Part, the part that carries it, the point on that one.
    private static readonly (string Part, string Carrier, string Mount)[] carried =
    [
        ("Block", "Chassis", "Engine"), ("Rocker", "Chassis", "Engine"), ("Sump", "Chassis", "Engine"),
            ("Supercharger", "Chassis", "Engine"), ("Exhaust", "Chassis", "Engine"),
        ("Gearbox", "Block", "GearBoxMount"), ("Carburetor", "Supercharger", "CarburetorMount"), ("Blower", "Carburetor", "BlowerMount"),
        ("Radiator", "Chassis", "Radiator"), ("Battery", "Chassis", "Battery"), ("FuelTank", "Chassis", "Fuel_Tank"),
        ("RadiatorHose", "Chassis", "Radiator"), ("Turbocharger", "Chassis", "Engine"), ("TurboPiping", "Chassis", "Engine"),
        ("Intercooler", "Chassis", "Intercooler"), ("IntercoolerHose", "Chassis", "Intercooler"), ("BullBar", "Chassis", "BullBar"),
        ("Cockpit", "Chassis", "Cockpit"), ("Seat", "Cockpit", "SeatMount"), ("SteeringWheel", "Cockpit", "SteeringMount"),
            ("Gearstick", "Cockpit", "GearstickPivot"),
    ];

    /// <summary>Registers "Trucks/Pickup", the coarser "Trucks/Pickup_LOD1" and so on, and each part by the path of its plan.</summary>
    public static void Register()
    {
        for (int level = 0; level < ModelKit.Levels; level++)
        {
            int own = level;
            foreach (string part in PickupParts.Gear.Keys.Concat(PickupParts.Panels.Keys))
            {
                string path = PickupContent.PathOf(part, level);
                foreach (string variant in PartVariants.Of(part))
                    TemplateStore.Register($"{PickupContent.Folder}{part}{variant}_LOD{level}",
                        root => Load(path).Build(root, AssetStore.Load<Mesh>, TruckMaterials.Of));
            }
            TemplateStore.Register($"Trucks/Pickup_LOD{level}",
                root => Build(root, (part, parent) => TemplateStore.Make(PickupContent.PathOf(part, own), parent)));
        }
        TemplateStore.Register("Trucks/Pickup", root =>
            Build(root, (part, parent) => TemplateStore.Make(PickupContent.PathOf(part, 0), parent)));
    }

    /// <param name="make">Makes a part by name below a placement.</param>
    public static void Build(SceneObject root, Func<string, Placement, SceneObject> make)
    {
        var parts = new Dictionary<string, Placement> { ["Chassis"] = make("Chassis", root.Placement).Placement };
        foreach (var (part, carrier, mount) in carried)
            if (!PickupParts.Extras.Contains(part)) parts[part] = make(part, Find(parts[carrier], mount)).Placement;
        foreach (string panel in PickupParts.Panels.Keys)
            if (!PickupParts.Extras.Contains(panel)) make(panel, root.Placement);

        var chassis = parts["Chassis"];
        foreach (string end in (string[])["Front", "Rear"])
        {
            var axle = make("Axle", Find(chassis, "Axle_" + end)).Placement;
            foreach (string side in (string[])["Left", "Right"])
            {
                var wheel = make("Wheel", Find(axle, side + "WheelPoint"));
                var tyre = make("Tyre", Find(wheel.Placement, "TyreMountPoint"));
                // Treads must point the same way on both sides; the left of the rear axle is on the truck's right.
                if (side == "Left") tyre.Placement.LocalRotation = Rotations.Euler(0f, 180f, 0f);

                var shock = make("Suspension", Find(chassis, $"{end}_{side}_Suspension")).Placement;
                var pins = Find(shock, "pins");
                bool isCrossed = end == "Rear";
                pins.SetParent(Find(axle, (side == "Left" != isCrossed ? "Left" : "Right") + "Suspension"), keepWorldPlacement: false);
                pins.LocalPosition = default;
                pins.LookAt(shock.Position, shock.Up);
            }
        }
    }

    /// <summary>Where the parts stand that don't move against the body.</summary>
    internal static Dictionary<string, Matrix4x4> Mounts(ModelKit kit)
    {
        var mounts = new Dictionary<string, Matrix4x4> { ["Chassis"] = Matrix4x4.Identity };
        foreach (var (part, carrier, mount) in carried) mounts[part] = PlaceIn(PickupParts.Gear[carrier](kit), mount) * mounts[carrier];
        return mounts;
    }

    private static Matrix4x4 PlaceIn(Part part, string name)
    {
        return Search(part, Matrix4x4.Identity) ?? throw new KeyNotFoundException($"\"{part.Name}\" has no point \"{name}\".");

        Matrix4x4? Search(Part piece, Matrix4x4 above)
        {
            var place = Matrix4x4.CreateFromQuaternion(piece.Rotation) * Matrix4x4.CreateTranslation(piece.Position) * above;
            if (piece.Name == name && piece != part) return place;
            foreach (var child in piece.Children)
                if (Search(child, place) is { } found) return found;
            return null;
        }
    }

    private static Placement Find(Placement part, string name) =>
        part.FindBelow(name) ?? throw new KeyNotFoundException($"\"{part.SceneObject.Name}\" has no point \"{name}\".");

    private static PartPlan Load(string path) =>
        AssetStore.Load<PartPlan>(path) ?? throw new KeyNotFoundException($"The part \"{path}\" is missing; make the content again.");
}
