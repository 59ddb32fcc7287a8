/*
 * Tests where the layout components put their children: rows, columns, grids, aspect fitters and
 * the scaling of the screen itself. Each test builds a small tree, runs a frame so that the layout
 * is worked out, and compares the result with numbers that can be added up by hand. Several then
 * change a size or a text and run another frame, to see that the layout follows. Place gives
 * positions from the top left, the way the expected values are written.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class LayoutTests : UiTest
{
    /// <summary>Left, top, width, height within the parent, whose corner is (0, 0).</summary>
    private static (float, float, float, float) Place(RectPlacement rect)
    {
        var parent = (RectPlacement)rect.Parent!;
        // Adding Rect.Min turns the pivot's position into that of the lower left corner, measured
        // from the parent's lower left corner.
        Vector2 corner = new Vector2(rect.LocalPosition.X, rect.LocalPosition.Y) + rect.Rect.Min - parent.Rect.Min;
        // Heights count upwards, so the top is what remains above: in a parent 100 high, a child
        // 60 high that starts at 20 has 100 - 20 - 60 = 20 above it.
        return (
            Round(corner.X),
            Round(parent.Rect.Height - corner.Y - rect.Rect.Height),
            Round(rect.Rect.Width),
            Round(rect.Rect.Height)
        );

        static float Round(float value) => System.MathF.Round(value, 2);
    }

    [Theory]
    [InlineData(1280, 720, 2560f, 1440f)]
    [InlineData(2560, 1080, 3413.333f, 1440f)] // wide: more room at the sides
    [InlineData(1024, 768, 2560f, 1920f)] // square: more room above and below
    public void TheWholeReferenceSizeIsVisibleOnEveryScreen(
        int width,
        int height,
        float canvasWidth,
        float canvasHeight
    )
    {
        // The smaller of the two ratios to 2560 x 1440 sets the scale. For 1024 x 768 these are
        // 0.4 and 0.533, so 0.4 is used and the canvas is 1024 / 0.4 = 2560 by 768 / 0.4 = 1920.
        Window.SetSize(width, height);
        EngineLoop.Frame(0.01);
        Assert.Equal(canvasWidth, Screen.Rect.Width, 0.5f);
        Assert.Equal(canvasHeight, Screen.Rect.Height, 0.5f);
        var corners = new Vector3[4];
        Screen.GetWorldCorners(corners);
        // Corner 2 is the upper right one, so it must lie at the window's full width and height.
        Assert.Equal(width, corners[2].X, 0.5f);
        Assert.Equal(height, corners[2].Y, 0.5f);
    }

    [Fact]
    public void ARowSharesItsWidthAmongItsChildren()
    {
        var row = Screen
            .Row("Row", spacing: 10f, padding: new Edges(5f, 5f, 20f, 20f))
            .At(TextAlign.Center, 0f, 0f, 500f, 100f);
        var small = row.Piece("Small").Sized(90f, 30f);
        var gone = row.Piece("Gone").Sized(70f, 30f);
        var wide = row.Piece("Wide").Sized(100f, 30f, grows: true);
        // An inactive child takes no width and no spacing either.
        gone.SceneObject.SetActive(false);
        EngineLoop.Frame(0.01);
        Assert.Equal((5f, 20f, 90f, 60f), Place(small));
        // Starts at 5 + 90 + 10 = 105 and fills the rest up to the right padding: 500 - 105 - 5 =
        // 390.
        Assert.Equal((105f, 20f, 390f, 60f), Place(wide));

        // Too little room: the flexible one gives way, the other keeps its least width.
        row.SizeDelta = new Vector2(150f, 100f);
        EngineLoop.Frame(0.01);
        Assert.Equal((5f, 20f, 90f, 60f), Place(small));
        Assert.Equal((105f, 20f, 40f, 60f), Place(wide));
    }

    [Fact]
    public void AColumnGrowsWhenItsTextWraps()
    {
        var column = Screen.Column("Column", spacing: 10f).At(TextAlign.Center, 0f, 0f, 400f, 0f).Fitted();
        var text = column.Label("One line", 50f);
        text.MinSize = 0f;
        var below = column.Piece("Below").Sized(0f, 40f);
        EngineLoop.Frame(0.01);
        // A line at size 50 is 60 high, and with the spacing of 10 the next piece starts at 70.
        Assert.Equal((0f, 70f, 400f, 40f), Place(below));

        text.Text = "Now this is a text far too long for a single line of the column";
        EngineLoop.Frame(0.01);
        Assert.True(text.LineCount > 1);
        Assert.Equal((0f, text.LineCount * 60f + 10f, 400f, 40f), Place(below));
        // The column adds up its lines, the spacing of 10 and the piece of 40.
        Assert.Equal(text.LineCount * 60f + 50f, column.Rect.Height, 0.01f);
    }

    [Fact]
    public void AGridFillsItsRowsAndFitsItsHeight()
    {
        var rect = Screen.Piece("Grid").At(TextAlign.Center, 0f, 0f, 330f, 0f).Fitted();
        var grid = rect.SceneObject.AddComponent<LayoutGrid>();
        grid.CellSize = new Vector2(100f, 50f);
        grid.Spacing = new Vector2(10f, 5f);
        var cells = Enumerable.Range(0, 4).Select(i => rect.Piece("Cell " + i)).ToArray();
        EngineLoop.Frame(0.01);
        // Three cells and two gaps take 320 of the 330, and a fourth would not fit. So the third
        // cell starts at 220, the fourth begins a second row at 50 + 5, and the height is 105.
        Assert.Equal((220f, 0f, 100f, 50f), Place(cells[2]));
        Assert.Equal((0f, 55f, 100f, 50f), Place(cells[3]));
        Assert.Equal(105f, rect.Rect.Height);
    }

    [Theory]
    [InlineData(AspectMode.InsideParent, 400f, 200f)]
    [InlineData(AspectMode.AroundParent, 600f, 300f)]
    public void AnAspectFitterKeepsItsRatioWhenTheParentResizes(AspectMode mode, float width, float height)
    {
        var parent = Screen.Piece("Parent").At(TextAlign.Center, 0f, 0f, 100f, 100f);
        var picture = parent.Piece("Picture");
        var fitter = picture.SceneObject.AddComponent<AspectFitter>();
        fitter.Aspect = 2f;
        fitter.Mode = mode;
        EngineLoop.Frame(0.01);
        // At a ratio of 2, a picture inside 400 x 300 is limited by the width, giving 400 x 200.
        // To cover the parent it needs the full height, giving 600 x 300.
        parent.SizeDelta = new Vector2(400f, 300f);
        EngineLoop.Frame(0.01);
        Assert.Equal(new Vector2(width, height), picture.Rect.Size);
    }
}
