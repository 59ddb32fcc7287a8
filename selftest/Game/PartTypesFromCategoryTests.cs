/*
 * Compares today's content lookups with lists recorded as JSON, so that a key, path, type or id
 * that saves may hold cannot vanish unnoticed. Each test shares its name with an entry in Lookups
 * and with a recorded file, and Compare finds both through the name of its caller. Small helpers
 * turn records and types into the strings that are compared. Setup initializes TruckGenerator
 * before a test reads the lookups.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using AwesomeAssertions;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.Serialization;
using JUXFramework.Testing;

namespace FOZ.Tests;

/// <summary>
/// Everything that the content's lookups once found must still be found, since saves refer to it. Content may grow. See
/// <see cref="GameModeRecordFixtureFiles"/>.
/// </summary>
[TestFixture("PartTypesFromCategoryTests", 0, TestDomain.Editor)]
public sealed class PartTypesFromCategoryTests
{
    /// <summary>
    /// Joined with the name of a test, this gives the path of its recorded list.
    /// </summary>
    internal const string Folder = "InfoJsonTestResults";

    /// <summary>The lookups by the names of their tests.</summary>
    internal static Dictionary<string, IEnumerable<string>> Lookups =>
        new()
        {
            [nameof(Result_Of_DataInfo_Items_AxleFrontData)] = Keys(typeof(AxleFrontData)),
            [nameof(Result_Of_DataInfo_Items_ExhaustData)] = Keys(typeof(ExhaustData)),
            [nameof(Result_Of_Info_Items_BodyInfo_True)] = Sources(Info.ByAssignableType(typeof(BodyInfo))),
            [nameof(Result_Of_Info_ItemsT_SuperchargerInfo_False)] = Sources(Info.ByType(typeof(SuperchargerInfo))),
            [nameof(Result_Of_PartData_PartTypesFromCategory_EnginePartCategoryInfo_First_True_True)] = Parts(
                Info.ByType<EnginePartCategoryInfo>().First(),
                true
            ),
            [nameof(Result_Of_PartData_PartTypesFromCategory_BodyPartCategoryInfo_First_False_True)] = Parts(
                Info.ByType<BodyPartCategoryInfo>().First(),
                false
            ),
            [nameof(Result_Of_PartData_PartTypesFromCategory_EnginePartCategoryInfo_Last_True_True)] = Parts(
                Info.ByType<EnginePartCategoryInfo>().Last(),
                true
            ),
            [nameof(Result_Of_PartData_PartTypesFromCategory_BodyPartCategoryInfo_Last_False_True)] = Parts(
                Info.ByType<BodyPartCategoryInfo>().Last(),
                false
            ),
            [nameof(Result_Of_Info_ById)] = MeaningOfIds(),
        };

    [SetUp]
    public void Setup() => TruckGenerator.Initialize();

    /// <summary>
    /// The method name is the key. Renaming a test carries Lookups along through nameof, but its
    /// JSON file must be renamed by hand.
    /// </summary>
    [Test]
    public void Result_Of_DataInfo_Items_AxleFrontData() => Compare();

    [Test]
    public void Result_Of_DataInfo_Items_ExhaustData() => Compare();

    [Test]
    public void Result_Of_Info_Items_BodyInfo_True() => Compare();

    /// <summary>
    /// Uses ByType, whereas the BodyInfo lookup uses ByAssignableType.
    /// </summary>
    [Test]
    public void Result_Of_Info_ItemsT_SuperchargerInfo_False() => Compare();

    /// <summary>
    /// The first flag in the name is includeAbstract. The second is ordered, which Parts sets to
    /// true for all four category tests.
    /// </summary>
    [Test]
    public void Result_Of_PartData_PartTypesFromCategory_EnginePartCategoryInfo_First_True_True() => Compare();

    [Test]
    public void Result_Of_PartData_PartTypesFromCategory_BodyPartCategoryInfo_First_False_True() => Compare();

    /// <summary>
    /// First and Last depend on the order in which ByType returns the categories. If another
    /// category takes the last place, its parts are compared with the old list.
    /// </summary>
    [Test]
    public void Result_Of_PartData_PartTypesFromCategory_EnginePartCategoryInfo_Last_True_True() => Compare();

    [Test]
    public void Result_Of_PartData_PartTypesFromCategory_BodyPartCategoryInfo_Last_False_True() => Compare();

    /// <summary>
    /// Each entry joins class, id and name, so giving an id to another item fails just as removing
    /// it does.
    /// </summary>
    [Test]
    public void Result_Of_Info_ById() => Compare();

    /// <summary>
    /// With a and b recorded, a lookup of a, b, c passes, while a, c fails for the lost b and a, a,
    /// b for the repeat. Each use of Lookups builds the whole dictionary, so a category type
    /// without records makes First or Last throw in every test here.
    /// </summary>
    private static void Compare([CallerMemberName] string method = "") =>
        Lookups[method]
            .Should()
            .OnlyHaveUniqueItems()
            .And.Contain(
                Json.Deserialize<string[]>(GetString(method))!,
                $"saves may refer to it. If none can, record the lists again with --mode {typeof(GameModeRecordFixtureFiles)}"
            );

    /// <summary>
    /// A missing file throws, so a new lookup needs its list recorded before its test can pass.
    /// </summary>
    private static string GetString(string method) =>
        File.ReadAllText(FixtureContent.PathOf($"{Folder}/{method}.json"));

    private static IEnumerable<string> Keys(Type dataType) => DataInfo.ByType(dataType).Select(data => data.Info!.Key);

    /// <summary>
    /// The cast throws on a record that is not a PrefabInfo, as only that class is read for its
    /// Source.
    /// </summary>
    private static IEnumerable<string> Sources(IEnumerable<IInfo> records) =>
        records.Cast<PrefabInfo>().Select(record => record.Source);

    /// <summary>The content that players can own, by the class and the id that stand for it in their saves.</summary>
    private static IEnumerable<string> MeaningOfIds() =>
        Types
            .GetSubclassesOf(typeof(DataInfo))
            .Where(static type => !type.IsAbstract)
            .Select(Info.TypeFromData)
            .Distinct()
            .SelectMany(Info.ByAssignableType)
            .Cast<Info>()
            .Distinct()
            .Select(static record => $"{record.GetType().Name} {record.Id}: {NameOf(record)}")
            .Order(StringComparer.Ordinal);

    // Some keys contain the id, and would change with it. The body is added, since each has its own "Stock hood".
    private static string NameOf(Info record) =>
        (record.GetType().GetProperty(nameof(PrefabInfo.Name))?.GetValue(record) ?? record.Key)
        + (record is BodyInfo panel ? $" of {panel.Truck}" : "");

    /// <summary>
    /// Full names include the namespace, so moving a part class to another one counts as losing it.
    /// </summary>
    private static IEnumerable<string> Parts(PartCategoryInfo category, bool includeAbstract) =>
        PartData.PartTypesFromCategory(category, includeAbstract, ordered: true).Select(type => type.FullName!);
}
