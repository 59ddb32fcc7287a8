using System;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Projects one of a truck's decals onto it live, and its twin onto the other side, seen through the garage's orbit
/// camera or through a square view of its own. It lives as long as its phase, which ends it with <see cref="Exit"/>.
/// </summary>
public abstract class DecalPainter : ZorvBehaviour
{
    protected const string SHADER_PROPERTY_CUTOFF = DecalUtility.AngleCutoffKeyword;

    private const float ORTHO_NEAR_CLIP_VALUE = 0.05f,
        ORTHO_SIZE = 2f;
    private const float OrthoFarClip = 90f; // past the far wall, from the first bay of the widest garage to the last

    protected readonly DecalCollectionData currentDecals;
    protected readonly Placement decalAnchor;
    protected readonly VehicleTruck vehicleTruck;

    /// <summary>The smooth shell around the body.</summary>
    protected readonly Collider decalRaycastCollider;

    /// <summary>The meshes of the panels, which alone show decals.</summary>
    protected readonly MeshHolder[] truckMeshes;

    protected readonly CameraMenuOrbit orbitCamera;
    protected readonly CameraDecalOrtho decalOrthoCamera;
    protected readonly CameraDirector cameraDirector;
    protected DecalPlacement? currentDecal;
    protected DecalProjector? projector,
        mirroredProjector;

    /// <summary>
    /// The roll of the view that a decal was placed from, in degrees. The cameras stay upright, and the projector makes
    /// up for it.
    /// </summary>
    protected float desiredCameraZrotation;

    private readonly IListener listener;
    private readonly int originalLayer;
    private readonly Collider cameraRestrictorCollider;
    private bool showBlanket,
        showFrustums = true;

    /// <param name="vehicleTruck">It must have at least one panel.</param>
    protected DecalPainter(
        VehicleTruck vehicleTruck,
        Collider decalCollider,
        DecalCollectionData decalCollectionData,
        CameraMenuOrbit camera,
        CameraDirector cameraDirector,
        DecalCameraRestrictorEntity cameraRestrictor,
        IListener listener
    )
        : base("Decal Painter")
    {
        this.vehicleTruck = vehicleTruck;
        this.cameraDirector = cameraDirector;
        this.listener = listener;
        orbitCamera = camera;
        truckMeshes = vehicleTruck.GetTruckBodyMeshFilters();
        originalLayer = truckMeshes[0].SceneObject.Layer;
        currentDecals = decalCollectionData;
        currentDecal = currentDecals.Decals.LastOrDefault();
        decalAnchor = vehicleTruck.DecalAnchor;
        decalRaycastCollider = decalCollider;
        cameraRestrictorCollider = cameraRestrictor.RestrictorCollider;
        cameraRestrictorCollider.Placement.Rotation = decalCollider.Placement.Rotation;
        decalOrthoCamera = SetUpDecalOrthoCamera();
        AddEventOnDrawGizmos();
    }

    /// <summary>Only available once a decal has been selected.</summary>
    public DecalProjector Projector => projector!;

    /// <inheritdoc cref="Projector"/>
    public DecalPlacement CurrentDecal => currentDecal!;

    /// <summary>
    /// Makes decals fade out on surfaces that turn away from the orbit camera. In a square view they reach around the
    /// edges.
    /// </summary>
    public static void EnableAngleCutoff(bool orthographic) =>
        Shader.GlobalKeywords.Set(SHADER_PROPERTY_CUTOFF, !orthographic);

    public int GetDecalCount() => currentDecals.Decals.Count;

    public Color GetDecalColour() => CurrentDecal.Color;

    public void SetDecalColour(Color colour) => CurrentDecal.Color = Projector.Color = colour;

    /// <returns>Whether the decal has changed its layer.</returns>
    public abstract Task<bool> LayerUp(CancellationToken token);

    /// <inheritdoc cref="LayerUp"/>
    public abstract Task<bool> LayerDown(CancellationToken token);

    /// <summary>Ends the painter, and leaves truck, cameras and room as they were before.</summary>
    public virtual void Exit()
    {
        if (cameraDirector.Current != orbitCamera)
            cameraDirector.Select(orbitCamera);
        cameraDirector.Remove(decalOrthoCamera);
        decalOrthoCamera.Destroy();
        SetTruckMeshLayer(originalLayer);
        DestroyProjectors();
        currentDecal?.ReleaseResources();
        currentDecals.ReleaseResources();
        EnableAngleCutoff(orthographic: false);
        if (cameraRestrictorCollider != null)
            cameraRestrictorCollider.Placement.Rotation = Quaternion.Identity;
        Destroy();
    }

    public virtual void OnQUI()
    {
        Offer("Tint", DecalProjectorColorMode.Color);
        Offer("Grayscale", DecalProjectorColorMode.Grayscale);
        Offer("Solid", DecalProjectorColorMode.Solid);
        Offer("Outline", DecalProjectorColorMode.Outline);
        Offer("Outline Reversed", DecalProjectorColorMode.OutlineReversed);
        Offer("Glow", DecalProjectorColorMode.Glow);
        if (QUI.Button("Toggle Truck Blanket"))
            showBlanket = !showBlanket;
        if (QUI.Button("Toggle Frustums"))
            showFrustums = !showFrustums;

        void Offer(string name, DecalProjectorColorMode mode)
        {
            if (QUI.Button("Color Mode " + name))
                Projector.ColorMode = mode;
        }
    }

