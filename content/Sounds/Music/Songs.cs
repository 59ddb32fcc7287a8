/*
 * Renders whole songs to a left and a right signal from phrases written as text. Each method makes
 * a Score with a fixed number of bars and a Band on it, writes phrases into the band by bar
 * number, counted from 0, then treats the tracks and mixes them. A bar has sixteen steps: a note
 * or rest lasts one step unless a colon gives its length, and each character of a drum pattern is
 * a step. Only the bar numbers hold the sections together, so changing the length of one means
 * renumbering what follows. Local functions share their method's band, drums and phrases.
 */
namespace FOZ.Content.Sounds.Music;

/// <summary>The songs of the house band, bar by bar.</summary>
public static partial class Songs
{
    /// <summary>
    /// Southern rock in E: a riff that limps like a truck with one flat tyre, and a slide guitar over it.
    /// </summary>
    public static (Signal Left, Signal Right) SevenFootTyres()
    {
        // Two bars: the first adds up to 2+1+1+2+1+2+1+2+2+1+1 = 16 steps, and so must the second.
        // RiffBass has to keep the same length, since both are repeated the same number of times.
        const string Riff =
            "E2*:2 E2' E2' G2*:2 E2' A2*:2 Bb2* A2*:2 G2*:2 E2' E2'  E2*:2 E2' E2' G2*:2 E2' D3*:3 B2*:2 A2* G2*:2 E2'";
        const string RiffBass = "E2:2 E2 E2 G2:2 E2 A2:2 Bb2 A2:2 G2:2 E2 E2  E2:2 E2 E2 G2:2 E2 D2:3 B1:2 A1 G1:2 E1";
        // Four bars, as are ChorusBass, Hook and the organ line in Refrain. If one of them grew,
        // the parts would drift apart on the second pass.
        const string Chorus =
            "G2*:6 G2*:4 A2*:6  E2*:6 E2*:4 E2*:3 G2*:3  C3*:6 C3*:4 D3*:6  E2*:4 E2' E2' G2*:2 E2*:4 D3*:2 B2*:2";
        const string ChorusBass =
            "G1:4 G1:2 G1:4 A1:4 A1:2  E1:4 E1:2 E1:4 E1:3 G1:3  C2:4 C2:2 C2:4 D2:4 D2:2  E1:4 E1 E1 G1:2 E1:4 D2:2 B1:2";
        const string Hook =
            "/B4:4 B4:2 A4:4 /C#5:4 A4:2  /B4:10 G4:2 A4 G4 E4:2  /E5:4 E5:2 D5:4 /F#5:4 D5:2  /E5:12 .:4";
        // The lead phrases from here to Stutter are two bars each, so any of them fits any slot in
        // the solo.
        const string Call = "/B4:4 A4:2 G4:2 A4:2 G4 E4:5  .:4 E4:2 G4:2 /A4:6 G4:2",
            Answer = "G4:2 /A4:2 .:2 A4 Bb4 A4:2 G4:2 E4:4  D4:2 E4:6 .:8";
        const string Cry = "/E5:6 G5:2 /E5:4 D5:4  B4:2 D5:2 /E5:12",
            Run = "E5 D5 B4 D5 B4 A4 B4 A4 G4 A4 G4 E4 G4 E4 D4 E4  /G4:4 /A4:4 E4:8";
        const string Stutter = "B4 . B4 D5 . /E5:3 . D5:2 B4:2 A4:3  G4:2 A4 G4 E4:12";

        var score = new Score(112f, 0.12f, bars: 76, seed: 7);
        var band = new Band(score);
        Drum kick = Drum.Kick(),
            snare = Drum.Snare(),
            hat = Drum.Hat(0f),
            open = Drum.Hat(0.6f),
            crash = Drum.Crash(),
            bell = Drum.Cowbell(),
            low = Drum.Tom(82f, 0.4f),
            high = Drum.Tom(130f, -0.3f);

        band.Guitars(0, Riff, 2); // alone, then with the sticks
        band.Beat(2, 2, hat, "x...x...x...x...");
        Fill(3);
        Verse(4, 4);
        // A second call, not one with eight repeats, because each Verse ends in a fill and begins
        // with a crash: here in bars 11 and 12.
        Verse(12, 4);
        band.Leads(12, Call);
        band.Leads(14, Answer);
        band.Leads(16, Call);
        band.Leads(18, Stutter);
        Refrain(20, 2);
        Verse(28, 4);
        // Answer takes bars 28 and 29 and Stutter 32 and 33, which leaves the lead silent for two
        // bars after each.
        band.Leads(28, Answer);
        band.Leads(32, Stutter);
        Refrain(36, 2);

        // The solo goes round a blues of twelve bars.
        foreach (
            var (bar, bars, raise) in ((int, int, int)[])[(44, 4, 0), (48, 2, 5), (50, 2, 0), (52, 2, 7), (54, 2, 0)]
        )
        {
            // The riff is two bars long, so four bars take two repeats; an odd count would lose a
            // bar in the division. From E, a raise of 5 leads to A and one of 7 to B, the other
            // two chords of the blues.
            band.Guitars(bar, Riff, bars / 2, raise);
            band.Basses(bar, RiffBass, bars / 2, raise);
        }
        string[] solo = [Cry, Call, Run, Stutter, Cry, Run];
        // Six phrases of two bars fill bars 44 to 55 exactly. A seventh would run into the quiet
        // part at 56.
        for (int i = 0; i < solo.Length; i++)
            band.Leads(44 + i * 2, solo[i]);
        Groove(44, 12, isOpen: true);

        // The riff goes down to the engine room, and up again.
        band.Basses(56, RiffBass, 4);
        // The kick stops after bar 61, while bell and bass go on to 63. That leaves room for the
        // snare, which thickens from eight strokes in bar 62 to sixteen in 63.
        band.Beat(56, 6, kick, "x...x...x...x...");
        band.Beat(56, 8, bell, "x...x...x...x.x.");
        band.Beat(60, 3, snare, "....-.......-...");
        band.Guitars(60, Riff, 2);
        band.Beat(62, 1, snare, "x.x.x.x.x.x.x.x.");
        band.Beat(63, 1, snare, "-xxxxxxxxXXXXXXX");
        Refrain(64, 2);
        // This lies over the second pass of the refrain, so the lead has both Hook and Cry in bars
        // 68 and 69.
        band.Leads(68, Cry);
        Verse(72, 1);
        band.Guitars(74, "E2*:2 E2' E2' G2*:2 E2' A2*:2 Bb2* A2*:2 G2*:2 E2' E2'  E2*:16");
        band.Basses(74, "E2:2 E2 E2 G2:2 E2 A2:2 Bb2 A2:2 G2:2 E2 E2  E1:16");
        band.Beat(74, 1, kick, "x...x..x.x..x...");
        band.Beat(75, 1, kick, "X...............");
        band.Beat(75, 1, crash, "X...............");

        // The returned signals are dropped: the effects count because a signal's steps change it
        // in place. They belong after the last note and before Mix.
        band.GuitarLeft.Crunch(5f);
        band.GuitarRight.Crunch(5.6f);
        band.Bass.BassStack(1.6f);
        // The echo comes after the distortion, so the repeats are not pressed together with the
        // notes. They lag three steps; the first has 0.3 of the level, the next about 0.3 * 0.35 =
        // 0.1, and duller.
        band.Lead.Crunch(3.5f).Echo(score.StepSeconds * 3f, 0.35f, 0.3f);
        return band.Mix(drums: 1f, guitars: 0.25f, bass: 0.42f, lead: 0.3f, organ: 0.25f);

        void Verse(int bar, int times)
        {
            band.Guitars(bar, Riff, times);
            band.Basses(bar, RiffBass, times);
            Groove(bar, times * 2, isOpen: false);
        }

        void Refrain(int bar, int times)
        {
            band.Guitars(bar, Chorus, times);
            band.Basses(bar, ChorusBass, times);
            band.Leads(bar, Hook, times);
            band.Organs(bar, "G3*:10 A3*:6  E3*:16  C4*:10 D4*:6  E3*:16", times);
            Groove(bar, times * 4, isOpen: true);
        }

        void Groove(int bar, int bars, bool isOpen)
        {
            band.Beat(bar, 1, crash, "X...............");
            band.Beat(bar, bars, kick, "x..x...xx.x....-x..x...x..x..x..");
            // The last bar is left to Fill, which brings its own snare. Verse(4, 4) asks for eight
            // bars, so this beat covers 4 to 10 and the fill takes 11.
            band.Beat(bar, bars - 1, snare, "....X..-.-..X...");
            if (isOpen)
                band.Beat(bar, bars, open, "x...x...x...x...");
            else
                band.Beat(bar, bars, hat, "x.x-x.x.x.x-x.xx");
            Fill(bar + bars - 1);
        }

        // The drums take turns and never meet: snare on steps 4, 8 and 9, counted from 0, high tom
        // on 10 and 11, low tom on 12 to 15. Within Groove, kick and hat play on beneath it.
        void Fill(int bar)
        {
            band.Beat(bar, 1, snare, "....X...xx......");
            band.Beat(bar, 1, high, "..........xx....");
            band.Beat(bar, 1, low, "............xxXX");
        }
    }

