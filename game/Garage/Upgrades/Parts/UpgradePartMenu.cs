using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// The shop for one category of parts: the selected part is tried on the truck, and can be bought, fitted, taken off or
/// repaired.
/// </summary>
public partial class UpgradePartMenu : TruckPartModifier, Upgrades.IListener, YesNoConfirmDialog.IListener
{
    protected readonly Upgrades upgradeMenu;

    private readonly Placement? probeAnchor;
    private readonly IListener actions;
    private readonly VehicleTruck vehicle;
    private readonly DecalTextureCache decalCache;
    private readonly Seed seed;
    private PartOffers offers;
    private PartData? shownPart; // on the truck in the garage
    private bool isLeaving;

    /// <param name="modifyTypes">The mounts that this visit changes; the first is the one that is listed.</param>
    /// <param name="seed">The seed of the used parts that are for sale.</param>
    public UpgradePartMenu(
        Truck truck,
        VehicleTruck vehicle,
        PartCategoryInfo partCategory,
        ICameraFocusable focusable,
        Type[] modifyTypes,
        Seed seed,
        Placement? probeAnchor,
        DecalTextureCache decalTextureCache,
        IPhaseData data,
        IListener actions,
        IPhaseOwner owner,
        PartData? initialSelection = null
    )
        : base(truck, data, owner)
    {
        this.probeAnchor = probeAnchor;
        this.actions = actions;
        this.vehicle = vehicle;
        this.seed = new Seed(seed.Value);
        decalCache = decalTextureCache;
        PartCategory = partCategory ?? throw new ArgumentNullException(nameof(partCategory));
        ModifyTypes = modifyTypes ?? throw new ArgumentNullException(nameof(modifyTypes));
        EquipableTypes = [.. PartData.PartTypesFromCategory(partCategory, includeAbstract: false, ordered: false)];
        Focusable = focusable;
        Bug.Breadcrumb(
            "UpgradePartMenu phase",
            new Dictionary<string, object?>
            {
                ["modifyTypes"] = $"[ {string.Join(", ", modifyTypes.Select(static type => type.Name))} ]",
                ["partCategory"] = partCategory.Key,
            },
            Bug.BreadcrumbType.Log
        );

        // All mounts that are being changed begin with the part of the first.
        shownPart = truck.Equipped(MainType);
        offers = MakeOffers();
        AsyncErrorHandling.WrapErrors(VisuallyEquip(DisplayParts(shownPart)));

        upgradeMenu = new Upgrades(
            offers.Describe(vehicle, decalCache),
            shownPart is null ? BareStat : StatOf(shownPart),
            probeAnchor,
            this
        );
        int index = initialSelection is null
            ? -1
            : offers.IndexOf(truck.AllParts().FirstOrDefault(part => IsTwin(part, initialSelection, MainType)));
        upgradeMenu.SetScrollPosition(index >= 0 ? index : offers.IndexOf(shownPart), immediate: true);
        upgradeMenu.SetActive(true);
        vehicle.TransparentForType(focusable.GetFocusType());
    }

    protected PartCategoryInfo PartCategory { get; }

    protected Type[] ModifyTypes { get; }

    /// <summary>All mounts of the category. A purchase is for all of them.</summary>
    protected Type[] EquipableTypes { get; }

    protected ICameraFocusable Focusable { get; }

    private Type MainType => ModifyTypes[0];

    /// <summary>What the truck has without any part of this kind.</summary>
    private PartStat? BareStat =>
        offers.Parts.OfType<PartData>().FirstOrDefault()?.Info.GetStat() is PartStat.Power
            ? new PartStat.Power(truck.GetMaxPower(useWear: true))
            : null;

    public virtual void PreviewItem(PartData? part, int index, int oldIndex)
    {
        actions.OnPreviewPart([.. ModifyTypes.Select(type => KeyValuePair.Create(type, part))]);
        UpdateMenu(part, updateButtons: false);
    }

    public virtual void FocusOnItem(PartData? part, int index, int oldIndex)
    {
        UpdateMenu(part, updateButtons: true);
        if (ReferenceEquals(part, shownPart))
            return;
        shownPart = part;
        AsyncErrorHandling.WrapErrors(TryOn(part));
    }

    public void TransitionValueChanged(float value) => upgradeMenu.FadeLabel(value);

    public override void OnShow() => upgradeMenu.SetActive(true);

