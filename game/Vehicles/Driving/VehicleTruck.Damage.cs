using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Damage;
using JUXFramework;

namespace FOZ;

// What other classes see and use of dents, mud, wear and repairs.
public sealed partial class VehicleTruck : DamageTargetController.IListener
{
    public const string SPARKTICLE_RESOURCE_PATH = "FX/Spartickle";
    private const string damageInitial = "Game/Car/CarShader",
        damageOnBreak = "Game/Car/CarShaderCullOff";

    private TruckPanels? panels;
    private TruckRepairs repairs = null!;
    private WearController wearController = null!;

    /// <summary>Null without the option of panel damage.</summary>
    public MudDamageController? DamageController => panels?.Controller;

    /// <summary>Whether any panel has a hit on record.</summary>
    public bool IsDamaged() => DamageController?.IsDamaged() ?? false;

    /// <summary>
    /// The wear of the drive so far. It doesn't count for the parts until it is applied to the truck.
    /// </summary>
    public WearResults GetAccruedWear() => wearController.GetWearData();

    /// <summary>The mean damage of the fitted panels, from 0 to 1.</summary>
    public float GetOverallBodyDamage() => Damage.AverageOf(partDatas);

    /// <summary>Plays all recorded hits on the panels. They must be as new, or will be hit twice.</summary>
    public void ApplyDamage() => DamageController?.ApplyDamage();

    /// <summary>Sets the mud and the wetness of the body, both from 0 to 1.</summary>
    public void SetBodyCoverage(float mudCoverage, float wetness)
    {
        (UnderCarriageMud, UnderCarriageWet) = (mudCoverage, wetness);
        DamageController?.Update(wetness, mudCoverage);
    }

    /// <summary>
    /// Clears the parts' damage records at once. After the delay their dents spring back, and their rust fades to the
    /// wear they have now.
    /// </summary>
    /// <param name="wearFixTime">Seconds, like the delay.</param>
    public Task Repair(IEnumerable<PartData> parts, float wearFixTime, float preRepairDelay) =>
        repairs.Repair(parts, wearFixTime, preRepairDelay);

    public Task PerformVisualRepair(
        IEnumerable<PartData> parts,
        CancellationToken cancellation,
        float wearFixTime,
        float preRepairDelay
    ) => repairs.PerformVisualRepair(parts, cancellation, wearFixTime, preRepairDelay);

    /// <summary>
    /// Fades the rust of one renderer. That takes a second, or as much of it as the repair time allows.
    /// </summary>
    public Task SetWear(MeshRenderer renderer, CancellationToken cancellation, float targetWear, float repairTime) =>
        repairs.SetWear(renderer, cancellation, targetWear, repairTime);

    /// <summary>Repairs only the panels, not their records.</summary>
    public void RepairDamageControllers(bool animate, float animTime, IEnumerable<PartData> parts) =>
        repairs.RepairDamageControllers(animate, animTime, parts);

    /// <summary>Repairs all dents and their records, without a sound. Wear stays.</summary>
    public void RepairAll(bool animate, float animTime) => repairs.RepairAll(animate, animTime);

    public override void SetVisibility(bool isVisible)
    {
        base.SetVisibility(isVisible);
        DamageController?.SetVisibility(isVisible);
        if (bodyCollider != null) // a truck may be destroyed during a rebuild
            bodyCollider.GetComponentInChildren<MeshRenderer>(includeInactive: true)?.Enabled = isVisible; // the outline for its projected shadow
    }

    public override void ApplyDecals(Texture tex)
    {
        base.ApplyDecals(tex);
        foreach (SceneObject piece in PiecesOf(GetPaintableEntities()))
            DecalUtility.Apply(tex, piece.GetComponent<MeshRenderer>()!, propertyBlock);
    }

    public override List<MeshRenderer> GetPaintRenderers(IEnumerable<PartEntity> entities) =>
        [
            .. base.GetPaintRenderers(entities),
            .. PiecesOf(entities)
                .SelectMany(piece => piece.GetComponentsInChildren<MeshRenderer>(includeInactive: true)),
        ];

    public override MeshHolder[] GetTruckBodyMeshFilters() =>
        [
            .. base.GetTruckBodyMeshFilters(),
            .. PiecesOf(GetPaintableEntities()).Select(piece => piece.GetComponent<MeshHolder>()!),
        ];

    void DamageTargetController.IListener.OnPanelBreak(MeshFilterObject brokenPiece) =>
        ChangeShader(brokenPiece.renderer, damageInitial, damageOnBreak);

    void DamageTargetController.IListener.OnPanelTorn(MeshRenderer panel, bool isTorn) =>
        ChangeShader(panel, isTorn ? damageInitial : damageOnBreak, isTorn ? damageOnBreak : damageInitial);

    // Torn sheet ends in rags, and a loose piece is also seen from behind. Glass and lamps have shaders of their own.
    private static void ChangeShader(MeshRenderer sheet, string from, string to)
    {
        if (sheet.SharedMaterial!.Shader.Name == from)
            sheet.Material!.Shader = Shader.Find(to);
    }

    protected override void SetTransparency(PartEntity? part, bool transparent, bool fullRecurse)
    {
        base.SetTransparency(part, transparent, fullRecurse);
        if (transparent)
            DamageController?.Transparent(part);
        else
            DamageController?.UnTransparent(part);
    }

    internal static DamageTargetSetting GetDamageSettings(PartData part) => DamageTargetSetting.For(part);

    /// <summary>The records of the parts that are fitted.</summary>
    internal IEnumerable<MudDamageReplayData> GetActiveDamage() => Damage.GetActiveReplays(partDatas);

    /// <summary>
    /// The renderers that share the mud of the body: all but those of wheels and tyres, which each have their own.
    /// </summary>
    internal IEnumerable<MeshRenderer> GetMudCoverRenderers(bool excludeShadowMeshes) =>
        entities
            .Where(entry => !IsCombined(entry.Key) && !entry.Key.Is<TyreData>() && !entry.Key.Is<WheelData>())
            .SelectMany(entry => entry.Value)
            .SelectMany(entity => entity.MeshRenderers)
            .Concat(engineCombined && CombinedRenderer is { } engine ? [engine] : [])
            .Where(renderer => renderer != null && !(excludeShadowMeshes && renderer.SceneObject.Layer == shadowLayer));

    private IEnumerable<SceneObject> PiecesOf(IEnumerable<PartEntity> parts) => panels?.PiecesOf(parts) ?? [];

    private void DestroyDamage()
    {
        repairs?.Cancel();
        DamageController?.Destroy();
        panels = null;
        axleDamageController?.Destroy();
        axleDamageController = null;
    }
}
