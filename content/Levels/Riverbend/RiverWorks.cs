/*
 * Makes the models of the river: a steamer with a separate paddle wheel, two kinds of bridge span,
 * lightning and a small boat. Each method builds from its arguments alone and returns a new model;
 * the shared coats are only read. Local functions turn a bay number or a share of a length into a
 * point, and the beams are then strung between such points. The paddle wheel is apart from the
 * ship so that a level can spin it, and DeckAt lets a level put people on the decks that Steamer
 * builds.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>Boats and bridges. All lie along z.</summary>
internal static class RiverWorks
{
    private static readonly Coat white = Coat.Boarded(0xEEEADC),
        red = Coat.Painted(0xB03426),
        dark = Coat.Painted(0x22242A),
        girder = Coat.Painted(0x8A4A30),
        pier = Coat.Masonry(0x8E8672);

    /// <summary>The height of one of the steamer's decks over the water.</summary>
    public static float DeckAt(int deck) => 4.4f + deck * 4.4f;

    /// <summary>A stern-wheeler of three decks, with all her lamps lit; the origin lies on the water.</summary>
    public static Prop Steamer()
    {
        // The hull is three layers: dark from y = -1.2 to 4.2, then a red and a white band, each a
        // little wider so that it stands out from the side. The white one ends at 4.35, just under
        // DeckAt(0) = 4.4. DeckAt(3) = 17.6 is the roof of the top deck, where the wheelhouse
        // stands. The funnels are at x = -4 and 4, z = 21; smoke placed by a level has to match
        // that.
        var ship = new Prop()
            .Add(dark, Hull(1.5f, 5.4f))
            .Add(red, Hull(2.9f, 0.5f, 0.15f))
            .Add(
                white, // without an edge and a rail, the bow would look like a bare wall behind the arena's fence
                Hull(4.1f, 0.5f, 0.2f),
                Rail(new(7.8f, 26f), new(4.9f, 36f), 4).BothSides(),
                Rail(new(4.9f, 36f), new(0f, 41.6f), 3).BothSides()
            )
            .Add(white, Block(0f, DeckAt(3), 12f, 6f, 3.6f, 7f))
            .Add(Coat.Lamp(0xE0A850), Block(0f, DeckAt(3) + 1.7f, 12f, 6.1f, 1.3f, 6f))
            .Add(
                red,
                Block(0f, DeckAt(3) + 3.6f, 12f, 7.4f, 0.5f, 8.4f),
                Block(7.4f, 5.4f, -38f, 0.6f, 0.8f, 10f).BothSides()
            )
            .Add(
                dark,
                Lathe(8, (1.2f, 10f), (1.2f, 33f), (2.1f, 35.5f), (0f, 34f)).Move(4f, 0f, 21f).BothSides(),
                Box(0f, 29f, 21f, 8f, 0.3f, 0.3f)
            )
            .Add(Coat.Painted(0xE0B840), Drum(1.35f, 0.9f, 8).Move(4f, 31f, 21f).BothSides());
        for (int deck = 0; deck < 3; deck++)
        {
            // Each deck is 9 m shorter than the one below: 60, 51 and 42.
            float y = DeckAt(deck),
                length = 60f - deck * 9f;
            // These lengths divide evenly into 20, 17 and 14 bays of 3 m. Another length would be
            // cut down to whole bays, which then come out slightly longer.
            int bays = (int)(length / 3f);
            // Gives the z of a bay's edge, or of its middle for a half number. On the lowest deck
            // Bay(0) = -33 and Bay(20) = 27, as the decks are centred on z = -3.
            float Bay(float i) => (i / bays - 0.5f) * length - 3f;
            // The red roof lies at y + 4 and is 0.4 thick, so its top is the floor of the next
            // deck. Posts need bays + 1 because both ends have one. The lit windows skip the first
            // and last bay: the walls are 5 m shorter than the deck, and a window there would hang
            // in the open.
            ship.Add(
                    white,
                    Block(0f, y, -3f, 11.5f, 4.1f, length - 5f),
                    Block(7.9f, y + 0.9f, -3f, 0.12f, 0.16f, length).BothSides()
                )
                .Add(white, Times(bays + 1, i => Block(7.9f, y, Bay(i), 0.26f, 4.1f, 0.26f).BothSides()))
                .Add(red, Block(0f, y + 4f, -3f, 16.6f, 0.4f, length + 1f))
                .Add(Coat.Lamp(0xE0A850), Times(bays - 2, i => Block(0f, y + 1.5f, Bay(i + 1.5f), 11.7f, 1.6f, 1.1f)));
        }
        return ship;

        // The outline is drawn with Side as (z, half width) and extruded by the height, then
        // turned so that the extrusion points up. Middle is therefore the centre of the layer:
        // Hull(2.9, 0.5) fills 2.65 to 3.15. The outline must stay symmetrical, or the turn would
        // swap its sides.
        static Shape Hull(float middle, float height, float wider = 0f)
        {
            float side = 8f + wider,
                cheek = 5f + wider;
            return Side(
                    [
                        (-34f, -side),
                        (24f, -side),
                        (36f, -cheek),
                        (42f + wider, 0f),
                        (36f, cheek),
                        (24f, side),
                        (-34f, side),
                    ],
                    height
                )
                .Turn(0f, 0f, 90f)
                .Move(0f, middle, 0f);
        }

        static Shape Rail(Vector2 from, Vector2 to, int posts)
        {
            // The ends are points on the ground plan, so their Y becomes z here.
            Vector3 At(float share, float y) =>
                new(Numbers.Lerp(from.X, to.X, share), y, Numbers.Lerp(from.Y, to.Y, share));
            // Posts stand at i / posts, which stops short of the far end: with 4 posts at 0, 0.25,
            // 0.5 and 0.75. Where two rails meet, the first post of the next one fills the corner.
            // The cast to float matters, since whole division would put them all at 0.
            return Beam(At(0f, 5.6f), At(1f, 5.6f), 0.2f)
                .Join(Beam(At(0f, 5f), At(1f, 5f), 0.12f))
                .Join([.. Times(posts, i => Beam(At(i / (float)posts, 4.2f), At(i / (float)posts, 5.6f), 0.2f))]);
        }
    }

    /// <summary>The steamer's paddle wheel, which turns about z.</summary>
    public static Prop PaddleWheel() =>
        new Prop()
            .Add(
                red,
                Times(12, i =>
                    Box(0f, 6.2f, 0f, 0.25f, 1.8f, 13f)
                        .Join(Box(0f, 3.3f, -6f, 0.35f, 6.6f, 0.35f), Box(0f, 3.3f, 6f, 0.35f, 6.6f, 0.35f))
                        .Turn(0f, 0f, i * 30f)
                )
            )
            .Add(red, Times(2, i => Hoop(5.2f, 0.25f, 12).Move(0f, 0f, i * 12f - 6f)));

    /// <summary>One arch of the railway bridge with its pier, high over the flood.</summary>
    public static Prop Span(float length)
    {
        const int Bays = 8;
        const float Deck = 19f;
        // Points along the deck's edge, from -length / 2 at i = 0 to length / 2 at i = Bays.
        Vector3 Low(int i) => new(3.5f, Deck, (i / (float)Bays - 0.5f) * length);
        // Both ends have no height, so the arch comes down onto the deck. Between them it rises by
        // 6 plus a sine: about 8.7 at i = 1, and 13 at i = 4.
        Vector3 High(int i) => Low(i) + Vector3.UnitY * (i % Bays == 0 ? 0f : 6f + 7f * MathF.Sin(i * MathF.PI / Bays));
        // The pier stands at the far end only, so spans set one length apart share their piers.
        // Its top at 18 meets the underside of the deck box. Uprights and diagonals skip the ends,
        // where the arch has no height. The diagonals change direction halfway: i = 0 ties High(1)
        // to Low(2), i = 6 ties High(7) to Low(6).
        return new Prop()
            .Add(pier, Block(0f, -4f, length / 2f, 10f, Deck + 3f, 4.5f))
            .Add(
                girder,
                Times(Bays, i => Beam(High(i), High(i + 1), 0.8f).BothSides())
                    .Append(Box(0f, Deck - 0.3f, 0f, 7.8f, 1.4f, length))
            )
            .Add(
                girder,
                Times(Bays - 1, i =>
                    Beam(Low(i + 1), High(i + 1), 0.45f)
                        .Join(Beam(High(i + 1), Low(i < Bays / 2 ? i + 2 : i), 0.35f))
                        .BothSides()
                )
            );
    }

    /// <summary>A piece of road bridge that rises from the origin, on the rubble of its piers.</summary>
    public static Prop FallenSpan(float length, float width, float from, float to)
    {
        // A bay is 4.5 m or more in longer spans: 34 m gives 7, 11 m gives 2. At least two are
        // needed, because with one the top beam from High(0.5) to High(bays - 0.5) would have no
        // length.
        int bays = Math.Max(2, (int)(length / 4.5f));
        // Takes fractions of a bay, so the same function serves the trusses and the dashes of the
        // centre line.
        Vector3 Low(float i) => new(width / 2f, Numbers.Lerp(from, to, i / bays), length * i / bays);
        Vector3 High(float i) => Low(i) + Vector3.UnitY * 2.6f;
        // The road slab is 0.4 thick with its top on the line from one height to the other, and
        // the rubble fills the space below it down to -1.5. Each dash covers the middle half of
        // its bay, from 0.2 to 0.7. Each truss triangle has its tip at the middle of a bay, and
        // the top beam joins the first tip to the last.
        return new Prop()
            .Add(pier, Side([(0f, -1.5f), (length, -1.5f), (length, to - 0.4f), (0f, from - 0.4f)], width - 0.6f))
            .Add(
                Coat.Concrete(0x7A766C),
                Side([(0f, from - 0.4f), (length, to - 0.4f), (length, to), (0f, from)], width)
            )
            .Add(
                Coat.Painted(0xE0C83C),
                Times(bays, i => Beam(Low(i + 0.2f) with { X = 0f }, Low(i + 0.7f) with { X = 0f }, 0.3f, 0.04f))
            )
            .Add(
                girder,
                Times(bays, i => Cable([Low(i), High(i + 0.5f), Low(i + 1)], 0.2f, 4).BothSides())
                    .Append(Beam(High(0.5f), High(bays - 0.5f), 0.36f).BothSides())
            );
    }

    /// <summary>Lightning that strikes at the origin, across z.</summary>
    public static Mesh Bolt(int seed)
    {
        // The same seed gives the same bolt, as nothing else varies.
        var random = new SeededRandom(seed);
        var path = new List<Vector3> { Vector3.Zero };
        // Built upwards from the strike. Each step climbs at least 9, so the loop ends, and at
        // most about 22, so it takes 16 steps or more to reach 340. The branch relies on that when
        // it reads path[7].
        while (path[^1].Y < 340f)
            path.Add(path[^1] + new Vector3(random.Next(-15f, 15f), random.Next(9f, 22f), 0f));
        // The fork runs downwards. Its root is at least 7 * 9 = 63 up and its tip 56 lower, so it
        // ends above the ground.
        Vector3[] branch =
        [
            path[7],
            path[7] + new Vector3(22f, -14f, 0f),
            path[7] + new Vector3(30f, -36f, 0f),
            path[7] + new Vector3(52f, -56f, 0f),
        ];
        return new Prop().Add(Coat.Lamp(0xE8ECFF), Cable(path, 1.5f), Cable(branch, 0.8f)).Joined;
    }

    /// <summary>A boat that was left where the water dropped it.</summary>
    /// <param name="freeboard">The height of its deck.</param>
    public static Prop Boat(uint paint, float freeboard = 1.2f) =>
        new Prop()
            .Add(
                Coat.Boarded(paint),
                Side([(-3.6f, -1.2f), (1.6f, -1.4f), (4.2f, 0f), (1.6f, 1.4f), (-3.6f, 1.2f)], freeboard + 0.2f)
                    .Turn(0f, 0f, 90f)
                    .Move(0f, freeboard / 2f - 0.1f, 0f)
                    .Warp(point => point.Y < 0.5f ? point * new Vector3(0.55f, 1f, 0.85f) : point)
            )
            .Add(white, Block(0f, freeboard, -0.8f, 1.8f, 0.9f, 2.4f))
            .Add(dark, Block(0f, freeboard + 0.35f, -0.6f, 1.84f, 0.38f, 2.04f));
}