    public override void OnHide() => upgradeMenu.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        isLeaving = true;
        upgradeMenu.Destroy();
        DismissDialog();
        installCancelSource?.Cancel();
    }

    async Task Upgrades.IListener.Back()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        try
        {
            await Wait.Until(() => !vehicle.IsRebuilding);
            await VisuallyEquip([]);
        }
        finally
        {
            if (!upgradeMenu.IsDestroyed)
                End(new Back(PartCategory, Focusable));
        }
    }

    void Upgrades.IListener.Repair(PartData? part, int index) => End(new Repair(PartCategory, Focusable, ModifyTypes));

    /// <summary>Whether it is the same part of the catalogue as another, made for this mount.</summary>
    private static bool IsTwin(PartData candidate, PartData part, Type mount) =>
        candidate.GetType() == mount && candidate.Info.Id == part.Info.Id;

    private PartData? OwnedTwin(PartData part, Type mount) =>
        truck.AllParts().FirstOrDefault(owned => IsTwin(owned, part, mount));

    private PartOffers MakeOffers()
    {
        var made = new PartOffers(truck, MainType, EquipableTypes[0], seed);
        if (truck.Chassis is not { } fitted)
            return made;

        // A frame is tried on with the player's setup.
        foreach (var chassis in made.Parts.OfType<ChassisData>().Where(chassis => !ReferenceEquals(chassis, fitted)))
            chassis.SetupAdjustables(
                fitted.ChassisOrientation,
                fitted.FrontSuspensionDistance,
                fitted.RearSuspensionDistance
            );
        return made;
    }

    /// <summary>
    /// The figure to show for a part on all mounts that are being changed. Power is that of the whole truck, since
    /// other parts may come off for it.
    /// </summary>
    private PartStat StatOf(PartData part)
    {
        PartStat stat = part.Info.GetStat().Duplicate();
        stat.SetValue(
            stat is PartStat.Power
                ? truck.GetPowerWith(part)
                : ModifyTypes.Sum(type => (OwnedTwin(part, type) ?? part).Info.GetStat().Value) / EquipableTypes.Length
        );
        return stat;
    }

    private void UpdateMenu(PartData? part, bool updateButtons)
    {
        if (part is null)
        {
            upgradeMenu.SetCurrentAsRemovePart(canEquip: truck.HasEquipped(MainType), BareStat);
            upgradeMenu.UpdateInfo(PartData.PartTypeName(Focusable.GetFocusType() ?? MainType));
            return;
        }

        PartStat stat = StatOf(part);
        // The mean over all mounts, as on the bill for a repair.
        float wear = ModifyTypes
            .Skip(1)
            .Select(type => OwnedTwin(part, type))
            .OfType<PartData>()
            .Append(part)
            .Average(truck.GetPartOverallWear);
        bool fits = truck.GetCompatibilityRestrictionForPart(part) is null;
        if (ModifyTypes.All(type => truck.Equipped(type)?.Info.Id == part.Info.Id))
        {
            upgradeMenu.SetCurrentEquipped(
                stat,
                part.IsPaintable(),
                repairable: ShopLayout.ShowsWear(wear),
                updateButtons
            );
        }
        else if (truck.OwnsPart(part))
        {
            upgradeMenu.SetCurrentOwned(updateButtons);
            if (updateButtons && !fits)
                upgradeMenu.EnableInstall(false);
        }
        else
            upgradeMenu.SetCurrentPurchaseable(fits && !offers.IsLocked(part), updateButtons);

        upgradeMenu.UpdateInfo(part, stat, wear, PartCategory.Key);
        if (ModifyTypes is [var mount])
            upgradeMenu.SetTitle(mount); // front and rear have a shop each, besides the one for both
    }

    private KeyValuePair<Type, PartData?>[] DisplayParts(PartData? part) => Array.ConvertAll(ModifyTypes, type =>
        {
            PartData? copy = part?.CloneAsPart(type);
            if (copy is not null)
                copy.TruckID = 0;
            if (offers.IsLocked(part))
                copy!.BaseColor = Color.Black;
            return KeyValuePair.Create(type, copy);
        });

    private async Task TryOn(PartData? part)
    {
        var parts = DisplayParts(part);
        await VisuallyEquip(parts);
        if (!isLeaving && ReferenceEquals(part, shownPart))
            actions.OnFocusOnPart(parts, Focusable);
    }

    // The rebuild reads the truck as it begins. So the parts are off it again before anything could save it.
    private async Task VisuallyEquip(KeyValuePair<Type, PartData?>[] parts)
    {
        Task rebuild;
        using (truck.WithTemporaryParts(parts))
            rebuild = vehicle.ApplyModifiedParts(
                truck,
                CancellationToken.None,
                Async.Priority.Background,
                fullRebuild: true
            );
        await rebuild;
        if (upgradeMenu is not { IsDestroyed: true })
            vehicle.TransparentForType(Focusable.GetFocusType());
    }

    public interface IListener
    {
        /// <summary>
        /// Called when the list passes a part: with one pair for each mount, and a null part for the entry that takes
        /// it off.
        /// </summary>
        void OnPreviewPart(KeyValuePair<Type, PartData?>[] temporaryParts);

        /// <summary>Called when the truck in the garage shows the parts.</summary>
        void OnFocusOnPart(KeyValuePair<Type, PartData?>[] temporaryParts, ICameraFocusable focusPart);

        /// <summary>Called when a part was fitted or taken off. The listener must save the truck.</summary>
        /// <param name="part">The fitted part, or null when one was taken off.</param>
        void OnInstallPart(PartData? part, Truck truck);
    }

    public abstract class EndUpgradePartMenuData(PartCategoryInfo partCategory, ICameraFocusable focusable) : PhaseData
    {
        public PartCategoryInfo PartCategory => partCategory;

        public ICameraFocusable Focusable => focusable;
    }

    public sealed class Back(PartCategoryInfo partCategory, ICameraFocusable focusable)
        : EndUpgradePartMenuData(partCategory, focusable);

    public sealed class Repair(PartCategoryInfo partCategory, ICameraFocusable focusable, Type[] repairTypes)
        : EndUpgradePartMenuData(partCategory, focusable)
    {
        public Type[] RepairTypes => repairTypes;
    }
}
