/*
 * Checks how content records are sorted, found and reported missing, and how saved types map to
 * content types. Most tests use the content that is already loaded, while
 * RecordsAreSortedByOrderThenId sets up its own. Miss runs a lookup that should fail and returns
 * the message for comparison.
 */
using System;
using System.Linq;
using JUXFramework.Serialization;
using Newtonsoft.Json;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ContentRegistryTests : RecordTest
{
    [Fact]
    public void RecordsAreSortedByOrderThenId()
    {
        (int Order, int Id)[] places = [(5, 1), (1, 9), (1, 3), (1, 3)];
        // Order decides first and Id second. The records level2 and level3 are equal in both and
        // keep the order in which they were written, so the result is 2, 3, 1, 0.
        Info.Setup(
            Write(
                places.Select(
                    (at, i) =>
                        new LevelInfo
                        {
                            Order = at.Order,
                            Id = at.Id,
                            Key = $"level{i}",
                        }
                )
            )
        );
        Assert.Equal(["level2", "level3", "level1", "level0"], Info.ByType<LevelInfo>().Select(level => level.Key));
        // Two records share the id 3, and the lookup returns the first of them in sorted order.
        Assert.Equal("level2", Info.ById<LevelInfo>(3).Key);
    }

    [Fact]
    public void FailedLookupsSayWhatIsMissing()
    {
        Assert.Equal(
            "Unable to locate Info for type 'FOZ.LevelInfo' with id '77'",
            Miss(() => Info.ById<LevelInfo>(77))
        );
        Assert.Equal("Unable to locate Info for type '' with id '1'", Miss(() => Info.ById(null, 1)));
        // Any reads from the result, so the failure appears here even if the lookup waits until it
        // is enumerated.
        Assert.Equal("Unable to locate any Infos for type 'FOZ.PartInfo'.", Miss(() => Info.ByType<PartInfo>().Any()));
        Assert.Equal(
            "Unable to locate Info for type 'LevelInfo' with key levelinfo",
            Miss(() => Info.ByKey<LevelInfo>("levelinfo"))
        ); // it is "LevelInfo"
        Assert.Equal(
            "Unable to locate Info for type 'LevelInfo' with key ",
            Miss(() => Info.ByKey<LevelInfo>((string?)null))
        );
        Assert.Equal(
            "Unable to locate declared info type from DataInfo type System.String",
            Miss(() => Info.TypeFromData(typeof(string)))
        );
    }

    [Fact]
    public void LookupsByBaseClassFindDerivedRecords()
    {
        Assert.Equal(35, Info.ByAssignableType<PartInfo>().Select(part => part.GetType()).Distinct().Count());
        Assert.IsType<DragEventInfo>(Info.ByKey<EventInfo.ILevelEvent>("DragEventInfo"));
        // No record can be both a wheel and a tyre. This lookup answers such a mismatch with null,
        // unlike the failed ones above, which throw.
        Assert.Null(Info.ById<TyreInfo>(typeof(WheelInfo), 1));
    }

    [Theory]
    [InlineData(typeof(TyreFrontData), typeof(TyreInfo))] // declared by the base of front and rear
    [InlineData(typeof(TyreRearData), typeof(TyreInfo))]
    [InlineData(typeof(GlossPaintData), typeof(PaintInfo))]
    [InlineData(typeof(DecalTextPlacement), typeof(DecalInfo))]
    [InlineData(typeof(HighScore), typeof(EventInfo))]
    public void SavedTypesMapToTheirContentTypes(Type dataType, Type infoType) =>
        Assert.Equal(infoType, Info.TypeFromData(dataType));

    [Fact]
    public void LookupsMakeNoGarbage()
    {
        // The first call takes the one-time costs, such as compiling the methods. The second is
        // measured and must not allocate a single byte.
        Find();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Find();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        static void Find()
        {
            Info.ById<TyreInfo>(1);
            Info.ByKey<EventInfo.ILevelEvent>("DragEventInfo");
        }
    }

    [Fact]
    public void OverridesCanOnlyNameTypesFromTheGame()
    {
        var crate = new CrateInfo();
        Json.Populate("{ \"GeneratorType\": \"FOZ.HoodData, FOZ\" }", crate);
        Assert.Equal(typeof(HoodData), crate.GeneratorType);
        // The name follows the same form as the one above but points outside the game's assembly,
        // so reading it must fail instead of loading the type.
        Assert.Throws<JsonSerializationException>(() =>
            Json.Populate("{ \"GeneratorType\": \"System.Diagnostics.Process, System.Diagnostics.Process\" }", crate)
        );
    }

    /// <summary>
    /// Assert.Throws accepts exactly InvalidOperationException, so a lookup that throws a derived
    /// type, or nothing, fails the test.
    /// </summary>
    private static string Miss(Func<object> lookup) => Assert.Throws<InvalidOperationException>(lookup).Message;
}
