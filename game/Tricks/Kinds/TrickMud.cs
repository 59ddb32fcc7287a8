/*
 * Tracks driving through mud with two figures: totalDistance, which grows only in mud, and
 * elapsedTime, a reserve that fills in mud and drains outside it. IsActive updates both and needs
 * each to reach its minimum. OnStart fills the reserve, so a running trick can cross dry ground
 * until the reserve drops below that minimum or the truck slows down.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Ploughing through mud. While the truck keeps moving it lasts from one patch to the next, and each new patch pays
/// again.
/// </summary>
public class TrickMud(Tricks.IVehicleTarget target) : DistanceTrick(target, false, "trick_mud")
{
    private const float ShortestGap = 0.1f; // seconds out of the mud after which it is another patch

    private Vector3 activeBogPrevPosition;
    private float totalDistance,
        elapsedTime,
        outOfMudTime,
        mudEnterSpeed;
    private int reentryPoints;
    private bool isTriggered;

    protected override float OpeningDistance => totalDistance;

    public override bool IsActive()
    {
        float speed = MathF.Abs(Target.GetRelativeVelocity().Z);
        Vector3 position = Target.GetPosition();
        bool isInMud = Target.GetInMud();
        if (isInMud)
            Plough(speed, (position - activeBogPrevPosition).RemoveY().Length());
        else
        {
            outOfMudTime += Tick;
            elapsedTime = speed > Config.MudMaintainSpeed ? elapsedTime - Tick : 0f;
            if (elapsedTime <= 0f)
                totalDistance = 0f;
        }
        // Refreshed outside the mud too, so the first tick in a patch doesn't count the way across
        // the gap.
        activeBogPrevPosition = position;
        // The lower bound also lets Plough recognise a new run by comparing with exactly 0.
        elapsedTime = Numbers.Clamp(elapsedTime, 0f, Config.MudInterPatchSustainTime);
        return (isTriggered || isInMud) && totalDistance > Config.MudMinDistance && elapsedTime >= Config.MudMinTime;
    }

    protected override void OnStart()
    {
        float worth = Worth; // before this run wears it off
        base.OnStart();
        PendingScore += (int)(mudEnterSpeed * Config.MudInitialVelocityMultiplier * worth);
        isTriggered = true;
        // With a limit of 3 s and a minimum of 1 s, this would allow about 2 s between patches.
        elapsedTime = Config.MudInterPatchSustainTime;
    }

    protected override void OnEnd()
    {
        totalDistance = elapsedTime = outOfMudTime = 0f;
        isTriggered = false;
    }

    protected override void Cover(float flat, float whole)
    {
        if (!Target.GetInMud())
            return;
        PendingScore += Numbers.RoundToInt(flat * Config.MudScoreModifier) + reentryPoints;
        // Plough sets these on reaching a new patch; clearing them makes each patch pay them once.
        reentryPoints = 0;
        stat += flat;
    }

    private void Plough(float speed, float way)
    {
        if (elapsedTime == 0f)
            mudEnterSpeed = speed;
        else if (outOfMudTime > ShortestGap)
            reentryPoints = OpeningPoints;
        // Above the trigger speed the reserve fills, below the maintaining speed it empties, and
        // in between it holds.
        if (speed > (Target.GetInWater() ? Config.MudWaterTriggerSpeed : Config.MudTriggerSpeed))
            elapsedTime += Tick;
        else if (speed < Config.MudMaintainSpeed)
            elapsedTime = 0f;
        totalDistance += way;
        outOfMudTime = 0f;
    }
}
