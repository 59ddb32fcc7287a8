/*
 * Checks how a command line becomes a Switches object, without starting the program. One test
 * reads a valid line and compares the properties, the other expects a SwitchException whose
 * message contains the given words.
 */
using FOZ.App;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SwitchesTests
{
    [Fact]
    public void AllSwitchesAreRead()
    {
        // The values cover a pair, a fraction and a name in small letters. Headless isn't given
        // and must stay false.
        var switches = Switches.Parse([
            "--mode",
            "FOZ.Derby",
            "--size",
            "640x360",
            "--quit-after",
            "2.5",
            "--picture",
            "a.png",
            "--data",
            "saves",
            "--quality",
            "medium",
            "--stats",
        ]);
        Assert.Equal(("FOZ.Derby", (640, 360), 2.5f), (switches.Mode, switches.Size, switches.QuitAfter));
        Assert.Equal(QualityPreset.Medium, switches.Quality);
        Assert.Equal(
            ("a.png", "saves", true, false),
            (switches.Picture, switches.Data, switches.Stats, switches.Headless)
        );
    }

    /// <summary>
    /// A path with a space and no quotes arrives as two arguments, so its second half is reported
    /// with a hint. A size needs the right form and also sides above zero, and a quality must be a
    /// name, not a number. A switch that follows --data isn't taken as its value. The script case
    /// shows that Parse itself looks for the file.
    /// </summary>
    [Theory]
    [InlineData("no switch \"--quick\"", "--quick")]
    [InlineData("no switch \"play\"", "play")]
    [InlineData("no switch \"Saves\". A value with spaces needs quotes", "--data", "C:\\My", "Saves")]
    [InlineData("--size can't be \"big\"", "--size", "big")]
    [InlineData("--size can't be \"0x720\"", "--size", "0x720")]
    [InlineData("--quit-after can't be \"-1\"", "--quit-after", "-1")]
    [InlineData("--quality can't be \"7\"", "--quality", "7")]
    [InlineData("--data needs a value", "--data")]
    [InlineData("--data needs a value", "--data", "--stats")]
    [InlineData("leave out --headless", "--headless", "--picture", "a.png")]
    [InlineData("no script \"missing.txt\"", "--script", "missing.txt")]
    public void AnInvalidSwitchIsNamedInTheError(string message, params string[] arguments) =>
        Assert.Contains(message, Assert.Throws<SwitchException>(() => Switches.Parse(arguments)).Message);
}
