using System.Linq;
using FOZ.Content;
using FOZ.Content.Records;

namespace FOZ.UnitTests;

/// <summary>Base of tests on the game's own records, with the truck generator ready.</summary>
public abstract class GameContentTest : HeadlessTest
{
    private static readonly byte[] content = GameRecords.Write(GameRecords.All());

    protected GameContentTest()
    {
        new Workshop(PackagesFolder, new GameRecords().Tasks.ToArray()).Make();
        Info.Setup(content);
        TruckGenerator.Initialize();
    }

    protected sealed override string PackagesFolder => IOPath.Combine(DataFolder, "packages");
}
