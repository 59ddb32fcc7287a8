/*
 * Lists the sound effects of the game in one table, which is read at two moments. When content is
 * made, AddTo builds one variation through MakeLevel and stores it on the workbench. When the game
 * starts, Register loads the stored clips and groups them under the name of their row. The two
 * sides meet only in PathOf, so each variation from 1 to Variations must have been stored before
 * Register asks for it. A change to a recipe or a loudness is heard only once the content is made
 * again, while pitch spread and reach are applied at start-up.
 */
using System;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Sounds;

/// <summary>A sound effect of the game, as it is made and as it is played.</summary>
/// <param name="Name">The name of the sound group that plays it.</param>
/// <param name="Loudness">The loudness in decibels below full scale.</param>
/// <param name="Make">Makes one variation from its number, which starts at 1.</param>
/// <param name="IsWide">
/// Whether it surrounds the listener: each ear hears a variation of its own. Nothing in it may need high tones.
/// </param>
/// <param name="Carries">Whether it is heard across a whole arena.</param>
public sealed record GameSound(
    string Name,
    float Loudness,
    Func<int, Signal> Make,
    int Variations = 1,
    float PitchSpread = 0f,
    bool IsLoop = false,
    bool IsWide = false,
    bool Carries = false
)
{
    public const string Folder = "Sounds/";

    /// <summary>
    /// OtherSide is added to the variation's number to make the right ear: variation 2 calls
    /// Make(2) and Make(1002). It has to stay above the highest number of variations, or one ear
    /// would repeat what another variation plays. Wide sounds are stored at half the rate, so their
    /// two channels take no more room than one at the full rate.
    /// </summary>
    private const int OtherSide = 1000,
        WideRate = Signal.Rate / 2;
    private const float FarSide = 0.3f; // how loud each ear hears what the other does

    /// <summary>
    /// Given only to sounds that carry; the others keep the distance of the default settings.
    /// </summary>
    private const float FarReach = 300f; // metres

    /// <summary>
    /// Pairs of distance in metres and loudness: 0.85 is left at 40 m and 0.4 at 250 m.
    /// </summary>
    private static readonly KeyCurve farRollOff = new(new(0f, 1f), new(40f, 0.85f), new(250f, 0.4f));

    // The engine leads, blows stand out of it, the ground and the crowd lie below, and the screens are quiet.
    private const float Blow = -13f,
        Ground = -21f,
        Call = -15f,
        People = -19f,
        Screen = -23f;

    /// <summary>
    /// The recipes are only stored here and run when MakeLevel calls them, so reading the table
    /// makes no sound. Numbers start at 1: "crash" runs from weight 0.85 with seed 11 to weight
    /// 1.05 with seed 33. Names become paths, so two rows must not share one.
    /// </summary>
    public static readonly GameSound[] All =
    [
        new("crash", Blow, i => Knocks.Crash(0.75f + 0.1f * i, i * 11), 3, 0.06f),
        new("crash_wood", Blow - 3f, i => Knocks.Wood(i * 13), 3, 0.1f),
        new("thump", Blow - 5f, Thump, 3, 0.15f),
        new(
            "caravan_smash",
            Blow,
            i =>
                Knocks
                    .Crash(0.6f, i * 5)
                    .Extend(0.6f)
                    .Add(Knocks.Wood(i * 3), 0.03f)
                    .Add(Knocks.Pieces(1.5f, 50, i, 2300f), 0.1f, 0.8f),
            2,
            0.05f
        ),
        new("scrape", Blow - 6f, i => Knocks.Scrape(1.1f, i * 19).Fade(0.03f, 0.35f), 3, 0.08f),
        new("suspension", Blow - 9f, Knocks.Suspension, 4, 0.1f),
        new("landing", Blow + 4f, Knocks.Landing, 3, 0.06f, Carries: true),
        new("landing_crash", Blow + 6f, Knocks.Fall, 3, 0.05f, Carries: true),
        new("landing_rattle", Blow - 4f, Knocks.Rattle, 3, 0.08f, Carries: true),
        new(GameAudio.Clips.Backfire, Blow - 5f, Backfire, 4, 0.12f),
        new(GameAudio.Clips.Blast, Blow, ScoreSounds.CrateBurst, 2, 0.1f),
        new(GameAudio.Clips.Brakes, Ground, _ => AirBrakes()),
        new("water_splash", Blow - 2f, Terrain.Splash, 3, 0.08f),
        new("mud_splat", Blow - 8f, Terrain.Splat, 4, 0.15f),
        new("mud_loop", Ground, _ => Terrain.Mud(3f, 2), IsLoop: true),
        new("water_loop", Ground, _ => Terrain.Wade(3f, 3), IsLoop: true),
        new("water_rush_loop", Ground + 2f, _ => Terrain.Rush(3f, 4), IsLoop: true),
        new(GameAudio.Clips.StartHorn, Call, _ => Horns.Start()),
        new(GameAudio.Clips.StartLamp, Call - 4f, _ => Horns.Lamp(440f, 0.12f)),
        new(GameAudio.Clips.Countdown, Call - 4f, _ => ScoreSounds.LastSeconds()),
        .. GameAudio.Clips.LVL_GARAGE_VOs.Select(
            (name, index) => new GameSound(name, Call - 2f, _ => Music.Stings.Play(index + 1))
        ),
        new(GameAudio.Clips.Bogged, Call - 3f, _ => Horns.Bogged()),
        .. Enumerable
            .Range(1, ScoreSounds.TrickSteps)
            .Select(step => new GameSound($"combo_x{step}", Call - 5f, _ => ScoreSounds.Trick(step))),
        new("combo_banked", Call - 2f, _ => ScoreSounds.Banked()),
        new("combo_lost", Call - 2f, _ => ScoreSounds.Lost()),
        new("BonusTimeStarted", Call - 2f, _ => ScoreSounds.BonusTime()),
        new("TrophyImpact", Blow - 3f, _ => ScoreSounds.Trophy()),
        new(GameAudio.Clips.PickACrateExplosion, Blow - 7f, ScoreSounds.CrateBurst, 3, 0.08f),
        new(GameAudio.Clips.StandardWin, Call - 5f, _ => ScoreSounds.Prize()),
        new(GameAudio.Clips.Win, Call - 2f, _ => ScoreSounds.GreatPrize()),
        new(GameAudio.Clips.Applause2D, People, seed => Ovation(seed + 76), IsWide: true),
        new("shutter", Screen + 2f, _ => ScoreSounds.Shutter()),
        // Stands are never quite silent, and none of their voices comes back soon enough to be known again.
        new(
            CrowdSounds.Murmur,
            People - 10f,
            seed => Crowd.Murmur(33f, 60, seed).CloseLoop(1f).Around(crowd => crowd.Reverb(1.4f, 0.5f)),
            IsLoop: true,
            IsWide: true
        ),
        new(
            CrowdSounds.Roar,
            People + 1f,
            seed => Crowd.Roar(13f, 150, seed).CloseLoop(1f).Around(crowd => crowd.Reverb(1.8f, 0.4f)),
            IsLoop: true,
            IsWide: true
        ),
        new(
            CrowdSounds.Call,
            People - 5f,
            seed => Crowd.Cheer(1.5f, 2 + seed % 2, seed * 71, breath: 0f).Reverb(1.5f, 0.4f).Fade(0.02f, 0.4f),
            6,
            0.08f,
            Carries: true
        ),
        new(
            CrowdSounds.Groan,
            People + 2f,
            seed => Crowd.Groan(2.2f, 110, seed * 31).Reverb(1.6f, 0.35f).Fade(0.03f, 0.6f),
            2,
            0.04f,
            IsWide: true,
            Carries: true
        ),
        new(
            GameAudio.Clips.Crowd,
            People,
            seed => Crowd.Cheer(3.6f, 90, seed * 23).Reverb(1.5f, 0.4f).Fade(0.05f, 0.9f),
            3,
            0.04f,
            IsWide: true
        ),
        new(
            GameAudio.Clips.Applause,
            People + 4.5f,
            seed => Ovation(seed * 400),
            3,
            0.04f,
            IsWide: true,
            Carries: true
        ),
        new(GameAudio.Clips.Ok, Screen, _ => Clicks.Press()),
        new(GameAudio.Clips.Back, Screen, _ => Clicks.Back()),
        new(GameAudio.Clips.Select, Screen - 7f, Clicks.Focus, 3, 0.02f),
        new(GameAudio.Clips.Arrow, Screen - 5f, _ => Clicks.Focus(4)),
        new("ui_error", Screen, _ => Clicks.Error()),
        new("ui_buy", Screen + 2f, _ => Clicks.Buy()),
        new(GameAudio.Clips.CashTicker, Screen - 3f, _ => Clicks.Ticker()),
        new("ui_upgrade", Screen + 3f, _ => Clicks.Upgrade()),
        new(GameAudio.Clips.Upgrade, Call - 3f, _ => Clicks.Upgrade()),
    ];

    /// <summary>
    /// Three variations of "crash" give "Sounds/crash 1" to "Sounds/crash 3", while a sound with a
    /// single variation has no number: "Sounds/shutter". Raising Variations from 1 therefore
    /// renames the first clip too.
    /// </summary>
    public string PathOf(int variation) => Folder + Name + (Variations == 1 ? "" : $" {variation}");

    /// <summary>Puts it into the game's content.</summary>
    public void AddTo(Workbench bench, int variation)
    {
        short[][] sides = [.. MakeLevel(variation).Select(side => side.ToShorts())];
        if (!IsWide)
        {
            bench.AddSound(PathOf(variation), sides[0], Signal.Rate);
            return;
        }
        // Rounds down to an even length, so that each left sample has its right one: 7 samples
        // give 6 values. In the loop i moves by two, and both ears are read at the same i, which
        // keeps them in step and drops the odd samples. That is only clean because MakeLevel has
        // already taken out the tones that half the rate can't hold.
        short[] both = new short[sides[0].Length / 2 * 2];
        for (int i = 0; i < both.Length; i += 2)
            (both[i], both[i + 1]) = (sides[0][i], sides[1][i]); // every second sample of each is enough
        bench.AddSound(PathOf(variation), both, WideRate, channels: 2);
    }

    /// <summary>Makes a variation at its loudness, ready to be played: one channel, or left and right.</summary>
    public Signal[] MakeLevel(int variation)
    {
        Signal[] sides = [Make(variation)];
        if (IsWide)
        {
            Signal left = sides[0],
                right = Make(variation + OtherSide);
            // Add changes the signal it is called on, hence the copy: without it, the left ear
            // would already hold some of the right when it is mixed back. Samples of 0.5 and 0.2
            // become 0.56 and 0.35.
            sides = [left.Copy().Add(right, 0f, FarSide), right.Add(left, 0f, FarSide)];
        }
        foreach (var side in sides)
        {
            // The results are dropped, since the filters work on the side itself. A loop gets no
            // fade, which would be heard as a gap at each turn; other sounds fade over their last
            // 10 ms, so that they don't end in a click.
            if (IsLoop)
                side.Around(Clean);
            else
                Clean(side).Fade(0f, 0.01f);
        }
        // Comes last, because mixing, filters and fades all change the loudness. The namespace is
        // spelled out since Loudness alone means the property here.
        Sounds.Loudness.Level(Loudness, sides);
        return sides;

        // The low pass runs twice for a steeper slope. It sits at 0.4 of WideRate, a little below
        // the half at which tones would fold back.
        Signal Clean(Signal sound) =>
            (IsWide ? sound.LowPass(WideRate * 0.4f).LowPass(WideRate * 0.4f) : sound).HighPass(25f);
    }

    /// <summary>Registers every effect under its name.</summary>
    [StartUpStep]
    public static void Register()
    {
        foreach (var sound in All)
        {
            // New for each sound, because the next lines change it for those that carry.
            var settings = new SoundSettings { Loop = sound.IsLoop };
            if (sound.Carries)
                (settings.RollOff, settings.MaxDistance) = (farRollOff, FarReach);
            // Counts from 1 as the recipes do, so the paths match those that AddTo wrote.
            SoundGroups.Register(
                new SoundGroup(
                    sound.Name,
                    [.. Enumerable.Range(1, sound.Variations).Select(i => AssetStore.Load<SoundClip>(sound.PathOf(i))!)]
                )
                {
                    PitchSpread = sound.PitchSpread,
                    Settings = settings,
                }
            );
        }
    }

    // People shout first, and then they clap.
    private static Signal Ovation(int seed) =>
        Crowd
            .Cheer(5f, 110, seed)
            .Add(Crowd.Applause(4.8f, 120, seed), 0.2f, 0.7f)
            .Reverb(1.5f, 0.3f)
            .Fade(0.05f, 1.4f);

    // Something soft or hollow: a cone, a bale.
    private static Signal Thump(int seed) =>
        Signal
            .Noise(0.35f, seed * 7)
            .Gain(Envelope.Hit(0.001f, 0.02f))
            .LowPass(1500f)
            .Add(Signal.Sine(0.35f, Envelope.Slide(260f + 30f * seed, 120f, 0.06f)).Gain(Envelope.Hit(0.002f, 0.05f)))
            .Pipe(0.5f, 0.4f);

    // The valve lets the pressure go.
    private static Signal AirBrakes() =>
        Signal.Noise(0.8f, 21).HighPass(2200f).Gain(Envelope.Hit(0.015f, 0.16f)).Fade(0f, 0.2f);

    /// <summary>
    /// A crack of noise over a thump that drops from 210 to 70 Hz within 50 ms, passing about 121
    /// Hz halfway. The gain of 2 comes before the thump is added and so lifts the crack alone. Only
    /// the noise depends on the seed.
    /// </summary>
    private static Signal Backfire(int seed) =>
        Signal
            .Noise(0.7f, seed * 3)
            .Gain(Envelope.Hit(0.0006f, 0.012f))
            .LowPass(5000f)
            .Gain(2f)
            .Add(Signal.Sine(0.7f, Envelope.Slide(210f, 70f, 0.05f)).Gain(Envelope.Hit(0.001f, 0.045f)))
            .Pipe(1.1f, 0.6f)
            .Drive(2f)
            .Reverb(0.8f, 0.25f);
}
