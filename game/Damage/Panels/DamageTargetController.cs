using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Damage;

/// <summary>
/// Turns the collisions of a truck's body into sounds and hits, which its panels show and its records keep.
/// </summary>
public class DamageTargetController
{
    /// <summary>The least time between two hits, in seconds.</summary>
    public const float COLLISION_RATE = 0.3f;

    /// <summary>A body that scrapes along takes hits until it has had more than this.</summary>
    public const int COLLISION_STAY_MAX_APPLICATIONS = 5;
    public const float COLLISION_STAY_POWER_FLOOR = 0.035f;

    /// <summary>Points of one scrape that are closer together than this, in metres, count as one.</summary>
    public const float CONTACT_GROUPING_MAX_DISTANCE = 0.5f;

    private const float PowerPerSpeed = 0.05f,
        FullMass = 100f;
    private const float ScatterPerParticle = 0.4f; // metres a second; without it they would fly as one
    private const float SlowestCrash = 5f,
        LoudestCrash = 10f,
        FlattestCrash = 0.15f;

    protected readonly List<DamageReplayData> replays;
    protected readonly List<DamageTarget> damageTargets = [];

    /// <summary>The truck, in whose space hits are kept.</summary>
    protected Placement root = null!;

    private readonly ParticleEmitter? damageParticle,
        dustParticle;
    private readonly Collider targetCollider;
    private readonly IAudio audio;
    private readonly List<Vector3> usedContactPoints = [];
    private readonly SeededRandom scatter = new(1);
    private float lastCollision,
        lastCollisionStay;
    private int collisionStayBodyHits;

    public interface IListener
    {
        void OnPanelBreak(MeshFilterObject brokenPiece);

        /// <summary>Called when something has broken out of a panel, or when it is whole again.</summary>
        void OnPanelTorn(MeshRenderer panel, bool isTorn);
    }

    /// <param name="targetCollider">The collider of the truck's body. Only what touches it counts.</param>
    public DamageTargetController(
        IAudio audio,
        ParticleEmitter? damageParticle,
        ParticleEmitter? dustParticle,
        Collider targetCollider,
        IEnumerable<DamageReplayData> replays,
        IEnumerable<DamageTarget> damageTargets
    )
    {
        this.audio = audio;
        this.damageParticle = damageParticle;
        this.dustParticle = dustParticle;
        this.targetCollider = targetCollider;
        this.replays = [.. replays];
        AddTargets(damageTargets);
    }

    public float TotalWear => damageTargets.Select(target => target.TotalWear).Mean();
    public float TotalBreakage => damageTargets.Select(target => target.TotalBreakage).Mean();

    /// <summary>The number of broken pieces, in a plain loop because the tricks ask for it in every step.</summary>
    public int BrokenPieces
    {
        get
        {
            int count = 0;
            foreach (DamageTarget target in damageTargets)
                count += target.BrokenPieces.Count;
            return count;
        }
    }

    public SceneObject[] GetBrokenPieces(Entity owner) =>
        [
            .. TargetsOf(owner)
                .SelectMany(target => target.BrokenPieces)
                .Select(piece => piece.gameObject)
                .Where(piece => piece != null),
        ];

    /// <summary>
    /// Adds targets. Meshes that hang on others come before those, in an order that is the same whenever a part is
    /// built: its pieces get their places in the record by it.
    /// </summary>
    public void AddTargets(IEnumerable<DamageTarget> targets)
    {
        DamageTarget[] added = [.. targets];
        foreach (DamageTarget parent in added)
        foreach (DamageTarget child in added.Where(child => child.Placement.Parent == parent.Placement))
            parent.AddChild(child);
        damageTargets.AddRange(added.OrderBy(target => target.ChildCount));
    }

    /// <summary>Removes targets without destroying them.</summary>
    public void RemoveTargets(IEnumerable<DamageTarget> targets) =>
        damageTargets.RemoveAll(targets.ToHashSet().Contains);

    public void AddReplay(DamageReplayData replay) => replays.Add(replay);

    /// <summary>Removes a record, and destroys its targets.</summary>
    public void RemoveReplay(DamageReplayData? replay)
    {
        if (replay is not null && replays.IndexOf(replay) is >= 0 and var index)
            RemoveReplayAt(index);
    }

