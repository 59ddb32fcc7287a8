/*
 * Turns the break events of the level into counts for one frame, which the statistics read through
 * Stat.IEnvironment. The nested Listener subscribes CountBreak to three events; CountBreak drops
 * an id it has seen before and raises the counter for the object's class. LateUpdate sets the
 * counters back to zero, so a reader has to look before that, as TrackedStatistics does in Update.
 */
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Counts what breaks in the level, frame by frame and each thing once. Lives for one run.</summary>
public class LevelController : ZorvBehaviour, Stat.IEnvironment
{
    /// <summary>
    /// Not cleared by LateUpdate: the ids have to outlast the frame, or a cone hit again later
    /// would count twice.
    /// </summary>
    private readonly HashSet<int> destroyedIDCounted = new(256);
    private int fenceDestroyCount,
        caravanDestroyCount,
        jointDestroyCount,
        conesKnocked;

    public LevelController(IAudio audio)
        : base("Level Manager")
    {
        foreach (var destructable in SceneObject.FindAll<Destructable>())
            destructable.SetAudio(audio);
        AddComponent<Listener>().Listen(this);
        AddEventLateUpdate();
    }

    /// <summary>
    /// Fences and cones are left out: one caravan, one joint and two fences give 2.
    /// </summary>
    public int GetDidDestroy() => caravanDestroyCount + jointDestroyCount;

    public int GetDidDestroyFence() => fenceDestroyCount;

    public int GetDidDestroyCaravan() => caravanDestroyCount;

    public int GetConesToppled() => conesKnocked;

    public override void LateUpdate() => fenceDestroyCount = caravanDestroyCount = jointDestroyCount = conesKnocked = 0;

    private void CountBreak<T>(Destructable destructable, T _)
    {
        // Add returns false for an id already in the set, so an object that raises both a
        // collision and a break counts once, at whichever comes first.
        if (!destroyedIDCounted.Add(destructable.Id))
            return;
        switch (destructable)
        {
            case DestructableFence:
                fenceDestroyCount++;
                break;
            case DestructableCaravan:
                caravanDestroyCount++;
                break;
            case JointDestructible:
                jointDestroyCount++;
                break;
            case DestructableCone:
                conesKnocked++;
                break;
        }
    }

    /// <summary>Owns the subscriptions, so that they end with the controller.</summary>
    private sealed class Listener : Component
    {
        public void Listen(LevelController controller)
        {
            Destructable.OnCollision.AddListener(this, controller.CountBreak);
            DestructableCaravan.OnCaravanBreak.AddListener(this, controller.CountBreak);
            JointDestructible.OnJointBreak.AddListener(this, controller.CountBreak);
        }

        protected override void OnDestroyed()
        {
            Destructable.OnCollision.RemoveListener(this);
            DestructableCaravan.OnCaravanBreak.RemoveListener(this);
            JointDestructible.OnJointBreak.RemoveListener(this);
        }
    }
}
