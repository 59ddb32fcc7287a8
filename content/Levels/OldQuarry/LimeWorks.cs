/*
 * Builds the props of a chalk works and its railway from simple shapes. Each method returns a new
 * Prop around its own origin, with the ground at y = 0, and leaves it to the caller to place it.
 * ViaductHeight ties viaduct, girders and track together, and Blocks also makes the derrick's
 * load.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>The remains of the works that burnt the chalk, and of their railway. Long things lie along z.</summary>
internal static class LimeWorks
{
    /// <summary>
    /// Top of the arches. Viaduct and Girders measure their upper parts down from it, and the
    /// train's path must lie at this height.
    /// </summary>
    public const float ViaductHeight = 27f;

    public static readonly Coat Chalk = new(LevelMaterials.Rock, Color.Hex(0xF2EFE4), 5f);

    private static readonly Coat brick = Coat.Masonry(0x9C5C48),
        slate = Coat.Sheet(0x4C5660),
        dark = Coat.Painted(0x1E2024),
        rust = Coat.Painted(0x8E4A2C);

    /// <summary>Sawn blocks, stacked so many high.</summary>
    public static Prop Blocks(int layers)
    {
        // Each layer has one block fewer than the one below: 3 layers make 3 + 2 + 1 = 6 blocks,
        // and 0 gives an empty prop. The remainders vary the shade from 0.8 to 0.98 and the turn
        // from -4 to 4 degrees, the same at every call. Layers are centred, at -2.4, 0, 2.4 and
        // then -1.2, 1.2, so an upper block lies over a joint.
        var stack = new Prop();
        for (int layer = 0; layer < layers; layer++)
        for (int i = 0; i < layers - layer; i++)
            stack.Add(
                Chalk.Times(0.8f + (i * 3 + layer) % 4 * 0.06f),
                Block(0f, 0f, 0f, 2.2f, 1.7f, 3.4f)
                    .Turn(0f, (i * 7 + layer * 5) % 9 - 4f, 0f)
                    .Move((i - (layers - layer - 1) / 2f) * 2.4f, layer * 1.7f - 0.1f, 0f)
            );
        return stack;
    }

    public static Prop Viaduct(int arches)
    {
        const float Span = 20f,
            Radius = 8f,
            Spring = 15f;
        // Nine points of a half circle, from (-8, 15) over the crown at (0, 23) to (8, 15). They
        // run in the order of the outline that takes them in between the two feet, and leave 4 of
        // brick above the crown.
        var vault = Enumerable
            .Range(0, 9)
            .Select(i => (-MathF.Cos(i * MathF.PI / 8f) * Radius, Spring + MathF.Sin(i * MathF.PI / 8f) * Radius));
        Shape arch = Side(
            [
                (-Span / 2f, -1f),
                (-Radius, -1f),
                .. vault,
                (Radius, -1f),
                (Span / 2f, -1f),
                (Span / 2f, ViaductHeight),
                (-Span / 2f, ViaductHeight),
            ],
            6f
        );
        // Arches stand at the middles of the bays and ledges at the piers, hence one ledge more:
        // 10 arches lie from -90 to 90, their ledges from -100 to 100. The ledges end at 15, where
        // the vault begins.
        return new Prop()
            .Add(
                brick with
                {
                    Texture = 7f,
                },
                Times(arches, i => arch.Clone().Move(0f, 0f, (i - (arches - 1) / 2f) * Span))
            )
            .Add(
                Coat.Concrete(0xB4B0A4),
                Times(arches + 1, i => Block(0f, Spring - 1f, (i - arches / 2f) * Span, 6.8f, 1f, 4.8f))
                    .Append(Block(0f, ViaductHeight - 1.2f, 0f, 7f, 0.9f, arches * Span))
            );
    }

    /// <summary>A bridge that carries the railway on where there is no room for piers.</summary>
    public static Prop Girders(float length) =>
        new Prop()
            .Add(
                rust,
                Times(2, i =>
                    Truss(
                        new(i * 5.4f - 2.7f, ViaductHeight - 2f, -length / 2f),
                        new(i * 5.4f - 2.7f, ViaductHeight - 2f, length / 2f),
                        2.4f
                    )
                )
            )
            .Add(dark, Block(0f, ViaductHeight - 0.8f, 0f, 6.6f, 0.5f, length));

    /// <summary>A tank engine under steam, and its wagons of chalk.</summary>
    public static Prop Train()
    {
        Prop axle = Vehicles.Axle(0.8f, 0.3f, 2.4f, Color.Hex(0xB8301C));
        var train = new Prop()
            .Add(
                Coat.Painted(0x2C6C44),
                Rod(new(0f, 2.5f, 0f), new(0f, 2.5f, 5.6f), 1.1f, 10),
                Block(0f, 1.2f, -1.2f, 2.8f, 3.2f, 2.6f)
            )
            .Add(
                dark,
                Drum(0.42f, 2f, 8).Move(0f, 3.2f, 4.8f),
                Block(0f, 1f, 1.6f, 2.8f, 0.4f, 9f),
                Block(0f, 3.1f, -1.2f, 2.9f, 0.9f, 1.4f),
                Block(0f, 4.4f, -1.2f, 3.1f, 0.2f, 3f)
            );
        for (int i = 0; i < 3; i++)
            train.Add(axle, Vector3.UnitZ * i * 2f);
        // Counts from 1 to keep clear of the engine, which faces +z: its frame ends at -2.9 and
        // the first wagon begins at -3.5. Steps of 6.2 leave gaps of 0.8 between wagons 5.4 long.
        for (int i = 1; i <= 5; i++)
            train
                .Add(rust, Block(0f, 1.2f, i * -6.2f, 2.6f, 1.8f, 5.4f))
                .Add(Rocks.Boulder(i, new Vector3(2.3f, 1.4f, 4.8f), Chalk.Color), new Vector3(0f, 2.6f, i * -6.2f))
                .Add(axle, Vector3.UnitZ * (i * -6.2f - 1.5f), scale: 0.75f)
                .Add(axle, Vector3.UnitZ * (i * -6.2f + 1.5f), scale: 0.75f);
        return train;
    }

    /// <summary>Three bottle kilns in front of their hall, and a chimney. They face -x.</summary>
    public static Prop Kilns() =>
        new Prop()
            .Add(Sheds.Hall(12f, 11f, 36f, brick, slate), Vector3.UnitX * 11f)
            .Add(
                brick,
                Times(3, i =>
                        Lathe(
                                12,
                                (5f, -1f),
                                (5.2f, 7f),
                                (3.8f, 13f),
                                (1.6f, 18f),
                                (1.5f, 22f),
                                (1.9f, 22.4f),
                                (0f, 22.4f)
                            )
                            .Move(0f, 0f, i * 11f - 11f)
                    )
                    .Append(Lathe(8, (2.8f, -1f), (1.5f, 52f), (2f, 53f), (0f, 53f)).Move(9f, 0f, 23f))
            )
            .Add(dark, Times(3, i => Block(-4.4f, 0f, i * 11f - 11f, 1.8f, 5f, 2.6f)));

    public static Prop Derrick()
    {
        Vector3 top = new(0f, 28f, 0f),
            tip = new(0f, 30f, 24f);
        // The load hangs by matching numbers: at y = 16 and scale 1.3 the top of the block is at
        // 16 + (1.7 - 0.1) * 1.3 = 18.08, just above the rope's end at 18. If one changes, the
        // others must follow.
        return new Prop()
            .Add(
                rust,
                Truss(-Vector3.UnitY, top, 1.6f),
                Truss(Vector3.UnitY * 2f, tip, 1.5f),
                Beam(top, new(12f, -1f, -14f), 0.6f),
                Beam(top, new(-12f, -1f, -14f), 0.6f)
            )
            .Add(dark, Cable([top, tip], 0.1f), Cable([tip, tip with { Y = 18f }], 0.1f))
            .Add(Blocks(1), tip with { Y = 16f }, scale: 1.3f);
    }
}
