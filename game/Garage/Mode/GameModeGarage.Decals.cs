/*
 * Runs the decal menus as a chain of phases kept in the shared field phase. The Open methods set
 * the menus and put a new phase in that field; the Route methods take the data a phase hands over
 * and open what follows, returning false for data they don't handle. New decals pass through
 * PlaceNewDecal, which may pick a starting colour, and old ones through EditDecal, which works on
 * clones; both end in OpenDecalPlacementPhase. Leaving the main menu brings back the tools and the
 * view, then calls GoBack.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

// Decals: from their own menu through a folder to placing a new one, or through the layers to editing an old one.
public partial class GameModeGarage
{
    private const float BrightPaint = 0.65f;
    private const int Blue = 8; // index into the colours of parts; black would be lost beside rust and wheel arches

    /// <summary>
    /// Looked up by garage slot, so a truck must be selected and its slot must hold a collider.
    /// </summary>
    private Collider CurrentBlanket => blanketColliders[profile.Trucks.SelectedIndex]!;

    protected virtual void OpenDecalMainMenu()
    {
        SetMenus(GarageMenu.CashRelated);
        HideDecalBlockingTools();
        if (!IsInFlight) // a flight that is under way leads to the orbit by itself
        {
            StopFlight();
            CameraMenuOrbit orbit = CurrentCameraOrbit!;
            garageCameras.SelectCopyFromCurrent(orbit);
            orbit.SetPosition(orbit.Position, setRotation: false);
        }
        phase = new DecalMenu(
            SelectedTruck,
            hasPanelsEquipped: CurrentTruck!.GetTruckBodyMeshFilters().Length > 0,
            this,
            Global.QualitySettings.MaxDecalCount
        );
    }

    protected virtual void OpenDecalFolderSelection()
    {
        SetMenus(GarageMenu.CashRelated);
        phase = new DecalCategorySelection(SelectedTruck, Global, this);
    }

    protected virtual void OpenDecalSelectionPhase(string decalFolder)
    {
        SetMenus(GarageMenu.CashRelated | GarageMenu.StillCamera);
        phase = new DecalSelection(decalFolder, SelectedTruck, Global, this);
    }

    /// <summary>
    /// An index of -1 stands for no particular decal, as when coming from the menus; after an edit,
    /// RouteDecalPlacement passes the index that the placement phase ended with.
    /// </summary>
    protected virtual void OpenDecalLayerPhase(int selectedDecalIndex)
    {
        // The flight is stopped before the camera is held, as a running flight would go on moving
        // it.
        StopFlight();
        HoldCamera();
        SetMenus(GarageMenu.CashRelated | GarageMenu.StillCamera);
        phase = new DecalLayerPhase(
            CurrentTruck!,
            CurrentBlanket,
            garage.DecalCameraRestrictor,
            CurrentCameraOrbit!,
            garageCameras,
            SelectedTruck,
            selectedDecalIndex,
            Global,
            this,
            this
        );
    }

    protected virtual void OpenDecalPlacementPhase(
        DecalPlacement decal,
        DecalCollectionData decalCollectionData,
        bool isNewDecal
    )
    {
        // The reset is saved before the phase opens, so it stays even if the player cancels the
        // decal.
        profile.LastPanelIndex = 0;
        database.SaveProfile();
        // && binds tighter than ||: an owned decal counts as purchased whether it is new or not,
        // and a text that is already on the truck counts without being owned. A new text still has
        // to be owned.
        bool decalPurchased = profile.Owns(new DecalData(decal.Info)) || decal is DecalTextPlacement && !isNewDecal;

        StopFlight();
        garageCameras.Select(CurrentCameraOrbit!);
        SetMenus(GarageMenu.CashRelated | GarageMenu.StillCamera);
        phase = new DecalAddPhase(
            CurrentTruck!,
            CurrentBlanket,
            decalCollectionData,
            CurrentCameraOrbit!,
            garageCameras,
            controller,
            garage.DecalCameraRestrictor,
            decal,
            decalPurchased,
            isNewDecal,
            Global.QualitySettings.MaxDecalCount,
            SelectedTruck,
            Global,
            Global.ControlsSettings.InvertYAxis,
            this,
            this
        );
    }

    /// <summary>
    /// Changes the decal's colour on bright paint alone: a text turns black, a pale picture takes
    /// the Blue entry, and other pictures keep their colour. The result is true in each case, so
    /// that the Route methods can return it directly.
    /// </summary>
    private bool PlaceNewDecal(DecalPlacement decal)
    {
        if (IsPaintBright())
        {
            if (decal is DecalTextPlacement)
                (decal.Color, decal.PaintMarkerLocation) = (Color.Black, PaintMenu.MARKER_POS_BLACK);
            else if (IsPale(decal.GetIconTexture()))
                (decal.Color, decal.PaintMarkerLocation) = GarageConstants.DefaultPartColors[Blue];
        }
        // A truck that has no decal data yet gets a new collection under its own TruckID.
        OpenDecalPlacementPhase(
            decal,
            SelectedTruck.DecalData ?? new DecalCollectionData(SelectedTruck.TruckID),
            isNewDecal: true
        );
        return true;
    }

    /// <summary>
    /// Goes by the first panel. A truck without panels, or with no paint on the first one, does not
    /// count as bright, and neither does a brightness of exactly 0.65.
    /// </summary>
    private bool IsPaintBright() =>
        PaintableCategorySelection.PanelsOf(SelectedTruck).FirstOrDefault()?.Paint is { } paint
        && paint.Colour.PerceivedBrightness() > BrightPaint;

    /// <summary>Whether no line or shadow of a picture would be seen on white paint.</summary>
    private static bool IsPale(Texture? picture)
    {
        const byte Half = 128;
        // Pixels with alpha below 128 are skipped; of the others, the darkest channel must reach
        // 128. So (200, 180, 130) passes, while a single (255, 255, 100) makes the whole picture
        // not pale. A picture with no visible pixel is pale, a null one is not.
        return picture != null
            && picture.Pixels.All(pixel => pixel.a < Half || Math.Min(pixel.r, Math.Min(pixel.g, pixel.b)) >= Half);
    }

    /// <summary>Edits copies, so that cancelling leaves the truck as it was.</summary>
    private void EditDecal(DecalLayerPhase.Edit edit)
    {
        var others = (DecalCollectionData)SelectedTruck.DecalData!.Clone();
        // Without this the decal would be there twice during the edit: once as the one being
        // placed and once among the others.
        others.TryRemoveClonedDecal(edit.Data);
        var decal = (DecalPlacement)edit.Data.Clone();
        // The new wording comes beside the decal data, so it has to be written into the clone;
        // other edits leave the clone as it was.
        if (edit is DecalLayerPhase.EditText changed && decal is DecalTextPlacement text)
            text.Text = changed.Text;
        OpenDecalPlacementPhase(decal, others, isNewDecal: false);
    }

    private bool RouteDecalMenu(IData data)
    {
        if (data is DecalMenu.Add)
            OpenDecalFolderSelection();
        else if (data is DecalMenu.Edit)
            OpenDecalLayerPhase(-1);
        else
        {
            // Whatever is neither Add nor Edit counts as leaving, so this method has no data that
            // it turns down.
            EnableTools();
            FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: false); // placing decals turns the view
            GoBack();
            decalTextureCache.Clear();
        }

        return true;
    }

    private bool RouteDecalChoice(IData data)
    {
        switch (data)
        {
            case DecalCategorySelection.Back:
                OpenDecalMainMenu();
                break;
            case DecalCategorySelection.Edit:
                OpenDecalLayerPhase(-1);
                break;
            case DecalCategorySelection.CategorySelected { Data.Name: var folder }
                when DecalSelection.DecalsOf(folder).Any():
                OpenDecalSelectionPhase(folder);
                break;
            // A category whose folder has no decals fails the condition above and ends up here, so
            // the player gets the folder list again instead of an empty selection.
            case DecalCategorySelection.CategorySelected or DecalSelection.Back:
                OpenDecalFolderSelection();
                break;
            case DecalCategorySelection.CustomTextSelected text:
                return PlaceNewDecal(new DecalTextPlacement(text.Data));
            case DecalSelection.DecalSelected chosen:
                return PlaceNewDecal(new DecalPlacement(chosen.Data.Info));
            default:
                return false;
        }

        return true;
    }

    private bool RouteDecalLayers(IData data)
    {
        // NoDecals goes the same way as Back, since without decals there is no layer to choose.
        if (data is DecalLayerPhase.Edit edit)
            EditDecal(edit);
        else if (data is DecalLayerPhase.Back or DecalLayerPhase.NoDecals)
            OpenDecalMainMenu();
        else
            return false;
        return true;
    }

    private bool RouteDecalPlacement(IData data)
    {
        if (data is not DecalAddPhase.EndDecalAddData ended)
            return false;
        // A new decal leads back to the menu it was started from; an edited one leads back to the
        // layers, with the same entry selected through ended.Data.
        if (ended.IsNewDecal)
            OpenDecalMainMenu();
        else
            OpenDecalLayerPhase(ended.Data);
        return true;
    }
}
