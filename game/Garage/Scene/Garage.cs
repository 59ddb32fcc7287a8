/*
 * Gives the rest of the game access to the objects of a garage scene. Cameras, targets and spawns
 * are parallel arrays, so one truck index must be valid in all three. The collections, the camera
 * shell and the probe anchor are looked up or made on first use and then kept. SetHeightOffset
 * moves a slot's cameras and remembers the offset for the next call.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The root of a garage scene: where trucks and cameras stand, and what shows the player's progress.</summary>
public class Garage : BaseScene
{
    public const string RestrictorTemplate = "DecalCameraRestrictor";

    public Placement? probeAnchor;

    /// <summary>The cameras, one for each slot, like the spawns and the targets below.</summary>
    public Placement[] cameraPostions = [];
    public float cameraFarClip = 50f;
    public Placement[] vehicleSpawns = [];
    public Placement[] cameraTargets = [];
    public Vector3 cameraRestrictorScale = Vector3.One;
    public float shadowDistance = 4f;
    public PostVolume postProcessVolume = null!;
    /// <summary>
    /// The offset last set for each slot, from which the next change is measured.
    /// </summary>
    private float[]? offsets;
    private UpgradeCollectionEntity? upgradeItems;
    private CareerBeltCollectionEntity? careerBelts;
    private PhotoFrameCollectionEntity? photoGallery;
    private DecalCameraRestrictorEntity? _decalCameraRestrictor;

    public Placement[] CameraPositions => cameraPostions;
    public Placement[] CameraTargets => cameraTargets;
    public Placement[] VehicleSpawns => vehicleSpawns;
    public float CameraFarClip => cameraFarClip;
    public float ShadowDistance => shadowDistance;
    public PostVolume PostProcessVolume => postProcessVolume;

    public UpgradeCollectionEntity UpgradeItems => Found(ref upgradeItems);
    public CareerBeltCollectionEntity CareerBelts => Found(ref careerBelts);
    public PhotoFrameCollectionEntity PhotoGallery => Found(ref photoGallery);

    public DecalCameraRestrictorEntity DecalCameraRestrictor
    {
        // Makes the shell from its template on first use, and again if the kept one no longer
        // exists. The scale is applied only at that moment, so a later change to
        // cameraRestrictorScale doesn't reach an existing shell.
        get
        {
            if (_decalCameraRestrictor.Exists())
                return _decalCameraRestrictor;
            var shell = TemplateStore.Make(RestrictorTemplate);
            shell.Placement.LocalScale = cameraRestrictorScale;
            return _decalCameraRestrictor = shell.GetComponent<DecalCameraRestrictorEntity>()!;
        }
    }

    public Placement ProbeAnchor
    {
        get
        {
            // An anchor that is already set wins. Otherwise the scene's marker is searched for,
            // and the getter throws if there is none.
            if (probeAnchor == null && SceneObject.FindFirst<ReflectionProbeEntity>() is { } marker)
                probeAnchor = marker.transform;
#pragma warning disable CA2201 // Callers know this failure by its type.
            return probeAnchor.Exists()
                ? probeAnchor
                : throw new NullReferenceException(
                    "Could not find a UI probe anchor in the mobile / desktop version of the garage. Is the scene loaded?"
                );
#pragma warning restore CA2201
        }
    }

    /// <summary>
    /// Starts at zero for each slot. The length is taken once, so the spawns must be in place
    /// before the first use.
    /// </summary>
    private float[] Offsets => offsets ??= new float[vehicleSpawns.Length];

    /// <summary>How far the floor lies above the slot's spawn, in metres.</summary>
    public float GetHeightOffset(int truckIndex) => Offsets[truckIndex];

    /// <summary>
    /// Lifts the slot's cameras, and the shell that holds them, by what has changed since the last call.
    /// </summary>
    public void SetHeightOffset(int truckIndex, float offset)
    {
        // Only the difference is added: going from 0.2 to 0.5 lifts by 0.3, and repeating 0.5
        // moves nothing.
        Vector3 lift = Vector3.UnitY * (offset - Offsets[truckIndex]);
        cameraPostions[truckIndex].Position += lift;
        cameraTargets[truckIndex].Position += lift;
        DecalCameraRestrictor.transform.Position += lift;
        Offsets[truckIndex] = offset;
    }

    /// <summary>
    /// The ref lets the result land in the caller's own field, so the scene is searched again only
    /// when the kept entity no longer exists.
    /// </summary>
    private static T Found<T>(ref T? kept)
        where T : Entity => kept.Exists() ? kept : kept = First<T>()!;
}
