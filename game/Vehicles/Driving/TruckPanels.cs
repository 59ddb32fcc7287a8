using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Damage;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Hands the panels of a truck, and what is on record for them, to the controller that dents and breaks them.
/// </summary>
internal sealed class TruckPanels
{
    private readonly VehicleTruck truck;
    private readonly bool isDisplayTruck;

    /// <param name="body">The collider of the truck's body.</param>
    /// <param name="hasParticles">Whether sparks and dust fly from a hit.</param>
    public TruckPanels(VehicleTruck truck, IAudio audio, MeshCollider body, bool isDisplayTruck, bool hasParticles)
    {
        this.truck = truck;
        this.isDisplayTruck = isDisplayTruck;
        DamageTarget[] targets = [.. GarageConstants.EquipableBodyParts.SelectMany(CreateDamageTargets)]; // they add their parts to the records
        Controller = new MudDamageController(
            audio,
            ImpactEffect(TruckEffectTemplates.ImpactSparks),
            ImpactEffect(TruckEffectTemplates.ImpactDust),
            body,
            truck.Placement,
            isDisplayTruck,
            truck.GetMudCoverRenderers(excludeShadowMeshes: true),
            truck.GetActiveDamage(),
            targets
        );

        ParticleEmitter? ImpactEffect(string template) =>
            hasParticles ? TemplateStore.Make(template, truck.Placement).GetComponent<ParticleEmitter>() : null;
    }

    public MudDamageController Controller { get; }

    /// <summary>The pieces that have broken off some parts and still lie about.</summary>
    public IEnumerable<SceneObject> PiecesOf(IEnumerable<PartEntity> parts) =>
        parts.SelectMany(Controller.GetBrokenPieces);

    /// <summary>Gives a newly fitted panel the damage that is on record for its part.</summary>
    public void Renew(Type panel)
    {
        Controller.RemoveStaleReplays(truck.GetActiveDamage().Select(record => record.PartID).ToHashSet());
        if (truck.GetEquippedPart(panel) is not { } part)
            return;

        Controller.RemoveReplay(truck.Damage[part.PartID]);
        if (!truck.GetPartEntities(panel, includeInherited: false).Any())
            return;
        Controller.AddTargets(CreateDamageTargets(panel));
        MudDamageReplayData record = truck.Damage[part.PartID]!;
        Controller.AddReplay(record);
        Controller.ApplyDamage(record);
    }

    /// <summary>Must be called after any parts have been replaced.</summary>
    public void Refresh()
    {
        Controller.Update(truck.UnderCarriageWet, truck.UnderCarriageMud);
        Controller.RefreshTargets(truck.GetMudCoverRenderers(excludeShadowMeshes: true));
    }

    private List<DamageTarget> CreateDamageTargets(Type panel)
    {
        var targets = new List<DamageTarget>();
        if (truck.GetEquippedPart(panel) is not { } part)
            return targets;
        foreach (PartEntity entity in truck.GetPartEntities(panel, includeInherited: false))
        {
            MudDamageReplayData record = truck.Damage[part.PartID] ??= new MudDamageReplayData { PartID = part.PartID };
            DamageTargetSetting settings = VehicleTruck.GetDamageSettings(part);
            foreach (
                DamageTargetParams parameters in entity.GetComponentsInChildren<DamageTargetParams>(
                    includeInactive: true
                )
            )
            {
                if (
                    parameters.SceneObject.Layer == LayerTable.Shadow
                    || parameters.GetComponent<MeshHolder>()?.SharedMesh == null
                )
                    continue;
                parameters.DeformIndex = truck.Fitted<ChassisData>().Info.UpgradeStage;
                var target = MudDamageTarget.Create(
                    parameters.Placement,
                    parameters,
                    settings,
                    truck.rigidbody,
                    record,
                    entity,
                    isDisplayTruck,
                    truck
                );
                target.Number = targets.Count; // a part may be made of several entities
                targets.Add(target);
            }
        }
        return targets;
    }
}
