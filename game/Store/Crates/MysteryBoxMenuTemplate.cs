/*
 * Builds the screen on which the player smashes boxes, and the boxes themselves. Build lays out
 * the fixed parts once, while MysteryBoxMenu calls AddBox for each box of its game, since the
 * number isn't known before. AddBox stacks the hidden contents, the lid and the focus frame in
 * that order, because later children are drawn over earlier ones. Sizes come from the constants at
 * the top, and the boards are worked out from them.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.MysteryBox;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

internal sealed class MysteryBoxMenuTemplate() : ScreenTemplate<MysteryBoxMenuUI>(MysteryBoxMenu.AssetPath)
{
    private const int Columns = 4,
        Boards = 4;
    private const float BoxWidth = 400f,
        BoxHeight = 290f,
        Gap = 32f,
        Batten = 44f;

    private static readonly Color wood = Color.Hex(0xB98447),
        darkWood = Color.Hex(0x6E4722),
        stencil = Color.Hex(0x2A1A0C, 0.72f);

    public override IMenu Sample()
    {
        var game = new PickACrate(
            new MysteryBox.MysteryBox(Info.ByKey<CrateInfo>("mysterybox_premium"), Context.Current.Get<Profile>())
        );
        var menu = new MysteryBoxMenu(game, Nobody<MysteryBoxMenu.IListener>());
        foreach (Tier tier in Enum.GetValues<Tier>())
        {
            // Uses the odd box numbers, so opened and closed boxes alternate. A tier of value 1
            // lands on box 3 with 250 << 1, or 500. The crate needs more boxes than the highest
            // index used here.
            menu.SetBoxCash(2 * (int)tier + 1, new CashReward(250 << (int)tier, 1f, tier));
            menu.SetBoxRarity(2 * (int)tier + 1, tier);
        }
        return menu;
    }

    /// <summary>
    /// Places a box in a grid centred on the board, filled from the top left. With 10 boxes there
    /// are (10 + 3) / 4 = 3 rows. Box 5 is in column 1 of row 1, so x is (1 - 1.5) * 432 = -216 and
    /// y is 0. A last row that isn't full starts at the left like the others.
    /// </summary>
    public static MysteryBoxRewardItem AddBox(RectPlacement board, int index, int count)
    {
        int rows = (count + Columns - 1) / Columns;
        float x = (index % Columns - (Columns - 1) * 0.5f) * (BoxWidth + Gap),
            y = ((rows - 1) * 0.5f - index / Columns) * (BoxHeight + Gap);
        var button = board.Tile<ButtonExtended>($"Box {index + 1}").At(TextAlign.Center, x, y, BoxWidth, BoxHeight);
        var box = button.SceneObject.AddComponent<MysteryBoxRewardItem>();
        box.button = button;
        AddContents(box);
        // The index is the seed, so a box has the same boards each time the screen is opened,
        // while its neighbours differ.
        box.lid = AddLid(button.Rect, new Random(index));
        // Has to come after AddLid, which would otherwise put the lid on top of the frame.
        button.Rect.FindChild("Frame")!.SiblingIndex = button.Rect.Children.Count - 1; // the focus shows over the boards
        button.GetComponent<ButtonLook>()!.Swell = 1.06f;
        return box;
    }

    protected override void Build(RectPlacement screen, MysteryBoxMenuUI ui)
    {
        // Created before the board, so the rays of the prize are drawn behind the boxes. It has
        // the board's position, which Collapse relies on to line up the two.
        RectPlacement stage = screen.Piece("Stage").At(TextAlign.Center, 0f, -86f, 10f, 10f);
        ui.sunburst = stage
            .Piece("Sunburst")
            .At(TextAlign.Center, 0f, 130f, 10f, 10f)
            .SceneObject.AddComponent<Sunburst>();
        (ui.title, ui.note) = screen.Header();
        ui.board = screen.Piece("Board").At(TextAlign.Center, 0f, -86f, 10f, 10f);

        RectPlacement texts = screen.Piece("Prize").At(TextAlign.Center, 0f, -360f, 1600f, 280f);
        ui.prizeTexts = texts.SceneObject.AddComponent<UiGroup>();
        // Invisible until Collapse raises it with the prize.
        ui.prizeTexts.Alpha = 0f;
        ui.tier = texts.Heading("", 60f, TextAlign.Center).Along(TextAlign.Top, 70f);
        ui.prizeName = texts.Heading("", 130f, TextAlign.Center).Along(TextAlign.Top, 150f, 64f);
        ui.bottomText = texts.Label("", 44f, TextAlign.Center).Along(TextAlign.Bottom, 60f);

        var actions = screen
            .Row("Actions", 36f)
            .Aligned(TextAlign.Right)
            .At(TextAlign.BottomRight, Theme.Margin, 64f, 1200f, Theme.ButtonHeight);
        // These appear where the player was just smashing boxes, so they are held back until the player has seen the
        // prize.
        ui.actionButton = actions
            .Button("Use")
            .With(Icon.Wrench)
            .Sized(560f, 0f)
            .Says("mysterybox_use_prize")
            .HeldBack();
        ui.nextCrateButton = actions
            .Button("Next")
            .With(Icon.Crate)
            .Sized(560f, 0f)
            .Says("mysterybox_next_crate")
            .HeldBack();
        ui.continueButton = actions
            .Button("Continue")
            .With(Icon.Check)
            .Sized(560f, 0f)
            .Says("menu_continue")
            .HeldBack();
        ui.backButton = screen.Footer().Back();
    }

    private static void AddContents(MysteryBoxRewardItem box)
    {
        RectPlacement contents = box.contents = box.button.Rect.Piece("Contents");
        contents.Shape("Back", ThemeColors.PanelSolid).Radius = 8f;
        RectPlacement window = contents.Piece("Window");
        // The rays reach beyond the box, so they are clipped to the window. The rim, picture and
        // caption are outside it and stay whole.
        window.SceneObject.AddComponent<UiClip>();
        box.sunburst = window
            .Piece("Sunburst")
            .At(TextAlign.Center, 0f, 24f, 10f, 10f)
            .SceneObject.AddComponent<Sunburst>();
        box.rim = contents.Shape("Rim", ThemeColors.Edge);
        (box.rim.Radius, box.rim.Border) = (8f, 5f);
        box.picture = contents.Image("Picture").At(TextAlign.Center, 0f, 24f, 280f, 160f).Hidden();
        box.model = contents.Models();
        ((RectPlacement)box.model.Placement.Parent!).Fill(bottom: 52f).Hidden();
        box.caption = contents.Heading("", 54f, TextAlign.Center).Along(TextAlign.Bottom, 68f, 8f, 16f);
        // One mark for each find needed to win, 28 units apart: they start at x = 20, 48, 76 and
        // so on. SetFinds colours them from the left.
        box.finds =
        [
            .. Enumerable
                .Range(0, PickACrate.FindsToWin)
                .Select(i =>
                    contents
                        .Shape("Find", ThemeColors.Edge, Theme.Slant)
                        .At(TextAlign.TopLeft, 20f + 28f * i, 18f, 20f, 26f)
                ),
        ];
        // Stays hidden until Open or Burst, so the reward can't be seen through gaps between the
        // boards.
        contents.Hidden();
    }

    // Every child of the lid is a piece that flies off by itself.
    private static RectPlacement AddLid(RectPlacement box, Random random)
    {
        RectPlacement lid = box.Piece("Lid");
        // 290 / 4 gives 72.5 for each board, of which 4 are left as a gap. The centres lie at
        // -108.75, -36.25, 36.25 and 108.75.
        const float height = BoxHeight / Boards;
        for (int i = 0; i < Boards; i++)
            Plank(
                0f,
                (i - (Boards - 1) * 0.5f) * height,
                BoxWidth,
                height - 4f,
                shade: 0.3f + 0.25f * random.NextSingle()
            );
        foreach (float side in (float[])[-1f, 1f])
            Plank(0f, side * (BoxHeight - Batten) * 0.5f, BoxWidth, Batten, shade: 0.15f);
        foreach (float side in (float[])[-1f, 1f])
        {
            RectPlacement batten = Plank(side * (BoxWidth - Batten) * 0.5f, 0f, Batten, BoxHeight, shade: 0.05f);
            foreach (TextAlign end in (TextAlign[])[TextAlign.Top, TextAlign.Bottom])
                batten.Shape("Nail", Color.Hex(0x2B2F36)).At(end, 0f, 15f, 14f, 14f).Radius = 7f;
        }
        // A child of the lid like the planks, so it flies off with them. It is tilted by up to 5
        // degrees either way.
        lid.Heading("?", 200f, TextAlign.Center, stencil)
            .At(TextAlign.Center, 0f, 0f, 200f, 240f)
            .Rect.Rotate(0f, 0f, 10f * random.NextSingle() - 5f);
        return lid;

        // Adds one piece to the lid, with its shadow, grain and nails as children so that they
        // move along with it. A higher shade is darker: the boards get 0.3 to 0.55, the battens in
        // front less.
        RectPlacement Plank(float x, float y, float width, float depth, float shade)
        {
            RectPlacement plank = lid.Piece("Plank").At(TextAlign.Center, x, y, width, depth);
            plank.Shape("Shadow", Color.Black.WithAlpha(0.5f)).Softness = 9f;
            UiShape face = plank.Shape("Face", Color.Lerp(wood, darkWood, shade + 0.25f));
            face.TopColor = Color.Lerp(wood, darkWood, shade);
            face.Radius = 4f;
            // Only pieces wider than they are deep get grain, as the lines run across, which
            // leaves out the side battens. A line starts within 200 units and is at most 190 long,
            // so it stays inside the width of 400.
            for (int line = 0; line < 4 && width > depth; line++)
                plank
                    .Shape("Grain", darkWood.WithAlpha(0.4f))
                    .At(
                        TextAlign.Left,
                        200f * random.NextSingle(),
                        depth * 0.8f * (random.NextSingle() - 0.5f),
                        70f + 120f * random.NextSingle(),
                        3f
                    );
            return plank;
        }
    }
}
