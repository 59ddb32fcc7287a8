/*
 * Leads the player from the return from the event to the usual garage. BeginAfterRace opens the
 * repair step; whenever a step ends, OnEnd passes it to RouteAfterRace, which picks the next one
 * by the type of the step that ended. Steps started through Begin get their menus set before they
 * are made, while those assigned straight to phase leave the menus as the step before had them.
 * The last step leads to Finish, which loads the normal garage.
 */
using System;
using System.Numerics;
using FOZ.Analytics.Events;
using FOZ.MysteryBox;
using JUXFramework;
using Steps = FOZ.Phases.Tutorial;

namespace FOZ;

// The second half of the tutorial: a repair, a radiator, a crate and the decal from it.
public partial class GameModeGarageTutorial
{
    private static readonly Vector2 onDoor = new(0.33f, 0.54f); // in the view of a parked truck

    // The notes leave the truck less room than the same screens do later.
    private static readonly FreePart[] besideBillOverNote = [new(870f, 210f, 60f, 300f)];
    private static readonly FreePart[] overShelfBesideNote = [new(60f, 240f, 1270f, 530f)];

    /// <summary>
    /// Fixed, so that the radiator selection starts from the same seed for each player.
    /// </summary>
    private readonly Seed tutorialVariantSeed = new(1234);

    private static CrateInfo TutorialCrate => Info.ByKey<CrateInfo>(Profile.TutorialCrate);
    /// <summary>
    /// Makes a new array on each read. LastPartIndex is a position in this array, so it is only
    /// right as long as the order stays the same.
    /// </summary>
    private static EnginePartCategoryInfo[] Categories => [.. Info.ByType<EnginePartCategoryInfo>()];

    /// <summary>
    /// Open calls this only if the race flag is set and there is a current truck, which the repair
    /// step relies on.
    /// </summary>
    private void BeginAfterRace()
    {
        skipTutorialMenu.SetActive(true);
        Begin(
            GarageMenu.Stats | GarageMenu.Wallet,
            () =>
                new Steps.Repairs([.. SelectedTruck.EquippedParts()], SelectedTruck, CurrentTruck!, Global, this, this),
            besideBillOverNote
        );
    }

