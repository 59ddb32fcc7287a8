/*
 * Holds two songs as written parts, and the arranger that they share. Each song hands its texts,
 * drum patterns and plan to Perform, which lays them out on a new band, eight bars for each letter
 * and a last chord at the end. The song then runs amplifiers and echoes over the finished tracks
 * and mixes them. That order must stay, since an effect only reaches notes that are already on the
 * track.
 */
namespace FOZ.Content.Sounds.Music;

// The second side of the record. The band plays these from a plan: one letter for eight bars.
public static partial class Songs
{
    /// <summary>A fast boogie in A, over a drummer who thinks he is a train.</summary>
    public static (Signal Left, Signal Right) CountyLine()
    {
        // Lengths must add up to 16 steps a bar, or Band throws. The first bar here is four groups
        // of 4, the double space marks the second bar.
        const string Boogie =
            "A2*:2 A2' A2' C3*:2 A2' A2' D3*:2 A2' A2' C3*:2 G2*:2  A2*:2 A2' A2' C3*:2 A2' A2' E3*:2 D3*:2 C3*:2 G2*:2";
        const string Walk = "A1:2 A1:2 C2:2 A1:2 D2:2 A1:2 C2:2 G1:2  A1:2 A1:2 C2:2 A1:2 E2:2 D2:2 C2:2 G1:2";
        const string Chords = "F2*:6 F2*:4 G2*:6  A2*:6 A2*:4 C3*:6  D3*:6 D3*:4 C3*:6  E2*:6 E2*:4 G2*:3 G#2*:3";
        const string Roots =
            "F1:4 F1:2 F1:4 G1:4 G1:2  A1:4 A1:2 A1:4 C2:4 C2:2  D2:4 D2:2 D2:4 C2:4 C2:2  E1:4 E1:2 E1:4 G1:3 G#1:3";
        const string Hook = "/C5:6 A4:4 /D5:6  /E5:10 D5:2 C5:2 A4:2  /F5:6 E5:2 D5:2 /E5:6  /B4:12 .:4";
        string[] licks =
        [
            ".:4 /E5:2 E5:2 D5:2 C5:2 A4:4  C5:2 /D5:4 C5:2 A4:8",
            "A4 C5 D5 E5 G5:2 E5:2 D5 C5 A4:2 G4:4  /A4:12 .:4",
            "/A5:6 G5:2 /E5:4 G5:2 E5:2  D5 E5 D5 C5 A4:4 .:8",
        ];

        // The bar count must fit the plan: 12 letters of 8 bars and 2 for the last chord make 98.
        var band = Perform(
            new Score(150f, 0.08f, bars: 98, seed: 31),
            "ivVcVcsscbcc",
            new Drums("x...x...x...x.x.", "-.--X.---.--X.--", "x.x."),
            verse: (Boogie, Walk),
            chorus: (Chords, Roots, Hook),
            licks,
            last: ("A2*:32", "A1:32")
        );
        // These calls change the tracks themselves, so their results can be dropped. The two
        // guitars get different gains, which sets the sides further apart.
        band.GuitarLeft.Crunch(4.2f);
        band.GuitarRight.Crunch(4.8f);
        band.Bass.BassStack(1.5f);
        band.Lead.Crunch(3f).Echo(0.11f, 0.25f, 0.35f);
        return band.Mix(drums: 0.95f, guitars: 0.25f, bass: 0.42f, lead: 0.3f, organ: 0.2f);
    }

    /// <summary>A swamp stomp in D, slow and heavy, for the mud.</summary>
    public static (Signal Left, Signal Right) AxleDeep()
    {
        const string Stomp = "D2*:3 D2' F2*:2 D2*:2 .:2 G2*:2 Ab2* G2* F2*:2  D2*:3 D2' F2*:2 D2*:2 .:2 C3*:3 A2*:3";
        const string Wade = "D2:3 D2 F2:2 D2:2 .:2 G2:2 Ab2 G2 F2:2  D2:3 D2 F2:2 D2:2 .:2 C2:3 A1:3";
        const string Chords = "Bb2*:8 Bb2*:4 C3*:4  D3*:8 D3*:4 F2*:4  G2*:8 G2*:4 Bb2*:4  A2*:12 C3*:4";
        const string Roots = "Bb1:6 Bb1:2 Bb1:4 C2:4  D2:6 D2:2 D2:4 F1:4  G1:6 G1:2 G1:4 Bb1:4  A1:6 A1:2 A1:4 C2:4";
        const string Hook = "/F4:6 D4:2 F4:4 /G4:4  /A4:12 F4:4  /Bb4:6 A4:2 G4:4 F4:4  /E4:12 .:4";
        string[] licks =
        [
            ".:8 /A4:4 G4:2 F4:2  /D4:12 .:4",
            "/D5:6 C5:2 /A4:4 C5:2 A4:2  G4:2 Ab4 G4 F4:4 D4:8",
            "F4:2 /G4:4 A4:2 /C5:8  /D5:14 .:2",
        ];

        // Eight letters of 8 bars and the last 2 make 66.
        var band = Perform(
            new Score(88f, 0.22f, bars: 66, seed: 41),
            "iVcVcsbc",
            new Drums("X..x..x...x..x..", "....X.......X..-", "x.-."),
            verse: (Stomp, Wade),
            chorus: (Chords, Roots, Hook),
            licks,
            last: ("D2*:32", "D2:32")
        );
        band.GuitarLeft.Crunch(6.5f);
        band.GuitarRight.Crunch(7f);
        band.Bass.Crunch(2f).BassStack(1.7f);
        // The first echo number matches three steps in seconds: 3 * 15 / 88 is about 0.51.
        band.Lead.Crunch(2.8f).Echo(0.51f, 0.4f, 0.35f);
        band.Organ.Drive(1.3f);
        return band.Mix(drums: 1f, guitars: 0.24f, bass: 0.45f, lead: 0.3f, organ: 0.28f);
    }

