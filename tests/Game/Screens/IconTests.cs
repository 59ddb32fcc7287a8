/*
 * Draws a hidden sprite from the shared sheet at two sizes and checks that the screen stays
 * practically black, so nothing of its neighbours leaks in. A visible icon then proves that the
 * darkness didn't come from drawing nothing.
 */
using System.Linq;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The icons that share one sheet, as small as lists show them.</summary>
public sealed class IconTests : WindowedTest
{
    [Theory]
    [InlineData(300f)]
    [InlineData(700f)]
    public void AnIconShowsNothingOfItsNeighbours(float size)
    {
        Theme.Register();
        var screen = new SceneObject("Screen", isRect: true).Screen();
        screen.Image("Nothing", SpriteTable.Find("hidden")).At(TextAlign.Center, 0f, 0f, size, size);
        Assert.InRange(Brightest(), 0, 2); // of 255, which nobody sees
        screen.Image("Something", SpriteTable.Find("wrench100")).At(TextAlign.Center, 0f, 0f, size, size);
        Assert.InRange(Brightest(), 100, 255);

        // Renders a frame first, then takes the highest green value.
        static int Brightest()
        {
            EngineLoop.Frame(1.0 / 60.0);
            return EngineLayer.Drawing.ReadScreen().Max(static pixel => pixel.g);
        }
    }
}
