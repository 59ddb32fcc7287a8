using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Levels;

/// <summary>Trees, grass, wheat and reeds. Nothing of it needs a picture: leaves are real.</summary>
public static class Plants
{
    private static readonly ModelKit kit = new(1);
    private static readonly Finish any = new("Any");
    private static readonly Color bark = Color.Hex(0x7A6552);

    /// <summary>A tree that can be looked at from close by.</summary>
    /// <param name="slim">1 for an oak, 0.35 for a poplar.</param>
    public static Prop Tree(int seed, float height, int leaves, Color color, float slim = 1f)
    {
        var random = new SeededRandom(seed);
        bool isSlim = slim < 0.6f;
        float crownHeight = height * (isSlim ? 0.88f : 0.72f), radius = height * 0.4f * slim, lean = random.Next(-0.4f, 0.4f);
        Vector3 middle = new(0f, height - crownHeight / 2f, 0f), half = new(radius, crownHeight / 2f, radius), fork = new(lean * 0.4f, height * 0.27f, lean * 0.3f);
        var tree = new Prop().Add(kit.Swept(Outline.Circle(height * 0.03f, 7), Route.Smooth(3, new(0f, -0.2f, 0f), fork, middle), any, t => 1.35f - t), LevelMaterials.Wood, bark);

        // A crown is a heap of clouds, dark below and inside; leaves break up their outline.
        int clouds = isSlim ? 5 : 11;
        LeafMesh crown = new(), loose = new(), sparse = new();
        float size = MathF.Sqrt(radius * crownHeight / leaves) * 2.1f;
        for (int i = 0; i < clouds; i++)
        {
            float around = i * 2.4f + random.Next(-0.4f, 0.4f), up = isSlim ? i / (clouds - 1f) * 1.5f - 0.75f : random.Next(-0.5f, 0.66f), apart = isSlim ? 0.1f : 0.64f * (1f - up * up * 0.8f);
            Vector3 centre = middle + new Vector3(MathF.Cos(around) * apart, up, MathF.Sin(around) * apart) * half;
            float reach = radius * (isSlim ? 0.95f - MathF.Abs(up + 0.2f) * 0.5f : random.Next(0.36f, 0.52f));
            Vector3 round = new Vector3(reach) * new Vector3(1f, isSlim ? 1.7f : 0.82f, 1f);
            if (!isSlim) tree.Add(kit.Rod(fork, centre, height * 0.008f, any), LevelMaterials.Wood, bark);
            crown.Cloud(centre, round, 9, seed + i, way => Shade(centre + way * round, way).WithAlpha(0.8f));
            for (int leaf = 0; leaf < leaves / clouds; leaf++)
            {
                Vector3 way = random.OnSphere(), place = centre + way * round * random.Next(0.86f, 1.16f);
                Color own = LeafMesh.Darker(Shade(place, way), random.Next(0.82f, 1.22f));
                own.r *= random.Next(0.92f, 1.15f);
                Vector3 facing = Vectors.Normalise(way + random.OnSphere() * 0.7f), along = random.OnSphere();
                float length = size * random.Next(0.7f, 1.3f);
                loose.Leaf(place, facing, along, length, size * 0.6f, Light(place, way), own.WithAlpha(0.55f));
                if (leaf % 4 == 0) sparse.Leaf(place, facing, along, length * 1.7f, size, Light(place, way), own.WithAlpha(0.55f));
            }
        }
        tree.Add(crown.Build("Crown"), LevelMaterials.Crowns);
        return new Prop { Coarse = new Prop().Add(tree).Add(sparse.Build("Leaves"), LevelMaterials.Leaves) }.Add(tree).Add(loose.Build("Leaves"), LevelMaterials.Leaves);

        Vector3 Light(Vector3 place, Vector3 way) => Vectors.Normalise(way + (place - middle) / half * 0.8f + Vector3.UnitY * 0.2f);

        Color Shade(Vector3 place, Vector3 way)
        {
            Vector3 outwards = (place - middle) / half;
            return color * (0.42f + 0.32f * Numbers.Clamp01(outwards.Length()) + 0.22f * Numbers.Clamp(outwards.Y + way.Y * 0.6f, -1f, 1f));
        }
    }

    /// <summary>One of many on the horizon, crown to the ground.</summary>
    public static Prop DistantTree(int seed, float height, float width, Color color)
    {
        var mesh = new LeafMesh();
        for (int i = 0; i < 2; i++)
            mesh.Cloud(new Vector3(i * width * 0.3f, height * (0.5f - i * 0.14f), i * width * 0.2f), new Vector3(width * 0.5f, height * (0.5f - i * 0.13f), width * 0.5f), 6, seed + i * 9,
                way => (color * (0.72f + 0.3f * way.Y)).WithAlpha(1f));
        var single = new LeafMesh(); // broader, since there are fewer of them
        single.Cloud(new Vector3(width * 0.12f, height * 0.46f, width * 0.08f), new Vector3(width * 0.8f, height * 0.52f, width * 0.75f), 6, seed, way => (color * (0.72f + 0.3f * way.Y)).WithAlpha(1f));
        return new Prop { Coarse = new Prop().Add(single.Build("Distant tree"), LevelMaterials.Crowns) }.Add(mesh.Build("Distant tree"), LevelMaterials.Crowns);
    }

