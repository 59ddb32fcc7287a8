/*
 * Checks which model name a resolver gives to a part, and that the names lead to templates. Parse
 * turns short texts such as "Block 4" into part data; these are fitted to a vehicle, which
 * resolves names itself, or to a truck behind a UIPartNameResolver. The first two tests pin single
 * names. The last one gathers the distinct names of very many combinations and only then makes a
 * template for each, so that the slow step runs once per name.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Trucks;
using Xunit;
using static FOZ.TruckType;

namespace FOZ.UnitTests;

public sealed class PartNameTests : PartsTest
{
    /// <param name="fitted">
    /// Parts beside a front frame of the first stage and a block of four cylinders; the last is the one that is named.
    /// </param>
    [Theory]
    [InlineData(PickUp01, "Battery 1", "Battery01")]
    [InlineData(PickUp01, "Block 4, Rocker 2", "Rocker02_B_V6")]
    [InlineData(PickUp01, "Block 5, Sump 1", "Sump01A_V8")]
    [InlineData(PickUp01, "Block 6, Chassis -2", "Chassis02_RearB")]
    [InlineData(PickUp01, "Chassis -1, Gearstick 1", "Gearstick01_Standard_Mount")]
    [InlineData(PickUp01, "Carburetor 2, Supercharger 1", "Supercharger01_SingleIntake_A_V4")]
    [InlineData(PickUp01, "Block 4, Carburetor 2, Supercharger 1", "Supercharger01_DoubleIntake_B_V6")]
    [InlineData(PickUp01, "Block 4, Supercharger 2", "Supercharger02_V6")]
    [InlineData(PickUp01, "Carburetor 1, Blower 4", "Blower04_Single")]
    [InlineData(PickUp01, "Blower 1, Hood 4", "PickUp01/Hood1")]
    [InlineData(PickUp01, "Blower 2, Hood 4", "PickUp01/Hood1_BlowerAlt")]
    [InlineData(PickUp01, "Supercharger 2, Hood 204", "PickUp01/Hood3")]
    [InlineData(PickUp01, "Chassis -1, Supercharger 2, Hood 4", "PickUp01/Hood1")]
    [InlineData(PickUp01, "Exhaust 3", "Exhaust03_Front_A_V4")]
    [InlineData(Truck03, "Canopy 6, Exhaust 3", "Exhaust03DualCab_Front_A_V4")]
    [InlineData(CanopyTruck01, "Canopy 6, Exhaust 3", "Exhaust03Canopy_Front_A_V4")]
    [InlineData(Van01, "Exhaust 5", "Exhaust05_Van_Front_A_V4")]
    [InlineData(CanopyTruck02, "Exhaust 5", "Exhaust05_Wide_Front_A_V4")]
    [InlineData(CanopyTruck02, "Chassis -1, Exhaust 5", "Exhaust05_Rear_A_V4")]
    [InlineData(PickUp01, "Turbocharger 2, Exhaust 7", "Exhaust07_02")]
    [InlineData(PickUp01, "Block 6, Turbocharger 3, TurboPiping 1", "TurboPiping01_A_V8_03")]
    [InlineData(Van01, "Radiator 2, RadiatorHose 1", "RadiatorHose01_Van_Stage1_Front_2")]
    [InlineData(PickUp01, "Intercooler 3, IntercoolerHose 1", "IntercoolerHose01_Front_03")]
    [InlineData(PickUp01, "Chassis 2, Intercooler 3, IntercoolerHose 1", "IntercoolerHose01_Front_Stage2_03")]
    [InlineData(Truck06, "Chassis 2, Intercooler 3, IntercoolerHose 1", "IntercoolerHose01_Front_03")]
    [InlineData(Van01, "Intercooler 1, IntercoolerHose 1", "IntercoolerHose01_Front_Van_Stage1_01")]
    public void TheModelNameMatchesTheFittedParts(TruckType type, string fitted, string name)
    {
        // The parts of a row follow the two defaults and win over them. "Block 4, Rocker 2"
        // becomes Chassis 1, Block 1, Block 4, Rocker 2 and must give a V6 name, while rows that
        // bring no block of their own keep V4.
        PartData[] parts = [.. $"Chassis 1, Block 1, {fitted}".Split(", ").Select(Parse)];
        Assert.Equal($"{PartCatalogue.Folder}{name}_LOD2.prefab", Vehicle(type, parts).ResolveName(parts[^1], 2));
    }

    [Fact]
    public void PartListsAlwaysShowTheEightCylinderModels()
    {
        Truck truck = TruckWith(PickUp01, Parse("Chassis 1"), Parse("Block 4"));
        // On a vehicle, block 4 leads to V6 names, as the rows above show. The list must answer
        // with V8 although the same block is fitted to its truck.
        Assert.EndsWith("/Rocker01_B_V8_LOD0.prefab", new UIPartNameResolver(truck).ResolveName(Parse("Rocker 1"), 0));
        Assert.EndsWith("/Blower04_LOD0.prefab", new UIPartNameResolver(truck).ResolveName(Parse("Blower 4"), 0));
        Assert.EndsWith(
            "/Exhaust03DualCab_Rear_A_V8_LOD1.prefab",
            new UIPartNameResolver(null).ResolveName(Parse("Exhaust 3"), 1)
        );
        // A part without a model for this truck must end in this very exception type, since the
        // sweep below catches no other.
        Assert.Throws<MissingPartException>(() => new UIPartNameResolver(truck).ResolveName(Parse("Exhaust 6"), 0));
    }

    /// <summary>
    /// Tries every record on every body, frame and block, with every companion that its name may depend on.
    /// </summary>
    [Fact]
    public void EveryModelNameHasATemplateOfTheRightEntityType()
    {
        PartData[] all = [.. GarageConstants.AllEquipableParts.SelectMany(Every)];
        Type[] companions =
        [
            typeof(CanopyData),
            typeof(BlowerData),
            typeof(SuperchargerData),
            typeof(TurbochargerData),
            typeof(CarburetorData),
            typeof(RadiatorData),
            typeof(IntercoolerData),
        ];
        // One index picks from all companion kinds at once, so it has to run as far as the kind
        // with the most records. Kinds with fewer simply add nothing at the higher indexes.
        int choices = companions.Max(kind => all.Count(kind.IsInstanceOfType));
        var asked = new HashSet<(string Name, Type Entity)>();
        Ask(new UIPartNameResolver(null));
        foreach (var type in Info.ByType<TruckInfo>().Select(truck => truck.Truck))
        foreach (
            var chassis in Info.ByType<ChassisInfo>()
                .SelectMany(frame => new[] { Parse($"Chassis {frame.Id}"), Parse($"Chassis -{frame.Id}") })
        )
        foreach (var block in Every(typeof(BlockData)))
            // No name depends on two of them but the hood's, which needs a hole for either.
            for (int choice = -1; choice < choices; choice++)
            {
                // No record has the index -1, so the first round asks with a bare chassis and
                // block. Round 0 then adds the first record of every companion kind, round 1 the
                // second, and so on.
                PartData[] fitted =
                [
                    chassis,
                    block,
                    .. companions.SelectMany(kind => all.Where(kind.IsInstanceOfType).Where((_, i) => i == choice)),
                ];
                Ask(Vehicle(type, fitted));
                if (type == PickUp01)
                    Ask(new UIPartNameResolver(TruckWith(type, fitted)));
            }

        // Ask swallows the exception for missing parts, so a resolver that refused everything
        // would leave an empty set and pass the loop below. The lower bound prevents that.
        Assert.InRange(asked.Count, 300, 2000);
        foreach (var (name, entity) in asked)
        {
            // Names were asked for at level 2 only; the other two levels are derived by replacing
            // the suffix. The empty engine is excused from this lookup, but it must still be made
            // with the right entity below.
            Assert.All((string[])["_LOD0", "_LOD1", "_LOD2"], level =>
                Assert.True(
                    name == PartNames.EmptyEngine || TemplateStore.Has(name.Replace("_LOD2", level)),
                    $"There is no {name}."
                )
            );
            var made = TemplateStore.Make(name);
            Assert.True(made.GetComponent<PartEntity>()?.GetType() == entity, $"{name} is no {entity.Name}.");
            EngineObject.DestroyNow(made);
        }

        void Ask(IPartNameResolver resolver)
        {
            foreach (var part in all)
                try
                {
                    asked.Add((resolver.ResolveName(part, 2), EntityOf(part)));
                }
                catch (MissingPartException) { } // a truck that can't have this part
        }
    }

    private static Type EntityOf(PartData part)
    {
        // Climbs from the type of the part to the first base type with a matching entity.
        // SuspensionFrontData looks for SuspensionFrontEntity first, and if there is none its base
        // type is tried. A new kind of part needs an entity somewhere along that line, because the
        // loop has no other way to end.
        for (Type type = part.GetType(); ; type = type.BaseType!)
            if (typeof(PartEntity).Assembly.GetType($"FOZ.{type.Name[..^"Data".Length]}Entity") is { } entity)
                return entity;
    }

    /// <param name="text">For example "Block 4". A minus moves the engine of a chassis to the rear.</param>
    private static PartData Parse(string text)
    {
        string[] words = text.Split(' ');
        // The sign is dropped from the id here and read again from the text below, so "Chassis -2"
        // is chassis 2 with its engine in the rear.
        PartData part = Part(typeof(PartData).Assembly.GetType($"FOZ.{words[0]}Data")!, Math.Abs(int.Parse(words[1])));
        if (part is ChassisData chassis)
            chassis.ChassisOrientation = words[1][0] == '-' ? ChassisType.Rear : ChassisType.Front;
        return part;
    }

    private static Truck TruckWith(TruckType type, params PartData[] parts)
    {
        var truck = new Truck(new TruckData(Info.ByType<TruckInfo>().First(info => info.Truck == type)), [])
        {
            IgnoreCompatibilityChecks = true,
        };
        // The sweep fits the same records to many trucks, so each truck gets duplicates.
        foreach (var part in parts)
            truck.Add(part.Duplicate(), select: true);
        return truck;
    }
}
