/*
 * Checks that a rect placed under a canvas fills it, with and without padding. The canvas is made
 * anew from a template before a test, and CheckFills compares parent, anchors and offsets exactly.
 */
using System.Numerics;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the RecTransform extensions")]
public sealed class RectTransformExtensionTests
{
    private readonly RectPlacement rect = new SceneObject("Test", isRect: true).Rect!;
    private RectPlacement canvas = null!;

    [SetUp]
    public void SetUp() => canvas = TemplateStore.Make("TestCanvas").Rect!;

    [TearDown]
    public void TearDown() => EngineObject.DestroyNow(canvas.SceneObject);

    [Test("Tests the AffixToAndFill() method", 10f)]
    public void AffixToAndFill()
    {
        rect.AffixToAndFill(canvas);
        CheckFills(Vector2.Zero, Vector2.Zero);
    }

    [Test("Tests the AffixToAndFill() method with included padding overload", 10f)]
    public void AffixToAndFillWithPadding()
    {
        rect.AffixToAndFill(canvas, 10f, 20f, 30f, 40f);
        // The padding arguments run left, right, top, bottom and push outwards: 10 and 40 move the
        // lower left corner to (-10, -40), while 20 and 30 move the upper right to (20, 30).
        CheckFills(new(-10f, -40f), new(20f, 30f));
    }

    [Test("Tests the SetOffsets() method", 10f)]
    public void SetOffsets()
    {
        // Filling without padding first means that the offsets checked below come from SetOffsets
        // alone.
        rect.AffixToAndFill(canvas);
        rect.SetOffsets(10f, 20f, 30f, 40f);
        CheckFills(new(-10f, -40f), new(20f, 30f));
    }

    private void CheckFills(Vector2 lowerLeft, Vector2 upperRight)
    {
        rect.Parent.Should().BeSameAs(canvas);
        (rect.AnchorMin, rect.AnchorMax, rect.OffsetMin, rect.OffsetMax)
            .Should()
            .Be((Vector2.Zero, Vector2.One, lowerLeft, upperRight));
    }
}
