/*
 * Checks the rules for truck parts: which fit a truck, in what order they are mounted, how they
 * wear, and how they are copied and compared. Most tests make a bare info record with only the
 * fields that matter and turn it into a part with the helper Part. Fit is decided in two separate
 * places, by flags on the info and by further rules on the part, and both are covered. Mounts
 * between parts are a third check, which looks at the whole set and not at the truck.
 */
using System;
using System.Linq;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PartRulesTests : RecordTest
{
    [Fact]
    public void PartsAreOrderedAfterTheirMounts()
    {
        // Given in the wrong order on purpose. The exhaust names two mounts but nothing provides
        // the Supercharger one, so the block alone must be enough to hold it.
        PartData[] parts =
        [
            Part(new ExhaustInfo { RequiredMount = MountPoint.EngineBlock | MountPoint.Supercharger }),
            Part(new BlockInfo { RequiredMount = MountPoint.Chassis, ProvidedMount = MountPoint.EngineBlock }),
            Part(new ChassisInfo { ProvidedMount = MountPoint.Chassis }),
            Part(new SeatInfo()),
        ];
        parts.ValidateMountSystem();
        // The seat needs no mount and still comes before the block, which was listed ahead of it
        // but has to wait for the chassis.
        Assert.Equal(
            ["chassis", "seat", "block", "exhaust"],
            parts.OrderByMountDependencies().Select(part => part.PartTypeName())
        );
    }

    [Fact]
    public void PartsWithoutAMatchingMountAreRejected()
    {
        PartData[] parts =
        [
            Part(new ChassisInfo { ProvidedMount = MountPoint.Chassis }),
            Part(new WheelInfo { RequiredMount = MountPoint.Hubs }),
        ];
        // Validation names the part that can't be mounted. Ordering the same parts must fail as
        // well, with a message that lists the state of the mounts.
        Assert.Equal(
            "Current mount system is incompatible with part WheelFrontData",
            Assert.Throws<Exception>(parts.ValidateMountSystem).Message
        );
        string message = Assert.Throws<Exception>(parts.OrderByMountDependencies).Message;
        Assert.Contains("(Current System: [ None True, Chassis True, Grill False,", message);
        Assert.Contains("Axles False, Hubs True, TurbochargerA False", message);
    }

    [Theory]
    [InlineData(Compatibility.All, Compatibility.Van, true)]
    [InlineData(Compatibility.NoCanopy, Compatibility.Canopy, false)] // no base in common
    [InlineData(Compatibility.AllFrontMount, Compatibility.AllRearMount, false)] // no place for the engine in common
    [InlineData(Compatibility.Jeep, Compatibility.Van, false)]
    [InlineData(Compatibility.Canopy, Compatibility.Standard, true)]
    public void FlagsDecideWhatFits(Compatibility part, Compatibility truck, bool fits)
    {
        // Two parts of the flags count, the base and the place of the engine, and both must have
        // something in common. The check has to give the same answer from either side.
        Assert.Equal(fits, part.CompatibleWith(truck));
        Assert.Equal(fits, truck.CompatibleWith(part));
    }

    [Fact]
    public void SomePartTypesHaveTheirOwnFitRules()
    {
        var four = new TestTruck(TruckType.Truck04, Compatibility.Standard, CylinderType.Four);
        // Differs from the first truck only in its cylinders, so these alone decide about the
        // double carburetor.
        var six = four with { Cylinders = CylinderType.Six };
        PartInfo carburetor = new CarburetorInfo
        {
            CarburetorType = CarburetorType.Double,
            Compatibility = Compatibility.Van,
        };
        Assert.False(Part(carburetor).CompatibleWith(four));
        Assert.True(Part(carburetor).CompatibleWith(six)); // whatever its flags say
        // The info goes by its flags alone, and Van doesn't fit a Standard truck. The part's own
        // rule overrides this above, so the two calls can't replace each other.
        Assert.False(carburetor.CompatibleWith(six));

        Assert.True(Part(new ExhaustInfo { RequiredMount = MountPoint.EngineBlock }).CompatibleWith(six));
        // The ordering test mounts an exhaust with these same flags on the block alone, but for a
        // truck the Supercharger flag already rules it out.
        Assert.False(
            Part(new ExhaustInfo { RequiredMount = MountPoint.EngineBlock | MountPoint.Supercharger })
                .CompatibleWith(six)
        );
        Assert.False(Part(new BlowerInfo { RequiredMount = MountPoint.Supercharger }).CompatibleWith(six));

        // A hood fits if it names the very type of the truck or All. A group of trucks is neither.
        Assert.True(Part(new HoodInfo { Truck = TruckType.All }).CompatibleWith(six));
        Assert.True(Part(new HoodInfo { Truck = TruckType.Truck04 }).CompatibleWith(six));
        Assert.False(Part(new HoodInfo { Truck = TruckType.StandardChassisTrucks }).CompatibleWith(six)); // bodies are compared whole
        // A missing part counts as one that doesn't fit, so callers need no null check first.
        Assert.False(((PartData?)null).CompatibleWith(six));
    }

    [Fact]
    public void WearLowersThePriceOfWearablePartsOnly()
    {
        // A block worn by half loses a quarter of its price. The sump doesn't wear, so the same
        // value changes nothing.
        Assert.Equal(750, Part(new BlockInfo { BasePrice = 1000 }, wear: 0.5f).Price);
        Assert.Equal(1000, Part(new SumpInfo { BasePrice = 1000 }, wear: 0.5f).Price);
    }

    [Fact]
    public void FrontAndRearTyresWearFromTheRightCauses()
    {
        // Part returns the front tyre for a TyreInfo, since it takes the first class that matches,
        // so the rear one has to be made by hand.
        IWearable front = (IWearable)Part(new TyreInfo()),
            rear = new TyreRearData(new TyreInfo());
        // In order: top speed, wheel slip, steering, front and rear collision. Only the front tyre
        // wears from steering, and each wears from collisions at its own end.
        Assert.Equal((0.2f, 1f, 0.2f, 1f, 0f), Weights(front));
        Assert.Equal((0.2f, 1f, 0f, 0f, 1f), Weights(rear));
        // Set through the interface and read through the class, since both must reach the same
        // value.
        front.Wear = 0.3f;
        Assert.Equal(0.3f, ((PartData)front).Wear);

        static (float, float, float, float, float) Weights(IWearable part) =>
            (
                part.TopSpeedWearFactor,
                part.WheelSlipWearFactor,
                part.SteeringWearFactor,
                part.WheelFrontCollisionWearFactor,
                part.WheelRearCollisionWearFactor
            );
    }

    [Fact]
    public void CopiesDoNotShareColoursOrSetup()
    {
        var tyre = new TyreFrontData(new TyreInfo { MaxPressure = 9f, PressureIncrement = 1f })
        {
            TruckID = 5,
            Wear = 0.4f,
            TyrePressure = 3f,
        };
        tyre.SetColor(2, Color.Red, default);
        // Raises the pressure by one increment, from 3 to 4, which is the value both copies must
        // take over.
        tyre.PressureAdjustable.IncrementValue();
        var duplicate = (TyreFrontData)tyre.Duplicate();
        var rear = tyre.CloneAsPart<TyreRearData>();
        // Neither copy belongs to a truck, so TruckID falls back to 0. Duplicate keeps the PartID,
        // while CloneAsPart makes a part with a new one that still has the wear, pressure and
        // colours.
        Assert.Equal((0, tyre.PartID, 4f), (duplicate.TruckID, duplicate.PartID, duplicate.TyrePressure));
        Assert.Equal((0, 0.4f, 4f, Color.Red), (rear.TruckID, rear.Wear, rear.TyrePressure, rear.GetColor(2)));
        Assert.NotEqual(tyre.PartID, rear.PartID);
        // SafeCompare looks past the different TruckID, Equals does not.
        Assert.True(tyre.SafeCompare(duplicate) && !tyre.Equals(duplicate));

        // If the copy's adjustable value still pointed at the first tyre, that one would now have
        // a pressure of 5. The colours would be overwritten in the same way if the copies shared
        // them.
        duplicate.PressureAdjustable.IncrementValue();
        duplicate.SetColor(2, Color.Blue, default);
        rear.SetColor(2, Color.Green, default);
        Assert.Equal((4f, Color.Red), (tyre.TyrePressure, tyre.GetColor(2)));
        // Front and rear tyres share TyreInfo, but a wheel is made from another kind of info and
        // can't take over a tyre's.
        Assert.Throws<ArgumentException>(() => tyre.CloneAsPart<WheelRearData>());
    }

    [Fact]
    public void ADuplicatedTruckIsNotEqualToItsOriginal()
    {
        var truck = new TruckData(new TruckInfo { Name = "Big" });
        truck.Equipped[typeof(BlockData)] = 3;
        TruckData second = truck.Duplicate();
        // The equipped parts must be copied too, or this would also change the first truck's block
        // from 3 to 4.
        second.Equipped[typeof(BlockData)] = 4;
        Assert.Equal(("Big", 3), (second.TruckName, truck.Equipped[typeof(BlockData)]));
        Assert.False(truck.Equals(second));
        // Clone gives an equal truck, in contrast to Duplicate.
        Assert.True(truck.Equals((TruckData)truck.Clone()));
    }

    [Fact]
    public void AnUnknownMountBitIsNotASharedMount() =>
        Assert.False(
            ((MountPoint)1 | MountPoint.Hood).CompatibleWith(
                (MountPoint)1 | MountPoint.Grill,
                allAttachmentsRequired: false
            )
        );

    [Fact]
    public void PowerIsComparedInThePlayersUnit()
    {
        PartInfo block = new BlockInfo { MaxPower = 305.9f },
            rocker = new RockerInfo { MaxPower = 305.9f };
        Assert.Equal((305f, 305.9f), (block.GetStat().Value, rocker.GetStat().Value)); // a block shows whole kilowatts
        // Both have the same MaxPower, but the comparison uses the shown values, 305 against
        // 305.9.
        Assert.Equal(Comparison.Smaller, block.GetComparison(rocker));
        // Different kinds of stat count as equal here, whereas asking for their difference throws,
        // as checked at the end.
        Assert.Equal(Comparison.Equal, block.GetComparison(new TyreInfo { Grip = 900f }));
        // Both values are rounded before they are subtracted, with halves going up: 306 - 205 =
        // 101. Rounding halves to the even number would give 306 - 204 = 102. The amount has no
        // sign, as the next case has its larger value first.
        Assert.Equal([101f], new PartStat.Power(204.5f).GetDeltaValueKey(new PartStat.Power(305.5f)).args);
        Assert.Equal([5f], new PartStat.Power(414.6f).GetDeltaValueKey(new PartStat.Power(410.4f)).args); // the card goes from 410 to 415
        Assert.Contains(
            "Power part with other part Grip",
            Assert.Throws<ArgumentException>(() => rocker.GetStat().GetDeltaValueKey(new PartStat.Grip(1f))).Message
        );
    }

    private static PartData Part(PartInfo info, float wear = 0f)
    {
        // Searches for the first concrete part class that is made from this kind of info. Where
        // front and rear parts share an info, only one of them can come out, and an info without a
        // part class makes First throw.
        Type type = JUXFramework
            .Types.GetSubclassesOf(typeof(PartData))
            .First(type => !type.IsAbstract && Info.TypeFromData(type) == info.GetType());
        var part = info.ToData<PartData>(type);
        part.Wear = wear;
        return part;
    }
}
