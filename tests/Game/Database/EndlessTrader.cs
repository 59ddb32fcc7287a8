using System;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content;
using JUXFramework;
using JUXFramework.IoC;
using JUXFramework.ThreadSafe;

namespace FOZ.UnitTests;

/// <summary>
/// A separate program that starts the game's services, reports what the player is worth, and then buys, sells, makes
/// backups and restores them without pause, until it is killed. Like the game, it goes on whatever a disk does to it.
/// </summary>
internal static class EndlessTrader
{
    public const string Report = "Worth: ";

    private const int Price = 1000,
        FewestParts = 20,
        BackupsToCheck = 10;

    private static readonly string[] diskErrors =
    [
        "IOException",
        "DirectoryNotFoundException",
        "FileNotFoundException",
    ];

    private static IDatabase Saves => Context.Current.Get<IDatabase>();

    private static void Main(string[] arguments)
    {
        if (arguments is [var folder, "disks"])
        {
            KilledGameTests.KillOnUnreliableDisks(folder);
            return;
        }
        EngineLoop.Start(new EngineOptions { Kind = StartKind.Headless, DataFolder = arguments[0] });
        EngineLog.MessageLogged += static (kind, message, _) =>
        {
            if (kind < LogKind.Assert || diskErrors.Any(message.Contains))
                return;
            Console.WriteLine(Report + message);
            System.Environment.Exit(1);
        };
        GameStartUp.Run();
        var trading = Trade();
        while (!trading.IsCompleted)
            EngineLoop.Frame(0.001);
        trading.GetAwaiter().GetResult();
    }

    // Trades don't change the player's worth, which stays at the 0 of a new player, in debt or not.
    private static async Task Trade()
    {
        await new GlobalHolder<GameGlobals>().LoadGlobals();
        var backups = Context.Current.Get<RemoteStorage>();
        var storage = Context.Current.Get<IStorage>();
        int strayTrucks = Saves.GetTrucks(Saves.Profile.ProfileID).Count() - Saves.Profile.Trucks.Count,
            badBackups = 0;
        foreach (
            var file in RemoteStorage.OldestFirst((await backups.FetchSaveFilesAsync()).files).TakeLast(BackupsToCheck)
        )
        {
            if (await IsGood(file))
                continue;
            Console.Error.WriteLine($"\"{file.Name}\" of {file.CreationTime:O} is bad: {file.Description}");
            badBackups++;
        }
        Console.WriteLine($"{Report}{WorthOf(Saves.Profile)}, stray trucks: {strayTrucks}, bad backups: {badBackups}");

        var random = new Random();
        while (true)
        {
            BuyOrSell(random.Next());
            await backups.SaveInternal("save_" + random.Next(3), manualSave: true);
            BuyOrSell(random.Next());
            var files = (await backups.FetchSaveFilesAsync()).files;
            if (files.Count == 0)
                continue; // their disk is away
            await backups.LoadFileAsync(files[random.Next(files.Count)], RemoteStorage.LoadFileMode.StorageOnly, null);
            while (!await Saves.LoadSingleAttempt(storage))
                await MainThread.NextFrame();
        }
    }

    private static long WorthOf(Profile player) =>
        player.Cash + player.Trucks.Count(truck => truck.EquippedParts().Count() >= FewestParts) * Price;

    private static async Task<bool> IsGood(ISaveFileHandle backup)
    {
        var saves = new MemoryStorage();
        saves.Restore(
            RemoteStorage.ReadBody(await RemoteStorage.Decompress((await backup.Origin.LoadAsync(backup)).data!))
        );
        var game = new GameDatabase();
        return await game.LoadDatabase(saves)
            && WorthOf(game.Profile) == 0
            && backup.Description != "No metadata file found.";
    }

    private static void BuyOrSell(int seed)
    {
        var player = Saves.Profile;
        var saves = ForgivingDatabase.Instance;
        if (player.Trucks.Selected is { } owned)
        {
            player.Remove(owned);
            player.Add(Price);
            saves.Delete(owned);
            return;
        }
        var truck = TruckGenerator.CreateTruck(
            new Seed(seed),
            10_000,
            20_000,
            stage: 0,
            missingPanels: false,
            generateColors: false
        );
        player.AddTruck(truck);
        player.Remove(Price);
        saves.SaveTruck(truck);
    }
}
