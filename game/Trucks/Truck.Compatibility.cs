using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ;

// Which parts go together. The checks change nothing: they list the swaps that would make the truck sound, from parts
// that it owns.
public partial class Truck
{
    /// <summary>All the mount points that the equipped body parts provide.</summary>
    public MountPoint GetTruckMountSystem() => MountSystemOf(EquippedParts().OfType<BodyData>());

    public ICompatibilityRestriction? GetCompatibilityRestrictionForPartType(Type type) =>
        type == typeof(IntercoolerData) && Turbocharger is null
            ? new CompatibilityRestrictions.RequiresFIEngine()
            : null;

    public ICompatibilityRestriction? GetCompatibilityRestrictionForPart(PartData part) =>
        GetCompatibilityRestrictionForPartType(part.GetType());

    /// <summary>The reason why a whole category is closed to this truck. Always null, because none is.</summary>
    public ICompatibilityRestriction? PartCategoryConfigurability(Type type) => null;

    public IEnumerable<EngineData> GetCompatibleEngineParts(IEnumerable<EngineData> parts) => parts.Where(Fits);

    public IEnumerable<BodyData> GetCompatibleBodyKits(IEnumerable<BodyData> bodyKits) => bodyKits.Where(Fits);

    /// <summary>The parts that fit this truck: engine parts first, then body parts.</summary>
    public IEnumerable<PartData> GetCompatibleParts(IEnumerable<PartData?> parts) =>
        parts.OfType<PartData>().Where(Fits).OrderBy(part => part is BodyData);

    /// <summary>Lists what a swap entails: the swap itself, then everything that has to change with it.</summary>
    /// <exception cref="InvalidOperationException">The swap needs a part that the truck doesn't own.</exception>
    public List<ModifiedPart> CheckPartCompatibility(ModifiedPart? overridePart)
    {
        List<ModifiedPart> swaps = overridePart is null ? [] : [overridePart];
        CheckPartCompatibility(swaps, overridePart);
        return swaps;
    }

    private bool Fits(PartData part) => part.CompatibleWith(this);

    private void CheckPartCompatibility(List<ModifiedPart> swaps, ModifiedPart? overridePart)
    {
        CheckCarburetor(swaps, overridePart);
        CheckBodyPanelCompatibility(swaps, overridePart);
        CheckForcedInduction(swaps, overridePart);
    }

    private void CheckCarburetor(List<ModifiedPart> swaps, ModifiedPart? overridePart)
    {
        if (
            GetPartOrEquipped<BlockData>(overridePart) is not { } block
            || GetPartOrEquipped<CarburetorData>(overridePart) is not { } carburetor
        )
            throw new InvalidOperationException($"The truck \"{TruckName}\" needs an engine block and a carburettor.");
        if (block.Info.Cylinders == CylinderType.Four && carburetor.Info.CarburetorType == CarburetorType.Double)
            swaps.Add(SwapTo<CarburetorData>(other => other.Info.CarburetorType == CarburetorType.Single));
    }

    // A panel that loses its mount comes off, along with whatever hangs on it.
    private void CheckBodyPanelCompatibility(List<ModifiedPart> swaps, ModifiedPart? overridePart)
    {
        var panels = EquippedParts().OfType<BodyData>().Where(panel => panel.GetType() != overridePart?.type).ToList();
        if (overridePart?.part is BodyData newPanel)
            panels.Add(newPanel);
        while (true)
        {
            MountPoint mountSystem = MountSystemOf(panels);
            List<BodyData> loose = panels.FindAll(panel =>
                !panel.Info.RequiredMount.CompatibleWith(mountSystem, false)
            );
            if (loose.Count == 0)
                return;
            swaps.AddRange(loose.Select(panel => new ModifiedPart(panel.GetType(), null)));
            panels.RemoveAll(loose.Contains);
        }
    }

    // An engine breathes either through a turbocharger, with its own intercooler, exhaust and blower, or without all
    // four.
    private void CheckForcedInduction(List<ModifiedPart> swaps, ModifiedPart? overridePart)
    {
        var turbocharger = GetPartOrEquipped<TurbochargerData>(overridePart);
        if (turbocharger is not null && swaps.Exists(RulesOutTurbocharger))
        {
            swaps.Add(new(typeof(TurbochargerData), null));
            turbocharger = null;
        }
        bool hasTurbocharger = turbocharger is not null;
        if (hasTurbocharger && GetPartOrEquipped<SuperchargerData>(overridePart) is not null)
            swaps.Add(new(typeof(SuperchargerData), null));

        bool hasIntercooler = GetPartOrEquipped<IntercoolerData>(overridePart) is not null;
        if (hasIntercooler != hasTurbocharger)
            swaps.Add(hasTurbocharger ? SwapTo<IntercoolerData>(_ => true) : new(typeof(IntercoolerData), null));

        MountPoint outlet = turbocharger?.Info.ProvidedMount ?? MountPoint.EngineBlock;
        if (GetPartOrEquipped<ExhaustData>(overridePart) is { } exhaust ? !FitsOutlet(exhaust) : hasTurbocharger)
            swaps.Add(SwapTo<ExhaustData>(FitsOutlet));

        if (GetPartOrEquipped<BlowerData>(overridePart) is not { } blower || !FitsIntake(blower))
            swaps.Add(SwapTo<BlowerData>(FitsIntake));

        bool FitsOutlet(ExhaustData part) => part.Info.RequiredMount.CompatibleWith(outlet, false);
        bool FitsIntake(BlowerData part) => (part.Info.RequiredMount != MountPoint.Carburetor) == hasTurbocharger;
    }

    private static bool RulesOutTurbocharger(ModifiedPart swap) =>
        swap.part is null
            ? swap.type == typeof(IntercoolerData)
            : swap.part is BlowerData or SuperchargerData or ExhaustData { Info.RequiredMount: MountPoint.EngineBlock };

    private T? GetPartOrEquipped<T>(ModifiedPart? overridePart)
        where T : PartData => overridePart?.type == typeof(T) ? (T?)overridePart.part : Equipped<T>();

    // To the strongest: otherwise, players who go back from a turbocharger would drive with the exhaust that came with
    // the truck.
    private ModifiedPart SwapTo<T>(Func<T, bool> fits)
        where T : EngineData =>
        new(
            typeof(T),
            parts.OfType<T>().Where(fits).MaxBy(part => PowerOf(part, useWear: true))
                ?? throw new InvalidOperationException(
                    $"The truck \"{TruckName}\" owns no {PartData.PartTypeName(typeof(T))} that fits."
                )
        );

    private static MountPoint MountSystemOf(IEnumerable<BodyData> panels) =>
        panels.Aggregate(MountPoint.None, (mounts, panel) => mounts | panel.Info.ProvidedMount);
}
