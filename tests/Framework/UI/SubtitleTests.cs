/*
 * Records what a SubtitleManager reports while the clock is advanced, with the test class itself
 * as the listener. Each change adds the key of the subtitle, or a dash when none is shown, so a
 * test compares the whole history.
 */
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SubtitleTests : HeadlessTest, SubtitleManager.IListener
{
    private static readonly ISubtitle a = new Subtitle("a"),
        b = new Subtitle("b");

    /// <summary>
    /// Initialised before the constructor body runs, so it is ready when the manager makes its
    /// first report.
    /// </summary>
    private readonly List<string> heard = [];
    private readonly SubtitleManager subtitles;

    public SubtitleTests() => subtitles = new SubtitleManager(dontDestroyOnLoad: false, this);

    void SubtitleManager.IListener.OnActiveSubtitleChanged(ISubtitle subtitle) =>
        heard.Add(subtitle.Message.key is "" ? "-" : subtitle.Message.key!);

    [Fact]
    public void SubtitlesAreShownInTurnForTheirDuration()
    {
        subtitles.ShowSubtitles(unscaledTime: false, (a, 1f), (b, 2f));
        EngineLoop.Advance(0.9f);
        Assert.Equal(["-", "a"], heard);
        // The total is now 2.8 s: the first subtitle ended at 1 s and the second runs until 3 s.
        EngineLoop.Advance(1.9f);
        Assert.Equal(["-", "a", "-", "b"], heard);
        EngineLoop.Advance(0.4f);
        Assert.Equal(["-", "a", "-", "b", "-"], heard);
    }

    [Fact]
    public void ANewSubtitleReplacesTheOldOneForGood()
    {
        subtitles.ShowSubtitle(a, 5f, unscaledTime: false);
        EngineLoop.Advance(2f);
        subtitles.ShowSubtitle(b);
        // At 7 s in all, the end planned for the first subtitle at 5 s has passed without removing
        // the second, which was given no duration.
        EngineLoop.Advance(5f);
        Assert.Equal(["-", "a", "-", "b"], heard);
        // An empty sequence clears the subtitle on show.
        subtitles.ShowSubtitles(unscaledTime: false);
        Assert.Equal("-", heard[^1]);
    }

    [Theory]
    [InlineData(false, "a")]
    [InlineData(true, "-")]
    public void APauseHoldsSubtitlesThatUseGameTime(bool unscaledTime, string last)
    {
        subtitles.ShowSubtitle(a, 1f, unscaledTime);
        Clock.TimeScale = 0f;
        EngineLoop.Advance(2f);
        Assert.Equal(last, heard[^1]);
    }
}
