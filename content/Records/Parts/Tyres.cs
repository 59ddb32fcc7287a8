using System.Collections.Generic;
using System.Numerics;
using FOZ.Content.Trucks;
using JUXFramework;

namespace FOZ.Content.Records;

/// <summary>One record serves front and rear. New players get one of the cheapest with 36 inches.</summary>
internal sealed class Tyres : IPartTable<TyreInfo, TyreForm>
{
    private const float CommonDisplacement = 2.3f; // it divides the drag of ground, mud and water

    /// <summary>The grip that all tyres share, before their own figures count.</summary>
    public static WheelConfig SharedGrip =>
        new()
        {
            // The front lets go first, and before the truck would tip; the rear only when full lock is held, and then
            // gently.
            FrontTargetSidewaysGripFactor = 0.63f,
            RearTargetSidewaysGripFactor = 0.67f,
            MinSidewaysGripFactor = 0.31f,
            FrontTargetForwarGripFactor = 0.87f,
            RearTargetForwarGripFactor = 1f,
            RollingFrictionCoefficientFactor = 0.4f,
        };

    // csharpier-ignore
    public IEnumerable<(TyreInfo Part, TyreForm Model)> Rows =>
        PartTable.Of<TyreInfo, TyreForm>("Tyre", needs: MountPoint.Hubs, offers: MountPoint.None,
        [
            //                         Price  Stage  Grip  Inches  Floating  Sideways  Forwards
            (Tyre(1,  "Field lugs",      400,     0,  20f,     36,       1f,    0.95f,    0.95f),
                Model: new(Lugs: 20, Slant: 46f, Height: 0.052f, Thickness: 0.9f, Bulge: 0.88f)),
            (Tyre(2,  "Worn lugs",       400,     0,  20f,     36,       1f,    0.95f,    0.95f),
                Model: new(Lugs: 22, Slant: 40f, Height: 0.022f, Thickness: 1.3f, Bulge: 0.88f)),
            (Tyre(5,  "Ranch lugs",     1100,     1,  23f,     36,    1.05f,    0.97f,    0.98f),
                Model: new(Lugs: 24, Slant: 28f, Height: 0.045f, Thickness: 0.8f, Bulge: 0.9f)),
            (Tyre(3,  "Mud paddles",    1900,     1,  26f,     40,     1.3f,    0.95f,    1.05f),
                Model: new(Lugs: 14, Slant: 14f, Height: 0.1f, Thickness: 0.9f, Bulge: 0.94f)),
            (Tyre(14, "All-rounders",   2400,     2,  28f,     40,       1f,       1f,       1f),
                Model: new(Lugs: 22, Slant: 32f, Height: 0.05f, Thickness: 1.25f, Bulge: 0.94f, Blocks: 2)),
            (Tyre(4,  "Track blocks",   3200,     2,  30f,     40,       1f,    1.05f,    1.05f),
                Model: new(Lugs: 22, Slant: 10f, Height: 0.04f, Thickness: 1.55f, Bulge: 0.94f, Blocks: 3)),
            (Tyre(6,  "Swamp claws",    4600,     3,  33f,     43,    1.35f,       1f,    1.07f),
                Model: new(Lugs: 15, Slant: 48f, Height: 0.105f, Thickness: 1.1f, Bulge: 0.97f)),
            (Tyre(7,  "Rock crawlers",  5800,     3,  35f,     43,    1.05f,    1.07f,    1.07f),
                Model: new(Lugs: 15, Slant: 22f, Height: 0.07f, Thickness: 2.1f, Bulge: 0.97f, Blocks: 2)),
            (Tyre(8,  "Shaved racers",  8200,     4,  38f,     43,     0.8f,     1.1f,     1.1f, damping: 0.5f),
                Model: new(Lugs: 26, Slant: 44f, Height: 0.02f, Thickness: 1.35f, Bulge: 1f)),
            (Tyre(9,  "Arena lugs",     8200,     4,  39f,     43,    1.15f,     1.1f,    1.09f),
                Model: new(Lugs: 22, Slant: 42f, Height: 0.075f, Thickness: 1.2f, Bulge: 1f)),
            (Tyre(22, "Zudezi lugs",    9500,     4,  40f,     43,     1.2f,     1.1f,     1.1f),
                Model: new(Lugs: 26, Slant: 40f, Height: 0.058f, Thickness: 1f, Bulge: 1f)),
            (Tyre(26, "Vozi lugs",      9500,     4,  40f,     43,     1.1f,    1.12f,     1.1f),
                Model: new(Lugs: 18, Slant: 50f, Height: 0.07f, Thickness: 1.6f, Bulge: 1f)),
        ]);

    /// <param name="floating">How well it stays on top of mud and water; 1 is a common tyre.</param>
    /// <param name="sideways">Grip, where 1 is a common tyre.</param>
    /// <param name="damping">
    /// How much its rubber swallows; 1 is a common tyre. With less, it rolls easily on firm ground, but bounces longer.
    /// </param>
    private static TyreInfo Tyre(
        int id,
        string name,
        int price,
        int stage,
        float grip,
        int inches,
        float floating,
        float sideways,
        float forwards,
        float damping = 1f
    ) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            Grip = grip,
            Diameter = inches,
            Displacement = CommonDisplacement * floating,
            TireMaterial = new(sideways, forwards),
            TreadTexture = "Effects/TyreTread",
            WheelScale = Vector3.One,
            MinPressure = 55000f,
            DefaultPressure = 110000f,
            MaxPressure = 170000f,
            PressureIncrement = 5000f,
            Ratio = 2.6f,
            TireDampingFactor = damping,
            OverTravelStopRate = 1f,
            MinTireRate = 24000f,
            MaxTireRate = 36000f,
            MinBounceRate = 18000f,
            MaxBounceRate = 22000f,
            MinBumpRate = 4400f,
            MaxBumpRate = 3600f, // a soft tyre swallows more
            MinReboundRate = 4400f,
            MaxReboundRate = 3600f,
        };
}
