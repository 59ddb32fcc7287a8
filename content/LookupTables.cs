using System.Collections.Generic;
using JUXFramework;
using Newtonsoft.Json;

namespace FOZ.Content;

/// <summary>What the game looks up when it starts: its own classes, and the graphics chips that get a profile of their own.</summary>
public sealed class LookupTables : IContentMaker
{
    public IEnumerable<ContentTask> Tasks
    {
        get
        {
            // Made out here, the lists belong to the task, which is then done again whenever a class comes or goes.
            var types = TypeCache.Make();
            return
            [
                new("Type cache", bench => bench.AddData("Configs/" + typeof(TypeCache).FullName, types)),
                new("Graphics chips", bench => bench.AddText("default_graphics_profile_by_devicename", JsonConvert.SerializeObject(Chips()))),
            ];
        }
    }

    // Old chips within the processor, by the names their Windows drivers give, placed by their generation. All others get the finest.
    private static Dictionary<string, string> Chips() => new()
    {
        ["Intel(R) HD Graphics 2500"] = "Medium",
        ["Intel(R) HD Graphics 4000"] = "Medium",
        ["Intel(R) HD Graphics 4400"] = "Medium",
        ["Intel(R) HD Graphics 4600"] = "Medium",
        ["Intel(R) HD Graphics 5500"] = "Medium",
        ["Intel(R) UHD Graphics 600"] = "Medium",
        ["Intel(R) HD Graphics 520"] = "High",
        ["Intel(R) HD Graphics 530"] = "High",
        ["Intel(R) HD Graphics 620"] = "High",
        ["Intel(R) HD Graphics 630"] = "High",
    };
}
