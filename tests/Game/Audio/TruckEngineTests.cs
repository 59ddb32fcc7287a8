/*
 * Plays a truck's engine and ground sounds without a real truck. The test class is itself the
 * truck: it hands its fields to StandardTruckAudio through the ITruck interface. A test sets revs,
 * throttle, speed or ground, lets time pass with Listen and compares the names of the clips that
 * can then be heard. The steps build on one another, since fades and one-off sounds carry over
 * from the state before.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The sounds of a truck that does as the test tells it.</summary>
public sealed class TruckEngineTests : GameTest, TruckEngine.ITruck
{
    private float revs = 1500f,
        pedal,
        speed;
    private bool isOnGround = true,
        isInWater;

    public Placement Placement { get; } = new SceneObject("Truck").Placement;
    public EngineVoice EngineVoice => EngineVoice.Six;
    public float EngineRevs => revs;
    public float EngineThrottle => pedal;
    public float EngineLoad => pedal;

    /// <summary>
    /// The drive train share is taken against 7000 revs, so 3500 revs give 0.5.
    /// </summary>
    void TruckEngine.ITruck.GetAudioInformation(
        out float throttle,
        out float driveTrainPercentage,
        out float velocity,
        out bool onGround,
        out bool inWater
    ) =>
        (throttle, driveTrainPercentage, velocity, onGround, inWater) = (
            pedal,
            revs / 7000f,
            speed,
            isOnGround,
            isInWater
        );

    [Fact]
    public void TruckSoundsFollowTheThrottleRevsAndGround()
    {
        var audio = new StandardTruckAudio(this, Globals.Audio);
        Assert.Equal("Idle, Six 1500 pushed", Listen(2f));
        (pedal, revs) = (1f, 3100f);
        Assert.Equal("RevUp, Six 3100 pulling", Listen(0.5f));
        Assert.Equal("Drive, Six 3100 pulling", Listen(3f));
        (revs, speed) = (4850f, 12f); // half way between two recordings
        Assert.Equal("Dirt, Drive, Six 4200 pulling, Six 5500 pulling", Listen(3f));
        // Both recordings are shifted to the same actual revs: the 4200 one is sped up to about
        // 1.155 and the 5500 one slowed to about 0.882. Sorting by clip name fixes which comes
        // first.
        Assert.Equal(
            [4850f / 4200f, 4850f / 5500f],
            Heard
                .Where(static source => source.Clip!.Name.EndsWith("pulling", StringComparison.Ordinal))
                .OrderBy(static source => source.Clip!.Name)
                .Select(static source => source.Pitch),
            static (one, other) => MathF.Abs(one - other) < 0.01f
        );
        isOnGround = false;
        Assert.DoesNotContain("Dirt", Listen(2f));
        (isOnGround, isInWater) = (true, true);
        Assert.DoesNotContain("Dirt", Listen(2f));
        // Lifting off at high revs swaps the pulling recording for the pushed one and adds
        // RevDown, which has died away by the next check.
        pedal = 0f;
        revs = 5500f;
        speed = 8f;
        isInWater = false;
        Assert.Equal("Dirt, Idle, RevDown, Six 5500 pushed", Listen(0.5f));
        (revs, speed) = (1500f, 0f);
        Assert.Equal("Idle, Six 1500 pushed", Listen(4f));
        audio.Pause();
        Assert.Equal("", Listen(0.2f));
        audio.Unpause();
        Assert.Equal("Idle, Six 1500 pushed", Listen(1f));
    }

    /// <summary>
    /// Searches the scene again on each use. Sources at a volume of 0.1 or less count as faded out,
    /// so the tail of a crossfade does not appear in the expected names.
    /// </summary>
    private static IEnumerable<SoundSource> Heard =>
        SceneObject
            .FindAll<SoundSource>()
            .Where(static source => source is { IsPlaying: true, Mute: false, Volume: > 0.1f, Clip: not null });

    private static string Listen(float seconds)
    {
        EngineLoop.Advance(seconds);
        // Ordinal sorting keeps the text independent of the order in which sources are found.
        return string.Join(", ", Heard.Select(static source => source.Clip!.Name).Order(StringComparer.Ordinal));
    }
}