    public override void OnDrawGizmos()
    {
        if (showBlanket && decalRaycastCollider is MeshCollider { Mesh: { } blanket })
            DecalGizmos.WireMesh(blanket, decalRaycastCollider.Placement, Color.Yellow);
        if (!showFrustums)
            return;
        DecalGizmos.View(orbitCamera, Color.Green);
        DecalGizmos.View(decalOrthoCamera, Color.Blue);
        DecalGizmos.Beam(projector, Color.Red);
        DecalGizmos.Beam(mirroredProjector, new Color(0f, 1f, 1f));
    }

    /// <summary>Puts both cameras where the decal was placed from.</summary>
    protected void AlignCamerasWithDecal(
        DecalPlacement decal,
        CameraDecalOrtho orthoCam,
        CameraMenuOrbit orbitCam,
        bool shouldRemoveZ
    )
    {
        Vector3 position = decal.GetWorldCameraPosition(decalAnchor);
        Quaternion rotation = decal.GetWorldCameraRotation(decalAnchor);
        Vector3 angles = Rotations.ToEuler(rotation);
        desiredCameraZrotation = shouldRemoveZ ? angles.Z : 0f;
        if (shouldRemoveZ)
            rotation = Rotations.Euler(angles with { Z = 0f });

        orthoCam.SetPositionAndRotation(position, rotation);
        orbitCam.NormalizedCameraDist = decal.NormalizedCameraDistance;
        orbitCam.SetPosition(position, setRotation: false);
        orbitCam.Rotation = rotation;
    }

    protected virtual void InternalCameraSelect(DecalCameraMode mode)
    {
        bool isOrthographic = CurrentDecal.IsOrthographic = mode == DecalCameraMode.Orthographic;
        EnableAngleCutoff(isOrthographic);
        cameraDirector.Select(isOrthographic ? decalOrthoCamera : orbitCamera);
        listener.OnCameraModeChanged(mode);
    }

    protected Texture GetPicture() =>
        CurrentDecal.GetDecalTexture()
        ?? CurrentDecal.GetIconTexture()
        ?? throw new InvalidOperationException($"{CurrentDecal.Info.Key} has no picture.");

    /// <summary>Creates the projectors for the current decal, in place of any earlier ones.</summary>
    protected void CreateProjectors()
    {
        DestroyProjectors();
        projector = CreateDecalProjector("Decal Projector");
        projector.Normal = DecalUtility.GetTruckDecalNormalMap(vehicleTruck.DecalNormalMap);
        DecalUtility.SetupProjectorForDecal(projector, CurrentDecal, GetPicture(), decalAnchor);
        if (CurrentDecal.IsMirrored)
            CreateMirroredProjector();
    }

    protected void CreateMirroredProjector()
    {
        mirroredProjector = CreateDecalProjector("Decal Projector - Mirrored");
        mirroredProjector.DuplicateValuesFromTarget(Projector);
        UpdateMirroredDecal();
    }

    /// <summary>Updates the mirrored projector, if there is one.</summary>
    protected void UpdateMirroredDecal()
    {
        if (mirroredProjector is not { } twin)
            return;
        twin.Flip = Projector.Flip;
        DecalUtility.MirrorProjector(twin, CurrentDecal, decalAnchor);
        twin.Scale = Projector.Scale;
        twin.Color = Projector.Color;
        twin.Outline = Projector.Outline;
        twin.Brightness = Projector.Brightness;
        if (twin.ColorMode != Projector.ColorMode)
            twin.ColorMode = Projector.ColorMode;
    }

    private CameraDecalOrtho SetUpDecalOrthoCamera()
    {
        var camera = new CameraDecalOrtho("DecalOrthoCamera", ORTHO_SIZE);
        cameraDirector.Add(camera);
        (camera.NearClipPlane, camera.FarClipPlane) = (ORTHO_NEAR_CLIP_VALUE, OrthoFarClip);
        return camera;
    }

    // The panels get a layer to themselves, so that nothing falls on the tyres or on the truck next door.
    private DecalProjector CreateDecalProjector(string name)
    {
        SetTruckMeshLayer(LayerTable.DecalProjection);
        return new DecalProjector(name)
        {
            Targets = truckMeshes,
            ProjectorIgnoreLayerMask = ~(1 << LayerTable.DecalProjection),
        };
    }

    private void DestroyProjectors()
    {
        projector?.Destroy();
        mirroredProjector?.Destroy();
        projector = mirroredProjector = null;
    }

    private void SetTruckMeshLayer(int layer)
    {
        foreach (MeshHolder mesh in truckMeshes)
            if (mesh != null)
                mesh.SceneObject.Layer = layer;
    }

    public interface IListener
    {
        void OnCameraModeChanged(DecalCameraMode mode);
    }
}