    /// <summary>
    /// The order of the tutorial is fixed by these cases: each names the step that has just ended
    /// and starts its successor. To insert a step, change the case before it and add one for the
    /// new step. A sender that matches no case starts nothing.
    /// </summary>
    private void RouteAfterRace(IPhase sender)
    {
        switch (sender)
        {
            case Steps.Repairs:
                Begin(
                    GarageMenu.None,
                    () => new Steps.UpgradeCategoryParts(SelectedTruck, Global, this),
                    overShelfBesideNote
                );
                break;
            case Steps.UpgradeCategoryParts:
                // Points the profile at the radiator category before the next step is made. If the
                // radiator is the third category, the index is 2; without a match FindIndex would
                // give -1.
                profile.LastPartIndex = Array.FindIndex(Categories, category =>
                    category.Key == Steps.EngineCategoryRadiator.CategoryKey
                );
                CurrentTruck!.SetEngineCombineState(false);
                // Assigned without Begin, so the menus stay as they were for the step before, with
                // only the still camera.
                phase = new Steps.EngineCategoryRadiator(
                    SelectedTruck,
                    CurrentTruck,
                    Categories,
                    garage.ProbeAnchor,
                    decalTextureCache,
                    Global,
                    this,
                    this
                );
                break;
            case Steps.EngineCategoryRadiator:
                Begin(GarageMenu.Wallet, () =>
                    new Steps.RaditatorSelect(
                        SelectedTruck,
                        CurrentTruck!,
                        tutorialVariantSeed,
                        garage.ProbeAnchor,
                        decalTextureCache,
                        Global,
                        this,
                        this
                    )
                );
                break;
            case Steps.RaditatorSelect:
                // Also without Begin: the wallet that was shown for the radiator selection stays
                // on screen.
                phase = new Steps.EngineCategoryBack(
                    SelectedTruck,
                    CurrentTruck!,
                    Categories,
                    garage.ProbeAnchor,
                    decalTextureCache,
                    Global,
                    this,
                    this
                );
                break;
            case Steps.EngineCategoryBack:
                // Turns the camera back to the truck before the stats and the shelf come up again.
                FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: false);
                Begin(
                    GarageMenu.Stats | GarageMenu.Wallet,
                    () => new Steps.UpgradeCategoryMysteryBox(SelectedTruck, Global, this),
                    overShelfWithStats
                );
                break;
            case Steps.UpgradeCategoryMysteryBox:
                // The way out of the tutorial stays hidden from the moment the crate is granted
                // until EntryMysteryBox has ended.
                skipTutorialMenu.SetActive(false);
                GrantCrate();
                Begin(GarageMenu.Stats | GarageMenu.Wallet, () => new Steps.EntryMysteryBox(Global, this));
                break;
            case Steps.EntryMysteryBox:
                skipTutorialMenu.SetActive(true);
                Begin(GarageMenu.Wallet, () =>
                    new Steps.MysteryBoxInfo(mysteryBoxTimedRefresh, Global, this, this, this, this, this)
                );
                break;
            case Steps.MysteryBoxInfo:
                // StartCrate is called inside the lambda, so it runs only after Begin has set the
                // menus.
                Begin(GarageMenu.None, () =>
                    new Steps.MysteryBox(profile.StartCrate(TutorialCrate), Global, this, this)
                );
                break;
            case Steps.MysteryBox:
                BeginDecals();
                break;
            case Steps.Decals:
                FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: false);
                Begin(GarageMenu.None, () => new Steps.EntryEnd(Global, this));
                break;
            case Steps.EntryEnd:
                Finish();
                break;
        }
    }

    // Saved before the player reads of the crate, so that they still have it if they leave the game before they have
    // opened it.
    private void GrantCrate()
    {
        // Tops up to one crate and no further: a count of 0 becomes 1, while a profile that
        // already has one keeps its count.
        if (profile.Crates[TutorialCrate] == 0)
            profile.AddCrate(TutorialCrate, 1);
        database.SaveProfile();
    }

    /// <summary>
    /// Ends any camera flight first, then hands the orbit camera of the current truck to the decal
    /// step. A truck without decal data gets a new collection under its own ID.
    /// </summary>
    private void BeginDecals()
    {
        StopFlight();
        CameraMenuOrbit orbit = CurrentCameraOrbit!;
        garageCameras.Select(orbit);
        // Takes the first decal in the profile, so there has to be at least one by the time the
        // crate step ends.
        DecalPlacement prize = profile.OwnedDecals[0].Create();
        // The prize starts at 62 percent of its usual first size; the offset below is matched to
        // that size.
        prize.DecalScale = prize.Info.InitialScale * 0.62f;
        prize.ProjectorMoveOffset = onDoor; // fits on the door as it is
        phase = new Steps.Decals(
            CurrentTruck!,
            blanketColliders[profile.Trucks.SelectedIndex]!,
            SelectedTruck.DecalData ?? new DecalCollectionData(SelectedTruck.TruckID),
            orbit,
            garageCameras,
            controller,
            garage.DecalCameraRestrictor,
            prize,
            Global.QualitySettings.MaxDecalCount,
            SelectedTruck,
            Global,
            Global.ControlsSettings.InvertYAxis,
            this,
            this
        );
    }

    /// <summary>
    /// Clears the progress flag but leaves TutorialRaceComplete set. The camera and the selection
    /// states are settled before the load, as this mode closes with it.
    /// </summary>
    private void Finish()
    {
        Global.Achievements.UnlockTrainingWheels();
        profile.TutorialInProgress = false;
        Analytics.Raise(new TutorialEnd());
        StopFlight();
        HoldCamera();
        Actionables.ClearSelectionStates();
        GameModeMachine.Load(new GameModeGarage(GarageLoadMode.None));
    }
}
