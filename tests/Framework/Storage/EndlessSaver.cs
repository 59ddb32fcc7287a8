/*
 * Writes the same round number into one truck row and twelve part rows in a single transaction,
 * over and over, so that a save cut short shows up as differing rounds or a wrong number of rows.
 * On start, Main repairs the storage before it opens the database, has FindRound check the rows,
 * and carries on from the round found.
 */
using System;
using System.Linq;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ.UnitTests;

/// <summary>
/// A separate program that opens saves, reports what it found, and then saves without pause, reporting each finished
/// round, until it is killed.
/// </summary>
internal static class EndlessSaver
{
    private const int RowCount = 12;

    private static void Main(string[] arguments)
    {
        string folder = arguments[0];
        var storage = new FileSystemStorage(folder, "");
        Database.AttemptRollbackRepair(storage);
        var database = new Database(storage, new DiraDazeziroRizazazivu(DataFormat.JSON));
        int round = FindRound(database);
        Console.WriteLine($"found {round}");

        var random = new Random();
        while (true)
        {
            round++;
            // The first round finds no rows and adds 12. Later ones delete 2 of the 12, rewrite 10
            // under their ids and add 12 - 10 = 2, as an id of 0 asks for a new row.
            PartRow[] rows = database.Select<IPartRow, PartRow>().ToArray();
            var transaction = database.BeginTransaction();
            // Keeps the number of rows, but replaces some of them.
            transaction.Delete<IPartRow>(rows.Take(2).Select(row => row.AutoId));
            transaction.Upsert<IPartRow>(rows.Skip(2).Select(row => NewRow(row.AutoId)));
            transaction.Upsert<IPartRow>(
                Enumerable.Range(0, RowCount - Math.Max(0, rows.Length - 2)).Select(_ => NewRow(0))
            );
            // The count doubles as the id: 0 adds the truck row in the first round, 1 rewrites it
            // afterwards.
            transaction.Upsert<ITruckRow>(new TruckRow { AutoId = database.Count<ITruckRow>(), TruckID = round });
            transaction.Commit();
            // Comes after Commit has returned, so a kill in between leaves the save one round
            // ahead of the last line printed.
            Console.WriteLine($"saved {round}");

            PartRow NewRow(int id) =>
                new()
                {
                    AutoId = id,
                    Round = round,
                    Filling = new string('x', random.Next(3000)),
                };
        }
    }

    /// <summary>The round that all rows agree on.</summary>
    private static int FindRound(Database database)
    {
        long[] rounds = database
            .Select<ITruckRow>()
            .Select(row => row.TruckID)
            .Concat(database.Select<IPartRow, PartRow>().Select(row => (long)row.Round))
            .ToArray();
        if (rounds.Length == 0)
            return 0;
        // Twelve part rows and one truck row make 13 values. Twelve sevens and an eight are as
        // torn as 12 equal values.
        if (rounds.Length != RowCount + 1 || rounds.Distinct().Count() != 1)
            throw new InvalidOperationException("Torn save: " + string.Join(", ", rounds));
        return (int)rounds[0];
    }
}