    public void RemoveReplayAt(int index)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, replays.Count);
        DamageTarget[] targets = TargetsOf(replays[index]);
        foreach (DamageTarget target in targets)
            target.End();
        RemoveTargets(targets);
        replays.RemoveAt(index);
    }

    public void RemoveStaleReplays(IReadOnlySet<long> activePartIDs)
    {
        for (int i = replays.Count - 1; i >= 0; i--)
            if (!activePartIDs.Contains(replays[i].PartID))
                RemoveReplayAt(i);
    }

    public void ApplyDamage() => ApplyDamage(null);

    /// <summary>Plays the hits of a record on its panels again, or those of all records.</summary>
    public virtual void ApplyDamage(DamageReplayData? only)
    {
        foreach (DamageReplayData replay in Replays(only))
        {
            float damage = replay.DamageAverage;
            replay.ResetReplayState();
            DamageTarget[] targets = TargetsOf(replay);
            List<PanelBreak> breaks = PlayHits(replay, targets);
            replay.Breaks ??= breaks;
            if (replay.Collisions.Count == 0)
                continue;

            replay.OnReplayed(damage);
            foreach (DamageTarget target in targets)
                target.ApplyVisualsImmediately();
        }
    }

    public virtual void OnCollisionEnter(Contact collision)
    {
        if (
            Clock.Time - lastCollision <= COLLISION_RATE
            || !GetCollisionContactPoint(collision, out ContactPoint contact)
        )
            return;
        collisionStayBodyHits = 0;

        float speed = collision.RelativeVelocity.Length();
        if (collision.Other.SceneObject.Layer != LayerTable.Destructable)
            PlayImpact(contact, collision.RelativeVelocity); // those have their own sounds
        ParticleCollision(contact, collision);

        float weight = collision.OtherBody is { } other ? Numbers.Clamp01(other.Mass / FullMass) : 1f;
        BodyCollision(
            collision.Other,
            isNewCollision: true,
            root.InversePoint(contact.Position),
            1f,
            PushOf(collision),
            speed * PowerPerSpeed * weight
        );
    }

    /// <summary>Adds hits while the body scrapes along something that stands fast.</summary>
    public virtual void OnCollisionStay(Contact collision)
    {
        if (collision.OtherBody != null || collisionStayBodyHits > COLLISION_STAY_MAX_APPLICATIONS)
            return;
        if (Clock.Time - lastCollisionStay <= COLLISION_RATE || !GetCollisionContactPoint(collision, out _))
            return;
        collisionStayBodyHits++;
        lastCollisionStay = Clock.Time;

        float power = MathF.Max(collision.RelativeVelocity.Length() * PowerPerSpeed, COLLISION_STAY_POWER_FLOOR);
        usedContactPoints.Clear();
        for (int i = 0; i < collision.Points.Count; i++)
        {
            ContactPoint contact = collision.Points[i];
            if (contact.Own != targetCollider || IsUsed(contact.Position))
                continue;
            usedContactPoints.Add(contact.Position);
            BodyCollision(
                collision.Other,
                isNewCollision: false,
                root.InversePoint(contact.Position),
                2f,
                PushOf(collision),
                power
            );
        }
    }

    /// <summary>
    /// Applies one hit, in the truck's own space, to the panels. The records of those that it reaches keep it.
    /// </summary>
    public virtual void BodyCollision(
        Collider other,
        bool isNewCollision,
        Vector3 point,
        float deformRadiusModifier,
        Vector3 direction,
        float collisionPower
    )
    {
        foreach (DamageTarget target in damageTargets)
            target.Collide(point, deformRadiusModifier, direction, collisionPower, isReplay: false);
        foreach (DamageReplayData replay in replays)
        {
            if (!IsTouched(replay))
                continue;
            replay.OnCollision(other.SceneObject.Layer, point, deformRadiusModifier, direction, collisionPower);
            foreach (DamageTarget target in damageTargets)
                if (target.LastBreak is { } made && ReferenceEquals(target.Replayer, replay))
                    replay.OnBreak(made);
            replay.OnMarked(ChangeOf(replay));
        }
        lastCollision = Clock.Time;
    }

    public bool GetCollisionContactPoint(Contact collision, out ContactPoint contact)
    {
        for (int i = 0; i < collision.Points.Count; i++)
        {
            contact = collision.Points[i];
            if (contact.Own == targetCollider)
                return true;
        }

        contact = default;
        return false;
    }

    /// <summary>
    /// Throws up particles at a contact. Some fly on as the truck came, and each effect adds its own burst there.
    /// </summary>
    public void ParticleCollision(ContactPoint contact, Contact collision)
    {
        int count = (int)Numbers.Clamp(collision.RelativeVelocity.Length(), 3f, 15f);
        foreach (ParticleEmitter? particles in (ReadOnlySpan<ParticleEmitter?>)[damageParticle, dustParticle])
        {
            if (particles == null)
                continue;
            particles.Clear();
            particles.Placement.Position = contact.Position;
            for (int i = 0; i < count; i++)
                particles.Emit(
                    new ParticleStart
                    {
                        Velocity = -collision.RelativeVelocity + scatter.InsideSphere() * (ScatterPerParticle * count),
                    }
                );
            if (count >= SlowestCrash)
                particles.Play();
        }
    }

    /// <summary>Repairs the panels of these records. Clearing the records themselves is left to the caller.</summary>
    public void Repair(bool animate, float animTime, IReadOnlySet<DamageReplayData> repaired)
    {
        foreach (DamageTarget target in damageTargets.Where(target => repaired.Contains(target.Replayer)))
            target.RepairDamage(animate, animTime);
    }

    public void SetVisibility(bool visible)
    {
        foreach (DamageTarget target in damageTargets)
            target.SetVisibility(visible);
    }

    public void Transparent(Entity? owner)
    {
        foreach (DamageTarget target in TargetsOf(owner))
            target.TransparentPieces(showPieces: false);
    }

    public void UnTransparent(Entity? owner)
    {
        foreach (DamageTarget target in TargetsOf(owner))
            target.TransparentPieces(showPieces: true);
    }

    public virtual void Destroy()
    {
        foreach (DamageTarget target in damageTargets)
            target.End();
        damageTargets.Clear();
        replays.Clear();
    }

    /// <summary>Whether the last hit or splash has reached any panel of the record.</summary>
    protected bool IsTouched(DamageReplayData replay)
    {
        foreach (DamageTarget target in damageTargets)
            if (target.IsTouched && ReferenceEquals(target.Replayer, replay))
                return true;
        return false;
    }

    /// <summary>How much the last hit or splash has changed the look of all panels of the record.</summary>
    protected float ChangeOf(DamageReplayData replay)
    {
        float change = 0f;
        foreach (DamageTarget target in damageTargets)
            if (ReferenceEquals(target.Replayer, replay))
                change += target.LastChange;
        return change;
    }

    protected IEnumerable<DamageReplayData> Replays(DamageReplayData? only) =>
        replays.Where(replay => only is null || ReferenceEquals(replay, only));

    protected DamageTarget[] TargetsOf(DamageReplayData replay) =>
        [.. damageTargets.Where(target => ReferenceEquals(target.Replayer, replay))];

    /// <returns>What the hits have broken.</returns>
    private List<PanelBreak> PlayHits(DamageReplayData replay, DamageTarget[] targets)
    {
        var breaks = new List<PanelBreak>();
        for (int hit = 0; hit < replay.Collisions.Count; hit++)
        {
            ReplayCollision played = replay.Collisions[hit];
            foreach (DamageTarget target in targets)
            {
                target.Replay(played, replay.BreakOf(hit, target.Number));
                if (target.LastBreak is not { } made)
                    continue;
                made.Hit = hit;
                breaks.Add(made);
            }
            played.Change = ChangeOf(replay);
        }
        return breaks;
    }

    private IEnumerable<DamageTarget> TargetsOf(Entity? owner) =>
        damageTargets.Where(target => target != null && target.Owner == owner);

    private Vector3 PushOf(Contact collision) => Vectors.Normalise(root.InverseVector(collision.RelativeVelocity));

    private bool IsUsed(Vector3 point)
    {
        foreach (Vector3 used in usedContactPoints)
            if (Vector3.DistanceSquared(used, point) < CONTACT_GROUPING_MAX_DISTANCE * CONTACT_GROUPING_MAX_DISTANCE)
                return true;
        return false;
    }

    private void PlayImpact(ContactPoint contact, Vector3 velocity)
    {
        float speed = velocity.Length(),
            facing = MathF.Abs(Vector3.Dot(contact.Normal, Vectors.Normalise(velocity)));
        if (speed < SlowestCrash || facing < FlattestCrash)
            audio.PlayOneShotAtLocation("scrape", contact.Position, 1f);
        else
            audio.PlayOneShotAtLocation(
                "crash",
                contact.Position,
                Numbers.InverseLerp(0f, LoudestCrash, speed * facing)
            );
    }
}
