using System;
using System.Linq;
using FOZ.Content.Models;
using static FOZ.Content.Trucks.PickupBody;

namespace FOZ.Content.Trucks;

/// <summary>The models of the nine panels. Those with a number are for the records of that id, which fit every body.</summary>
public static class PickupPanels
{
    /// <summary>The first model of each is the one with the most paint: the others take their places in the picture from it.</summary>
    public static PartKind[] All =>
    [
        Kind<CabinData, BodyEntity>(("Cabin", Cabin)),
        Kind<RearData, BodyEntity>(("Rear", Rear)),
        Kind<FrontArchData, BodyEntity>(
            ("FrontArch", kit => FrontArch(kit, isWide: false)),
            ("FrontArch07", kit => FrontArch(kit, isWide: true))),
        Kind<CanopyData, BodyEntity>(("Canopy", Canopy)),
        Kind<HoodData, HoodEntity>(
            ("Hood", kit => Hood(kit, style: 0, hasHole: false)),
            ("Hood_BlowerAlt", kit => Hood(kit, style: 0, hasHole: true)),
            ("Hood07", kit => Hood(kit, style: 1, hasHole: false)),
            ("Hood07_BlowerAlt", kit => Hood(kit, style: 1, hasHole: true)),
            ("Hood08", kit => Hood(kit, style: 2, hasHole: true))),
        Kind<FrontBumperData, FrontBumperEntity>(
            ("FrontBumper07", kit => BumperModels.Front(kit, hasWinch: true)),
            ("FrontBumper", kit => BumperModels.Front(kit, hasWinch: false))),
        Kind<GrillData, BodyEntity>(
            ("Grill08", kit => Grill(kit, style: 2)),
            ("Grill", kit => Grill(kit, style: 0)),
            ("Grill07", kit => Grill(kit, style: 1))),
        Kind<TrayDoorData, BodyEntity>(("TrayDoor", TrayDoor)),
        Kind<RearBumperData, BodyEntity>(
            ("RearBumper07", kit => BumperModels.Rear(kit, style: 1)),
            ("RearBumper", kit => BumperModels.Rear(kit, style: 0)),
            ("RearBumper08", kit => BumperModels.Rear(kit, style: 2))),
    ];

    /// <summary>All that throws shade on a truck without a canopy.</summary>
    public static Shape Body(ModelKit kit) => BodyWithout(typeof(CanopyData), kit);

    private static Shape BodyWithout(Type panel, ModelKit kit) =>
        new Shape().Join([.. All.Where(kind => kind.Data != panel && kind.Data != typeof(CanopyData)).Select(kind => kind.Models[0].Make(kit).Solid())]);

    private static PartKind Kind<TData, TEntity>(params (string Name, Func<ModelKit, Part> Make)[] models)
        where TData : PanelData where TEntity : BodyEntity =>
        new(typeof(TData), typeof(TEntity), [.. models.Select(model => new PartModel(PartCatalogue.Folder + model.Name, model.Make))])
        {
            Around = kit => BodyWithout(typeof(TData), kit),
        };
}
