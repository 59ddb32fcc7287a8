namespace FOZ.Content.Sounds.Music;

/// <summary>
/// The house band greets the player as the game starts: one bar that runs up to a chord. The first song sets in under
/// it.
/// </summary>
public static class Stings
{
    private static readonly string[] runs =
    [
        "E2' E2' G2* A2* E3*:12",
        "D3* B2* A2* G2* E2*:12",
        "A2*:2 Bb2* B2* E2*:12",
        "G2*:2 D3*:2 E3*:12",
        "E2* . G2* D2* E2*:12",
    ];

    /// <param name="number">The number of the sting, from 1.</param>
    public static Signal Play(int number)
    {
        var score = new Score(132f, swing: 0f, bars: 1, seed: number);
        var band = new Band(score);
        band.Guitars(0, runs[number - 1]);
        band.Basses(0, ".:4 E1:12");
        band.Beat(0, 1, Drum.Snare(), number % 2 == 0 ? "x.xx............" : "-xxX............");
        band.Beat(0, 1, Drum.Kick(), "x...X...........");
        band.Beat(0, 1, Drum.Crash(), "....X...........");

        band.GuitarLeft.Crunch(5f);
        band.GuitarRight.Crunch(5.6f);
        band.Bass.BassStack(1.6f);
        var (left, right) = band.Mix(guitars: 0.3f, bass: 0.42f);
        return left.Add(right, 0f).Gain(Envelope.Hold(0.002f, 2.2f, 1.4f));
    }
}
