/*
 * Checks that StoredJson changes only what the JSON names, and that an object survives being
 * written and read back. Both tests use Tuning, which mixes public fields, nested values and
 * private members with and without the Stored attribute.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class StoredJsonTests
{
    [Fact]
    public void ValuesMissingFromTheJsonStayUnchanged()
    {
        var tuning = new Tuning();
        // Nested values are merged: offset (1, 2, 3) with y 5 becomes (1, 5, 3). A list is
        // replaced as a whole, so gears loses both defaults.
        StoredJson.ReadOver(
            tuning,
            """{"offset":{"y":5},"gears":[3.5],"inner":{"depth":2},"Grip":0.5,"bounds":{"Size":{"x":4}}}"""
        );
        Assert.Equal(new Vector3(1, 5, 3), tuning.offset);
        Assert.Equal([3.5f], tuning.gears);
        Assert.Equal((2, "kept"), (tuning.inner.depth, tuning.inner.name));
        Assert.Equal(0.5f, tuning.Grip);
        Assert.Equal(new Bounds(Vector3.One, new Vector3(4, 2, 2)), tuning.bounds);
    }

    [Fact]
    public void OnlyStoredFieldsAreWrittenAndReadBack()
    {
        var tuning = new Tuning { offset = new Vector3(0.1f, -2, 1e-7f), tint = new Color32(1, 2, 3, 4) };
        tuning.SetSecret(8);
        string json = StoredJson.Write(tuning);
        var copy = StoredJson.Read<Tuning>(json);
        Assert.Equal(json, StoredJson.Write(copy));
        Assert.Equal((tuning.offset, tuning.tint, 8), (copy.offset, copy.tint, copy.Secret));
        Assert.DoesNotContain("scratch", json);
    }

    public sealed class Tuning
    {
        public Vector3 offset = new(1, 2, 3);
        public List<float> gears = [1, 2];
        public Inner inner = new();
        public Bounds bounds = new(Vector3.One, new Vector3(2));
        public Color32 tint;

        /// <summary>
        /// A private field is stored only with this attribute, which is why secret appears in the
        /// JSON and scratch doesn't.
        /// </summary>
        [Stored]
        private int secret = 3;
        private int scratch = 1;

        [field: Stored]
        public float Grip { get; private set; } = 1f;

        /// <summary>
        /// As long as scratch is 1, this equals secret.
        /// </summary>
        public int Secret => secret + scratch - 1;

        public void SetSecret(int value) => secret = value;

        public void Use() => scratch++;
    }

    public sealed class Inner
    {
        public int depth = 1;
        public string name = "kept";
    }
}
