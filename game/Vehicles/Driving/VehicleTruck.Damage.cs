using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Damage;
using JUXFramework;

namespace FOZ;

// Dents, mud and wear: how the truck's parts are handed to those who keep them.
public sealed partial class VehicleTruck : DamageTargetController.IListener
{
    private const string damageInitial = "Game/Car/CarShader", damageOnBreak = "Game/Car/CarShaderCullOff";

    private readonly List<MudDamageTarget> unassignedDamageTargets = [];
    private MudDamageController? damageController;
    private WearController wearController = null!;

    /// <summary>None without the option of panel damage.</summary>
    public MudDamageController? DamageController => damageController;

    /// <summary>Whether any panel has a hit on record.</summary>
    public bool IsDamaged() => damageController?.IsDamaged() ?? false;

    /// <summary>Of the drive so far. The parts are not charged for it until somebody applies it to the truck.</summary>
    public WearResults GetAccruedWear() => wearController.GetWearData();

    /// <summary>The mean of all panels as they are now, from 0 to 1.</summary>
    public float GetOverallBodyDamage() => Damage.GetActiveReplays(partDatas).Select(static replay => replay.DamageAverage).Mean();

    /// <summary>Plays all recorded hits on the panels. They must be as new, or will be hit twice.</summary>
    public void ApplyDamage() => damageController?.ApplyDamage();

    /// <summary>Both 0 to 1.</summary>
    public void SetBodyCoverage(float mudCoverage, float wetness)
    {
        (UnderCarriageMud, UnderCarriageWet) = (mudCoverage, wetness);
        damageController?.Update(wetness, mudCoverage);
    }

    public override void SetVisibility(bool isVisible)
    {
        base.SetVisibility(isVisible);
        damageController?.SetVisibility(isVisible);
    }

    public override void ApplyDecals(Texture tex)
    {
        base.ApplyDecals(tex);
        foreach (SceneObject piece in PiecesOf(GetPaintableEntities())) DecalUtility.Apply(tex, piece.GetComponent<MeshRenderer>()!, propertyBlock);
    }

    public override List<MeshRenderer> GetPaintRenderers(IEnumerable<PartEntity> entities) =>
        [.. base.GetPaintRenderers(entities), .. PiecesOf(entities).SelectMany(piece => piece.GetComponentsInChildren<MeshRenderer>(includeInactive: true))];

    public override MeshHolder[] GetTruckBodyMeshFilters() =>
        [.. base.GetTruckBodyMeshFilters(), .. PiecesOf(GetPaintableEntities()).Select(piece => piece.GetComponent<MeshHolder>()!)];

    // A loose piece is also seen from behind.
    void DamageTargetController.IListener.OnPanelBreak(MeshFilterObject brokenPiece)
    {
        if (brokenPiece.renderer.SharedMaterial!.Shader.Name == damageInitial) brokenPiece.renderer.Material!.Shader = Shader.Find(damageOnBreak);
    }

    protected override void SetTransparency(PartEntity? part, bool transparent, bool fullRecurse)
    {
        base.SetTransparency(part, transparent, fullRecurse);
        if (transparent) damageController?.Transparent(part);
        else damageController?.UnTransparent(part);
    }

    private void CreateDamageTargetController(IAudio audio)
    {
        foreach (Type panel in GarageConstants.EquipableBodyParts)
            if (partDatas[panel] is { } part)
                foreach (PartEntity entity in entities[panel]) CreateDamageTarget(entity, part);

        damageController = new MudDamageController(audio, ImpactEffect(TruckEffectTemplates.ImpactSparks), ImpactEffect(TruckEffectTemplates.ImpactDust),
            bodyCollider, Placement, IsDisplayTruck, GetMudCoverRenderers(excludeShadowMeshes: true),
            Damage.GetActiveReplays(partDatas), unassignedDamageTargets);
        unassignedDamageTargets.Clear();

        ParticleEmitter? ImpactEffect(string template) =>
            IsDisplayTruck || effectsLod > 1 ? null : TemplateStore.Make(template, Placement).GetComponent<ParticleEmitter>();
    }

    private List<MudDamageTarget> CreateDamageTarget(PartEntity entity, PartData part)
    {
        if (!ReferenceEquals(partDatas[part.GetType()], part)) return [];
        MudDamageReplayData record = Damage[part.PartID] ??= new MudDamageReplayData { PartID = part.PartID };
        DamageTargetSetting settings = GetDamageSettings(part);

        var targets = new List<MudDamageTarget>();
        int number = unassignedDamageTargets.Count(target => ReferenceEquals(target.Replayer, record)); // a part may be made of several entities
        foreach (DamageTargetParams parameters in entity.GetComponentsInChildren<DamageTargetParams>(includeInactive: true))
        {
            if (parameters.SceneObject.Layer == shadowLayer || parameters.GetComponent<MeshHolder>()?.SharedMesh == null) continue;
            parameters.DeformIndex = Fitted<ChassisData>().Info.UpgradeStage;
            MudDamageTarget target = MudDamageTarget.Create(parameters.Placement, parameters, settings, rigidbody, record, entity, IsDisplayTruck, this);
            target.Number = number++;
            targets.Add(target);
        }

        unassignedDamageTargets.AddRange(targets);
        return targets;
    }

    private static DamageTargetSetting GetDamageSettings(PartData part) => DamageTargetSetting.For(part);

    /// <summary>A panel has been exchanged: the new one gets the damage that is on record for its part.</summary>
    private void RenewDamageTargets(Type panel)
    {
        if (damageController is null) return;
        damageController.RemoveStaleReplays(Damage.GetActiveReplays(partDatas).Select(record => record.PartID).ToHashSet());
        if (partDatas[panel] is not { } part) return;

        damageController.RemoveReplay(Damage[part.PartID]);
        if (entities[panel].Count == 0) return;
        foreach (PartEntity entity in entities[panel]) damageController.AddTargets(CreateDamageTarget(entity, part));
        unassignedDamageTargets.Clear();
        damageController.AddReplay(Damage[part.PartID]!);
        damageController.ApplyDamage(Damage[part.PartID]);
    }

    private void RefreshMudRenderers()
    {
        damageController?.Update(UnderCarriageWet, UnderCarriageMud);
        damageController?.RefreshTargets(GetMudCoverRenderers(excludeShadowMeshes: true));
    }

    /// <summary>All but wheels and tyres, which each have mud of their own.</summary>
    private IEnumerable<MeshRenderer> GetMudCoverRenderers(bool excludeShadowMeshes) => entities
        .Where(entry => !IsCombined(entry.Key) && !entry.Key.Is<TyreData>() && !entry.Key.Is<WheelData>())
        .SelectMany(entry => entry.Value).SelectMany(entity => entity.MeshRenderers)
        .Concat(engineCombined && combinedMeshContext is not null ? [combinedMeshContext.CombinedRenderer] : [])
        .Where(renderer => renderer != null && !(excludeShadowMeshes && renderer.SceneObject.Layer == shadowLayer));

    private IEnumerable<SceneObject> PiecesOf(IEnumerable<PartEntity> parts) => parts.SelectMany(part => damageController?.GetBrokenPieces(part) ?? []);

    private void DestroyDamage()
    {
        CancelRepairs();
        damageController?.Destroy();
        damageController = null;
        unassignedDamageTargets.ForEach(Destroy);
        axleDamageController?.Destroy();
        axleDamageController = null;
    }
}
