/*
 * Builds a package holding a sound and a song in the test's own data folder, then loads both by
 * path through the asset store.
 */
using EngineLayer;
using FOZ.Content;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SoundAssetTests : HeadlessTest
{
    protected override string PackagesFolder => IOPath.Combine(DataFolder, "packages");

    [Fact]
    public void SoundsAndSongsComeFromPackages()
    {
        // As two channels at 24000 Hz these samples last one second, and so do they as a single
        // channel at 48000.
        short[] samples = new short[48000];
        samples[100] = 1234;
        new Workshop(Folders.Packages, [new("Sounds", bench =>
                {
                    bench.AddSound("Sounds/Horn", samples, 24000, 2);
                    bench.AddSong("Music/Mud", samples, 1);
                })]).Make();

        var horn = AssetStore.Load<SoundClip>("Sounds/Horn")!;
        Assert.Equal((1f, 2, (short)1234), (horn.Length, horn.Channels, horn.Samples[100]));
        Assert.Equal(1f, Assert.IsType<PackedClip>(AssetStore.Load<SoundData>("Music/Mud")).Length);
    }
}
