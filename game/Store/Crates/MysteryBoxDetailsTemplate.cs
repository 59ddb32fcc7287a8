/*
 * Builds the layout of the crate list screen and can fill it with sample data. Build places the
 * crate model on a stage beside a column with the crate list, description and timer, and stores
 * each part that is needed later in the MysteryBoxDetailsUI. Texts that start empty are filled in
 * after the build. Turntable sits on the model panel and turns whatever item the panel shows at
 * the time.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.MysteryBox;
using JUXFramework;

namespace FOZ;

internal sealed class MysteryBoxDetailsTemplate() : ScreenTemplate<MysteryBoxDetailsUI>(MysteryBoxDetailsMenu.AssetPath)
{
    private const float ColumnWidth = 760f;

    public override IMenu Sample()
    {
        // Two crates are enough for a sample, and deriving the count from the Id gives crates with
        // different Ids different numbers.
        var crates = Info.ByType<CrateInfo>()
            .Take(2)
            .Select(crate => new CrateListItemSettings(crate, 4 - crate.Id, crate));
        var menu = new MysteryBoxDetailsMenu(crates, Nobody<MysteryBoxDetailsMenu.IListener>(), isSubbed: false);
        menu.MoveTo(0, immediate: true);
        menu.SetCrateAvailability(true);
        // 11527 seconds are 3 hours, 12 minutes and 7 seconds, so each field of the timer has
        // something to show.
        menu.UpdateTimer(TimeSpan.FromSeconds(11527));
        return menu;
    }

    protected override void Build(RectPlacement screen, MysteryBoxDetailsUI ui)
    {
        // The first inset contains ColumnWidth, which also sizes the menu column below, so a
        // change to that constant affects both.
        RectPlacement stage = screen.Piece("Stage").Fill(Theme.Margin + ColumnWidth + 60f, Theme.Margin, 240f, 240f);
        stage
            .Piece("Sunburst")
            .At(TextAlign.Center, 0f, 0f, 10f, 10f)
            .SceneObject.AddComponent<Sunburst>()
            .Shine(Tier.Common, 1900f);
        ui.model = stage.Models();
        ui.model.ItemRotation = Rotations.Euler(-18f, 0f, 0f) * Rotations.Euler(0f, 148f, 0f);
        ui.model.InnerPadding = 0.86f;
        ui.model.SceneObject.AddComponent<Turntable>();
        ui.count = stage.Heading("", 190f, TextAlign.Right).At(TextAlign.BottomRight, 40f, 0f, 400f, 220f);

        screen.Header("mysterybox_title");
        RectPlacement column = screen.MenuColumn(ColumnWidth);
        ui.list = column.Column("Crates");
        RectPlacement about = column.Box("About");
        ui.crateName = about.Heading("", 72f).Sized(0f, 84f);
        ui.description = about.Label("", 42f, TextAlign.TopLeft, ThemeColors.Quiet);
        ui.timerPanel = column.Box("Timer");
        (ui.timerCaption, ui.timer) = ui.timerPanel.Fact(size: 50f, color: ThemeColors.Cash);
        ui.extraCratesButton = column.Button("More").With(Icon.Cart).Says("mysterybox_get_more");

        // HeldBack takes the crate name, so the About box has to be built before this button.
        ui.openButton = screen.MainButton("Open").HeldBack(ui.crateName);
        ui.adsPanel = screen
            .Row("Advert", 14f)
            .Aligned(TextAlign.Right)
            .At(TextAlign.BottomRight, Theme.Margin + 660f, 64f, 600f, 132f);
        ui.adsPanel.Icon(Icon.Play, 44f, ThemeColors.Cash);
        ui.adsPanel.Label("", 42f).OneLine().Says("adverts_watch");
        ui.backButton = screen.Footer().Back();
    }

    /// <summary>Sways the crate from side to side, which never takes it out of its window.</summary>
    private sealed class Turntable : Component
    {
        /// <summary>
        /// Found on the same scene object, which is why Build adds the Turntable to the model panel
        /// and not to the stage.
        /// </summary>
        private GameObjectDisplayPanel panel = null!;

        protected override void OnCreated() => panel = GetComponent<GameObjectDisplayPanel>()!;

        protected override void OnFrame()
        {
            // The panel can be empty, or its item replaced, so the item is looked up each frame.
            // The sine swings it up to 16 degrees either way, with a full sway taking 2π / 0.7, or
            // about 9 seconds, in unscaled time.
            if (panel.DisplayItem.Exists())
                panel.DisplayItem.Placement.LocalRotation = Rotations.Euler(
                    0f,
                    16f * MathF.Sin(0.7f * Clock.UnscaledTime),
                    0f
                );
        }
    }
}
