using System.Collections.Generic;
using JUXFramework;

namespace FOZ.Content.Records;

/// <summary>Where the rules of tricks differ from their defaults, to suit our trucks.</summary>
public sealed class TrickRules : IContentMaker
{
    /// <summary>Metres between the gates of a bog: the longest truck leaves one before it reaches the next.</summary>
    private const int GateEvery = 9;

    public IEnumerable<ContentTask> Tasks =>
    [
        new("Trick rules", static bench => bench.AddData("Configs/" + typeof(TrickConfig).FullName, new TrickConfig
        {
            // Trucks fall fast, so a good jump lasts less than a second and hardly rises above its lip.
            AirMinTime = 0.3f, AirMinHeight = 0f, AirScoreModifier = 3,
            // Long springs take their time to throw the nose up again.
            WheelieMinAngle = 16f, SlapWheelieMinAngle = 10f, SlapWheelieMaxKickbackDelay = 1.5f, SlapWheelieMinDistance = 1.5f,
            // Full lock and full throttle is all it takes: whoever circles for a whole run must not win by it.
            DonutScoreModifier = 500f,
            // One pass through a pit or a pond changes little.
            GettingDirtyMinMudDelta = 0.03f, CarWashMinMudDelta = 0.01f,
        })),
        new("Mud-bogging rules", static bench => bench.AddData("Configs/" + typeof(MudBoggingConfig).FullName,
            new MudBoggingConfig { gatePrefab = Levels.Breakables.MudPole.Template, distributionDistance = GateEvery })),
    ];
}
