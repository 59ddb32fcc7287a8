/*
 * Checks what happens to a truck when its parts are fitted, swapped, removed, tried on, worn or
 * dented, and how that shows in its price and figures. Part changes are written as text such as
 * "Block 5": Parse reads it, Apply carries it out and Describe writes the resulting swaps back for
 * comparison. State lists the owned parts and which are equipped, and is taken before and after to
 * prove that a check, a preview or a failed change left the truck alone.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using JUXFramework.Databases.Saveable;
using JUXFramework.Serialization;
using Newtonsoft.Json;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TruckTests : GameContentTest
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so every case starts with its
    /// own truck and may change it freely.
    /// </summary>
    private readonly Truck truck;

    public TruckTests() =>
        truck = TruckGenerator.MakeNewTruck(Info.ByKey<TruckInfo>("truck_campfire"), addDefaultPanels: true);

    // Each swap is a type and a content id, or "-" for taking the part off.
    [Theory]
    [InlineData("", "Carburetor 2", "Carburetor 2, Carburetor 1")] // four cylinders can't feed it
    [InlineData("Block 5, Carburetor 2", "Block 2", "Block 2, Carburetor 1")]
    [InlineData("", "Rear -", "Rear -, Canopy -")]
    [InlineData(
        "Supercharger 2",
        "Turbocharger 2",
        "Turbocharger 2, Supercharger -, Intercooler 1, Exhaust 7, Blower 4"
    )]
    [InlineData("Turbocharger 1", "Turbocharger 3", "Turbocharger 3, Exhaust 8")]
    [InlineData(
        "Turbocharger 1",
        "Supercharger 2",
        "Supercharger 2, Turbocharger -, Intercooler -, Exhaust 1, Blower 1"
    )]
    [InlineData("Turbocharger 1", "Exhaust 2", "Exhaust 2, Turbocharger -, Intercooler -, Blower 1")]
    [InlineData("Turbocharger 1", "Intercooler -", "Intercooler -, Turbocharger -, Exhaust 1, Blower 1")]
    [InlineData("", "Intercooler 1", "Intercooler 1, Intercooler -")]
    public void ChangingAPartAlsoSwapsThePartsThatDependOnIt(string before, string change, string swaps)
    {
        // An empty text gives no steps here, so those rows start from the default truck.
        foreach (string earlier in before.Split(", ", StringSplitOptions.RemoveEmptyEntries))
            Apply(Parse(earlier));
        ModifiedPart swap = Parse(change);
        string unchanged = State();
        // The check only predicts. With Turbocharger 1 fitted, asking for number 3 must also list
        // Exhaust 8, while the truck itself stays as it was.
        Assert.Equal(swaps, Describe(truck.CheckPartCompatibility(swap)));
        Assert.Equal(unchanged, State());

        // The real change has to report the same swaps as the prediction, in the same order and
        // with the requested one first, and leave nothing more to correct.
        Assert.Equal(swaps, Describe(Apply(swap)));
        Assert.Empty(truck.CheckPartCompatibility(null));
    }

    /// <summary>
    /// These run on the truck as the test below prepares it, without intercoolers and with a
    /// turbocharger that is owned but not fitted. The first entry takes that turbocharger by index
    /// and would fail differently without it.
    /// </summary>
    public static TheoryData<Action<Truck>> ChangesThatFail =>
        [
            truck => truck.Equip(truck.AllPartsOfType<TurbochargerData>()[0]),
            truck => truck.WithTemporaryPart(typeof(TurbochargerData), DataInfo.ById<TurbochargerData>(2)),
            truck =>
                truck.WithTemporaryParts([
                    new(typeof(HoodData), null),
                    new(typeof(TurbochargerData), DataInfo.ById<TurbochargerData>(2)),
                ]),
            truck => truck.Add(DataInfo.ById<TurbochargerData>(2), select: true),
            truck => truck.Unequip(typeof(BlockData)),
            truck => truck.Remove(truck.Block!, includeBound: false),
            truck => truck.Remove(truck.Carburetor!, includeBound: false),
            truck => truck.AddOrOverride(DataInfo.ById<CarburetorData>(1), select: true),
            truck => truck.Add(DataInfo.ById<BlockData>(1), select: false),
            truck => truck.AddOrOverride(new BlockData(truck.Block!.Info) { TruckID = 5 }, select: true),
        ];

    [Theory]
    [MemberData(nameof(ChangesThatFail), DisableDiscoveryEnumeration = true)]
    public void AFailedPartChangeLeavesTheTruckUnchanged(Action<Truck> change)
    {
        // A turbocharger can't stay on without an intercooler, so with none owned every attempt to
        // fit one has to fail.
        truck.RemoveAll<IntercoolerData>(includeBound: true);
        // Left unselected, because fitting it would already throw here instead of in the change
        // under test.
        truck.Add(DataInfo.ById<TurbochargerData>(1), select: false);
        string before = State();
        Assert.Throws<InvalidOperationException>(() => change(truck));
        // A change that throws halfway must be undone completely, with the same parts owned and
        // equipped and the modified flag false.
        Assert.Equal((before, false), (State(), truck.modified));
    }

    [Fact]
    public void SellingASpareKeepsThePartInUse()
    {
        BlockData first = truck.Block!,
            spare = DataInfo.ById<BlockData>(2),
            newest = DataInfo.ById<BlockData>(3);
        // Neither spare is selected, so the first block stays in use until it is itself removed.
        truck.Add(spare, select: false);
        truck.Add(newest, select: false);
        truck.Remove(spare, includeBound: false);
        Assert.Same(first, truck.Block);
        truck.Remove(first, includeBound: false);
        // The removed block was in use, so the one remaining spare takes its place and the truck
        // is not left without an engine block.
        Assert.Same(newest, truck.Block);
        // The block is no longer owned, and with exceptions suppressed that is reported as false.
        Assert.False(truck.TryRemove(first, includeBound: false, suppressExceptions: true));
    }

    [Fact]
    public void ANewPartOverridesTheWornOne()
    {
        truck.Block!.Wear = 0.9f;
        // Shares its Info with the worn block but is a separate part, so the count of one below
        // proves that it replaced the old block and was not added beside it.
        var fresh = new BlockData(truck.Block.Info);
        truck.AddOrOverride(fresh, select: true);
        Assert.Same(fresh, truck.Block);
        Assert.Equal(1, truck.Count(typeof(BlockData)));
    }

    [Fact]
    public void PartsBeingTriedOnAreNeverSaved()
    {
        string before = State();
        using (truck.WithTemporaryPart(typeof(TurbochargerData), DataInfo.ById<TurbochargerData>(1)))
        {
            // A second trial inside the first: the hood comes off while the intercooler that came
            // with the turbocharger stays on.
            var inner = truck.WithTemporaryPart(typeof(HoodData), null);
            Assert.True(truck.Hood is null && truck.Intercooler is not null);
            inner.Dispose();
            // Disposing twice must do nothing more. If it ended the outer trial as well, the two
            // reads below would no longer throw.
            inner.Dispose();
            Assert.NotNull(truck.Hood);
            Assert.Throws<InvalidOperationException>(() => truck.GetData<TruckData>());
            Assert.Throws<InvalidOperationException>(() => truck.GetData<PartData>());
        }
        // Leaving the using block ends the outer trial, which restores the parts and makes reading
        // the data for saving possible again.
        Assert.Equal(before, State());
        Assert.Equal(truck.AllParts(), truck.GetData<PartData>());
    }

    [Fact]
    public void AFrontAndRearPairIsPricedOnce()
    {
        var tyre = Info.ById<TyreInfo>(1);
        var model = TruckInfo.GetTemporary(
            TruckType.Truck04,
            1000,
            Compatibility.All,
            proTruck: false,
            customizable: true,
            upgradeStage: 0
        );
        var bare = new Truck(new TruckData(model), [new TyreFrontData(tyre), new TyreRearData(tyre)])
        {
            PriceModifier = 1.5f,
        };
        // With a tyre price of 200 this expects (1000 + 200) * 3 / 2 = 1800; charging for front
        // and rear separately would give 2100. The factor 3 / 2 is the modifier 1.5 in whole
        // numbers.
        Assert.Equal((1000 + tyre.BasePrice) * 3 / 2, bare.Price);
    }

    [Theory]
    [InlineData(1f, 8_840)] // the usual share of its price
    [InlineData(0.5f, 4_420)]
    [InlineData(2f, 10_200)] // what it would cost worn out, without the mark-up
    public void ABuyerNeverOffersMoreThanTheTruckCostsWornOut(float priceModifier, int offer)
    {
        var model = TruckInfo.GetTemporary(
            TruckType.Truck04,
            10_000,
            Compatibility.All,
            proTruck: false,
            customizable: true,
            upgradeStage: 0
        );
        var bare = new Truck(new TruckData(model), [new BlockData(new BlockInfo { BasePrice = 400 })])
        {
            PriceModifier = priceModifier,
        };
        // Model and block cost 10,400 together, and 85% of that is 8,840. At a modifier of 2 the
        // same share would be 17,680, so the limit of 10,200 applies, which equals the model's
        // 10,000 plus half of the block's 400.
        Assert.Equal(offer, bare.BestOffer);
    }

    [Theory]
    [InlineData("", "Turbocharger 1")]
    [InlineData("Turbocharger 1", "Supercharger 2")] // which takes the turbocharger's power away
    [InlineData("Turbocharger 1", "Turbocharger -")]
    [InlineData("", "TyreRear 14")]
    [InlineData("Block 2", "Block 1")] // a spare
    public void ShopPreviewsMatchTheFiguresAfterFitting(string before, string change)
    {
        // Parse needs a name and an id and would throw on an empty text.
        if (before != "")
            Apply(Parse(before));
        // Spares get a different wear from fitted parts, so a preview that counted a spare by
        // mistake would show another figure.
        foreach (PartData part in truck.AllParts())
            part.Wear = truck.IsEquipped(part) ? 0.5f : 0.9f;
        ModifiedPart swap = Parse(change);
        string unchanged = State();
        // The preview has to come before the real change, and the state is compared in between to
        // show that nothing was fitted for it.
        truck.PreviewTruckStats([new(swap.type, swap.part)], out float power, out float grip, out float wear);
        Assert.Equal(unchanged, State());

        Apply(swap);
        truck.GetTruckStats(out float realPower, out float realGrip, out float realWear);
        // The figures are compared without a tolerance, so preview and real truck must add up in
        // the same way.
        Assert.Equal((realPower, realGrip, realWear), (power, grip, wear));
    }

    [Fact]
    public void FrontAndRearPairsCountOnceAndWearReducesPower()
    {
        float grip = truck.GetTotalGrip(),
            power = truck.GetMaxPower(useWear: true);
        truck.Block!.Wear = 0.5f;
        // Wear of 0.5 costs a tenth of the block's power: a block with 300 loses 30.
        Assert.Equal(power - truck.Block.Info.MaxPower * 0.1f, truck.GetMaxPower(useWear: true), 0.01f);

        // Leaves out the rear tyres only for this calculation. Ignoring wear must bring back the
        // power measured before the block was worn, and losing one of the pair costs half of the
        // tyre's grip.
        truck.GetTruckStatsWithParts(
            [new(typeof(TyreRearData), null)],
            out float unworn,
            out float lessGrip,
            out _,
            useWear: false
        );
        Assert.Equal(power, unworn, 0.01f);
        Assert.Equal(grip - truck.RearTyres!.Info.Grip / 2f, lessGrip, 0.01f);

        Truck best = TruckGenerator.CreateVoziDorud();
        Assert.InRange(best.GetMaxPower(useWear: false), power * 2f, ItemStats.maxPower);
        Assert.InRange(best.GetTotalGrip(), grip * 2f, ItemStats.maxTraction);
        // A truck without parts has nothing to average over and must still give zero, not NaN.
        Assert.Equal(0f, new Truck(new TruckData(truck.Info), []).GetOverallWear());
    }

    /// <summary>Parts with a star wear less than the others.</summary>
    [Fact]
    public void EachPartWearsOnlyFromItsOwnCauses()
    {
        // Takes each public field of WearResults in turn as the sole cause of wear and writes down
        // which fitted parts it reaches.
        string[] worn =
        [
            .. typeof(WearResults)
                .GetFields()
                .Select(cause =>
                {
                    // All causes act on the same truck, so wear is set back each time or it would
                    // carry over to the next row.
                    foreach (PartData part in truck.AllParts())
                        part.Wear = 0.25f;
                    // Kept as an object so that SetValue writes into the very instance that is
                    // cast back below; a struct in a typed variable would be boxed into a copy and
                    // stay zero.
                    object drive = new WearResults();
                    cause.SetValue(drive, 0.5f);
                    truck.ApplyWear((WearResults)drive);
                    // A part that takes the full cause goes from 0.25 to exactly 0.75, and one
                    // that ends anywhere else above 0.25 gets the star.
                    PartData[] parts = [.. truck.EquippedParts().Where(static part => part.Wear > 0.25f)];
                    return $"{cause.Name[..^4]}: "
                        + (
                            parts.Length == truck.EquippedParts().Count(static part => part is IWearable)
                                ? "everything"
                                : string.Join(
                                    ' ',
                                    parts
                                        .Select(static part =>
                                            part.GetType().Name[..^4] + (part.Wear == 0.75f ? "" : "*")
                                        )
                                        .Order()
                                )
                        );
                }),
        ];
        // Rows follow the order in which GetFields returns the fields, and the parts within a row
        // are sorted by name. A new public field in WearResults therefore needs its own row here.
        Assert.Equal(
            [
                "TopSpeed: Exhaust Gearbox Gearstick Radiator TyreFront* TyreRear*",
                "Steering: AxleFront AxleRear SuspensionFront SuspensionRear TyreFront*",
                "Water: everything",
                "MaxRPM: Block Blower Carburetor FuelTank Rocker",
                "WheelSlip: TyreFront TyreRear WheelFront WheelRear",
                "LargeVelocityShift: Gearbox",
                "BodyCollision: Bullbar Cabin Canopy Chassis* FrontArch FrontBumper Grill Hood Rear RearBumper TrayDoor",
                "AxleFrontCollision: AxleFront",
                "AxleRearCollision: AxleRear",
                "WheelFrontCollision: TyreFront WheelFront",
                "WheelRearCollision: TyreRear WheelRear",
                "SuspensionFront: SuspensionFront",
                "SuspensionRear: SuspensionRear",
            ],
            worn
        );
        // Wear stops at 1, even when a single drive brings three times that.
        truck.ApplyWear(new WearResults { WheelRearCollisionWear = 3f });
        Assert.Equal(1f, truck.RearWheels!.Wear);
    }

    [Fact]
    public void RemovingAPartAlsoRemovesItsDents()
    {
        HoodData hood = truck.Hood!;
        hood.Wear = 0.2f;
        truck.Damage![hood.PartID] = new MudDamageReplayData { PartID = hood.PartID, DamageAverage = 0.6f };
        // The hood's dents of 0.6 outweigh its wear of 0.2, and they also set the figure for the
        // body as a whole.
        Assert.Equal((0.6f, 0.6f), (truck.GetPartOverallWear(hood), truck.GetOverallBodyDamage()));

        // A deep copy must own its parts and its damage: mending both on the copy leaves the first
        // truck's hood at 0.6.
        Truck copy = truck.Duplicate(shallow: false);
        copy.Damage![hood.PartID]!.Repair();
        copy.Hood!.Wear = 0f;
        Assert.Equal((0f, 0.6f), (copy.GetPartOverallWear(copy.Hood), truck.GetPartOverallWear(hood)));

        // The damage is stored under the part's ID, so removing the part has to drop that entry
        // too, or it would still be saved and counted.
        truck.Remove(hood, includeBound: false);
        Assert.Empty(truck.GetData<DamageReplayData>());
        Assert.Equal(0f, truck.GetOverallBodyDamage());
    }

    [Fact]
    public void ADamageReplayRestoresOnlyPiecesStillAttached()
    {
        var damage = new DamageReplayData();
        int[] slots =
        [
            damage.OnCreatePiece(isReplayed: false),
            damage.OnCreatePiece(isReplayed: false),
            damage.OnCreatePiece(isReplayed: false),
        ];
        // The middle piece of three breaks off, so the replay has to skip slot 1 and no other.
        damage.OnPieceBreak(slots[1]);
        damage.ResetReplayState();
        // The tuple is evaluated from left to right, so each slot is asked about before
        // OnCreatePiece moves on to the next. A skipped piece still uses up its slot, and a fourth
        // piece that was never recorded is created as normal.
        Assert.Equal(
            [(true, 0), (false, 1), (true, 2), (true, 3)],
            Enumerable
                .Range(0, 4)
                .Select(_ => (damage.ShouldCreatePiece(), damage.OnCreatePiece(isReplayed: true)))
                .ToArray()
        );
    }

    [Theory]
    [InlineData(0.6f, 0.2f, 0.6f)]
    [InlineData(0.1f, 0.4f, 0.4f)]
    public void APanelsConditionIsTheWorseOfItsWearAndDents(float wear, float dents, float expected)
    {
        HoodData hood = truck.AllPartsOfType<HoodData>()[0];
        hood.Wear = wear;
        truck.Damage![hood.PartID] = new MudDamageReplayData { PartID = hood.PartID, DamageAverage = dents };
        Assert.Equal(expected, truck.GetPartOverallWear(hood), 0.001f);
    }

    [Fact]
    public void PartSlotsAreReadFromJsonButForeignTypesAreRejected()
    {
        var settings = Json.CopySettings();
        // Json.NET takes the first converter that can handle a type, so this one goes in front of
        // any others.
        settings.Converters.Insert(0, new PartCollection<string>.PartCollectionConverter());
        string json = JsonConvert.SerializeObject(
            new PartCollection<string> { [typeof(HoodData)] = "dented" },
            settings
        );
        var slots = JsonConvert.DeserializeObject<PartCollection<string>>(json, settings)!;
        // Only the hood was filled in, yet reading gives a slot for every equipable part, with
        // null where nothing was set.
        Assert.Equal(GarageConstants.AllEquipableParts, slots.PartTypeKeys);
        Assert.Equal(("dented", null), (slots[typeof(HoodData)], slots[typeof(BlockData)]));
        // The key is the name of a type, and one that is not a truck part must be refused as an
        // error in the data.
        Assert.Throws<JsonSerializationException>(() =>
            JsonConvert.DeserializeObject<PartCollection<string>>(
                """[{"Key": "System.Diagnostics.Process", "Value": "x"}]""",
                settings
            )
        );
    }

    /// <summary>
    /// A swap without a part takes the type off. Otherwise the part is first added unselected, so
    /// that Equip makes the whole change and returns all the swaps it caused.
    /// </summary>
    private List<ModifiedPart> Apply(ModifiedPart swap)
    {
        if (swap.part is null)
            return truck.Unequip(swap.type)!;
        truck.AddIfNotOwned(swap.part, select: false);
        return truck.Equip(swap.part)!;
    }

    /// <summary>
    /// Uses part IDs and not content ids, so replacing a part by an equal copy also counts as a
    /// change.
    /// </summary>
    private string State() =>
        string.Join(", ", truck.AllParts().Select(part => $"{part.PartID} {truck.IsEquipped(part)}"));

    /// <summary>
    /// Cuts the four letters of "Data" off the type name and writes "-" for a removed part, the
    /// same form that Parse reads.
    /// </summary>
    private static string Describe(List<ModifiedPart> swaps) =>
        string.Join(", ", swaps.Select(swap => $"{swap.type.Name[..^4]} {swap.part?.Info.Id.ToString() ?? "-"}"));

    /// <summary>
    /// "Block 2" becomes BlockData with content id 2, and "Rear -" becomes RearData with no part.
    /// Single throws when no part type has the name, so a typing error in a row fails at once.
    /// </summary>
    private static ModifiedPart Parse(string swap)
    {
        string[] words = swap.Split(' ');
        Type type = GarageConstants.AllParts.Single(candidate => candidate.Name == words[0] + "Data");
        return new(type, words[1] == "-" ? null : DataInfo.ById<PartData>(type, int.Parse(words[1])));
    }
}
