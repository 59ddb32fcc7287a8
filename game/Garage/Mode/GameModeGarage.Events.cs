/*
 * Opens the event lists, the careers, the prompt between career events and the photo gallery, and
 * routes what the player chooses there. Opening the careers or the gallery starts a flight to the
 * wall and the matching Close method starts the flight back, so the routes out of them call Close
 * before they open anything else. RouteCareerPrompt and RoutePrize also fill waysBack, the stack
 * of actions that lead back, so that a visit to the workshop can return to the prompt.
 */
using System.Collections.Generic;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

// The ways out of the garage, into a single event or a career; and the gallery, which shares the career's flight to the
// wall.
public partial class GameModeGarage
{
    private IPhase? displaced; // the phase that is being ended from outside, by code that opens the next one itself

    private static IEnumerable<CareerInfo> AllCareers => Info.ByType<CareerInfo>();

    protected virtual void OpenEventSelectSingle(IEnumerable<LevelInfo> levels)
    {
        SetMenus(GarageMenu.StillCamera);
        phase = new EventSelectSingle(levels, Global, this);
    }

    protected virtual void CloseEventSelectSingle() { }

    protected virtual void OpenEventTypeCareer(IEnumerable<CareerInfo> careers)
    {
        SetMenus(GarageMenu.StillCamera);
        garage.CareerBelts.ShowLockedBelts(true);
        phase = new EventTypeCareer(careers, Global, this, this);
        PerformBeltPan(panningToBelts: true);
    }

    /// <summary>
    /// Takes back what OpenEventTypeCareer did to the belts and sends the camera back to the truck.
    /// </summary>
    protected virtual void CloseEventTypeCareer()
    {
        garage.CareerBelts.Highlight(null);
        garage.CareerBelts.ShowLockedBelts(false);
        PerformBeltPan(panningToBelts: false);
    }

    protected virtual void OpenEventSelectCareer(CareerData career)
    {
        SetMenus(GarageMenu.StillCamera);
        phase = new EventSelectCareer(career, Global, this);
    }

    protected virtual void CloseEventSelectCareer() { }

    protected virtual void OpenGallery()
    {
        SetMenus(GarageMenu.StillCamera);
        phase = new Gallery(garage.PhotoGallery, Global, this);
        PerformGalleryPan(panningToGallery: true);
    }

    protected virtual void CloseGallery() => PerformGalleryPan(panningToGallery: false);

    private void OpenCareerPrompt()
    {
        SetMenus(GarageMenu.All);
        // The pattern is false both when there is no current career and when the career is not a
        // championship.
        phase = new CareerUpgradePrompt(profile.CurrentCareer is { Info.IsChampionship: true }, Global, this);
    }

    private bool RouteSingleEvent(IData data)
    {
        CloseEventSelectSingle();
        if (data is EventInfo chosen)
            LoadIntoLevel(chosen);
        else if (data is EventSelectSingle.Back)
            OpenGarageEntry();
        else
            return false;
        return true;
    }

    private bool RouteCareerChoice(IData data)
    {
        CloseEventTypeCareer();
        switch (data)
        {
            case EventTypeCareer.Back:
                OpenGarageEntry();
                return true;
            case EventTypeCareer.SelectCareer:
                // A career may continue with another truck than the one that was selected.
                database.SaveProfile();
                // Textures cached for the truck selected before are dropped, and then the view
                // jumps to the slot that is selected now.
                decalTextureCache.Clear();
                FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: true);
                // Relies on the career having been stored in the profile by the time SelectCareer
                // arrives.
                OpenEventSelectCareer(profile.CurrentCareer!);
                return true;
            default:
                return false;
        }
    }

    private bool RouteCareerEvent(IData data)
    {
        CloseEventSelectCareer();
        switch (data)
        {
            case EventSelectCareer.Back:
                OpenEventTypeCareer(AllCareers);
                return true;
            case EventSelectCareer.LevelSelect next:
                // Control leaves the garage here: no phase is opened, as the career mode that is
                // loaded takes over.
                Actionables.ClearSelectionStates();
                HoldCamera();
                GameModeMachine.Load(new GameModeCareer(next.Info, skipIntro: false));
                return true;
            default:
                return false;
        }
    }

    private bool RouteCareerPrompt(IData data)
    {
        switch (data)
        {
            case CareerUpgradePrompt.Leave:
                OpenGarageEntry();
                return true;
            case CareerUpgradePrompt.Upgrades:
                // Pushed as a method and not as a lambda, because RoutePrize looks for this very
                // entry in waysBack.
                waysBack.Push(OpenCareerPrompt);
                OpenWorkshop();
                return true;
            case CareerUpgradePrompt.Continue:
                // The player may have selected another truck, or sold the career's: the chooser asks about that.
                if (profile.CurrentCareer is { } career && career.PlayerTruckID == profile.Trucks.Selected?.TruckID)
                    OpenEventSelectCareer(career);
                else
                    OpenEventTypeCareer(AllCareers);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Ends the phase that the crates lay over, and opens the one where the prize is put on the truck.
    /// </summary>
    private bool RoutePrize(IData data)
    {
        // Has to be read before the phase is ended and waysBack is cleared. Delegates made from
        // the same method on the same object are equal, so Contains finds the entry that
        // RouteCareerPrompt pushed.
        bool isBetweenEvents = phase is CareerUpgradePrompt || waysBack.Contains(OpenCareerPrompt);
        // Set just while ForceEnd runs; if it stayed set, it would go on pointing to a phase that
        // is already over.
        displaced = phase;
        phase!.ForceEnd();
        displaced = null;
        waysBack.Clear();
        // The stack is rebuilt from the bottom: first the prompt, if there was one, then the
        // workshop. Backing out of the prize thus reaches the workshop first and the prompt after
        // it.
        if (isBetweenEvents)
            waysBack.Push(OpenCareerPrompt);
        waysBack.Push(OpenWorkshop);
        if (data is MysteryBoxes.DecalContextAction won)
            return PlaceNewDecal(new DecalPlacement(won.Decal.Info));
        // A part goes on to the shop, which yields true; data that is neither a decal nor a part
        // yields false.
        return data is MysteryBoxes.PartContextAction reward && OpenShopForReward(reward.Part);
    }

    /// <summary>
    /// Takes no data, because the gallery has one way out: back to the garage entry.
    /// </summary>
    private bool RouteGallery()
    {
        CloseGallery();
        OpenGarageEntry();
        return true;
    }
}
