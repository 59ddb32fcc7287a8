using System.Collections.Generic;
using JUXFramework;
using Newtonsoft.Json;

namespace FOZ.Content;

/// <summary>
/// The tables that the game reads when it starts: its own classes, and the graphics chips that get a profile of their
/// own.
/// </summary>
public sealed class LookupTables : IContentMaker
{
    public IEnumerable<ContentTask> Tasks
    {
        get
        {
            // Made outside the task's delegate, the lists count as its input, so the task is done again whenever a
            // class comes or goes.
            var types = TypeCache.Make();
            return
            [
                new("Type cache", bench => bench.AddData("Configs/" + typeof(TypeCache).FullName, types)),
                new("Graphics chips", bench =>
                    bench.AddText("default_graphics_profile_by_devicename", JsonConvert.SerializeObject(Chips()))
                ),
            ];
        }
    }

    // Weak integrated graphics chips by the names that their Windows drivers report. All others get the finest profile.
    private static Dictionary<string, string> Chips() =>
        new()
        {
            ["Intel(R) HD Graphics 2500"] = "Medium",
            ["Intel(R) HD Graphics 4000"] = "Medium",
            ["Intel(R) HD Graphics 4400"] = "Medium",
            ["Intel(R) HD Graphics 4600"] = "Medium",
            ["Intel(R) HD Graphics 5500"] = "Medium",
            ["Intel(R) UHD Graphics 600"] = "Medium",
            ["Intel(R) HD Graphics 520"] = "Medium",
            ["Intel(R) HD Graphics 530"] = "Medium",
            ["Intel(R) HD Graphics 620"] = "Medium",
            ["Intel(R) HD Graphics 630"] = "Medium",
        };
}