    public static Prop Bush(int seed, float size, Color color)
    {
        var random = new SeededRandom(seed);
        LeafMesh mesh = new(), sparse = new();
        Vector3 round = new(size, size * 0.85f, size);
        foreach (var form in (LeafMesh[])[mesh, sparse]) form.Cloud(default, round * 0.88f, 7, seed, way => (color * (0.55f + 0.35f * way.Y)).WithAlpha(1f));
        for (int i = 0; i < 70; i++)
        {
            Vector3 way = random.OnSphere();
            way.Y = MathF.Abs(way.Y);
            Vector3 place = way * round * random.Next(0.8f, 1.1f), facing = Vectors.Normalise(way + random.OnSphere() * 0.6f), along = random.OnSphere(), light = Vectors.Normalise(way + Vector3.UnitY * 0.3f);
            Color own = (color * random.Next(0.55f + way.Y * 0.35f, 0.75f + way.Y * 0.4f)).WithAlpha(0.75f);
            mesh.Leaf(place, facing, along, size * 0.34f, size * 0.2f, light, own);
            if (i % 4 == 0) sparse.Leaf(place, facing, along, size * 0.55f, size * 0.34f, light, own);
        }
        return new Prop { Coarse = new Prop().Add(sparse.Build("Bush"), LevelMaterials.Leaves) }.Add(mesh.Build("Bush"), LevelMaterials.Leaves);
    }

    /// <summary>A tuft of blades.</summary>
    /// <param name="spread">From the middle to the outermost foot.</param>
    public static Prop Tuft(int seed, int blades, float height, float spread, Color low, Color high, float width = 0.022f)
    {
        var random = new SeededRandom(seed);
        var mesh = new LeafMesh();
        for (int i = 0; i < blades; i++)
        {
            Vector2 foot = random.InsideCircle() * spread, lean = foot * 0.25f + random.InsideCircle() * height * 0.45f;
            float tall = height * random.Next(0.5f, 1.1f), turn = random.Next(0f, MathF.PI);
            mesh.Blade(new(foot.X, -0.03f, foot.Y), new(foot.X + lean.X, tall, foot.Y + lean.Y), new Vector3(MathF.Cos(turn), 0f, MathF.Sin(turn)) * width,
                low, (high * random.Next(0.85f, 1.15f)).WithAlpha(1f - Numbers.Clamp01(tall * 0.8f)));
        }
        return new Prop().Add(mesh.Build("Tuft"), LevelMaterials.Leaves);
    }

    /// <summary>Stalks of ripe wheat with heavy ears.</summary>
    public static Prop Wheat(int seed, int stalks, float spread)
    {
        var random = new SeededRandom(seed);
        var mesh = new LeafMesh();
        Color straw = Color.Hex(0xA3844C), ear = Color.Hex(0xD0AE68);
        for (int i = 0; i < stalks; i++)
        {
            Vector2 foot = random.InsideCircle() * spread, lean = random.InsideCircle() * 0.16f + new Vector2(0.1f, -0.04f);
            float tall = random.Next(0.85f, 1.1f), turn = random.Next(0f, MathF.PI);
            var side = new Vector3(MathF.Cos(turn), 0f, MathF.Sin(turn));
            Vector3 top = new(foot.X + lean.X, tall, foot.Y + lean.Y);
            mesh.Blade(new(foot.X, 0f, foot.Y), top, side * 0.025f, straw * 0.5f + new Color(0f, 0f, 0f, 0.5f), straw.WithAlpha(0.3f));
            mesh.Blade(top - new Vector3(lean.X, 0.12f, lean.Y) * 0.3f, top + new Vector3(lean.X * 0.7f, 0.1f, lean.Y * 0.7f), side * 0.05f, ear.WithAlpha(0.3f), (ear * random.Next(0.9f, 1.15f)).WithAlpha(0.2f));
        }
        return new Prop().Add(mesh.Build("Wheat"), LevelMaterials.Leaves);
    }

    /// <summary>Taller than a child, turned towards the sun.</summary>
    public static Prop Sunflower(int seed, float towardsSun)
    {
        var random = new SeededRandom(seed);
        float height = random.Next(1.5f, 2.1f);
        var facing = Rotations.Euler(-12f + random.Next(-10f, 10f), towardsSun + random.Next(-14f, 14f), 0f).Rotate(Vector3.UnitZ);
        Vector3 head = new(0f, height, 0f), up = Vector3.UnitY;
        var mesh = new LeafMesh();
        Color green = Color.Hex(0x5F7836, alpha: 0.8f), yellow = Color.Hex(0xFFC01E, alpha: 0.8f);
        mesh.Blade(default, head, new(0.03f, 0f, 0f), green, green);
        mesh.Blade(default, head, new(0f, 0f, 0.03f), green, green);
        for (int i = 0; i < 4; i++)
        {
            Vector3 way = Rotations.Euler(0f, i * 100f + random.Next(0f, 40f), 0f).Rotate(Vector3.UnitZ);
            mesh.Leaf(new Vector3(0f, height * (0.25f + i * 0.15f), 0f) + way * 0.2f, Vectors.Normalise(up + way * 0.5f), way, 0.42f, 0.26f, up, green);
        }
        Vector3 right = Vectors.Normalise(Vector3.Cross(up, facing)), over = Vector3.Cross(facing, right);
        for (int i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10f);
            Vector3 way = right * cos + over * sin;
            mesh.Leaf(head + way * 0.17f + facing * 0.03f, facing, way, 0.2f, 0.12f, facing, yellow);
        }
        mesh.Leaf(head + facing * 0.05f, facing, over, 0.24f, 0.24f, facing, Color.Hex(0x4A2C14, alpha: 0.8f));
        return new Prop().Add(mesh.Build("Sunflower"), LevelMaterials.Leaves);
    }
}
