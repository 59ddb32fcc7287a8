using System.Collections.Generic;
using JUXFramework;

namespace FOZ.Content.Records;

/// <summary>
/// The rules for what counts as a trick, and for how the gates of a bog stand. The figures for tricks are in
/// <see cref="TrickConfig"/> itself.
/// </summary>
public sealed class TrickRules : IContentMaker
{
    /// <summary>Metres between the gates of a bog: the longest truck leaves one before it reaches the next.</summary>
    private const int GateEvery = 9;

    public IEnumerable<ContentTask> Tasks =>
        [
            new("Trick rules", static bench =>
                bench.AddData("Configs/" + typeof(TrickConfig).FullName, new TrickConfig())
            ),
            new("Mud-bogging rules", static bench =>
                bench.AddData(
                    "Configs/" + typeof(MudBoggingConfig).FullName,
                    new MudBoggingConfig
                    {
                        gatePrefab = Levels.Breakables.MudPole.Template,
                        distributionDistance = GateEvery,
                    }
                )
            ),
        ];
}
