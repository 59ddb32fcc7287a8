using System;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ.UnitTests.Saving;

/// <summary>
/// A program of its own that starts the game's services, tells what the player is worth, and then buys, sells, makes backups and
/// restores them without pause. Its end is being killed.
/// </summary>
internal static class EndlessTrader
{
    public const string Report = "Worth: ";

    private const int Price = 1000, FewestParts = 20;

    private static IDatabase Saves => Context.Current.Get<IDatabase>();

    private static void Main(string[] arguments)
    {
        EngineLoop.Start(new EngineOptions { Kind = StartKind.Headless, DataFolder = arguments[0] });
        EngineLog.MessageLogged += static (kind, message, _) =>
        {
            if (kind < LogKind.Assert) return;
            Console.WriteLine(Report + message);
            System.Environment.Exit(1);
        };
        GameStartUp.Run();
        var trading = Trade();
        while (!trading.IsCompleted) EngineLoop.Frame(0.001);
        trading.GetAwaiter().GetResult();
    }

    // A trade changes nothing of the worth, which stays at the 0 of a new player, in debt or not.
    private static async Task Trade()
    {
        await new GlobalHolder<GameGlobals>().LoadGlobals();
        var backups = Context.Current.Get<RemoteStorage>();
        var storage = Context.Current.Get<IStorage>();
        int wholeTrucks = Saves.Profile.Trucks.Count(truck => truck.EquippedParts().Count() >= FewestParts);
        int strayTrucks = Saves.GetTrucks(Saves.Profile.ProfileID).Count() - Saves.Profile.Trucks.Count;
        Console.WriteLine($"{Report}{Saves.Profile.Cash + wholeTrucks * Price}, stray trucks: {strayTrucks}");

        var random = new Random();
        while (true)
        {
            BuyOrSell(random.Next());
            await backups.SaveInternal("save_" + random.Next(3), manualSave: true);
            BuyOrSell(random.Next());
            var files = (await backups.FetchSaveFilesAsync()).files;
            await backups.LoadFileAsync(files[random.Next(files.Count)], RemoteStorage.LoadFileMode.StorageOnly, null);
            await Saves.LoadSingleAttempt(storage);
        }
    }

    private static void BuyOrSell(int seed)
    {
        var player = Saves.Profile;
        if (player.Trucks.Selected is { } owned)
        {
            player.Remove(owned);
            player.Add(Price);
            Saves.Delete(owned);
            return;
        }
        var truck = TruckGenerator.CreateTruck(new Seed(seed), 10_000, 20_000, stage: 0, missingPanels: false, generateColors: false);
        player.AddTruck(truck);
        player.Remove(Price);
        Saves.SaveTruck(truck);
    }
}
