using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Divides the spectators of a level into zones that overlap. Only those of the truck's zone take notice of it.</summary>
public class CrowdController : ZorvBehaviour
{
    public const float CROWD_POLLING_TIME = 0.25f;

    private const int Grid = 6; // points along each side

    /// <summary>A crowd that only strong machines show, if the level has one.</summary>
    public SceneObject? desktopCrowd;

    private readonly IAudio audio;
    private readonly Dictionary<Vector3, List<CrowdControl>> lookup = [];
    private Vector3[] pointSearch = [];
    private List<CrowdControl>? previous;
    private Placement? target;
    private float deltaUpdate;

    public CrowdController(IAudio audio)
    {
        this.audio = audio;
        EnableCrowd();
        Murmur();
        AddEventUpdate();
    }

    /// <summary>Finds the spectators that are there now.</summary>
    public void EnableCrowd()
    {
        Setup();
        previous = null;
        Follow();
    }

    /// <summary>They notice it with the next look round.</summary>
    public void SetTarget(Placement target) => this.target = target;

    public List<CrowdControl> GetCrowd(Vector3 point) => lookup[Closest(point)];

    /// <summary>The middle of the zone that a point is in.</summary>
    public Vector3 Closest(Vector3 point)
    {
        Vector3 closest = pointSearch[0];
        foreach (var middle in pointSearch)
            if (Vector3.DistanceSquared(middle, point) < Vector3.DistanceSquared(closest, point)) closest = middle;
        return closest;
    }

    public void ObserveTrick()
    {
        if (!target.Exists()) return;
        Vector3 truck = target.Position;
        var zone = GetCrowd(truck);
        if (zone.Count == 0) return;
        Vector3 nearest = zone[0].Placement.Position;
        foreach (var spectator in zone)
        {
            spectator.DoingTruckStunt();
            Vector3 place = spectator.Placement.Position;
            if (Vector3.DistanceSquared(place, truck) < Vector3.DistanceSquared(nearest, truck)) nearest = place;
        }
        PlayApplause(nearest);
    }

    public void TrickFinished()
    {
        if (!target.Exists()) return;
        foreach (var spectator in GetCrowd(target.Position)) spectator.TruckEnteredView(target);
    }

    public void PlayApplause(Vector3 location) => audio.PlayOneShotAtLocation(GameAudio.Clips.Applause, location);
    public void PlayApplause() => audio.PlayOneShot(GameAudio.Clips.Applause);

    /// <summary>Wakes the desktop crowd anew after a pause, by hiding it for one frame.</summary>
    public IEnumerator ReenableDesktopCrowd()
    {
        if (!desktopCrowd.Exists() || !desktopCrowd.ActiveInTree) yield break;
        desktopCrowd.SetActive(false);
        yield return null;
        desktopCrowd.SetActive(true);
        previous = null;
        Follow();
    }

    public override void Update()
    {
        deltaUpdate += Clock.Delta;
        if (deltaUpdate < CROWD_POLLING_TIME) return;
        deltaUpdate = 0f;
        Follow();
    }

    // Full stands are never quite silent.
    private void Murmur()
    {
        if (lookup.Values.All(static zone => zone.Count == 0)) return;
        var murmur = audio.CreateAudio(AssetStore.Load<SoundClip>("Sounds/crowd_loop")!, MixerGroup.SFX, transform);
        (murmur.Loop, murmur.Settings.Placed) = (true, 0f);
        murmur.Play();
    }

    private void Follow()
    {
        if (!target.Exists()) return;
        var zone = GetCrowd(target.Position);
        if (zone == previous) return;
        previous?.ForEach(static spectator => spectator.TruckExitedView());
        foreach (var spectator in zone) spectator.TruckEnteredView(target);
        previous = zone;
    }

    private void Setup()
    {
        var spectators = SceneObject.FindAll<CrowdControl>();
        foreach (var spectator in spectators) spectator.TruckExitedView();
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
