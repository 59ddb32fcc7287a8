/*
 * Plays the tutorial once as a new player and takes a picture of each page on the way. Whole gives
 * the Tour its name and an empty preparation, and Follow does the visiting. It passes the privacy
 * page and, if it comes, the choice of language by hand, then sets the language of the pictures
 * and lets the visitor follow two tables of pages, with the crate opened between them. The order
 * is fixed, because each page can be reached only from the one before. FollowAll catches nothing,
 * so a step that fails ends the tour there.
 */
using EngineLayer;
using FOZ.Phases;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.Look;

/// <summary>All that a new player sees, from the first question to the end of the tutorial.</summary>
internal static class TutorialTour
{
    // Each row leads from the page above it to the next.
    private const string UpToTheCrate = """
        first question       wait phase SkipTutorial
        welcome              choose yesButton; wait phase AquireCheque
        cheque               choose continueButton
        empty garage         choose continueButton; wait phase EntryBarnFind
        yard                 choose BuyTruckButton; wait phase BarnFind
        yard 2               choose continueButton
        yard 3               choose continueButton
        yard 4               choose continueButton
        name                 choose BuyButton; wait control doneButton
        first truck          text Mud Hen; key press Escape; wait 0.5; key press Return; wait phase EntryRace
        venue                choose SingleEventButton; wait phase SingleEventSelection
        venue 2              choose continueButton
        venue 3              choose continueButton
        kinds                choose selectButton
        kinds 2              choose continueButton
        kinds 3              choose continueButton
        kinds 4              choose continueButton
        kinds 5              choose continueButton
        standings            wait 1; choose selectButton; wait phase FreestyleStandings
        run                  choose next; wait phase Freestyle; wait 5
        results              key press Escape; choose endRun; choose yesButton; wait phase FreestyleLeaderboard; wait 4
        repairs              choose next; wait phase Repairs
        repairs 2            choose continueButton
        repairs 3            choose continueButton
        workshop             choose continueButton; choose repairButton; wait phase UpgradeCategoryParts
        workshop 2           choose continueButton
        workshop 3           choose continueButton
        workshop 4           choose continueButton
        workshop 5           choose continueButton
        workshop 6           choose continueButton
        workshop 7           choose continueButton
        parts                choose Parts; wait phase EngineCategoryRadiator
        radiator             choose selectButton; wait phase RaditatorSelect
        radiator 2           choose continueButton
        radiator 3           choose continueButton
        radiator 4           choose continueButton
        radiator bought      choose buyButton
        parts back           choose backButton; wait phase EngineCategoryBack
        workshop back        choose backButton; wait phase UpgradeCategoryMysteryBox
        garage               choose backButton; wait phase EntryMysteryBox
        crate                choose MysteryBox; wait phase MysteryBoxInfo
        boxes                choose openButton; wait phase MysteryBox
        """;

    /// <summary>
    /// The first row only waits, because OpenCrate has already led away from the boxes. The last
    /// waits for the garage mode, so the picture called "home" is taken after the tutorial.
    /// </summary>
    private const string FromThePrize = """
        prize                wait control actionButton
        decal                choose actionButton; wait phase Decals
        decal 2              choose continueButton
        decal 3              choose continueButton
        decal 4              choose continueButton
        decal 5              choose continueButton
        decal 6              choose continueButton
        decal 7              choose continueButton
        decal 8              choose continueButton
        decal 9              choose continueButton
        end                  wait 0.5; choose buyButton; wait phase EntryEnd
        home                 choose continueButton; wait mode GameModeGarage
        """;

    /// <summary>
    /// Nothing is prepared: the visitor's data folder is new and empty, and a profile made as in
    /// Players would no longer be that of a new player.
    /// </summary>
    public static Tour Whole { get; } = new("tutorial", static _ => { }, Follow);

    private static void Follow(Visitor visitor)
    {
        // SetLanguage comes only further down, so the button is looked up by its text in the
        // language the game has started in.
        string accept = Language.GetTranslation("privacy_accept");
        visitor.WaitUntil(() => ShownScreens.FindControl(accept) != null);
        visitor.Show("privacy");
        visitor.Play("choose " + accept);
        // The choice of language may be left out. Waiting for either phase makes sure that the
        // check below doesn't look too early and miss it.
        visitor.WaitUntil(static () => Phase.GetActivePhase() is LanguageSelect or Phases.Tutorial.SkipTutorial);
        if (Phase.GetActivePhase() is LanguageSelect)
        {
            visitor.Show("language");
            // English is only a way past this page; SetLanguage puts the wanted language in its
            // place once the next phase has come.
            visitor.Play("choose " + nameof(SystemLanguage.English));
            visitor.WaitUntil(static () => Phase.GetActivePhase() is Phases.Tutorial.SkipTutorial);
        }
        // This has to come before the tables, whose pictures are to be in the wanted language.
        // Their steps stay in English, as Play translates the names of the controls.
        visitor.SetLanguage();
        visitor.FollowAll(UpToTheCrate);
        // How many boxes it takes isn't known beforehand, so no row of a table could do this. If
        // the third box wins, Box 1, Box 2 and Box 3 are chosen. The last row above has waited for
        // the phase in which they can be.
        visitor.OpenCrate();
        visitor.FollowAll(FromThePrize);
    }
}