    /// <summary>
    /// Big beat in G: a drummer from a worn record, a bass with a broken fuse, and an organ that answers.
    /// </summary>
    public static (Signal Left, Signal Right) HoldMyWrench()
    {
        const string Bass = "G1:2 . G1 . Bb1 . C2 . C2 . D2 C2 Bb1 G1 F1  G1:2 . G1 . Bb1 . D2:2 F2 D2 . C2 Bb1 G1:2";
        // The first bar is that of Bass moved up five semitones, from G to C; the second stands on
        // D. Both lines are two bars long, so that Chorus can alternate them.
        const string Turn = "C2:2 . C2 . Eb2 . F2 . F2 . G2 F2 Eb2 C2 Bb1  D2:2 . D2 . F2 . G2:2 F2 D2 . C2 Bb1 F1:2";
        const string Stabs = ".:3 G3*:2 .:5 Bb3* . C4*:2 .:2  .:3 G3*:2 .:3 F3*:2 .:2 D3*:2 .:2",
            Chops = ".:4 G3*' .:2 G3*' .:4 G3* .:3  .:4 G3*' .:2 Bb3*' . C4*:2 . Bb3* .:3";
        const string Theme = "G4:3 Bb4:3 C5:2 .:2 /D5:4 C5:2  Bb4:3 G4:3 F4:2 /G4:8",
            Reply = "/D5:3 F5:3 D5:2 C5:2 Bb4:2 C5:2 Bb4:2  G4:3 Bb4:3 /C5:2 Bb4 G4 F4:2 G4:4";
        const string Siren = "/G5:8 /F5:8  /G5:6 /Bb5:10";

        var score = new Score(124f, 0.16f, bars: 76, seed: 11);
        var band = new Band(score);
        Drum kick = Drum.Kick(),
            snare = Drum.Snare(),
            hat = Drum.Hat(0f),
            open = Drum.Hat(0.4f),
            crash = Drum.Crash(),
            bell = Drum.Cowbell(),
            shaker = Drum.Shaker(),
            tom = Drum.Tom(96f, 0.3f);

        Break(0, 4);
        band.Basses(4, Bass, 2);
        Break(4, 4);
        Groove(8, 8);
        band.Guitars(8, Chops, 4);
        Groove(16, 8);
        band.Guitars(16, Chops, 4);
        band.Leads(16, Theme);
        band.Leads(18, Reply);
        band.Leads(20, Theme);
        band.Leads(22, Reply);
        Chorus(24);

        // Only drums and the organ; then the siren winds everybody up.
        Break(32, 8);
        band.Organs(32, Stabs, 4);
        band.Basses(36, Bass, 2);
        Rise(40);
        Chorus(44);
        Groove(52, 8);
        band.Guitars(52, Chops, 4);
        band.Leads(52, Reply);
        band.Leads(56, Reply, raise: 5);
        Rise(60);
        Chorus(64);
        band.Basses(72, Bass, 1);
        // The drums play three bars but the bass only two, so bar 74 is drums alone before the
        // last chord in 75.
        Break(72, 3);
        band.Guitars(75, "G2*:16");
        band.Basses(75, "G1:16");
        band.Beat(75, 1, kick, "X...............");
        band.Beat(75, 1, crash, "X...............");

        band.GuitarLeft.Crunch(3.5f);
        band.GuitarRight.Crunch(4f);
        band.Bass.Crunch(4f).BassStack(1.5f);
        band.Lead.Crunch(2.5f).Echo(score.StepSeconds * 3f, 0.45f, 0.4f);
        band.Organ.Drive(1.6f);
        return band.Mix(drums: 1f, guitars: 0.22f, bass: 0.45f, lead: 0.25f, organ: 0.38f);

        // Kick and snare have patterns of two bars, the hat one of one bar. There is no crash
        // here, so Groove and Chorus add their own, and the bare drums can open the song.
        void Break(int bar, int bars)
        {
            band.Beat(bar, bars, kick, "X.x.......x..x..x.x....x..x.....");
            band.Beat(bar, bars, snare, "....X..-.-..X..-....X..-.-.-X.xx");
            band.Beat(bar, bars, hat, "x-x-x-x-x-x-x-x-");
        }

        void Groove(int bar, int bars)
        {
            band.Beat(bar, 1, crash, "X...............");
            Break(bar, bars);
            band.Beat(bar, bars, shaker, "x-x-");
            // Bass is two bars long, so bars has to be even: with 7, the division gives three
            // repeats and the last bar has no bass.
            band.Basses(bar, Bass, bars / 2);
        }

        void Chorus(int bar)
        {
            band.Beat(bar, 1, crash, "X...............");
            Break(bar, 8);
            band.Beat(bar, 8, open, "..x...x...x...x.");
            band.Beat(bar, 8, bell, "x...x...x...x...");
            // Two rounds of four bars. In each, Bass and Theme take the first half, on G, and Turn
            // and Siren the second, on C and D; the organ follows by raising Stabs from G to C.
            for (int i = 0; i < 8; i += 4)
            {
                band.Basses(bar + i, Bass);
                band.Basses(bar + i + 2, Turn);
                band.Guitars(bar + i, "G2*:8 Bb2*:4 C3*:4  G2*:8 F2*:8  C3*:8 Eb3*:4 F3*:4  D3*:8 F3*:4 D3*:4");
                band.Organs(bar + i, Stabs);
                band.Organs(bar + i + 2, Stabs, raise: 5);
                band.Leads(bar + i, Theme);
                // The siren sounds an octave lower in the first round and at its written pitch in
                // the second, so the chorus climbs.
                band.Leads(bar + i + 2, Siren, raise: i == 0 ? -12 : 0);
            }
        }

        // Four bars without kick or bass, so that both return with the Chorus called for the bar
        // after it.
        void Rise(int bar)
        {
            band.Leads(bar, Siren, 2);
            band.Organs(bar, "G3*:16  G3*:16  Bb3*:16  D4*:12 .:4");
            band.Beat(bar, 2, snare, "x...x...x...x...");
            band.Beat(bar + 2, 1, snare, "x.x.x.x.x.x.x.x.");
            // Twelve strokes in a row, then four empty steps. The organ rests there too, which
            // opens a gap before the chorus.
            band.Beat(bar + 3, 1, snare, "xxxxxxxxXXXX....");
            band.Beat(bar, 3, tom, "x...x...x...x...");
        }
    }

