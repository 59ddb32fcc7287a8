using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

// How somebody drives an arena who follows the game's tips: from one ramp, mud hole or thing to smash to the next,
// sliding round the bends between them, and now and then over the steep ramp for a backflip.
public sealed partial class KeyboardPlayer
{
    private const float TurningRadius = 21f, // metres, for bends at the speed below
        SafeRadius = 23f; // the same for sights that are still to be chosen
    private const float SlidingSpeed = 13f,
        TopSpeed = 19f,
        FlipSpeed = 16f; // metres a second
    private const float RunUp = 12f,
        FlipRunUp = 24f,
        RunOut = 14f,
        RunOutOfWrecks = 22f; // metres; players who smash something don't look beyond it
    private const float Verve = 1.25f; // factor on the advised speed: the further a truck flies, the more it pays
    private const float Arena = 79f; // metres from its middle to where a truck begins to touch the wall
    private const float HighGround = 0.8f; // metres
    private const float LongestVisit = 14f, // seconds on the way to a sight before it is given up
        PatienceAtSight = 1f; // the same for standing there
    private const float Detour = 25f; // metres by which an approach may get longer before it is given up
    private const float StraightEnough = 12f; // degrees of a bend that needs no slide
    private const float MostAskew = 35f,
        MostAskewToFly = 18f; // degrees to a sight's heading; a truck that flies off the side of a ramp rolls over
    private const float MostAside = 4f; // metres to a sight's middle
    private const float FirstFlip = 30f,
        FlipsEvery = 60f,
        NotAgainFor = 20f; // seconds

    private static readonly int solidLayers = ~LayerTable.Mask(
        LayerTable.Destructable,
        LayerTable.DestructableIgnoreAxle,
        LayerTable.Shadow
    );

    /// <summary>
    /// What there is in the arena to drive over or into. Players who know no tips, or see nothing, follow the line.
    /// </summary>
    public Sight[] Sights = [];

    private float[] lastVisits = []; // when the truck was at each sight
    private ComboWatch? combo;
    private Sight? sight; // on which the player has set their eyes
    private float clock, // seconds since the start
        visitSince,
        shortestWay;
    private bool isOnSight,
        hasFlown;

    private bool IsInShow => Style.KnowsTips && Sights.Length > 0;

    private Keys DriveShow()
    {
        combo ??= BeginShow();
        clock += Clock.StepLength;
        Bearing here = Bearing.Of(truck.Placement);
        if (sight is not null && IsOver(sight, here))
            Leave(clock);
        if (sight is null && truck.AnyWheelGrounded && stuck <= PatienceAtSight)
        {
            sight = ChooseSight(here);
            (visitSince, shortestWay) = (clock, float.MaxValue);
            isOnSight = hasFlown = false;
        }
        return sight is null ? TurnBack(here)
            : isOnSight ? Cross(sight, here)
            : Approach(sight, here);
    }

    private ComboWatch BeginShow()
    {
        lastVisits = Array.ConvertAll(Sights, static sight => sight.IsForBackflips ? FirstFlip - FlipsEvery : -100f);
        return new ComboWatch(truck);
    }

    private void Leave(float visited)
    {
        lastVisits[Array.IndexOf(Sights, sight)] = visited;
        sight = null;
    }

    private bool IsOver(Sight sight, Bearing here)
    {
        if (clock - visitSince > LongestVisit || stuck > PatienceAtSight)
            return true;
        var (along, aside) = sight.Start.Locate(here.Place);
        if (sight.IsToSmash)
        {
            Vector2 way = sight.Start.Place - here.Place;
            return way.Length() < 3f || (way.Length() < 12f && Vector2.Dot(way, Bearing.Direction(here.Heading)) < 0f);
        }
        if (!isOnSight)
        {
            isOnSight =
                along > -RunUpTo(sight) - 3f
                && along < sight.Length / 2f
                && MathF.Abs(aside) < MostAside
                && IsLinedUp(sight, here.Heading);
            return false;
        }
        hasFlown |= along > 0f && !truck.AnyWheelGrounded;
        return truck.AnyWheelGrounded && (hasFlown || along > sight.Length * 0.7f || MathF.Abs(aside) > 12f);
    }

    private Keys Cross(Sight sight, Bearing here)
    {
        // For a flip, the throttle stays down until the truck has landed.
        float along = sight.Start.Locate(here.Place).Along;
        return truck.AnyWheelGrounded && !(sight.IsForBackflips && along > 3f)
            ? HeadFor(sight.Start.Ahead(along + 10f), SpeedOver(sight))
            : Keys.W;
    }