    /// <param name="plan">
    /// i: guitars, then drums. v: verse, V: with licks. c: chorus. s: solo. b: bass and drums alone.
    /// </param>
    /// <param name="verse">Two bars, like each lick.</param>
    /// <param name="chorus">Four bars.</param>
    private static Band Perform(
        Score score,
        string plan,
        Drums beat,
        (string Guitars, string Bass) verse,
        (string Guitars, string Bass, string Lead) chorus,
        string[] licks,
        (string Guitars, string Bass) last
    )
    {
        const string One = "X...............";
        var band = new Band(score);
        Drum kick = Drum.Kick(),
            snare = Drum.Snare(),
            hat = Drum.Hat(0f),
            open = Drum.Hat(0.5f),
            crash = Drum.Crash(),
            tom = Drum.Tom(90f, 0.3f);
        // The local functions below read both of these. The bar may only move on once a section's
        // drums and notes are all placed. The score draws its small delays from one random
        // sequence, so changing the order of the band's calls changes the delays too.
        int bar = 0,
            lick = 0;
        foreach (char section in plan)
        {
            PlayDrums(from: section == 'i' ? bar + 4 : bar, cymbal: section is 'c' or 's' ? open : hat);
            if (section == 'c')
                PlayChorus();
            else
                PlayVerse(section);
            bar += 8;
        }
        // Here bar stands just behind the last section.
        band.Guitars(bar, last.Guitars);
        band.Basses(bar, last.Bass);
        band.Beat(bar, 1, kick, One);
        band.Beat(bar, 1, crash, One);
        return band;

        void PlayDrums(int from, Drum cymbal)
        {
            // This is 4 in an intro, where the drums enter halfway, and 8 elsewhere.
            int bars = bar + 8 - from;
            band.Beat(from, 1, crash, One);
            band.Beat(from, bars, kick, beat.Kick);
            // One bar less, because the snare and tom fill below takes the section's last bar.
            // Kick and cymbal run on beneath it.
            band.Beat(from, bars - 1, snare, beat.Snare);
            band.Beat(from, bars, cymbal, beat.Cymbal);
            band.Beat(bar + 7, 1, snare, "....X...x.xx....");
            band.Beat(bar + 7, 1, tom, "............xxXX");
        }

        void PlayChorus()
        {
            band.Guitars(bar, chorus.Guitars, 2);
            band.Basses(bar, chorus.Bass, 2);
            band.Leads(bar, chorus.Lead, 2);
            // The organ reads the guitars' four bars of chords twice, 12 semitones or one octave
            // higher.
            for (int half = 0; half < 8; half += 4)
                band.Organs(bar + half, chorus.Guitars, raise: 12);
        }

        void PlayVerse(char section)
        {
            if (section != 'b')
                band.Guitars(bar, verse.Guitars, 4);
            // In an intro the bass waits four bars and plays its two bars twice, entering with the
            // drums. Otherwise it fills all eight.
            band.Basses(section == 'i' ? bar + 4 : bar, verse.Bass, section == 'i' ? 2 : 4);
            if (section is not ('V' or 's'))
                return;
            // A solo places a lick every two bars, a V verse every four. The counter runs on
            // across sections, so with three licks the first V plays 0 and 1, the next V 2 and 0,
            // and a solo after that 1, 2, 0, 1.
            for (int at = 0; at < 8; at += section == 's' ? 2 : 4)
                band.Leads(bar + at, licks[lick++ % licks.Length]);
        }
    }

    /// <summary>
    /// Each pattern has one sign per step and starts afresh where the drums enter. Four signs are
    /// enough for a cymbal, as short patterns repeat.
    /// </summary>
    private sealed record Drums(string Kick, string Snare, string Cymbal);
}
