/*
 * Puts layout, sizing and bar widgets on screen pieces and compares the resulting rectangles,
 * pictures or texture cells with worked-out values. The constructor makes the shared area, 400 by
 * 200, afresh for each test, and AddPieces stacks three shapes in its middle. Layouts, fitters and
 * the hanging panel get a frame before their result is read, while the two bars are read right
 * after their value is set.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Widgets that arrange parts of a screen, or show a value through their arrangement.</summary>
public sealed class LayoutWidgetTests : UiTest
{
    // Three pieces of 60 by 40, on an area of 400 by 200.
    private static readonly Dictionary<string, (Action<SceneObject> Add, (float X, float Y)[] Middles)> layouts = new()
    {
        ["ring"] = (
            area => area.AddComponent<RadialMenuLayout>().radius = 100f,
            [(50f, 87f), (-100f, 0f), (50f, -87f)]
        ),
        ["fan"] = (
            area =>
            {
                var fan = area.AddComponent<RadialMenuLayout>();
                // Each piece sits in the middle of its share: 90 degrees among three is 30 each,
                // so from 45 they stand at 60, 90 and 120, and 60 gives (50, 87).
                fan.radius = 100f;
                fan.startOffset = 45f;
                fan.angleRange = 90f;
            },
            [(50f, 87f), (0f, 100f), (-50f, 87f)]
        ),
        ["even gaps"] = (
            area => area.AddComponent<HorizontalDistributedLayoutGroup>(),
            [(-115f, 0f), (0f, 0f), (115f, 0f)]
        ),
    };

    public static TheoryData<string> Layouts => [.. layouts.Keys];

    private readonly RectPlacement area;

    public LayoutWidgetTests() => area = Screen.Piece("Area").At(TextAlign.Center, 0f, 0f, 400f, 200f);

    [Theory]
    [MemberData(nameof(Layouts))]
    public void EachLayoutPutsItsPiecesIntoPlace(string name)
    {
        var (add, middles) = layouts[name];
        // Adding to an inactive object lets radius and angles be set before the widget first
        // becomes active.
        area.SceneObject.SetActive(false);
        add(area.SceneObject);
        area.SceneObject.SetActive(true);
        EngineLoop.Frame(0.01);
        // Added after the layout has run once without children, so it has to notice newcomers.
        // Even gaps come from 400 - 3 * 60 = 220, split into four of 55.
        RectPlacement[] pieces = AddPieces();
        EngineLoop.Frame(0.01);
        Assert.Equal(
            middles,
            pieces
                .Select(piece => area.InversePoint(piece.Point(new Vector3(piece.Rect.Center, 0f))))
                .Select(place => (MathF.Round(place.X), MathF.Round(place.Y)))
        );
    }

    [Fact]
    public void PanelsFitTheirContentWithinTheirLimits()
    {
        AddPieces();
        area.SceneObject.AddComponent<VerticalLayoutGroupResize>();
        EngineLoop.Frame(0.01);
        Assert.Equal(new Vector2(400f, 120f), area.Rect.Size);

        var fitter = area.SceneObject.AddComponent<ConstrainedContentSizeFitter>();
        fitter.FitsWidth = true;
        fitter.min = new Vector2(100f, 0f);
        fitter.max = new Vector2(500f);
        EngineLoop.Frame(0.01);
        // The content is 60 wide, which the lower limit lifts to 100; its height of 120 lies
        // between 0 and 500 and stays.
        Assert.Equal(new Vector2(100f, 120f), area.Rect.Size);
    }

    [Theory]
    [InlineData(5, 3, "start middle middle -middle -end")]
    [InlineData(1, 0, "-start")]
    [InlineData(2, 9, "start end")]
    public void ASegmentedBarFillsFromTheStart(int segments, int filled, string shown)
    {
        var bar = area.SceneObject.AddComponent<SegmentedBar>();
        bar.startSegmentFilled = Picture("start");
        bar.middleSegmentFilled = Picture("middle");
        bar.endSegmentFilled = Picture("end");
        bar.startSegmentUnfilled = Picture("-start");
        bar.middleSegmentUnfilled = Picture("-middle");
        bar.endSegmentUnfilled = Picture("-end");
        bar.MaxSegments = segments;
        EngineLoop.Frame(0.01);
        // No frame follows, so the setter itself must change the pictures. A value of 9 in a bar
        // of 2 fills both, yet is read back as 9.
        bar.CurrentSegments = filled;
        Assert.Equal(
            shown,
            string.Join(' ', area.Children.Select(piece => piece.GetComponent<UiImage>()!.Sprite!.Name))
        );
        Assert.Equal((segments, filled), (bar.MaxSegments, bar.CurrentSegments));

        static Sprite Picture(string name) => new(name, new Texture(1, 1), new Rect(0f, 0f, 1f, 1f));
    }

    [Fact]
    public void ASlicedBarFollowsItsValueAndItsBackground()
    {
        var bar = Screen.SceneObject.AddComponent<ProgressBarSliced>();
        bar.background = area;
        bar.bar = Screen.Shape("Bar", Color.White);
        bar.padding = new Edges(10f, 10f, 5f, 5f);
        bar.barGradient = new((0f, Color.Red), (1f, Color.Green));
        bar.Progress = 0.5f;
        Assert.Equal(new Rect(10f, 5f, 190f, 190f), Inside());
        Assert.Equal(Color.Lerp(Color.Red, Color.Green, 0.5f), bar.bar.Color);
        // 7 shows as full: 400 less 10 on both sides is 380, and half of that made the 190 above.
        bar.Progress = 7f;
        Assert.Equal(new Rect(10f, 5f, 380f, 190f), Inside());

        // The lower left corner of the bar, measured from that of the area, with the bar's own
        // size.
        Rect Inside() =>
            new(
                area.InversePoint(bar.bar.Rect.Point(new Vector3(bar.bar.Rect.Rect.Min, 0f))).XY() - area.Rect.Min,
                bar.bar.Rect.Rect.Size
            );
    }

    [Fact]
    public void APanelHangsFromOneMarkerToTheOther()
    {
        var panel = Screen
            .Piece("Panel")
            .At(TextAlign.Center, 0f, 0f, 80f, 10f)
            .SceneObject.AddComponent<MinMaxPanel>();
        panel.min = Screen.Piece("Low").At(TextAlign.Center, 300f, -50f, 10f, 10f);
        panel.max = Screen.Piece("High").At(TextAlign.Center, 20f, 70f, 10f, 10f);
        EngineLoop.Frame(0.01);
        // The height is the difference of the markers, 70 - -50 = 120, while their distance
        // sideways does not count and the width stays 80.
        Assert.Equal(
            (new Vector2(80f, 120f), panel.max.Position),
            (panel.SceneObject.Rect!.Rect.Size, panel.SceneObject.Rect.Position)
        );
        Assert.Equal(0f, panel.SceneObject.Rect.Rect.Max.Y);
    }

    /// <summary>Four cells wide and two high, each shown for a tenth of a second.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void ASpriteSheetPlaysAtTheSameSpeedAtEveryFrameRate(int rate)
    {
        var sheet = new SceneObject("Sheet").AddComponent<SheetAnimator>();
        (sheet.framesWide, sheet.framesHigh, sheet.framesPerImage) = (4, 2, 6);
        var renderer = sheet.SceneObject.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = new Material("Standard");
        var cells = new List<(float, float)>();
        for (int frame = 0; frame < rate; frame++)
        {
            EngineLoop.Frame(1.0 / rate);
            // X holds the width of a cell as a share of the sheet, Z and W its offset. Frames in
            // which the width is not a quarter are skipped, and a cell is noted once for as long
            // as it stays.
            Vector4 cell = renderer.Material!.Values.GetVector(sheet.UVSetName);
            if (cell.X == 0.25f && (cells.Count == 0 || cells[^1] != (cell.Z, cell.W)))
                cells.Add((cell.Z, cell.W));
        }
        Assert.Equal(
            [(0.25f, 0f), (0.5f, 0f), (0.75f, 0f), (0f, 0.5f), (0.25f, 0.5f), (0.5f, 0.5f), (0.75f, 0.5f), (0f, 0f)],
            cells.Take(8)
        );
        // One second has room for ten cells of a tenth, but rounding in the summed frame times may
        // push the last one out.
        Assert.InRange(cells.Count, 9, 10);
    }

    private RectPlacement[] AddPieces() =>
        Array.ConvertAll([1, 2, 3], number =>
            area.Shape($"Piece {number}", Color.White).Rect.At(TextAlign.Center, 0f, 0f, 60f, 40f).Sized(60f, 40f)
        );
}
