/*
 * Checks how StorageUpgrader.Upgrade brings stored entries to the latest version. It runs the
 * upgraders over the entries and returns the staged changes, which reach the storage only when
 * their own Upgrade is called. The tests script each upgrader with a lambda that maps an entry's
 * name and text to an Answer and a new text, then inspect the MemoryStorage and the version entry
 * in it.
 */
using System;
using System.IO;
using System.Linq;
using System.Text;
using System.Threading.Tasks;
using JUXFramework;
using Newtonsoft.Json.Linq;
using Xunit;

namespace FOZ.UnitTests;

public sealed class StorageUpgraderTests
{
    private static readonly StorageKey version = new(StorageUpgrader.META_FILE_NAME);

    private readonly MemoryStorage storage = new();

    private void Write(string key, string text) => storage.Write(new(key), Encoding.UTF8.GetBytes(text));

    private string ReadVersion(string member) =>
        JObject.Parse(Encoding.UTF8.GetString(storage.Read(version)!))[member]!.ToString();

    [Fact]
    public async Task EachUpgraderContinuesTheWorkOfTheOneBefore()
    {
        Write("db.meta", "12"); // as the first versions of the game wrote it
        Write("truck", "red");
        Write("junk", "old");
        Write("part", "waits for the truck");
        bool truckWasSeen = false;
        // The upgraders are listed backwards on purpose. Starting from version 12, 13 must run
        // before 14, which makes "red" first "red paint" and then "red paint and blue".
        var staged = await StorageUpgrader.Upgrade(
            storage,
            [
                new Upgrader(14, (key, text) => (key == "truck" ? Answer.Upgraded : Answer.Keep, text + " and blue")),
                new Upgrader(13, (key, text) =>
                {
                    // Remembered across calls: a "part" offered before the truck answers Pending
                    // and has to be offered again once the truck is done.
                    truckWasSeen |= key == "truck";
                    return key switch
                    {
                        "truck" => (Answer.Upgraded, text + " paint"),
                        "junk" => (Answer.Remove, text),
                        "part" when !truckWasSeen => (Answer.Pending, text),
                        _ => (Answer.Keep, "ignored"),
                    };
                }),
                new Upgrader(12, (_, _) => throw new InvalidOperationException("This one has run long ago.")),
            ]
        );
        Assert.Equal("red", Encoding.UTF8.GetString(storage.Read(new("truck"))!)); // nothing changes before the end
        staged!.Upgrade(storage);

        Assert.Equal("red paint and blue", Encoding.UTF8.GetString(storage.Read(new("truck"))!));
        Assert.Equal("waits for the truck", Encoding.UTF8.GetString(storage.Read(new("part"))!));
        Assert.False(storage.Exists(new("junk")));
        // The version entry is JSON by now, no longer a bare number, and also records the version
        // that the upgrade started from.
        Assert.Equal(("14", "12"), (ReadVersion("CurrentDbVersion"), ReadVersion("UpgradeDbVersion")));
        // At version 14 nothing is left to do, which is told by null rather than by an empty set
        // of changes.
        Assert.Null(await StorageUpgrader.Upgrade(storage, [new Upgrader(14, (_, _) => default)]));
    }

    [Fact]
    public async Task ANewStorageBeginsWithTheLatestVersion()
    {
        var staged = await StorageUpgrader.Upgrade(
            storage,
            [new Upgrader(6, (_, _) => default), new Upgrader(8, (_, _) => default)]
        );
        // There is nothing to stage, and the version is written without a call to the staged
        // Upgrade.
        Assert.Empty(staged!.GetKeys());
        Assert.Equal(
            ("8", "-1", "Never Upgraded"),
            (ReadVersion("CurrentDbVersion"), ReadVersion("UpgradeDbVersion"), ReadVersion("UpgradedAppVersion"))
        );
    }

    /// <summary>
    /// The first two cases fail on the version numbers alone. In the third, "a" and "b" both answer
    /// Pending for ever, hence the 2 entries.
    /// </summary>
    [Theory]
    [InlineData("Supplied upgraders must all have unique version numbers.", 3, 3)]
    [InlineData("All upgrader versions must be above 0.", 0, 2)]
    [InlineData("2 entries are waiting for each other to be upgraded, among them ", 1)]
    public async Task AnUpgradeThatCannotFinishChangesNothing(string message, params int[] versions)
    {
        Write("a", "1");
        Write("b", "2");
        var upgraders = versions
            .Select(number => (StorageUpgrader)new Upgrader(number, (_, text) => (Answer.Pending, text)))
            .ToArray();
        Assert.StartsWith(
            message,
            (await Assert.ThrowsAsync<UpgradeException>(() => StorageUpgrader.Upgrade(storage, upgraders))).Message
        );
        // No version entry may appear either, or the next start would take the upgrade for done.
        Assert.Equal(["a", "b"], storage.GetKeys().Select(key => key.Name).Order());
    }

    /// <summary>
    /// Converted to Result by name, so the names must match; a mismatch shows only when a test
    /// runs. Keep comes first, which makes it the answer of a lambda that returns default.
    /// </summary>
    private enum Answer
    {
        Keep,
        Upgraded,
        Remove,
        Pending,
    }

    private sealed class Upgrader(int version, Func<string, string, (Answer Answer, string Text)> upgrade)
        : StorageUpgrader
    {
        public override int Version => version;

        protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
        {
            var (answer, text) = upgrade(storageKey.Name, Encoding.UTF8.GetString(input.ToArray()));
            // A default answer has a null text. What is written here has no effect with Keep, as
            // "ignored" shows.
            output.Write(Encoding.UTF8.GetBytes(text ?? ""));
            return Enum.Parse<Result>(answer.ToString());
        }
    }
}
