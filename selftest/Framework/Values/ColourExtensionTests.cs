/*
 * Checks the colour helpers for changing channels, comparing colours and wrapping text in a colour
 * tag. The channel tests start from one shared half-grey colour and compare whole colours, so a
 * change to the wrong channel fails too.
 */
using System.Linq;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("Tests for the colour extensions")]
public sealed class ColourExtensionTests
{
    private static readonly Color half = new(0.5f, 0.5f, 0.5f, 0.5f);

    [Test("SetAlpha() should only affect the alpha channel", 10f)]
    public void SetColourAlpha() => half.SetAlpha(0f).Should().Be(new Color(0.5f, 0.5f, 0.5f, 0f));

    /// <summary>
    /// Each result feeds the next call, so channels set earlier must survive: the green of 1 from
    /// the first step is still there in the fourth.
    /// </summary>
    [Test("Set each colour value individually", 10f)]
    public void SetColourValue()
    {
        Color colour = half;
        (colour = colour.Set(g: 1f)).Should().Be(new Color(0.5f, 1f, 0.5f, 0.5f));
        (colour = colour.Set(a: 0.8f)).Should().Be(new Color(0.5f, 1f, 0.5f, 0.8f));
        (colour = colour.Set(r: 0.2f)).Should().Be(new Color(0.2f, 1f, 0.5f, 0.8f));
        (colour = colour.Set(r: 0.25f, a: 0.3f)).Should().Be(new Color(0.25f, 1f, 0.5f, 0.3f));
        colour.Set(0.4f, 0.76f, 0.11f, 0.31f).Should().Be(new Color(0.4f, 0.76f, 0.11f, 0.31f));
    }

    /// <summary>
    /// A negative argument means that the channel is left alone, so four of them return the colour
    /// unchanged.
    /// </summary>
    [Test("Set no colour value", 10f)]
    public void SetNoColourValue() => half.Set(-1f, -1f, -1f, -1f).Should().Be(half);

    /// <summary>
    /// The colours are listed from darkest to brightest as perceived, with blue below red and red
    /// below green. The uniqueness check rules out ties, which ascending order alone would accept.
    /// </summary>
    [Test("Perceived brightness test", 10f)]
    public void PerceivedBrightness() =>
        new[] { Color.Black, Color.Blue, Color.Red, Color.Green, Color.White }
            .Select(colour => colour.PerceivedBrightness())
            .Should()
            .BeInAscendingOrder()
            .And.OnlyHaveUniqueItems();

    /// <summary>
    /// A green part of 0.05 still passes as red, while the third colour is too far off.
    /// </summary>
    [Test("Check to see if two colours are approximately the same", 10f)]
    public void Approximately() =>
        new Color[] { new(1f, 0.05f, 0f), new(1f, 0.025f, 0f), new(0.9f, 0.45f, 0.3f, 0.8f), Color.Green }
            .Select(colour => Color.Red.IsApproximately(colour))
            .Should()
            .Equal(true, true, false, false);

    [Test]
    public void ToHexString()
    {
        // No alpha is given, yet the tag ends in FF: alpha defaults to opaque and is written after
        // red, green and blue.
        string text = "Example Text".Colorize(new Color(0f, 1f, 1f));
        EngineLog.Log(text);
        text.Should().Be("<color=#00FFFFFF>Example Text</color>");
    }
}
