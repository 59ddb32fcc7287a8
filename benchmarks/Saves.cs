/*
 * Measures the save system at three levels: decoding raw numbers, storing the rows of one truck,
 * and opening a whole database. Run fills a database on disk in a temporary folder, and copies it
 * into memory so that storing can be timed with and without a disk on the same rows. ReadNumbers
 * and SaveTruck prepare their data first and return only the action to be timed.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ.Benchmarks;

/// <summary>Reading numbers, storing a truck of 45 changed rows, and opening saves of 5,000 rows.</summary>
internal static class Saves
{
    private const int RowCount = 5000;
    private const int RowsOfATruck = 45;
    private const int NumberCount = 1_000_000;

    public static IEnumerable<Figure> Run()
    {
        // Four bytes a number make 4,000,000 bytes, so a best time of 0.01 seconds would be 400
        // MB/s.
        yield return new Figure("save-numbers", NumberCount * 4 / Measure.Best(ReadNumbers()) / 1e6, "MB/s")
        {
            Budget = 200,
            MoreIsBetter = true,
        };

        string folder = Directory.CreateTempSubdirectory("foz-benchmark-").FullName;
        try
        {
            var storage = new FileSystemStorage(Path.Combine(folder, "data"), "");
            // Integer division deals the rows out to trucks: rows 0 to 44 go to truck 0 and rows
            // 315 to 359 to truck 7. The last truck, 111, gets only the five that remain.
            Open(storage)
                .Upsert<IRow>(
                    Enumerable.Range(0, RowCount).Select(i => new Row { Truck = i / RowsOfATruck, Name = "Part " + i })
                );
            var memory = new MemoryStorage();
            memory.Restore(storage.Backup());

            // Without a disk, only the main thread's own work is left; the other figure includes the disk.
            yield return new Figure("save-rows", Measure.Best(SaveTruck(memory)) * 1000, "ms")
            {
                Budget = 2,
                Other = Measure.Best(SaveTruck(storage)) * 1000,
            };
            yield return new Figure(
                "save-open",
                Measure.Best(() => Open(new FileSystemStorage(Path.Combine(folder, "data"), "")).Count<IRow>()) * 1000,
                "ms"
            )
            {
                Budget = 150,
            };
        }
        finally
        {
            // Also reached when a measurement throws or the caller stops early, as disposing of
            // the iterator runs this block.
            Directory.Delete(folder, recursive: true);
        }
    }

    private static Database Open(IStorage storage)
    {
        Database.AttemptRollbackRepair(storage);
        return new Database(storage, new DiraDazeziroRizazazivu(DataFormat.JSON));
    }

    private static Action ReadNumbers()
    {
        var writer = new BytesWriter();
        for (int i = 0; i < NumberCount; i++)
            writer.WriteSingle(i);
        var reader = new BytesReader(writer.CopyBuffer());
        return () =>
        {
            // The same reader serves every run, so it has to go back to the start each time.
            reader.ResetBufferOffset();
            for (int i = 0; i < NumberCount; i++)
                reader.ReadSingle();
        };
    }

    private static Action SaveTruck(IStorage storage)
    {
        Database database = Open(storage);
        float wear = 0f;
        return () =>
        {
            // Grows with each run, so that the rows stored differ from those already there.
            wear += 0.01f;
            database.Upsert(
                database.Select<IRow, Row>(row => row.Truck == 7).Select(row => row.With(wear)).ToArray<IRow>()
            );
        };
    }

    public interface IRow : IIndex
    {
        int Truck { get; }
    }

    private sealed class Row : IRow, ICloneable
    {
        [Saved]
        public int AutoId { get; set; }

        [Saved]
        public int Truck { get; set; }

        [Saved]
        public float Wear { get; set; }

        [Saved]
        public string Name { get; set; } = "";

        [Saved]
        public DateTime Bought { get; set; } = DateTime.UtcNow;

        [Saved]
        public List<float> Settings { get; set; } = [0.5f, 1.25f, 3f];

        [Saved]
        public Dictionary<int, int> Upgrades { get; set; } = new() { [1] = 2, [3] = 4 };

        public object Clone() => MemberwiseClone();

        /// <summary>
        /// Changes a copy and leaves the row that the database handed out as it was. The copy keeps
        /// the AutoId and so stands for the same row. It is shallow: Settings and Upgrades are
        /// shared with the first row and must not be altered through it.
        /// </summary>
        public Row With(float wear)
        {
            var row = (Row)Clone();
            row.Wear = wear;
            return row;
        }
    }
}
