/*
 * Covers the JSON layer: Json writes type names into its text and uses them to rebuild objects,
 * the converters give vectors, colours, enums and dictionaries a compact form, and JSONWriter
 * produces plain output without type names. The private classes at the end are the sample data,
 * with an abstract base type, a dictionary type and a read-only property to provoke the special
 * cases. Tests of number formats run inside Cultures.Each, because the text must not depend on the
 * current culture.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Xunit;

namespace FOZ.UnitTests;

public sealed class JsonTests
{
    [Fact]
    public void JsonNamesItsTypesAndIsReadBackIntoThem()
    {
        string text = Json.Serialize(new Level([new Jump { Height = 2f }]) { Name = "Mud" });
        // The type name has to be the first member. Line endings are evened out because indented
        // text uses those of the platform.
        Assert.StartsWith("{\n  \"$type\": \"FOZ.UnitTests.JsonTests+Level, FOZ\",", text.ReplaceLineEndings("\n"));
        Assert.DoesNotContain("Title", text); // nobody can set it

        var level = Assert.IsType<Level>(Json.Deserialize(text));
        // Parts is a list of the abstract Part, so a Jump can come back just because its type name
        // was written with it.
        Assert.Equal(("Mud", 2f), (level.Name, Assert.IsType<Jump>(level.Parts[0]).Height));
        // Note is null, and null members are left out.
        Assert.DoesNotContain("Note", Json.Minify(level));
    }

    /// <summary>
    /// A bare number or string is valid JSON by the standard but is refused here; white space
    /// around an object is accepted.
    /// </summary>
    [Theory]
    [InlineData(" { \"a\": 1 } ", true)]
    [InlineData("[1]", true)]
    [InlineData("5", false)]
    [InlineData("\"text\"", false)]
    [InlineData("", false)]
    [InlineData("{ \"a\": }", false)]
    public void OnlyObjectsAndArraysAreValid(string text, bool isValid) =>
        Assert.Equal(isValid, Json.IsValidJson(text));

    /// <summary>
    /// The refusal also covers type arguments, array elements and some types of the program's own
    /// assembly. The test searches the whole exception text, which includes inner exceptions, so it
    /// does not matter at which level the message arises.
    /// </summary>
    [Theory]
    [InlineData("System.IO.FileInfo, System.Private.CoreLib")]
    [InlineData("System.Windows.Data.ObjectDataProvider, PresentationFramework")]
    [InlineData("System.Collections.Generic.List`1[[System.Diagnostics.Process, System.Diagnostics.Process]], System")]
    [InlineData("JUXFramework.ThreadedFileStream, FOZ")]
    [InlineData("JUXFramework.FileSystemStorage, FOZ")]
    [InlineData("System.Collections.Generic.List`1[[JUXFramework.FilestreamDatabaseLogger, FOZ]], System")]
    [InlineData("FOZ.AudioTrackSelector[], FOZ")]
    public void JsonCannotCreateForeignTypes(string type) =>
        Assert.Contains(
            "may not create",
            Assert.Throws<JsonSerializationException>(() => Json.Deserialize($"{{ \"$type\": \"{type}\" }}")).ToString()
        );

    [Fact]
    public void NumbersDoNotFollowTheLanguageOfTheDevice() =>
        Cultures.Each(() =>
        {
            // The comma separates the components, so a culture with a decimal comma would turn 0.5
            // into two numbers.
            var color = new Color(0.5f, 0.25f, 1f, 1f);
            Assert.Equal("\"0.5,0.25,1,1\"", Json.Minify(color));
            Assert.Equal(color, JsonConvert.DeserializeObject<Color>("\"0.5,0.25,1,1\"", Json.CopySettings()));
            // A fourth number is ignored when a Vector3 is read.
            Assert.Equal(
                new Vector3(1.5f, 2, 3),
                JsonConvert.DeserializeObject<Vector3>("\"1.5,2,3,9\"", Json.CopySettings())
            );
        });

    /// <summary>
    /// IntEnumConverter also has to handle a plain int, as the last row shows.
    /// </summary>
    public static TheoryData<JsonConverter, object, string> Converted =>
        new()
        {
            { new Vector2Converter(), new Vector2(1.5f, -2f), "\"1.5,-2\"" },
            { new Vector4Converter(), new Vector4(1.5f, 2f, 3f, 4f), "\"1.5,2,3,4\"" },
            { new IntEnumConverter(), DayOfWeek.Friday, "5" },
            { new IntEnumConverter(), 7, "7" },
        };

    [Theory]
    [MemberData(nameof(Converted), DisableDiscoveryEnumeration = true)]
    public void ConvertersReadWhatTheyWrote(JsonConverter converter, object value, string text) =>
        Cultures.Each(() =>
        {
            Assert.Equal(text, JsonConvert.SerializeObject(value, converter));
            Assert.Equal(value, JsonConvert.DeserializeObject(text, value.GetType(), converter));
        });

    /// <summary>
    /// Halves go to the even neighbour: 2.5 becomes 2, but 3.5 becomes 4.
    /// </summary>
    [Theory]
    [InlineData("2.5", 2)]
    [InlineData("3.5", 4)]
    [InlineData("-7", -7)]
    public void FractionalJsonNumbersAreRoundedToIntegers(string number, int expected) =>
        Assert.Equal(expected, JsonConvert.DeserializeObject<Counted>($"{{ \"Count\": {number} }}")!.Count);

    [Fact]
    public void DamagedTextGivesAnErrorOrOurOwnTypes()
    {
        var shop = new Shop
        {
            Price = new Prices { ["default"] = 1.5f },
            First = new Jump { Height = 4f },
        };
        Damage.Try(
            Json.Serialize(new object[] { shop, new Level([shop.First]) }).ToBytes(),
            bad =>
            {
                // Damaged text may still parse, even to null, which counts as an empty list. What
                // it yields must then be null, a JSON token, a simple value or a class from this
                // test assembly; otherwise one of the exception types below is expected.
                foreach (object? item in Json.Deserialize<object?[]>(bad.ToText()) ?? [])
                    Assert.True(
                        item is null or JToken or IConvertible || item.GetType().Assembly == GetType().Assembly,
                        item?.GetType().FullName
                    );
            },
            typeof(JsonException),
            typeof(NotSupportedException)
        );
    }

    [Fact]
    public void StringDictionariesAreWrittenAsPlainObjects()
    {
        string text = Json.Minify(
            new Shop
            {
                Price = new Prices { ["default"] = 1f, ["GooglePlay"] = 2.5f },
                First = new Jump { Height = 4f },
            }
        );
        // The first key follows the brace directly, so no type name is written for Prices, while
        // Shop and Jump still carry theirs.
        Assert.Contains("\"Price\":{\"default\":1.0,\"GooglePlay\":2.5}", text);

        var shop = (Shop)Json.Deserialize(text)!;
        Assert.Equal(2.5f, shop.Price["GooglePlay"]);
        Assert.Equal(4f, Assert.IsType<Jump>(shop.First).Height);
    }

    [Fact]
    public void SingleMembersCanBeReadAndRemoved()
    {
        const string text = "{ \"a\": 5, \"b\": { \"c\": 1 } }";
        Assert.True(Json.TryReadPropertyValue(text, "a", out long a));
        Assert.Equal(5, a);
        // Names are case-sensitive, and a failed read resets the result to 0.
        Assert.False(Json.TryReadPropertyValue(text, "A", out a));
        Assert.Equal(0, a);
        // c exists just inside b. Lookups stop at the top level, so the default is returned here,
        // and removing c below throws.
        Assert.Equal(9, Json.ReadPropertyValueOrDefault(text, "c", 9));
        Assert.DoesNotContain("a", Json.RemoveProperty(text, "a"));
        Assert.Throws<InvalidOperationException>(() => Json.RemoveProperty(text, "c"));
        // The elements stay JSON text, which is why the string keeps its quotes.
        Assert.Equal(["1", "{}", "\"a\""], Json.SplitJsonArray("[1, {}, \"a\"]"));
    }

    [Fact]
    public void DictionariesWithNonStringKeysAreArraysOfPairs()
    {
        var converter = new DictionaryJsonConverter<int, string>();
        Assert.Equal(
            "[{\"Key\":3,\"Value\":\"x\"}]",
            JsonConvert.SerializeObject(new Dictionary<int, string> { [3] = "x" }, converter)
        );
        // Value comes before Key here, so the reader must not depend on their order.
        Assert.Equal(
            "x",
            JsonConvert.DeserializeObject<Dictionary<int, string>>("[{ \"Value\": \"x\", \"Key\": 3 }]", converter)![3]
        );
        Assert.Null(JsonConvert.DeserializeObject<Dictionary<int, string>>("null", converter));
    }

    /// <summary>
    /// The expected forms differ from those of Json: no type names, 2 instead of 2.0, enums by name
    /// and chars as strings. A dictionary whose keys are not strings comes out as an empty object.
    /// </summary>
    public static TheoryData<object?, string> DeveloperTexts =>
        new()
        {
            { null, "null" },
            { "a\"\n\u0001", "\"a\\\"\\n\\u0001\"" },
            {
                new object[] { 1.5f, long.MaxValue, 'x', DayOfWeek.Friday, true },
                "[1.5,9223372036854775807,\"x\",\"Friday\",true]"
            },
            {
                new Dictionary<string, int> { ["a\"b"] = 1 },
                "{\"a\\\"b\":1}"
            },
            {
                new Dictionary<int, int> { [1] = 1 },
                "{}"
            },
            {
                new Jump { Height = 2f },
                "{\"Height\":2}"
            },
        };

    [Theory]
    [MemberData(nameof(DeveloperTexts), DisableDiscoveryEnumeration = true)]
    public void DeveloperToolsGetPlainJson(object? item, string expected) =>
        Assert.Equal(expected, JSONWriter.ToJson(item));

    private sealed class Counted
    {
        [JsonConverter(typeof(FloatToIntConverter))]
        public int Count { get; set; }
    }

    private abstract class Part;

    [Serializable]
    private sealed class Jump : Part
    {
        public float Height;
    }

    [Serializable]
    private sealed class Level
    {
        public string Name { get; set; } = "";
        public string? Note { get; set; }
        public string Title => Name + "!";
        public List<Part> Parts { get; private set; } = [];

        /// <summary>
        /// Json.NET prefers a public constructor without parameters and then fills in the members;
        /// the other constructor is for the tests.
        /// </summary>
        public Level() { }

        public Level(IEnumerable<Part> parts) => Parts = parts.ToList();
    }

    private sealed class Prices : Dictionary<string, float>, IJsonDictionary<float>
    {
        /// <summary>
        /// Hands out a plain copy, so changes to the result do not reach this object.
        /// </summary>
        public IDictionary<string, float> Get() => new Dictionary<string, float>(this);

        /// <summary>
        /// Add throws on a key that is already present, so a repeated key is an error and does not
        /// overwrite.
        /// </summary>
        public void Set(string key, float value) => Add(key, value);
    }

    [Serializable]
    private sealed class Shop
    {
        public Prices Price = [];
        public Part? First;
    }
}
