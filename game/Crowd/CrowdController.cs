using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Divides the spectators of a level into zones that overlap. Only those of the truck's zone take notice of it.
/// </summary>
public class CrowdController : ZorvBehaviour
{
    public const float CROWD_POLLING_TIME = 0.25f;

    private static readonly int excitementOfStands = Shader.IdOf("_Excitement");

    private const int Grid = 6; // points along each side
    private const float RichCombo = 6000f,
        PoorCombo = 200f; // points
    private const float SecondsOfGroan = 3f;
    private const float CalmStands = 0.3f; // the share of people who are never quite calm

    /// <summary>A crowd that only strong machines show, if the level has one.</summary>
    public SceneObject? desktopCrowd;

    private readonly IAudio audio;
    private readonly CrowdSounds? sounds; // none without spectators
    private readonly Dictionary<Vector3, List<CrowdControl>> lookup = [];
    private readonly List<CrowdControl> everybody = [];
    private Vector3[] pointSearch = [];
    private List<CrowdControl>? previous;
    private Placement? target;
    private float deltaUpdate,
        groansUntil,
        shownExcitement = -1f;

    public CrowdController(IAudio audio)
    {
        this.audio = audio;
        EnableCrowd();
        if (everybody.Count > 0)
            sounds = new CrowdSounds(audio, everybody, transform);
        AddEventUpdate();
    }

    /// <summary>Finds the spectators that are there now.</summary>
    public void EnableCrowd()
    {
        Setup();
        previous = null;
        Follow();
    }

    /// <summary>Sets the truck to watch. The spectators notice it when they next look round.</summary>
    public void SetTarget(Placement target) => this.target = target;

    public List<CrowdControl> GetCrowd(Vector3 point) => lookup[Closest(point)];

    /// <summary>The middle of the zone that a point is in.</summary>
    public Vector3 Closest(Vector3 point)
    {
        Vector3 closest = pointSearch[0];
        foreach (var middle in pointSearch)
            if (Vector3.DistanceSquared(middle, point) < Vector3.DistanceSquared(closest, point))
                closest = middle;
        return closest;
    }

    public void ObserveTrick() => ObserveTrick(1);

    /// <param name="multiplier">
    /// The multiplier of the combo that the trick is part of. The higher it gets, the louder they shout.
    /// </param>
    public void ObserveTrick(int multiplier)
    {
        if (!target.Exists())
            return;
        foreach (var spectator in GetCrowd(target.Position))
            spectator.DoingTruckStunt();
        Cheer(Numbers.Clamp01(0.55f + 0.08f * multiplier));
    }

    /// <summary>Cheers a combo that has been banked, by what it was worth.</summary>
    public void ObserveBanked(int points) =>
        Cheer(0.75f + 0.25f * Numbers.Clamp01(MathF.Log(points / PoorCombo) / MathF.Log(RichCombo / PoorCombo)));

    /// <summary>Groans at a lost combo or gate. Whatever else goes wrong during a groan is part of it.</summary>
    public void ObserveFailure()
    {
        if (!target.Exists() || everybody.Count == 0 || Clock.Time < groansUntil)
            return;
        groansUntil = Clock.Time + SecondsOfGroan;
        audio.PlayOneShotAtLocation(CrowdSounds.Groan, FindNearest(target.Position));
    }

    public void TrickFinished()
    {
        if (!target.Exists())
            return;
        foreach (var spectator in GetCrowd(target.Position))
            spectator.TruckEnteredView(target);
    }

    public void PlayApplause(Vector3 location) => audio.PlayOneShotAtLocation(GameAudio.Clips.Applause, location);

    public void PlayApplause()
    {
        audio.PlayOneShot(GameAudio.Clips.Applause);
        sounds?.Excite(1f);
    }

    /// <summary>Wakes the desktop crowd anew after a pause, by hiding it for one frame.</summary>
    public IEnumerator ReenableDesktopCrowd()
    {
        if (!desktopCrowd.Exists() || !desktopCrowd.ActiveInTree)
            yield break;
        desktopCrowd.SetActive(false);
        yield return null;
        desktopCrowd.SetActive(true);
        previous = null;
        Follow();
    }

    public override void Update()
    {
        sounds?.Update();
        ShowExcitement();
        deltaUpdate += Clock.Delta;
        if (deltaUpdate < CROWD_POLLING_TIME)
            return;
        deltaUpdate = 0f;
        Follow();
    }

    // The value changes in steps too small to see, because a value that shaders share is sent to all of them whenever
    // it changes.
    private void ShowExcitement()
    {
        float now = MathF.Round(Numbers.Lerp(CalmStands, 1f, sounds?.Excitement ?? 0f), 1);
        if (now == shownExcitement)
            return;
        Shader.Globals.SetFloat(excitementOfStands, shownExcitement = now);
    }

    private void Cheer(float strength)
    {
        if (!target.Exists() || everybody.Count == 0)
            return;
        audio.PlayOneShotAtLocation(GameAudio.Clips.Applause, FindNearest(target.Position), strength);
        sounds?.Excite(strength);
    }

    /// <summary>
    /// The place of the nearest spectator, who cheers first. Some zones have no spectators, but a truck there is seen
    /// from the others.
    /// </summary>
    private Vector3 FindNearest(Vector3 truck)
    {
        var zone = GetCrowd(truck);
        if (zone.Count == 0)
            zone = everybody;
        Vector3 nearest = zone[0].Placement.Position;
        foreach (var spectator in zone)
        {
            Vector3 place = spectator.Placement.Position;
            if (Vector3.DistanceSquared(place, truck) < Vector3.DistanceSquared(nearest, truck))
                nearest = place;
        }
        return nearest;
    }

    private void Follow()
    {
        if (!target.Exists())
            return;
        var zone = GetCrowd(target.Position);
        if (zone == previous)
            return;
        previous?.ForEach(static spectator => spectator.TruckExitedView());
        foreach (var spectator in zone)
            spectator.TruckEnteredView(target);
        previous = zone;
    }

    private void Setup()
    {
        var spectators = SceneObject.FindAll<CrowdControl>();
        everybody.Clear();
        everybody.AddRange(spectators);
        foreach (var spectator in spectators)
            spectator.TruckExitedView();
        var box = Bounds.Around([Vector3.Zero, .. spectators.Select(spectator => spectator.Placement.Position)]);
        Vector3 cell = box.Size / (Grid - 1);
        lookup.Clear();
        for (int i = 0; i < Grid; i++)
        for (int j = 0; j < Grid; j++)
        {
            // Without spectators all of these are one point, with nobody round it.
            Vector3 middle = box.Min.RemoveY() + new Vector3(cell.X * i, 0f, cell.Z * j);
            lookup[middle] = [.. spectators.Where(spectator => IsWithin(spectator.Placement.Position - middle))];
        }
        pointSearch = [.. lookup.Keys];

        bool IsWithin(Vector3 way) => MathF.Abs(way.X) < cell.X && MathF.Abs(way.Z) < cell.Z;
    }
}