    /// <summary>A slow shuffle for the garage: clean strings, soft drums, nobody in a hurry.</summary>
    public static (Signal Left, Signal Right) SundayInTheShed()
    {
        const string A = "A2:2 E3:2 A3:2 C#4:2 E4:2 C#4:2 A3:2 E3:2",
            D = "D3:2 A3:2 D4:2 F#4:2 A4:2 F#4:2 D4:2 A3:2",
            E = "E2:2 B2:2 E3:2 G#3:2 D4:2 B3:2 G#3:2 E3:2";
        const string F = "F#2:2 C#3:2 F#3:2 A3:2 E4:2 C#4:2 A3:2 F#3:2";
        // One bar for each entry, sixteen in all. The list runs in parallel with roots: a chord
        // changed here needs its bass note changed at the same index.
        string[] round = [A, F, D, E, A, F, D, E, D, D, A, F, D, E, A, A];
        string[] roots =
        [
            "A1",
            "F#1",
            "D2",
            "E1",
            "A1",
            "F#1",
            "D2",
            "E1",
            "D2",
            "D2",
            "A1",
            "F#1",
            "D2",
            "E1",
            "A1",
            "A1",
        ];
        const string Home = "/E4:6 C#4:2 /B3:2 A3:6  .:4 A3:2 B3:2 /C#4:8",
            Away = "/F#4:6 E4:2 D4:2 A3:6  /B3:4 E4:4 /D4:2 B3:6";
        const string Up = "/A4:6 F#4:2 /E4:8  D4:2 E4:2 /F#4:8 .:4",
            Back = "/F#4:4 E4:4 D4:2 /F#4:6  /E4:4 D4:2 B3:2 /G#3:8";
        // Eight tunes of two bars last as long as one round, so each meets the same chords every
        // time: Up falls on the two bars of D, and Back on D and E.
        string[] tunes = [Home, Away, Home, Away, Up, Home, Back, Home];

        var score = new Score(80f, 0.3f, bars: 50, seed: 21);
        var band = new Band(score);
        Drum kick = Drum.Kick(),
            brush = Drum.Shaker(),
            hat = Drum.Hat(0f),
            snare = Drum.Snare();
        for (int bar = 0; bar < 48; bar++)
        {
            band.Guitars(bar, round[bar % 16]);
            if (bar >= 4)
                band.Basses(bar, $"{roots[bar % 16]}:6 {roots[bar % 16]}:2 {roots[bar % 16]}:8");
            // Moves each root to the third octave for the organ: A1 becomes A3 and D2 becomes D3.
            // This works while the roots use only octaves 1 and 2.
            if (bar >= 16)
                band.Organs(bar, $"{roots[bar % 16].Replace('1', '3').Replace('2', '3')}*:16");
        }
        // The lead enters halfway through the round: bar 8 gives 8 / 2 % 8 = 4, which is Up. It
        // rests in bars 32 to 39 and comes back at 40, again with Up.
        for (int bar = 8; bar < 48; bar += 2)
            if (bar is < 32 or >= 40)
                band.Leads(bar, tunes[bar / 2 % tunes.Length]);
        // Bars 4 to 47: the drums enter with the bass and stop before the closing chord, which
        // rings through bars 48 and 49.
        band.Beat(4, 44, kick, "x.......-.x.....");
        band.Beat(4, 44, snare, "............-...");
        band.Beat(4, 44, brush, "x.-xx.-x");
        band.Beat(16, 32, hat, "-...x...-...x...");
        band.Guitars(48, "A2*:32");
        band.Basses(48, "A1:32");

        band.GuitarLeft.Tremolo(5.3f);
        band.GuitarRight.Tremolo(4.7f);
        band.Bass.BassStack(0.9f);
        // This echo is set in seconds, not in steps of the score as in the other songs, so it does
        // not follow a change of tempo.
        band.Lead.Tremolo(0.1f).LowPass(2600f).Echo(0.38f, 0.4f, 0.35f);
        return band.Mix(drums: 0.6f, guitars: 0.5f, bass: 0.3f, lead: 0.3f, organ: 0.1f);
    }
}
