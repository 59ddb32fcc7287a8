using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;
using Newtonsoft.Json;

namespace FOZ;

// Achievements and best results are this computer's and not one game's. Backups hold them all the same, in case their
// file is lost.
public partial class RemoteStorage
{
    private static LocalServices? Records => Context.Current.Get<NativePlatform>().Services as LocalServices;

    /// <summary>
    /// Tells the player at the start that the records are gone, and brings back what the backups hold of them if the
    /// player wants.
    /// </summary>
    internal async Task MendRecords()
    {
        if (Records is not { } records || (!records.IsMissing && records.DamagedCopy is null))
            return;
        var held = new List<byte[]>();
        foreach (var file in await ListAll())
            if (
                (await file.Origin.LoadAsync(file)).data is { } data
                && await DecompressRecords(data) is { Length: > 0 } exported
            )
                held.Add(exported);

        if (held.Count > 0)
        {
            if (await Ask("records_lost_restore", "menu_no", "menu_yes"))
                held.ForEach(AddRecords);
        }
        else if (records.IsMissing && Saves.Profile.Statistics.TotalPlaySessions > 0)
            await Tell("records_lost", "menu_ok");
        records.AcceptLoss();
    }

    /// <summary>Adds the records of a backup. This takes away nothing that was won since.</summary>
    private static void AddRecords(byte[] exported)
    {
        if (exported.Length == 0)
            return;
        try
        {
            Records?.Add(exported, lowerIsBetter: id =>
                Info.ByType<LeaderboardInfo>().Any(board => board.IsTimeScore && board.PlatformId?.Value == id)
            );
        }
        catch (JsonException exception)
        {
            EngineLog.Exception(exception);
        }
    }
}
