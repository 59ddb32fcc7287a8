/*
 * Lets a player select, reorder and remove the decals already on a truck. SetSelectionIndex must
 * come first: it sets the current decal and makes the projector that Update pulses. LayerUp,
 * LayerDown, PerformDelete and DeleteAll change currentDecals and then go through Bake. None of
 * them moves selectionIndex, so the caller has to select again afterwards.
 */
using System;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Goes through the decals that a truck wears. The selected one pulses; moving and removing change the truck's own
/// collection at once.
/// </summary>
public class DecalPainterLayer : DecalPainter
{
    private const float PulseSpeed = 5f,
        StraightDown = 0.99f;

    private int selectionIndex;

    public DecalPainterLayer(
        VehicleTruck vehicleTruck,
        Collider decalCollider,
        DecalCollectionData decalCollectionData,
        CameraMenuOrbit camera,
        CameraDirector cameraDirector,
        DecalCameraRestrictorEntity cameraRestrictor,
        IListener listener
    )
        : base(vehicleTruck, decalCollider, decalCollectionData, camera, cameraDirector, cameraRestrictor, listener)
    {
        // The topmost decal, or -1 if the truck has none; currentDecal is not set here.
        selectionIndex = GetDecalCount() - 1;
        AddEventUpdate();
    }

    public int Layer => selectionIndex;

    public int GetDeleteIndex() => selectionIndex;

    public void SetSelectionIndex(int index)
    {
        selectionIndex = index;
        currentDecal = currentDecals.Decals[index];
        CreateProjectors();
        // The glow and the yellow go to the projector only, so the decal's own mode and colour are
        // not overwritten.
        Projector.ColorMode = DecalProjectorColorMode.Glow;
        if (Projector.Color == Color.White)
            Projector.Color = Color.Yellow; // a white glow would be lost on most trucks
        UpdateMirroredDecal();
    }

    public void SetupCameraForDecal()
    {
        // The limit of 0.99 allows a tilt of about 8 degrees from straight down.
        bool isFromAbove =
            CurrentDecal.IsOrthographic && -CurrentDecal.LocalCameraRotation.Rotate(Vector3.UnitZ).Y >= StraightDown;
        AlignCamerasWithDecal(CurrentDecal, decalOrthoCamera, orbitCamera, shouldRemoveZ: !isFromAbove);
        InternalCameraSelect(CurrentDecal.IsOrthographic ? DecalCameraMode.Orthographic : DecalCameraMode.Orbit);
    }

    public override void Update()
    {
        if (projector is null)
            return;
        // The sine is brought from -1..1 to 0..1, so a sine of 0 gives an alpha of 0.5.
        projector.Color = projector.Color.WithAlpha((MathF.Sin(Clock.Time * PulseSpeed) + 1f) / 2f);
        UpdateMirroredDecal();
    }

    /// <remarks>The selection keeps its index, and so has lost the decal.</remarks>
    public override async Task<bool> LayerUp(CancellationToken token)
    {
        if (selectionIndex >= GetDecalCount() - 1)
            return false;
        currentDecals.MoveDecalUp(selectionIndex);
        await Bake(Async.Priority.High, token);
        // False after a cancelled bake does not undo the move: the collection keeps the new order.
        return !token.IsCancellationRequested;
    }

    /// <inheritdoc cref="LayerUp"/>
    public override async Task<bool> LayerDown(CancellationToken token)
    {
        if (selectionIndex < 1)
            return false;
        currentDecals.MoveDecalDown(selectionIndex);
        await Bake(Async.Priority.High, token);
        return !token.IsCancellationRequested;
    }

    /// <returns>Whether any decal is left.</returns>
    public async Task<bool> PerformDelete()
    {
        // Held in a local, since it is released only once the truck has been baked without it.
        DecalPlacement removed = CurrentDecal;
        currentDecals.Remove(removed);
        await Bake(Async.Priority.Background, CancellationToken.None);
        removed.ReleaseResources();
        return GetDecalCount() > 0;
    }

    public Task DeleteAll()
    {
        // Comes before RemoveAll, while the collection still holds the decals to release.
        currentDecals.ReleaseResources();
        currentDecals.RemoveAll();
        projector?.Enabled = false;
        mirroredProjector?.Enabled = false;
        return Bake(Async.Priority.Background, CancellationToken.None);
    }

    private Task Bake(Async.Priority priority, CancellationToken token) =>
        vehicleTruck.BuildAndApplyDecals(currentDecals, saveDecalsToTruck: true, token, priority);
}
