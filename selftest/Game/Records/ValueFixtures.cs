/*
 * Tests small values that are finished once constructed. ValueTest receives such a value through
 * its constructor, hands it out from GetTestData and leaves PopulateTestData empty. The generic
 * bases for PerPlatform and ProportionalList build the value from a dictionary, and sealed
 * fixtures close them with a concrete type.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

// Small values that are stored inside other records.

/// <summary>Base of the tests of a value that is complete once constructed.</summary>
public abstract class ValueTest<T>(T filled) : GameDataTest<T>
    where T : class
{
    /// <summary>
    /// Returns the same object on each call, so a change made to it stays visible within the
    /// fixture.
    /// </summary>
    public override T GetTestData() => filled;

    protected override void PopulateTestData(T data) { }
}

public abstract class SerializationTests_PerPlatform<T>(Dictionary<string, T> values)
    : ValueTest<PerPlatform<T>>(new(values));

/// <summary>
/// The type becomes a dictionary key, hence the notnull constraint.
/// </summary>
public abstract class SerializationTests_ProportionalList<T>(Dictionary<T, float> weights)
    : ValueTest<ProportionalList<T>>(new(weights))
    where T : notnull;

[TestFixture]
public sealed class SerializationTests_PerPlatformFloat()
    : SerializationTests_PerPlatform<float>(new() { ["A"] = 3f, ["B"] = 1f });

[TestFixture]
public sealed class SerializationTests_ProportionalListString()
    : SerializationTests_ProportionalList<string>(new() { ["asd"] = 0.4f, ["a"] = 0.6f });

[TestFixture]
public sealed class SerializationTests_PlaySession()
    : ValueTest<PlaySession>(new(DateTime.Now.AddSeconds(-1000), 333f));

/// <summary>
/// The two vectors differ, so swapping them in the copy would show.
/// </summary>
[TestFixture]
public sealed class SerializationTests_ReplayCollision()
    : ValueTest<ReplayCollision>(new(1, new Vector3(1f, 1f, 30.4f), 0.3f, new Vector3(1f, 3f, 0.3f), 22f));

/// <summary>
/// Hit is set by the initializer, apart from the three constructor arguments.
/// </summary>
[TestFixture]
public sealed class SerializationTests_PanelBreak() : ValueTest<PanelBreak>(new(1, 4, 7) { Hit = 2 });

[TestFixture]
public sealed class SerializationTests_SplatReplay() : ValueTest<SplatReplay>(new(Vector3.One, 2f, 2f));

[TestFixture]
public sealed class SerializationTests_TruckSlotData()
    : ValueTest<TruckSlotData>(
        new()
        {
            TruckID = 3333,
            Offers = new(1, 10, Seed.Random()),
            PartVariantSeed = Seed.Random(),
        }
    );

[TestFixture]
public sealed class SerializationTests_TruckGeneratorData()
    : ValueTest<TruckGeneratorData>(
        new(new Seed(5), minPrice: 2, maxPrice: 34, missingPanels: true, tier: 3, generateColors: true)
    );

/// <summary>
/// Black appears twice, so the copy must keep duplicates and all four entries.
/// </summary>
[TestFixture]
public sealed class SerializationTests_ColorSwatch()
    : ValueTest<ColorSwatch>(new() { Colors = [Color.Red, Color.Black, Color.Grey, Color.Black] });

[TestFixture]
public sealed class SerializationTests_Seed : ValueTest<Seed>
{
    // Value has no setter, so the search for members would leave it out.
    public SerializationTests_Seed()
        : base(new Seed(23)) => serializedMembers.Add(typeof(Seed).GetProperty(nameof(Seed.Value))!);

    /// <summary>
    /// Its 0 differs from the 23 of the filled seed.
    /// </summary>
    public override Seed GetEmptyData() => new(0);
}
