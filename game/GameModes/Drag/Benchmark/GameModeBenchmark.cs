/*
 * Puts the settings under test into force, draws two trucks from a fixed seed and runs
 * GameModuleBenchmark with them. When the module ends, OnEnd either loads a new benchmark with the
 * settings that the player has changed or returns to the garage.
 */
using System.Threading.Tasks;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>Tries graphics settings on a race that is always between the same two trucks.</summary>
public class GameModeBenchmark : GameModeDragBase<DragEventInfo>
{
    private const string EventKey = "event_drag_venue8_single";
    /// <summary>
    /// A fixed seed draws the same two trucks for the same difficulty, which keeps one run
    /// comparable with another.
    /// </summary>
    private const int TrucksSeed = 13372;

    private readonly QualitySettings newSettings,
        prevSettings;

    public GameModeBenchmark(
        QualitySettings newSettings,
        QualitySettings prevSettings,
        DragEventInfo eventInfo,
        DifficultyCalculator difficulty,
        bool skipIntro
    )
        : base(eventInfo, difficulty, skipIntro)
    {
        (this.newSettings, this.prevSettings) = (newSettings, prevSettings);
        // Applied without saving, so that the player's choice on the results screen decides what
        // is kept.
        Global.OnQualityOptionsChanged(prevSettings, newSettings, false);
        var field = new Competitors(difficulty, TrucksSeed);
        // The order of the two draws matters: the first truck is the opponent, the second takes
        // the player's place.
        competitors = [field.Next()];
        player = field.Next();
    }

    /// <summary>The trucks that race are not the player's.</summary>
    protected override bool DamagePersists => false;

    /// <summary>Creates the benchmark that the options ask for.</summary>
    public static GameModeBenchmark For(OptionsScreen.Benchmark request)
    {
        var race = Info.ByKey<DragEventInfo>(EventKey);
        return new GameModeBenchmark(
            request.newSettings,
            request.prevSettings,
            race,
            new DifficultyCalculator(race, 1),
            true
        );
    }

    public override void OnEnd(IPhase sender, IData data)
    {
        // Only Done in the options sends this data; Apply and Discard send none and lead to the
        // garage. If a player with settings A tests B and then C, the new mode gets C as new and
        // still A as previous.
        if (data is BenchmarkResults.SettingsChanged changed)
            GameModeMachine.Load(
                new GameModeBenchmark(changed.newSettings, changed.prevSettings, eventInfo, difficulty, true)
            );
        else
            ReturnToGarage(GarageLoadMode.None);
    }

    protected override Task LoadGameModule(IProgressEvent progress) =>
        StartModule(
            new GameModuleBenchmark(
                newSettings,
                prevSettings,
                eventInfo,
                level,
                skipIntro,
                player,
                competitors,
                difficulty,
                FieldChance,
                crowdController,
                this,
                this
            ),
            progress
        );

    protected override void Restart() =>
        GameModeMachine.Load(new GameModeBenchmark(newSettings, prevSettings, eventInfo, difficulty, true));
}