    private Keys Approach(Sight sight, Bearing here)
    {
        ApproachWay way = WayTo(sight, here, TurningRadius);
        if (way.Length > shortestWay + Detour)
        {
            // The truck has missed the bend. It may still meet the sight at an angle.
            Bearing middle = sight.Start.Ahead(sight.Length * 0.2f);
            float heading = Bearing.HeadingOf(middle.Place - here.Place);
            if (
                MathF.Abs(Numbers.DeltaAngle(here.Heading, heading)) < LostTurn
                && (sight.IsToSmash || IsLinedUp(sight, heading))
            )
                return HeadFor(middle, SlidingSpeed);
            Leave(clock - NotAgainFor / 2f);
            return held;
        }
        shortestWay = MathF.Min(shortestWay, way.Length);

        float speed = truck.Speed,
            sliding = SlidingSpeed * Style.Nerve;
        if (way.FirstTurn > StraightEnough && way.Length > StraightEnough && speed > 5f)
        {
            // At full lock and on the throttle, so that the truck slides.
            Keys pedal =
                speed < sliding ? Keys.W
                : speed > sliding + TooFast ? Keys.S
                : Keys.None;
            return pedal | (way.FirstSide > 0f ? Keys.D : Keys.A);
        }
        bool endsInBend = way.LastTurn > StraightEnough;
        float slowest = endsInBend ? sliding - 2f : SpeedOver(sight),
            allowed = MathF.Sqrt(slowest * slowest + 2f * Braking * MathF.Max(way.Straight - 6f, 0f));
        return HeadFor(way.At(5f + 0.5f * MathF.Max(speed, 0f)), MathF.Min(allowed, TopSpeed));
    }

    private Keys TurnBack(Bearing here)
    {
        if (!truck.AnyWheelGrounded)
            return Keys.W;
        if (IsOutside(here.Ahead(8f)) && truck.Speed < 3f)
            backingUp = BackingUp;
        return HeadFor(default, LostSpeed + 2f);
    }

    private Sight? ChooseSight(Bearing here)
    {
        Sight? best = null;
        float least = float.MaxValue;
        for (int i = 0; i < Sights.Length; i++)
        {
            Sight sight = Sights[i];
            float since = clock - lastVisits[i];
            if (sight.IsToSmash && lastVisits[i] >= 0f)
                continue;
            if (sight.IsForBackflips && (since < FlipsEvery || combo!.IsOpen)) // many a flip ends on the roof
                continue;
            ApproachWay way = WayTo(sight, here, SafeRadius);
            if (LeavesArena(way, sight.IsToSmash ? RunOutOfWrecks : RunOut))
                continue;
            // In seconds: what brings a new trick or a long jump is worth a longer way, what was just done isn't.
            float appeal =
                (combo!.HasShown(sight) ? 0f : 3f)
                + (
                    sight.IsForBackflips ? 4f
                    : sight.IsToSmash ? 2f
                    : sight.IsJump ? sight.Speed - 11f
                    : 0f
                );
            float cost =
                way.Length / SlidingSpeed + MathF.Max(0f, NotAgainFor - since) * 0.4f + Hindrance(way) - appeal;
            if (cost < least)
                (best, least) = (sight, cost);
        }
        return best;
    }

    /// <summary>The seconds that are lost on the way by driving over high ground, or into something.</summary>
    private static float Hindrance(ApproachWay way)
    {
        const float Slope = 1.5f,
            Wall = 18f;
        float seconds = 0f;
        for (float metres = 7f; metres < way.Length; metres += 3.5f)
        {
            Vector2 place = way.At(metres).Place;
            var down = new Ray(place.MapXZ(30f), -Vector3.UnitY);
            if (PhysicsWorld.SphereCast(down, 1.5f, 40f, out var hit, solidLayers) && hit.Point.Y > HighGround)
                seconds += hit.Collider.SceneObject.Layer == LayerTable.T4m ? Slope : Wall;
        }
        return seconds;
    }

    private static bool LeavesArena(ApproachWay way, float runOut)
    {
        for (float metres = 0f; metres < way.Length + runOut; metres += 6f)
            if (IsOutside(way.At(metres)))
                return true;
        return false;
    }

    private static bool IsOutside(Bearing at) => MathF.Max(MathF.Abs(at.Place.X), MathF.Abs(at.Place.Y)) > Arena;

    private static ApproachWay WayTo(Sight sight, Bearing here, float radius) =>
        ApproachWay.Find(
            here,
            sight.IsToSmash
                ? new Bearing(sight.Start.Place, Bearing.HeadingOf(sight.Start.Place - here.Place))
                : sight.Start.Ahead(-RunUpTo(sight)),
            radius
        );

    private static bool IsLinedUp(Sight sight, float heading) =>
        MathF.Abs(Numbers.DeltaAngle(heading, sight.Start.Heading)) < (sight.IsJump ? MostAskewToFly : MostAskew);

    private static float RunUpTo(Sight sight) => sight.IsForBackflips ? FlipRunUp : RunUp;

    private float SpeedOver(Sight sight) => sight.IsForBackflips ? FlipSpeed : MathF.Max(sight.Speed * Verve, 12f);

    private Keys HeadFor(Bearing aim, float allowed) => HeadFor(aim.Place.MapXZ(), allowed, slides: true);
}
