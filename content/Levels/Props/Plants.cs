/*
 * Models plants as props, from rods for wood and leaf meshes for foliage, and returns them with
 * their materials. Those that vary at random draw from a source made from the seed, so the order
 * of the draws is part of the shape: an added or moved draw changes what comes after it. Tree, Fir
 * and DistantTree also fill Coarse with a simpler version for weak machines. Near trees keep their
 * boughs above Headroom, by a longer trunk or a higher first tier. Lists and leaf meshes must be
 * filled before a prop is built from them.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using JUXFramework;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>Trees, grass, wheat and reeds. None of them needs a picture: their leaves are modelled.</summary>
public static class Plants
{
    private const float Headroom = 7.5f; // metres; the chase camera flies at 5

    private static readonly Color bark = Color.Hex(0x7A6552);

    /// <summary>
    /// A tree that can be looked at from close by: a trunk, boughs, and bunches of leaves with the sky between them.
    /// </summary>
    /// <param name="slim">1 for an oak, 0.35 for a poplar.</param>
    /// <param name="isNear">
    /// Whether trucks pass under it, and the camera behind them: it then stands on a longer trunk.
    /// </param>
    public static Prop Tree(int seed, float height, Color color, float slim = 1f, bool isNear = false)
    {
        var random = new SeededRandom(seed);
        bool isSlim = slim < 0.6f;
        // A near oak of height 10 has a crown of 6.6 over 3.4 of bare trunk, so it is raised by
        // 4.1: the crown then starts at 7.5 and the tree ends at 14.1, above the height asked for.
        float crownHeight = height * (isSlim ? 0.86f : 0.66f),
            raised = isNear ? MathF.Max(0f, Headroom - (height - crownHeight)) : 0f;
        float radius = height * 0.46f * slim,
            lean = random.Next(-0.5f, 0.5f);
        Vector3 middle = new(0f, raised + height - crownHeight / 2f, 0f),
            half = new(radius, crownHeight / 2f, radius);
        // The trunk bends here. The second rod goes on from this point to half-way between the
        // crown's middle and its top.
        Vector3 fork = new(lean, raised + height * 0.28f, lean * 0.6f);
        List<Shape> wood =
        [
            Rod(new(0f, -0.3f, 0f), fork, height * 0.04f, 6, 0.7f),
            Rod(fork, middle + half * Vector3.UnitY * 0.5f, height * 0.026f, 5, 0.2f),
        ];
        // Boughs of near bunches that the coarse version leaves out.
        List<Shape> finerWood = [];

        // Close by, small bunches leave gaps for the sky.
        int bunches = isSlim ? 11
            : isNear ? 27
            : 19,
            leavesOfBunch = isNear ? 84 : 60;
        float finer = isNear ? 0.75f : 1f;
        // The full tree uses crown for its dark cores and loose for its leaves; the coarse one
        // uses plain and few instead.
        LeafMesh crown = new(),
            plain = new(),
            loose = new(),
            few = new();
        for (int i = 0; i < bunches; i++)
        {
            // 2.4 radians is about the golden angle, 137.5 degrees, so successive bunches don't
            // line up above each other. Up runs from -0.68 to 0.82, in shares of half the crown's
            // height.
            float around = i * 2.4f + random.Next(-0.4f, 0.4f),
                up = i / (bunches - 1f) * 1.5f - 0.68f;
            // The root makes the crown widest a little below its middle, at an up of -0.2, and
            // narrow at the top: 0.82 gives the root of 0.02, about 0.14. The 1.02 under the root
            // keeps it above zero there.
            float apart =
                (isSlim ? 0.4f : random.Next(0.55f, 0.95f)) * MathF.Sqrt(1.02f - MathF.Pow((up + 0.2f) / 1.02f, 2f));
            Vector3 centre = middle + new Vector3(MathF.Cos(around) * apart, up, MathF.Sin(around) * apart) * half;
            // Bunches of a slim tree shrink with their distance from that widest height, from 0.75
            // of the radius to about 0.39 at the top. Those of a broad tree vary at random.
            float reach = radius * (isSlim ? 0.75f - MathF.Abs(up + 0.2f) * 0.35f : random.Next(0.28f, 0.44f) * finer);
            Vector3 round = reach * new Vector3(1f, isSlim ? 1.5f : 0.6f, 1f);
            bool isPlain = i % 5 < (isNear ? 3 : 4); // weak machines see fewer
            // Higher bunches branch off higher: an up of -0.5 or less starts at the fork, 0.5 or
            // more at the crown's middle.
            Shape bough = Rod(Vector3.Lerp(fork, middle, Numbers.Clamp01(up + 0.5f)), centre, height * 0.013f, 3, 0.4f);
            // What goes into wood shows in both versions. A slim tree gets no boughs, as its
            // bunches sit close to the trunk.
            if (!isSlim)
                (isPlain || !isNear ? wood : finerWood).Add(bough);
            // A dark core, and round it the leaves that are seen.
            crown.Cloud(centre, round * 0.45f, 6, seed + i, way =>
                (Shade(centre + way * round, way) * 0.75f).WithAlpha(0.8f)
            );
            // With few leaves or none to cover it, the coarse cloud has to fill the bunch by
            // itself: 1.08 or 1.3 of its size, against 0.45 for a core.
            if (isPlain)
                plain.Cloud(centre, round * (isNear ? 1.3f : 1.08f), 5, seed + i, way =>
                    Shade(centre + way * round, way).WithAlpha(0.8f)
                );
            for (int leaf = 0; leaf < leavesOfBunch; leaf++)
            {
                Vector3 way = random.OnSphere(),
                    place = centre + way * round * random.Next(0.5f, 1.12f);
                Color own = LeafMesh.Darker(Shade(place, way), random.Next(0.8f, 1.3f)).WithAlpha(0.6f);
                // Leaves stop growing with the tree at a height of 14, where they are about 0.87
                // to 1.5 long, or three quarters of that on a near tree.
                float length = MathF.Min(height, 14f) * random.Next(0.062f, 0.107f) * finer;
                // They hang outwards and a little down, like tiles on a roof.
                Vector3 hang = Vectors.Normalise(
                    way with { Y = 0f } - Vector3.UnitY * random.Next(0.1f, 1.3f) + random.OnSphere() * 0.6f
                );
                // The light comes from the leaf's place in bunch and crown, not from its own
                // facing, so that neighbours are lit alike though they are turned at random.
                Vector3 facing = Vectors.Normalise(way + random.OnSphere() * 0.6f),
                    light = Light(place, way);
                loose.Leaf(place, facing, hang, length, length * 0.62f, light, own);
                // On weak machines only the rim of a bunch has leaves.
                if (isNear && isPlain && leaf % 5 == 0)
                    few.Leaf(
                        centre + way * round * (1.2f + leaf % 7 * 0.03f),
                        facing,
                        hang,
                        length * 1.3f,
                        length * 0.8f,
                        light,
                        own
                    );
            }
        }
        var coat = new Coat(LevelMaterials.Wood, bark, 2f);
        // This has to wait for the loop, which adds boughs to wood.
        var trunk = new Prop().Add(coat, wood);
        // A near coarse tree keeps 17 of its 27 bunches and 17 of the 84 leaves on each. For other
        // trees few stays empty, and the finer boughs and roots are left out.
        return new Prop
        {
            Coarse = new Prop()
                .Add(trunk)
                .Add(plain.Build("Crown"), LevelMaterials.Crowns)
                .Add(few.Build("Leaves"), LevelMaterials.Leaves),
        }
            .Add(trunk)
            .Add(isNear ? new Prop().Add(coat, finerWood).Add(Roots(random, height * 0.04f, bark)) : new Prop())
            .Add(crown.Build("Crown"), LevelMaterials.Crowns)
            .Add(loose.Build("Leaves"), LevelMaterials.Leaves);

        // Blends the way out of the bunch with the way out of the crown and a little upwards, so
        // the crown is lit as one round body with lumps on it.
        Vector3 Light(Vector3 place, Vector3 way) =>
            Vectors.Normalise(way + (place - middle) / half * 0.8f + Vector3.UnitY * 0.2f);

        // Darkens towards the crown's middle and its underside: the outermost point at the top
        // gets 0.5 + 0.3 + 0.22 = 1.02 of the colour, the one at the bottom 0.58.
        Color Shade(Vector3 place, Vector3 way)
        {
            Vector3 outwards = (place - middle) / half;
            return color
                * (
                    0.5f
                    + 0.3f * Numbers.Clamp01(outwards.Length())
                    + 0.22f * Numbers.Clamp(outwards.Y + way.Y * 0.6f, -1f, 1f)
                );
        }
    }

    /// <summary>A fir: a bare trunk, and tiers of drooping boughs with gaps between them.</summary>
    /// <param name="isNear">Whether trucks pass under it.</param>
    public static Prop Fir(int seed, float height, Color color, bool isNear = false)
    {
        // The trunk isn't lengthened for a near fir. Its lowest tier starts higher instead.
        var trunk = new Prop().Add(
            new Coat(LevelMaterials.Wood, bark * 0.75f, 2f),
            Rod(new(0f, -1f, 0f), new(0f, height * 0.9f, 0f), height * 0.02f, 5, 0.2f)
        );
        return new Prop
        {
            Coarse = new Prop().Add(trunk).Add(isNear ? Tiers(14, 9) : Tiers(5, 5), LevelMaterials.Leaves),
        }
            .Add(trunk)
            .Add(isNear ? Roots(new SeededRandom(seed), height * 0.02f, bark * 0.75f) : new Prop())
            .Add(Tiers(isNear ? 30 : 12, isNear ? 19 : 9), LevelMaterials.Leaves);

        // Each call starts a new random source from the same seed, so the tier count of one
        // version can't shift the draws of the other. On a near fir 15 m high the boughs begin at
        // 7.5 / 15 = 0.5 of the height; above about 23.4 m the 0.32 takes over.
        Mesh Tiers(int tiers, int boughs) =>
            FirTiers(
                new SeededRandom(seed),
                height,
                color,
                tiers,
                boughs,
                lowest: isNear ? MathF.Max(0.32f, Headroom / height) : 0.22f
            );
    }

    /// <summary>
    /// Roots that spread from the foot of a trunk into the ground. They are darker than the trunk, as they lie in its
    /// shade.
    /// </summary>
    /// <param name="radius">The radius of the trunk.</param>
    private static Prop Roots(SeededRandom random, float radius, Color color)
    {
        const int Count = 6;
        List<Shape> roots = [];
        for (int i = 0; i < Count; i++)
        {
            // Roots stand 60 degrees apart, give or take 18, so they look uneven but can't swap
            // places.
            Vector3 way = GroundPath.Direction((i + random.Next(-0.3f, 0.3f)) * 360f / Count).MapXZ();
            Vector3 knee = way * radius * random.Next(1.2f, 1.6f) + Vector3.UnitY * radius * random.Next(0.5f, 1f);
            // The upper half starts inside the trunk, 3 to 5 radii up, and comes out on its way
            // down to the knee. It ends at 0.5 * 0.9 = 0.45 of the radius, where the lower half
            // begins.
            roots.Add(
                Rod(way * radius * 0.35f + Vector3.UnitY * radius * random.Next(3f, 5f), knee, radius * 0.5f, 5, 0.9f)
            );
            // The lower half ends half a radius below the ground, which hides its tip.
            roots.Add(
                Rod(knee, way * radius * random.Next(3f, 4.5f) - Vector3.UnitY * radius * 0.5f, radius * 0.45f, 5, 0.4f)
            );
        }
        return new Prop().Add(new Coat(LevelMaterials.Wood, color * 0.7f, 2f), roots);
    }

    /// <summary>A fir for a forest on a far slope.</summary>
    public static Prop DistantFir(int seed, float height, Color color) =>
        new Prop().Add(
            FirTiers(new SeededRandom(seed), height, color, tiers: 3, boughs: 4, lowest: 0.05f),
            LevelMaterials.Leaves
        );

    /// <summary>A bare tree that has stood in water too long.</summary>
    /// <param name="isNear">
    /// Whether it stands on a longer trunk, so that its boughs don't come between the chase camera and a truck.
    /// </param>
    public static Prop DeadTree(int seed, float height, bool isNear = false)
    {
        // LowestFork follows from Grow, which sets the trunk's third fork at 1 - 2 * 0.12 = 0.76
        // of its length. Change both together.
        const float Depth = 2f,
            LowestFork = 0.76f;
        var random = new SeededRandom(seed);
        List<Shape> wood = [];
        // With a height of 10 the trunk is 5 long and forks lowest at 3.8, so it is raised by 7.5
        // + 2 - 3.8 = 5.7. It then starts at 3.7, and that fork lies at 7.5.
        float trunk = height * 0.5f,
            raised = isNear ? MathF.Max(0f, Headroom + Depth - trunk * LowestFork) : 0f;
        // This pole fills the space under the raised trunk. Its taper, 0.04 * 0.875 = 0.035, meets
        // the radius with which Grow starts.
        if (isNear)
            wood.Add(Rod(-Vector3.UnitY * Depth, Vector3.UnitY * (raised - Depth), height * 0.04f, 5, 0.875f));
        Grow(Vector3.UnitY * (raised - Depth), Vector3.UnitY, trunk, height * 0.035f, forks: 3);
        var bare = new Prop().Add(new Coat(LevelMaterials.Wood, bark * 0.62f, 2f), wood);
        return isNear ? bare.WithDetail(Roots(random, height * 0.04f, bark * 0.62f)) : bare;

        // Adds one rod and then its branches, to the shared list wood. Three forks make 1 + 3 + 6
        // + 12 = 22 rods. The first branch leaves from the tip and each further one 0.12 of the
        // length lower down; at zero forks it stops.
        void Grow(Vector3 from, Vector3 way, float length, float radius, int forks)
        {
            wood.Add(Rod(from, from + way * length, radius, forks == 3 ? 5 : 3, 0.62f));
            for (int i = 0; forks > 0 && i < (forks == 3 ? 3 : 2); i++)
                Grow(
                    from + way * length * (1f - i * 0.12f),
                    Vectors.Normalise(way + random.OnSphere() * 0.85f + Vector3.UnitY * 0.2f),
                    length * 0.62f,
                    radius * 0.58f,
                    forks - 1
                );
        }
    }

    /// <summary>A trunk with its bark on and pale ends, lying along z round the origin.</summary>
    public static Prop Log(float length, float radius, int seed)
    {
        Vector3 end = new(0f, 0f, length / 2f);
        // The pale rod is thinner but 0.4 % longer, so it shows only at the ends: by 8 mm on each
        // side of a log of 4 m. Seeds 0 to 4 give five different shades of bark, from 0.72 to 1.
        return new Prop()
            .Add(Rod(-end, end, radius, 8, 0.92f), LevelMaterials.Wood, bark * (0.72f + seed * 7 % 5 * 0.07f), 2f)
            .Add(Rod(-end * 1.004f, end * 1.004f, radius * 0.8f, 8), LevelMaterials.Wood, Color.Hex(0xF2CF94), 3f);
    }

    /// <summary>A tree for the horizon: uneven domes of leaves over a trunk, recognised by their outline.</summary>
    public static Prop DistantTree(int seed, float height, float width, Color color)
    {
        var random = new SeededRandom(seed);
        float half = width / 2f,
            foot = height * 0.2f,
            crown = height - foot;
        LeafMesh fine = new(),
            plain = new(),
            leaves = new();
        float first = random.Next(0f, 360f);
        // One high dome, and lower ones round it that leave gaps.
        (Vector3 Centre, Vector3 Radius)[] domes =
        [
            .. Enumerable
                .Range(0, 5)
                .Select(i =>
                {
                    if (i == 0)
                        return (
                            new Vector3(0f, foot + crown * 0.62f, 0f),
                            new Vector3(half * 0.6f, crown * 0.4f, half * 0.6f)
                        );
                    // The lower domes stand about a quarter turn apart, moved by up to 25 degrees,
                    // and start from a random heading, so that trees don't all show the same side.
                    Vector3 aside =
                        GroundPath.Direction(first + i * 90f + random.Next(-25f, 25f)).MapXZ()
                        * half
                        * random.Next(0.42f, 0.62f);
                    float size = random.Next(0.36f, 0.52f);
                    return (
                        aside + Vector3.UnitY * (foot + crown * random.Next(0.24f, 0.5f)),
                        new Vector3(half * size, crown * size * 0.62f, half * size)
                    );
                }),
        ];
        foreach (var (i, (centre, radius)) in domes.Index())
        {
            // A tree has five domes, so multiplying its seed by 5 keeps the cloud seeds of
            // neighbouring trees apart.
            fine.Cloud(centre, radius, 6, seed * 5 + i, way => Shade(centre + way * radius, way));
            // The coarse tree makes do with the high dome and one low one, both enlarged to make
            // up for the other three and the missing leaves.
            if (i < 2)
                plain.Cloud(
                    centre,
                    radius * (i == 0 ? new Vector3(1.25f, 1.15f, 1.25f) : new Vector3(1.3f)),
                    5,
                    seed * 5 + i,
                    way => Shade(centre + way * radius, way)
                );
            for (int leaf = 0; leaf < 9; leaf++)
            {
                Vector3 way = random.OnSphere();
                // Leaves on the underside are dropped, so a dome has nine at most.
                if (way.Y < -0.4f)
                    continue;
                Vector3 place = centre + way * radius * random.Next(0.92f, 1.16f);
                float size = width * random.Next(0.07f, 0.13f);
                leaves.Leaf(
                    place,
                    way with
                    {
                        Y = way.Y * 0.4f,
                    },
                    random.OnSphere(),
                    size,
                    size * 0.8f,
                    way,
                    Shade(place, way) * random.Next(0.85f, 1.25f)
                );
            }
        }
        Vector3 side = Vector3.UnitX * height * 0.022f;
        // The trunk is a single blade inside the leaf meshes, so it needs no material of its own.
        // Both versions need it, and it has to go in before they are built.
        foreach (var mesh in (LeafMesh[])[fine, plain])
            mesh.Blade(
                -Vector3.UnitY,
                Vector3.UnitY * height * 0.6f,
                side,
                (bark * 0.5f).WithAlpha(1f),
                (bark * 0.4f).WithAlpha(1f)
            );
        return new Prop { Coarse = new Prop().Add(plain.Build("Distant tree"), LevelMaterials.Crowns) }
            .Add(fine.Build("Distant tree"), LevelMaterials.Crowns)
            .Add(leaves.Build("Leaves"), LevelMaterials.Leaves);

        // Brightens with height in the crown and with an upward way: from 0.24 for the underside
        // at the foot to 1.1 at the top.
        Color Shade(Vector3 place, Vector3 way) =>
            (color * (0.5f + 0.34f * Numbers.Clamp01((place.Y - foot) / crown) + 0.26f * way.Y)).WithAlpha(1f);
    }

    /// <summary>A tuft of blades.</summary>
    /// <param name="spread">The distance from the middle to the outermost foot.</param>
    public static Prop Tuft(
        int seed,
        int blades,
        float height,
        float spread,
        Color low,
        Color high,
        float width = 0.022f
    )
    {
        var random = new SeededRandom(seed);
        var mesh = new LeafMesh();
        for (int i = 0; i < blades; i++)
        {
            // Blades lean outwards by a quarter of their distance from the middle, plus a random
            // part that grows with the height. The Y of these flat vectors becomes z.
            Vector2 foot = random.InsideCircle() * spread,
                lean = foot * 0.25f + random.InsideCircle() * height * 0.45f;
            // Half a turn is enough, as a blade turned by the other half covers the same line.
            float tall = height * random.Next(0.5f, 1.1f),
                turn = random.Next(0f, MathF.PI);
            // The foot lies 3 cm below the ground to leave no gap. The tip's alpha falls with its
            // height: 0.6 at half a metre, and 0 from 1.25 m on.
            mesh.Blade(
                new(foot.X, -0.03f, foot.Y),
                new(foot.X + lean.X, tall, foot.Y + lean.Y),
                new Vector3(MathF.Cos(turn), 0f, MathF.Sin(turn)) * width,
                low,
                (high * random.Next(0.85f, 1.15f)).WithAlpha(1f - Numbers.Clamp01(tall * 0.8f))
            );
        }
        return new Prop().Add(mesh.Build("Tuft"), LevelMaterials.Leaves);
    }

    /// <summary>
    /// Stacks rings of boughs from the share lowest of the height upwards. Fir and DistantFir
    /// differ only in the counts and the start they pass.
    /// </summary>
    private static Mesh FirTiers(SeededRandom random, float height, Color color, int tiers, int boughs, float lowest)
    {
        var mesh = new LeafMesh();
        for (int tier = 0; tier < tiers; tier++)
        {
            // Up stops short of 1 at the last tier, and reach below uses 1.08 - up, so even the
            // top boughs keep some length.
            float up = (float)tier / tiers,
                step = height * (1f - lowest) / tiers,
                y = height * lowest + tier * step,
                turn = random.Next(0f, 360f);
            // With many tiers the step gets small, and boughs would turn into flat discs. At 15 m,
            // 30 tiers from 0.5 are 0.25 apart, but hang 0.75 and so overlap.
            float hang = MathF.Max(step, height * 0.05f);
            for (int bough = 0; bough < boughs; bough++)
            {
                float heading = turn + bough * 360f / boughs,
                    reach = height * 0.19f * (1.08f - up) * random.Next(0.7f, 1.25f);
                // A point on the bough's edge: degrees from its heading, a share of its reach, and
                // a height above or below the tier in units of hang.
                Vector3 Rim(float degrees, float share, float droop) =>
                    GroundPath.Direction(heading + degrees).MapXZ() * reach * share
                    + Vector3.UnitY * (y + droop * hang);
                // The root lies on the trunk's axis above the rim, so the bough slopes down. The
                // limit keeps the top tiers from rising past the tree's height.
                Vector3 root = Vector3.UnitY * MathF.Min(y + hang * 1.5f, height);
                Color tip = color * (0.75f + up * 0.3f) * random.Next(0.85f, 1.15f);
                // Neighbours are 360 / boughs apart, so side corners at 200 / boughs overlap a
                // little. They lie higher and closer to the trunk than the tip, which gives each
                // bough its droop.
                mesh.Bough(
                    root,
                    Rim(-200f / boughs, 0.6f, 0.3f),
                    Rim(0f, 1f, random.Next(-0.5f, 0f)),
                    Rim(200f / boughs, 0.6f, 0.3f),
                    tip
                );
            }
        }
        return mesh.Build("Boughs");
    }
}
