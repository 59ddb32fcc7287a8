/*
 * Turns break events into a short running time: a listener notes the thing and refills
 * activeTimer, which IsActive then runs down.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>Smashing things. Each counts once in a run, and keeps the performance going for another second.</summary>
public sealed class TrickDamage : Trick, IDisposable
{
    private const float SecondsForEach = 1f;

    private static readonly LanguageKey status = new("trick_damage");

    /// <summary>
    /// Never emptied, so a thing that breaks repeatedly, or reports through both events, counts
    /// once for the life of this object.
    /// </summary>
    private readonly HashSet<Destructable> broken = new(64);
    private float activeTimer;

    public TrickDamage(Tricks.IVehicleTarget target)
        : base(target, true)
    {
        DestructableCaravan.OnCaravanBreak.AddListener(OnCaravanBreak);
        JointDestructible.OnJointBreak.AddListener(OnJointBreak);
    }

    public override LanguageKey GetDisplayStatus() => status;

    public override bool IsActive()
    {
        activeTimer -= Tick;
        return activeTimer > 0f;
    }

    /// <summary>
    /// The events are static and go on calling this object until its listeners are removed here.
    /// </summary>
    public void Dispose()
    {
        DestructableCaravan.OnCaravanBreak.RemoveListener(null, OnCaravanBreak);
        JointDestructible.OnJointBreak.RemoveListener(null, OnJointBreak);
    }

    private void OnCaravanBreak(Destructable caravan, int parts) => OnDestroy(caravan);

    private void OnJointBreak(Destructable structure, Vector3 place) => OnDestroy(structure);

    private void OnDestroy(Destructable thing)
    {
        // The timer is set, not added to: smashes at 0 s and 0.4 s last until about 1.4 s, not 2
        // s.
        if (broken.Add(thing))
            activeTimer = SecondsForEach;
    }
}
