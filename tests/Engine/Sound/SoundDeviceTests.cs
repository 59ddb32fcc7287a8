/*
 * Checks that the sound output keeps time without a device and opens one when it turns up later. A
 * hand-set clock replaces waiting, and SDL's driver hint decides whether a device can be found.
 */
using System;
using EngineLayer;
using SDL;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SoundDeviceTests : HeadlessTest
{
    private readonly Watch watch = new();

    /// <summary>
    /// The hint and the audio subsystem belong to the whole process, so they are put back for the
    /// tests that follow.
    /// </summary>
    public override void Dispose()
    {
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
        base.Dispose();
    }

    [Fact]
    public void SoundRunsSilentlyUntilADeviceAppears()
    {
        UseDriver("none such");
        using var device = new SoundDevice(watch);
        Assert.False(device.IsOpen);
        device.Put(new float[2 * 960]); // 20 ms
        watch.Milliseconds += 15;
        // Of 20 ms put in, 15 have passed on the clock, and the remaining 5 ms are 240 frames at
        // 48000 Hz.
        Assert.Equal(240, device.FramesAhead);

        UseDriver("dummy");
        Assert.True(SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO));
        device.LookAfter();
        Assert.False(device.IsOpen); // it was looked for only just now
        watch.Milliseconds += 3000;
        device.LookAfter();
        Assert.True(device.IsOpen);
    }

    private static void UseDriver(string name) =>
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_AUDIO_DRIVER, name, SDL_HintPriority.SDL_HINT_OVERRIDE);

    private sealed class Watch : TimeProvider
    {
        public long Milliseconds { get; set; }
        public override long TimestampFrequency => 1000;

        public override long GetTimestamp() => Milliseconds;
    }
}
