/*
 * Pins down the text that DiraDazeziroRizazazivu writes in its JSON format and what it accepts
 * back. Most tests go through Write, which serialises one object and decodes the returned slice of
 * the buffer, and Read, which encodes a text and casts the result; both use the serializer held by
 * the test instance. The private classes at the end serve as rows, and their nested type names are
 * part of the texts, so renaming one means changing those texts too. The tests cover exact text,
 * round trips, rows whose members differ from their class, and types or inputs that must end in an
 * exception.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text;
using EngineLayer;
using JUXFramework.Serialization;
using Xunit;

namespace FOZ.UnitTests;

public sealed class RowSerializerTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so the buffer inside this
    /// serializer isn't shared between tests.
    /// </summary>
    private readonly DiraDazeziroRizazazivu serializer = new(DataFormat.JSON);

    private string Write(object row)
    {
        // The row is just the count bytes from offset on. The array can be longer and is used
        // again by the next call, so the text is decoded at once, which copies it.
        serializer.Serialize(row, out byte[] buffer, out int offset, out int count);
        return Encoding.UTF8.GetString(buffer, offset, count);
    }

    private T Read<T>(string text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        // The mark after the call only quiets the compiler. An object of another type fails at
        // this cast with an InvalidCastException.
        return (T)serializer.Deserialize(bytes, 0, bytes.Length)!;
    }

    /// <summary>
    /// Ids and type numbers start at 0. The quotes, the é and the tab come out as escapes. The
    /// Vector2 is a struct and gets a type but no $id, since nothing can refer to it, and its two
    /// components stand without names. 0.00001f is written as 1E-05, the short form that reads back
    /// as the same float.
    /// </summary>
    [Fact]
    public void ASavedRowHasTheExpectedText() =>
        Assert.Equal(
            """
            {
                "$id": 0,
                "$type": "0|FOZ.UnitTests.RowSerializerTests+Sign, FOZ",
                "Text": "Mud \"n\" \u00e9\t",
                "Place": {
                    "$type": "1|System.Numerics.Vector2, System",
                    0.1,
                    1E-05
                }
            }
            """,
            Write(new Sign { Text = "Mud \"n\" é\t", Place = new Vector2(0.1f, 0.00001f) })
        );

    /// <summary>
    /// One Wheel sits in three places. It is written in full where it comes first, at Front with id
    /// 1, and the other two places hold only $iref:1. The numbering follows the order of writing:
    /// dictionary 2, its comparer 3, array 4, list 5. The int array uses $plength and $pcontent,
    /// the dictionary and the list $rlength and $rcontent.
    /// </summary>
    [Fact]
    public void CollectionsAndSharedObjectsHaveTheExpectedText()
    {
        var shared = new Wheel { Size = 3 };
        string text = Write(
            new Garage
            {
                Front = shared,
                Rear = shared,
                Names = new() { [7] = "a" },
                Numbers = [1, 2],
                Wheels = [shared],
            }
        );
        Assert.Equal(
            """
            {
                "$id": 0,
                "$type": "0|FOZ.UnitTests.RowSerializerTests+Garage, FOZ",
                "Front": {
                    "$id": 1,
                    "$type": "1|FOZ.UnitTests.RowSerializerTests+Wheel, FOZ",
                    "Size": 3
                },
                "Rear": $iref:1,
                "Names": {
                    "$id": 2,
                    "$type": "2|System.Collections.Generic.Dictionary`2[[System.Int32, System],[System.String, System]], System",
                    "comparer": {
                        "$id": 3,
                        "$type": "3|System.Collections.Generic.EqualityComparer`1[[System.Int32, System]], System"
                    },
                    "$rlength": 1,
                    "$rcontent": [
                        {
                            7,
                            "a"
                        }
                    ]
                },
                "Numbers": {
                    "$id": 4,
                    "$type": "4|System.Int32[], System",
                    "$plength": 2,
                    "$pcontent": [
                        1,
                        2
                    ]
                },
                "Wheels": {
                    "$id": 5,
                    "$type": "5|System.Collections.Generic.List`1[[FOZ.UnitTests.RowSerializerTests+Wheel, FOZ]], System",
                    "$rlength": 1,
                    "$rcontent": [
                        $iref:1
                    ]
                }
            }
            """,
            text
        );

        // Identity has to come back, not just equal values: Assert.Same fails if $iref:1 is turned
        // into a second Wheel with the same size.
        var back = Read<Garage>(text);
        Assert.Same(back.Front, back.Rear);
        Assert.Same(back.Front, back.Wheels[0]);
        Assert.Equal("a", back.Names[7]);
        Assert.Equal([1, 2], back.Numbers);
    }

    /// <summary>
    /// The values sit where a conversion would lose something: ulong.MaxValue fits neither a long
    /// nor exactly a double, 0.1 + 0.2 needs 17 digits, and the backslash, the zero character and
    /// the line break must be escaped to stay inside their quotes.
    /// </summary>
    [Fact]
    public void EveryKindOfMemberSurvivesSaving()
    {
        var row = new Everything
        {
            Type = typeof(Wheel),
            Wheel = new BigWheel { Size = 2, Studs = 9 },
            Time = new DateTime(2026, 1, 2, 3, 4, 5, DateTimeKind.Utc),
            Long = long.MinValue,
            Unsigned = ulong.MaxValue,
            Double = 0.1 + 0.2,
            Single = 1f / 3f,
            Enum = DayOfWeek.Friday,
            Letter = '\\',
            Maybe = 4,
            Color = Color.Yellow,
            Bytes = [0, 255],
            Points = [Vector3.One],
            ByType = new() { [typeof(Wheel)] = 5 },
            Anything = 12.5f,
            Control = "\u0001\0\r\n",
            Set = ["x"],
            Inner = new Inner { A = 3 },
        };
        row.SetHidden(77);
        var back = Read<Everything>(Write(row));

        // The property is declared as Wheel, and IsType accepts no other type than BigWheel
        // itself, so the row has to name the object's own type for Studs to survive.
        Assert.Equal(9, Assert.IsType<BigWheel>(back.Wheel).Studs);
        Assert.Equal(77, back.Hidden);
        Assert.Equal(typeof(Wheel), back.Type);
        // Tuples compare item by item, so a rounded Double or Single fails. Anything is compared
        // as a boxed object: 12.5 read back as a double would not equal the float 12.5f.
        Assert.Equal(
            (
                row.Time,
                row.Long,
                row.Unsigned,
                row.Double,
                row.Single,
                row.Enum,
                row.Letter,
                row.Maybe,
                row.Color,
                row.Anything,
                row.Control,
                row.Inner.A
            ),
            (
                back.Time,
                back.Long,
                back.Unsigned,
                back.Double,
                back.Single,
                back.Enum,
                back.Letter,
                back.Maybe,
                back.Color,
                back.Anything,
                back.Control,
                back.Inner.A
            )
        );
        Assert.Equal(row.Bytes, back.Bytes);
        Assert.Equal(row.Points, back.Points);
        Assert.Equal(5, back.ByType[typeof(Wheel)]);
        Assert.Contains("x", back.Set);
        // Unmarked and Skipped start as 5 and 6 in a new object. They come back as 0 because they
        // weren't saved and the reader doesn't apply the initial values.
        Assert.Equal((null, 0, 0), (back.NoValue, back.Unmarked, back.Skipped));
    }

    /// <summary>
    /// 500 equal letters have to fit into 250 bytes, half a byte per letter, so leaving out names
    /// and spaces isn't enough and the text itself must be compressed.
    /// </summary>
    [Fact]
    public void ThePackedFormatCanBeReadBack()
    {
        var packed = new DiraDazeziroRizazazivu(DataFormat.Binary);
        packed.Serialize(new Sign { Text = new string('m', 500) }, out byte[] buffer, out int offset, out int count);
        Assert.InRange(count, 1, 250);
        Assert.Equal(new string('m', 500), ((Sign)packed.Deserialize(buffer, offset, count)!).Text);
    }

    /// <summary>
    /// Garage has no member called Spare, yet its object must still be read and kept under id 1, or
    /// Front's $iref:1 would have no target. Rear gives its type as the bare number 1, which points
    /// back to the name introduced by "1|". The sizes are therefore 3 and 4.
    /// </summary>
    [Fact]
    public void ASaveFromAnotherVersionLoads()
    {
        // The row of a class that had one more member, whose objects others refer to, and lacked the rest.
        var garage = Read<Garage>(
            """
            {
                "$id": 0,
                "$type": "0|FOZ.UnitTests.RowSerializerTests+Garage, FOZ",
                "Spare": {
                    "$id": 1,
                    "$type": "1|FOZ.UnitTests.RowSerializerTests+Wheel, FOZ",
                    "Size": 3
                },
                "Front": $iref:1,
                "Rear": {
                    "$id": 2,
                    "$type": 1,
                    "Size": 4
                }
            }
            """
        );
        Assert.Equal((3, 4), (garage.Front.Size, garage.Rear.Size));
        // Missing members don't get the constructor's values, but aren't null against their declaration either.
        Assert.Empty(garage.Names);
        // A new Garage has Numbers set to [1], so an empty array shows that the reader filled the
        // gap itself.
        Assert.Empty(garage.Numbers);
        Assert.Empty(garage.Wheels);
    }

    /// <summary>
    /// Neither member is in the first row. Pitch, marked without a version, comes back as 0 and not
    /// as its initial 3, while IsLoud, marked with since: 2, keeps its initial true. In the second
    /// row the saved false wins over that default. The constant leaves its brace open so that both
    /// texts can finish it, and the reader has to manage without a comma before IsLoud.
    /// </summary>
    [Fact]
    public void AMemberNewerThanTheSaveKeepsItsDefault()
    {
        const string row = """{ "$id": 0, "$type": "0|FOZ.UnitTests.RowSerializerTests+Horn, FOZ" """;
        var old = Read<Horn>(row + "}");
        Assert.Equal((0, true), (old.Pitch, old.IsLoud));
        Assert.False(Read<Horn>(row + "\"IsLoud\": false }").IsLoud);
    }

    /// <summary>
    /// All texts go into one set, which ends with a single entry only if they are identical. The
    /// number -1234.5 has a sign and a decimal point, which cultures write differently, and a
    /// decimal comma would look like the comma between two components.
    /// </summary>
    [Fact]
    public void ARowIsTheSameInEveryLanguage()
    {
        var texts = new HashSet<string>();
        Cultures.Each(() =>
        {
            serializer.Serialize(
                new Sign { Text = "Ice", Place = new Vector2(-1234.5f, 0.25f) },
                out byte[] buffer,
                out int offset,
                out int count
            );
            texts.Add(Encoding.UTF8.GetString(buffer, offset, count));
            Assert.Equal(new Vector2(-1234.5f, 0.25f), ((Sign)serializer.Deserialize(buffer, offset, count)!).Place);
        });
        Assert.Single(texts);
    }

    /// <summary>
    /// Both calls hand out the same array, so the second text overwrites the start of the first.
    /// Whoever needs a row for longer must copy it before serialising the next one.
    /// </summary>
    [Fact]
    public void TheBufferIsReused()
    {
        serializer.Serialize(new Sign { Text = new string('x', 500) }, out byte[] first, out _, out int longCount);
        serializer.Serialize(new Sign { Text = "y" }, out byte[] second, out _, out int shortCount);
        Assert.Same(first, second);
        Assert.True(shortCount < longCount);
    }

    /// <summary>
    /// The name is placed where a row states its type. Reading as object means that the cast in
    /// Read can't fail, so the exception must come from the serializer. Its kind is left open.
    /// </summary>
    [Theory]
    [InlineData("System.IO.FileStream, System")]
    [InlineData("FOZ.UnitTests.RowSerializerTests+Holder, FOZ")]
    [InlineData("EngineLayer.SceneObject, FOZ")]
    public void ForeignTypesAreNeverCreated(string type) =>
        Assert.ThrowsAny<Exception>(() => Read<object>("{\n\"$id\": 0,\n\"$type\": \"0|" + type + "\"\n}"));

    /// <summary>
    /// Each value is tried as the row itself and as an element of a List&lt;object&gt;. The list's
    /// declared type reveals nothing about the element, so the check has to look at the value
    /// inside. Assert.Throws wants exactly SerializationException, not a derived one.
    /// </summary>
    [Fact]
    public void TypesThatCannotBeReadBackAreNotWritten() =>
        Assert.All<object>(
            [
                new Queue<int>([1]),
                new Stack<int>([1]),
                KeyValuePair.Create(1, 2),
                DateTimeOffset.UnixEpoch,
                (1, 2),
                new SortedSet<int> { 1 },
                new int[1, 1],
            ],
            value =>
            {
                Assert.Throws<SerializationException>(() => Write(value));
                Assert.Throws<SerializationException>(() => Write(new List<object> { value }));
            }
        );

    [Fact]
    public void DamagedRowsGiveAnError()
    {
        serializer.Serialize(
            new Garage
            {
                Front = new Wheel(),
                Names = new() { [7] = "a\n" },
                Numbers = [1, 2],
                Wheels = [new BigWheel()],
            },
            out byte[] buffer,
            out _,
            out int count
        );
        // Damage.Try reads the good row first and then 10,000 spoiled copies. A copy may still
        // load, but an exception outside this list fails the test, and so does a read that
        // allocates more than 2,000,000 bytes.
        Damage.Try(
            buffer[..count],
            bad => serializer.Deserialize(bad, 0, bad.Length),
            typeof(SerializationException),
            typeof(TypeLoadException),
            typeof(ArgumentException),
            typeof(FormatException)
        );
    }

    private sealed class Sign
    {
        [Saved]
        public string Text { get; set; } = "";
        /// <summary>
        /// A public field is saved without a mark, as the expected text of
        /// ASavedRowHasTheExpectedText shows. A property needs [Saved].
        /// </summary>
        public Vector2 Place;
    }

    private class Wheel
    {
        [Saved]
        public int Size { get; set; }
    }

    private sealed class BigWheel : Wheel
    {
        [Saved]
        public int Studs { get; set; }
    }

    private sealed class Horn
    {
        /// <summary>
        /// Both initial values differ from the type's zero value, so a test can tell a kept default
        /// from a member that was left blank.
        /// </summary>
        [Saved]
        public int Pitch { get; set; } = 3;

        [Saved(since: 2)]
        public bool IsLoud { get; set; } = true;
    }

    private sealed class Garage
    {
        [Saved]
        public Wheel Front { get; set; } = null!;

        [Saved]
        public Wheel Rear { get; set; } = null!;

        [Saved]
        public Dictionary<int, string> Names { get; set; } = [];

        [Saved]
        public int[] Numbers { get; set; } = [1];

        [Saved]
        public List<Wheel> Wheels { get; set; } = [];
    }

    private struct Inner
    {
        public int A;
    }

    /// <summary>
    /// Used by name alone, as a type in this assembly that derives from a stream and must be
    /// refused.
    /// </summary>
    private sealed class Holder : System.IO.MemoryStream;

    private sealed class Everything
    {
        /// <summary>
        /// A private field is saved when it is marked. Hidden and SetHidden give the test access to
        /// it and aren't saved themselves.
        /// </summary>
        [Saved]
        private int hidden;
        public int Hidden => hidden;

        public void SetHidden(int value) => hidden = value;

        [Saved]
        public Type Type { get; set; } = null!;

        [Saved]
        public Wheel Wheel { get; set; } = null!;

        [Saved]
        public DateTime Time { get; set; }

        [Saved]
        public string? NoValue { get; set; }
        public int Unmarked { get; set; } = 5;

        /// <summary>
        /// Keeps a public field out of the row; the unmarked fields below are saved.
        /// </summary>
        [NonSerialized]
        public int Skipped = 6;
        public long Long;
        public ulong Unsigned;
        public double Double;
        public float Single;
        public DayOfWeek Enum;
        public char Letter;
        public int? Maybe;
        public Color Color;
        public byte[] Bytes = [];
        public Vector3[] Points = [];
        public Dictionary<Type, int> ByType = [];
        public object Anything = null!;
        public string Control = "";
        public HashSet<string> Set = [];
        public Inner Inner;
    }
}
