/*
 * Loads the game's own records for tests derived from this class and builds parts from them by
 * reflection, from a part type and a record id. The constructor has to register records, templates
 * and hulls before a helper is called.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Records;
using FOZ.Content.Trucks;

namespace FOZ.UnitTests;

/// <summary>Base of tests on the game's own records and part models.</summary>
public abstract class PartsTest : HeadlessTest
{
    /// <summary>
    /// Written once and shared, while the constructor reads it in again for each test.
    /// </summary>
    private static readonly byte[] records = GameRecords.Write(GameRecords.All());

    protected PartsTest()
    {
        TestContent.Make();
        Info.Setup(records);
        PartTemplates.Register();
        BodyHulls.Register();
    }

    protected static PartData Part(Type type, int id) =>
        (PartData)Activator.CreateInstance(type, Info.ById(Info.TypeFromData(type), id))!;

    protected static T Part<T>(int id)
        where T : PartData => (T)Part(typeof(T), id);

    /// <summary>One part for each record.</summary>
    protected static PartData[] Every(Type type) =>
        [.. Info.ByType(Info.TypeFromData(type)).Select(info => Part(type, info.Id))];

    /// <summary>
    /// Matches the exact type, not subclasses; of several matching parts the last one counts.
    /// </summary>
    protected static IPartNameResolver Vehicle(TruckType type, IEnumerable<PartData?> parts) =>
        new VehiclePartNameResolver(type, wanted => parts.LastOrDefault(part => part?.GetType() == wanted));
}
