/*
 * Lists the pages of the garage as text tables in the format that Page.ReadAll reads, one for each
 * area. Indentation carries the way: the steps to a page are those of the rows it lies behind,
 * followed by its own. Pages come out from top to bottom, so what one row leaves behind, such as a
 * photo or a bought decal, can matter to rows below it. A blank row would make ReadAll throw, as
 * it looks at the first letter of each name.
 */
namespace FOZ.Look;

/// <summary>The pages of the garage. Each is visited from the hub, so rows can be added anywhere.</summary>
internal static class GarageTours
{
    /// <summary>
    /// Pro stands apart from this list, because it describes a different truck.
    /// </summary>
    public static (string Name, string Pages)[] All { get; } =
    [("hub", Hub), ("workshop", Workshop), ("parts", Parts), ("panels", Panels), ("looks", Looks), ("tools", Tools)];

    /// <summary>
    /// The row practice, for example, becomes the page single-event-kinds-practice, with the steps
    /// "choose SingleEventButton; choose selectButton; choose practiceIcon". The gallery is visited
    /// on both sides of photo-taken, so photos-none must stay above that row and photos below it.
    /// </summary>
    private const string Hub = """
        hub              wait 1
        exit             choose ExitButton
        single event     choose SingleEventButton
          kinds          choose selectButton
            practice     choose practiceIcon
        career           choose CareerButton
          events         choose selectButton
        achievements     choose Achievements
          end            mouse move 640 400; mouse scroll -40
        leaderboards     choose Leaderboards
          freestyle      choose selectButton
          mud bogging    choose mudBoggingIcon; wait 1; choose selectButton
        crates           choose MysteryBox
          boxes          choose openButton
            opened       choose Box 1
        options          choose Options
          controls       choose controlsButton
          graphics       choose graphicsButton
            end          mouse move 640 400; mouse scroll -40
          sound          choose audioButton
          credits        choose credits
          saved          choose uploadCloudSave
          backups        choose restoreBackup
            list         choose yesButton
        photos-none      choose GalleryButton
        photo-taken      choose ScreenshotButton
        photos           choose GalleryButton
          share          choose uploadButton; wait control yesButton
        next-bay         choose rightButton
        previous-bay     choose leftButton; wait 1; choose leftButton
        """;

    /// <summary>
    /// The rows second, third and last each start from the truck yard, not from one another, which
    /// is why third goes right twice. The row repairs comes before repaired, while there is still
    /// something to repair. The truck yard returns in brackets to lead to buy without a second
    /// picture named workshop-truck-yard.
    /// </summary>
    private const string Workshop = """
        workshop             choose UpgradesButton
          second-row         focus SellTruck
          truck-yard         choose BuyTruck; wait control BuyButton
            second           choose rightButton; wait 1; wait control BuyButton
            third            choose rightButton; wait 1; wait control BuyButton; choose rightButton; wait 1; wait control BuyButton
            last             choose leftButton; wait 1; wait control BuyButton
          garages            choose UpgradeGarage
            workshop         choose RightArrow
            headquarters     choose RightArrow; wait 1; choose RightArrow
          repairs            choose Repairs
          setup              choose Setup
            front-height     choose Front ride height
            front-stiffness  choose Front stiffness
            rear-pressure    choose Rear tyre pressure
          sell               choose SellTruck
            sure             choose SellButton
          repaired           choose Repairs; choose repairButton
          (truck-yard)       choose BuyTruck; wait control BuyButton
            buy              choose BuyButton
        """;

    /// <summary>
    /// The workshop is in brackets because its picture belongs to the Workshop table, but it still
    /// gives its name and steps to the rows below. A name without steps is also the control to
    /// choose: engine block yields the page workshop-parts-engine-block, whose steps end in "choose
    /// engine block".
    /// </summary>
    private const string Parts = """
        (workshop)          choose UpgradesButton
          parts             choose Parts
            engine block
            carburettor
            air scoop
            supercharger
            turbocharger
            intercooler
            radiator
            rocker covers
            exhaust
            gearbox
            gear stick
            fuel tank
            chassis
            axles
            suspension
            wheels
              front         submit
            tyres
              front         submit
            seat
            bull bar
              next          choose RightButton
                bought      choose buyButton
        """;

    /// <summary>
    /// Only the rear bumper goes one level deeper: next is reached by "choose UpgradesButton;
    /// choose Panels; choose rear bumper; choose RightButton".
    /// </summary>
    private const string Panels = """
        (workshop)          choose UpgradesButton
          panels            choose Panels
            cab
            bonnet
            front arches
            grille
            front bumper
            tray
            tailgate
            rear bumper
              next          choose RightButton
        """;

    /// <summary>
    /// The text decal is bought before layers is opened, so that there is one to edit and remove.
    /// The rows kinds, badges and place return in brackets on the way to side; without brackets,
    /// their page names would come up twice. Single spaces, as in MUD QUEEN, don't end a cell, so
    /// they can stand within a step.
    /// </summary>
    private const string Looks = """
        (workshop)          choose UpgradesButton
          paint             choose Paint
            whole body
            running gear
            wheels
              front         submit
          decals            choose Decals
            kinds           choose addButton
              badges        choose decal_badges_star
                place       choose decal_badges_star; wait phase DecalAddPhase
                  colour    choose colourButton
                  size      choose scaleButton
              text          choose decal_text
                place       text MUD QUEEN; choose DoneButton; wait phase DecalAddPhase
                  bought    choose buyButton; wait phase DecalMenu
            layers          choose editButton; wait phase DecalLayerPhase
              remove        choose removeButton
            (kinds)         choose addButton
              (badges)      choose decal_badges_star
                (place)     choose decal_badges_star; wait phase DecalAddPhase
                  side      choose cameraAlignButton
        """;

    /// <summary>
    /// The tools have no steps of their own, so renaming one changes both the name of its picture
    /// and the control that is looked for.
    /// </summary>
    private const string Tools = """
        (workshop)          choose UpgradesButton
          tools             choose Tools
            timing light
            air compressor
            trolley jack
            engine stand
            welder
            roller cabinet
            wheel dolly
            engine crane
            engine analyser
            tyre press
            frame press
            lathe
            boring mill
            dynamometer
        """;

    /// <summary>What is different for a truck whose body can't be changed.</summary>
    public const string Pro = """
        hub                 wait 1
        workshop            choose UpgradesButton
          no-panels         focus Panels
          parts             choose Parts
            engine block
            chassis
            wheels
              front         submit
          paint             choose Paint
            running gear
          sell              choose SellTruck
        """;
}
