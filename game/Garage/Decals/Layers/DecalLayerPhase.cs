/*
 * Drives the screen on which the layers of a truck's decals are changed. The menu reports the item
 * in view through OnScroll, which selects it in the painter, and edit, remove and move then act on
 * the painter's selection. After a removal or a move, the listener is told to save and a new menu
 * is built from the truck's list. When no decal is left, the phase ends with NoDecals.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Goes through the decals on the truck, to reorder, remove or edit them. Each change is saved at once.
/// </summary>
public class DecalLayerPhase
    : GaragePhase,
        DecalLayerMenu.IDecalLayerListener,
        RemoveDecalDialog.IListener,
        RemoveAllDecalsDialog.IListener,
        DecalPainter.IListener
{
    private readonly Truck truck;
    private readonly IListener actions;
    private readonly IPhaseData data;
    private readonly DecalPainterLayer painter;
    /// <summary>
    /// Cancelled in OnDestroy. It is passed to a running layer move, and also tells TryMoveLayer to
    /// leave the menu alone.
    /// </summary>
    private readonly CancellationTokenSource layerChangeCancelSource = new();
    private DecalLayerMenu decalEditMenu = null!;
    private ConfirmDialog? dialog;
    /// <summary>
    /// False while a layer moves; a further request is then dropped, not queued.
    /// </summary>
    private bool allowLayerChange = true;

    /// <param name="truck">It must have a decal.</param>
    /// <param name="selectedDecalIndex">-1 for the lowest.</param>
    public DecalLayerPhase(
        VehicleTruck vehicleTruck,
        Collider decalCollider,
        DecalCameraRestrictorEntity cameraRestrictor,
        CameraMenuOrbit camera,
        CameraDirector cameraDirector,
        Truck truck,
        int selectedDecalIndex,
        IPhaseData data,
        IListener actions,
        IPhaseOwner owner
    )
        : base(data, owner)
    {
        this.truck = truck;
        this.actions = actions;
        this.data = data;
        painter = new DecalPainterLayer(
            vehicleTruck,
            decalCollider,
            truck.DecalData!,
            camera,
            cameraDirector,
            cameraRestrictor,
            this
        );
        // Comes after the painter is made, because scrolling the new menu can call OnScroll, which
        // uses the painter.
        SetUpDecalMenu(selectedDecalIndex);
    }

    private List<DecalPlacement> Decals => truck.DecalData!.Decals;

    public void Remove() => Ask(new RemoveDecalDialog(this));

    public void RemoveAll() => Ask(new RemoveAllDecalsDialog(this));

    public void Cancel() => dialog!.Hide();

    /// <summary>
    /// A click handler returns nothing to await, so the task is handed to WrapErrors instead of
    /// being dropped.
    /// </summary>
    public void LayerDown() => AsyncErrorHandling.WrapErrors(TryLayerDown());

    public void LayerUp() => AsyncErrorHandling.WrapErrors(TryLayerUp());

    public void OnCameraModeChanged(DecalCameraMode mode) => actions.OnCameraModeChanged(mode);

    public void OnScroll(int index)
    {
        // The selection comes first, because the camera is then set up for the selected decal.
        painter.SetSelectionIndex(index);
        painter.SetupCameraForDecal();
    }

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        // A finished text edit ends this phase too, with the decal and its new text. Any other end
        // of a child phase gets only what the base does.
        if (sender is DecalTextEditPhase editor && data is DecalTextEditPhase.Done done)
            End(new EditText(editor.Decal!, done.Data));
    }

    public override void OnShow() => decalEditMenu.SetActive(true);

    public override void OnHide() => decalEditMenu.SetActive(false);

    public override void OnQUI()
    {
        base.OnQUI();
        // The painter is set once, in the constructor, so it can be null only in a call that comes
        // before that.
        if (painter != null)
            painter.OnQUI();
    }

    public override void OnDestroy()
    {
        actions.SetAllVehiclesEnabled();
        painter.Exit();
        // Cancelled before the menu is destroyed, so that the finally block of a move still under
        // way does not touch it.
        layerChangeCancelSource.Cancel();
        base.OnDestroy();
        decalEditMenu.Destroy();
        dialog.SafeDestroy();
        Assets.UnloadBundle(GameAssetBundles.Decals, unloadAllLoadedObject: true);
    }

    Task DecalLayerMenu.IDecalLayerListener.Back()
    {
        End(new Back());
        return Task.CompletedTask;
    }

    void DecalLayerMenu.IDecalLayerListener.Edit()
    {
        // The text editor runs with this phase as its owner, and its result arrives in OnEnd. For
        // other decals this phase ends, and the record carries the decal to edit.
        if (painter.CurrentDecal is DecalTextPlacement text)
            _ = new DecalTextEditPhase(text, data, this);
        else
            End(new Edit(painter.CurrentDecal));
    }

    async Task RemoveDecalDialog.IListener.Confirm()
    {
        // Raised before the deletion, which can change what CurrentDecal returns.
        Analytics.Raise(new DecalRemoved(painter.CurrentDecal.Info.Key));
        // Started but not yet awaited, so that the listener can save right away. For that save to
        // leave the decal out, PerformDelete must take it off the list before its first await.
        Task<bool> removal = painter.PerformDelete();
        actions.OnDecalRemoved(truck); // the player may quit while the others are baked
        // The result is false when no decal is left, and there is then no menu to rebuild.
        if (!await removal)
        {
            End(new NoDecals());
            return;
        }

        _ = dialog!.Hide();
        // Selects the layer below the painter's delete index: 3 gives 2, while 0 gives -1, which
        // SetUpDecalMenu raises to 0.
        SetUpDecalMenu(painter.GetDeleteIndex() - 1);
    }

    async Task RemoveAllDecalsDialog.IListener.Confirm()
    {
        // The events are raised while the list still holds the decals. Deletion has to wait until
        // the loop is over, since changing a list while it is enumerated throws.
        foreach (DecalPlacement decal in Decals)
            Analytics.Raise(new DecalRemoved(decal.Info.Key));
        Task removal = painter.DeleteAll();
        actions.OnDecalRemoved(truck);
        await removal;
        End(new NoDecals());
    }

    private void Ask(ConfirmDialog question)
    {
        // Holds one question at a time: the earlier dialog is destroyed before the new one takes
        // the field, which Cancel and the removal then use.
        dialog.SafeDestroy();
        dialog = question;
        dialog.Show();
    }

    // Makes a new menu after each bake, because a bake frees the pictures of text decals.
    private void SetUpDecalMenu(int index)
    {
        // The first call comes from the constructor, when there is no menu yet.
        decalEditMenu.SafeDestroy();
        DecalListItemSettings[] items =
        [
            .. Decals.Select(static decal => new DecalListItemSettings(
                decal,
                null,
                DisplayState.None,
                null,
                decal.Info
            )),
        ];
        decalEditMenu = new DecalLayerMenu(items, this);
        decalEditMenu.SetActive(true);
        // Jumps instead of scrolling, so that a rebuilt menu opens at the layer that was being
        // worked on.
        decalEditMenu.SetScrollPosition(Math.Max(index, 0), immediate: true);
    }

    private Task TryLayerDown() => TryMoveLayer(painter.LayerDown, -1);

    private Task TryLayerUp() => TryMoveLayer(painter.LayerUp, 1);

    private async Task TryMoveLayer(Func<CancellationToken, Task<bool>> move, int step)
    {
        if (!allowLayerChange)
            return;
        AllowLayerChange(false);
        try
        {
            // Read before the move, which can change it. When layer 2 moves up, the new menu opens
            // at 2 + 1 = 3, so the selection follows the decal.
            int index = painter.Layer;
            // On false nothing is saved and the menu stays, but the finally block still unlocks
            // the screen.
            if (!await move(layerChangeCancelSource.Token))
                return;
            actions.OnDecalLayerChange(truck);
            SetUpDecalMenu(index + step);
        }
        finally
        {
            // After a successful move this unlocks the new menu, not the one that was locked. Once
            // the phase is destroyed there is no menu left to unlock.
            if (!layerChangeCancelSource.IsCancellationRequested)
                AllowLayerChange(true);
        }
    }

    // Blocks the whole screen while a layer changes: leaving then would keep an order that is neither baked nor saved.
    private void AllowLayerChange(bool allowed)
    {
        allowLayerChange = allowed;
        decalEditMenu.EnableLayerDown(allowed);
        decalEditMenu.EnableLayerUp(allowed);
        decalEditMenu.EnableRemoveButton(allowed);
        decalEditMenu.SetInteractable(allowed);
    }

    public interface IListener
    {
        /// <summary>Called when the truck's decals have changed. The listener must save them.</summary>
        void OnDecalRemoved(Truck truck);

        /// <inheritdoc cref="OnDecalRemoved"/>
        void OnDecalLayerChange(Truck truck);

        void OnCameraModeChanged(DecalCameraMode mode);
        void SetAllVehiclesEnabled();
    }

    public sealed class Back : PhaseData;

    /// <summary>The record that the phase ends with when the last decal was removed.</summary>
    public sealed class NoDecals : PhaseData;

    /// <summary>
    /// EditText derives from this, so code that tells the two apart must test for EditText first.
    /// </summary>
    public class Edit(DecalPlacement decal) : ReturnData<DecalPlacement>(decal);

    public sealed class EditText(DecalTextPlacement decal, string text) : Edit(decal)
    {
        public string Text => text;
    }
}
