using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Damage;

/// <summary>
/// Adds to the dents the mud where the body has touched the ground, and the mud and water that the wheels throw over
/// all parts.
/// </summary>
public class MudDamageController : DamageTargetController
{
    public const int MATERIAL_UPDATES_PER_SECOND = 6;

    /// <summary>The wetness that the shaders take for dry.</summary>
    public const float MIN_WETNESS_VALUE = 0.5f;
    public const float MUD_POWER_MODIFIER = 0.75f,
        DIRT_POWER_MODIFIER = 0.25f;

    private readonly RendererValues propertyBlock = new();
    private readonly Coroutiner? materialUpdaterCoroutiner;
    private List<MudDamageTarget> brokenBodyPieces = [];
    private List<MeshRenderer> truckPartRenderers = [];
    private float underCarriageWet,
        underCarriageMud;

    /// <param name="displayTruck">
    /// Whether the truck is only on display. Its materials are then only written now, and when parts are replaced.
    /// </param>
    public MudDamageController(
        IAudio audio,
        ParticleEmitter? damageParticle,
        ParticleEmitter? dustParticle,
        Collider targetCollider,
        Placement root,
        bool displayTruck,
        IEnumerable<MeshRenderer> partRenderers,
        IEnumerable<DamageReplayData> replays,
        IEnumerable<DamageTarget> damageTargets
    )
        : base(audio, damageParticle, dustParticle, targetCollider, replays, damageTargets)
    {
        this.root = root;
        RefreshTargets(partRenderers);
        if (displayTruck)
            return;
        materialUpdaterCoroutiner = new Coroutiner("MudDamageController.MaterialUpdater");
        materialUpdaterCoroutiner.StartCoroutine(MaterialUpdater());
    }

    /// <summary>Sets wetness and mud, both 0 to 1. They show when the materials are written next.</summary>
    public void Update(float wetness, float mud) => (underCarriageWet, underCarriageMud) = (wetness, mud);

    /// <summary>Must be called after parts have been replaced.</summary>
    public void RefreshTargets(IEnumerable<MeshRenderer> partRenderers)
    {
        brokenBodyPieces = [.. damageTargets.OfType<MudDamageTarget>()];
        truckPartRenderers = [.. partRenderers];
        UpdateMaterials();
    }

    public bool IsDamaged() => damageTargets.Exists(target => target.IsDamaged());

    public override void BodyCollision(
        Collider other,
        bool isNewCollision,
        Vector3 point,
        float deformRadiusModifier,
        Vector3 direction,
        float collisionPower
    )
    {
        base.BodyCollision(other, isNewCollision, point, deformRadiusModifier, direction, collisionPower);
        if (other.SceneObject.Layer != LayerTable.T4m || !Surfaces.GetByCollider(other, out Surface? surface))
            return;

        float power =
            surface is Mud ? MUD_POWER_MODIFIER : DIRT_POWER_MODIFIER * MathF.Max(MIN_WETNESS_VALUE, underCarriageWet);
        if (isNewCollision)
            Splat(point, deformRadiusModifier, power);
        else
            Splat(point, deformRadiusModifier / 2f, power * 0.2f);
    }

    /// <param name="point">In the truck's own space.</param>
    public void Splat(Vector3 point, float radius, float power)
    {
        foreach (MudDamageTarget target in brokenBodyPieces)
            target.Splat(point, radius, power);
        foreach (DamageReplayData replay in replays)
            if (replay is MudDamageReplayData muddy && IsTouched(replay))
                muddy.OnSplat(point, radius, power, ChangeOf(replay));
    }

    /// <summary>The mud comes first, so that pieces break off with theirs.</summary>
    public override void ApplyDamage(DamageReplayData? only)
    {
        foreach (MudDamageReplayData replay in Replays(only).OfType<MudDamageReplayData>())
        {
            MudDamageTarget[] targets = [.. TargetsOf(replay).OfType<MudDamageTarget>()];
            foreach (SplatReplay splat in replay.Splats)
            {
                foreach (MudDamageTarget target in targets)
                    target.Splat(splat.Position, splat.Size, splat.Power);
                splat.Change = ChangeOf(replay);
            }
        }
        base.ApplyDamage(only);
    }

    public override void Destroy()
    {
        base.Destroy();
        materialUpdaterCoroutiner?.Destroy();
        brokenBodyPieces.Clear();
        truckPartRenderers.Clear();
    }

    private IEnumerator MaterialUpdater()
    {
        for (float lastWrite = 0f; ; )
        {
            if (Clock.Time - lastWrite >= 1f / MATERIAL_UPDATES_PER_SECOND)
            {
                UpdateMaterials();
                lastWrite = Clock.Time;
            }

            yield return null;
        }
    }

    private void UpdateMaterials()
    {
        float wetness = Numbers.Lerp(MIN_WETNESS_VALUE, 1f, underCarriageWet);
        foreach (MeshRenderer renderer in truckPartRenderers)
            MudDamageTarget.Cover(renderer, underCarriageMud, wetness, propertyBlock);
        foreach (MudDamageTarget target in brokenBodyPieces)
            target.UpdatePieceMaterials(underCarriageMud, wetness);
    }
}
