/*
 * Builds the layout that PaintMenu works on, and offers a sample of it that needs no truck. Build
 * makes the wheel with its footer, the two next buttons, a row of area orbs and the two colour
 * tabs. Orbs and tabs each get a toggle group, and also a VirtualSelectableGroup for the next
 * buttons to step through. Everything is built here whatever the paint, and PaintMenu then hides
 * what the present one has no use for.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class PaintMenuTemplate() : ScreenTemplate<PaintMenuUI>(PaintMenu.AssetPath)
{
    public override IMenu Sample()
    {
        var paint = new PaintUtility(new SamplePaint(PaintMode.Colorable, "paint_engine"));
        var menu = new PaintMenu(paint, Nobody<PaintMenu.IListener>());
        menu.SetPosition(paint.GetMarkerPosition(0));
        menu.SetActiveOrb(0);
        menu.UpdatePaintCost(400);
        return menu;
    }

    protected override void Build(RectPlacement screen, PaintMenuUI ui)
    {
        var footer = ui.BarGroup = screen.ColorWheel(ui, "menu_paint", "paint_next_type");
        ui.PaintWheelGroup = ui.Dock.SceneObject.AddComponent<UiGroup>();
        ui.NextOrb = footer
            .HintButton("paint_next_area", ActionableType.RightBumper, EngineLayer.Key.Tab)
            .Changes(PressEffect.View);
        ui.NextColor = footer
            .HintButton("paint_other_colour", ActionableType.RightBumper, EngineLayer.Key.Tab)
            .Changes(PressEffect.View);

        var orbs = ui.Dock.Row("Areas", 16f).Aligned(TextAlign.Center).At(TextAlign.Bottom, 0f, -190f, 680f, 170f);
        orbs.Panel("Panel", leans: true).Loose();
        ui.PaintOrbArea = orbs.SceneObject.AddComponent<UiGroup>();
        var areas = orbs.SceneObject.AddComponent<ButtonToggleGroup>();
        // Four holders of 140 take 560 of the row's 680; a fifth would make 700 and no longer fit.
        // Areas are numbered from 1 here, while PaintMenu counts its orbs from 0.
        ui.PaintOrbs =
        [
            .. Enumerable
                .Range(1, PaintUtility.MostChannels)
                .Select(area => AreaOrb(orbs.Piece("Area").Sized(140f, 170f), area, areas)),
        ];
        // The orbs must exist by now, as Group reads the first one.
        ui.PaintOrbGroup = Group(screen, ui.PaintOrbs);

        var tabs = ui.Dock.Row("Colours", 16f).At(TextAlign.Bottom, 0f, -124f, 700f, 92f);
        var colours = tabs.SceneObject.AddComponent<ButtonToggleGroup>();
        ui.PrimaryColor = tabs.Tab("Primary", colours).Says("paint_main_colour").PassedBy();
        ui.AlternateColor = tabs.Tab("Alternate", colours).Says("paint_pearl_colour").PassedBy();
        ui.ColorGroup = Group(screen, [ui.PrimaryColor, ui.AlternateColor]);
    }

    private static PaintOrb AreaOrb(RectPlacement holder, int number, ButtonToggleGroup group)
    {
        // A rim that black paint stands out against.
        var rim = holder.Shape("Rim", ThemeColors.Edge).At(TextAlign.Center, 0f, 0f, 100f, 100f);
        // At 140 across against the rim's 100, the mark reaches 20 beyond it on each side.
        var mark = holder.Shape("Mark", ThemeColors.Accent).At(TextAlign.Center, 0f, 0f, 140f, 140f);
        (rim.Radius, mark.Radius) = (50f, 70f);

        var orb = holder.Orb($"Area {number}", 88f).At(TextAlign.Center, 0f, 0f, 130f, 130f);
        orb.ToggleGroup = group;
        orb.scaleFactor = 1.8f;
        orb.SceneObject.AddComponent<ChosenMark>().mark = mark;
        return orb;
    }

    /// <summary>
    /// The members must not be empty, because the first becomes the default.
    /// </summary>
    private static VirtualSelectableGroup Group(RectPlacement screen, UiButton[] members)
    {
        var group = screen.Piece("Group").SceneObject.AddComponent<VirtualSelectableGroup>().PassedBy();
        group.buttons = [.. members];
        group.defaultButton = members[0];
        return group;
    }
}
