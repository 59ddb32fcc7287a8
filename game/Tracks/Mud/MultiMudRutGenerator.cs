using System.Collections.Generic;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The step of an event's load in which ruts could be pressed. Events begin on untouched mud, so it presses none.
/// </summary>
public static class MultiMudRutGenerator
{
    public static async Task GenerateRuts(
        Seed seed,
        IEnumerable<RacingLine> racingLines,
        float? rutSeperation,
        IProgressEvent? progressEvent
    )
    {
        Config.Get<MudRutConfig>();
        await MainThread.Delay(1);
    }
}
