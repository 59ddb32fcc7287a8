/*
 * Builds ready-made particle effects: a builder calls Add for the component, its shared material
 * and its basic ranges, then sets what is special to the effect. Register ties the builders to
 * template names, while the public ones also return their emitter for further tuning. Properties
 * that a builder leaves alone keep the defaults of ParticleEmitter, such as looping, playing on
 * start, world space and at most 500 particles.
 */
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Effects that look right as they are: the templates "Particles/Dust", "Smoke", "Flame", "Mud", "Earth", "Shreds",
/// "Splat", "Spray", "Sparks", "Flakes" and "Confetti". The most common ones can also be added to an existing object.
/// </summary>
public static class ParticleEffects
{
    /// <summary>
    /// The speed of splats in metres a second: too slow to be seen, but enough to tell which way is up.
    /// </summary>
    public const float SplatCreep = 0.001f;

    /// <summary>
    /// ParticleRenderer subtracts this lead from the depth that it sorts by: clods 22 m away count
    /// as 17 m and are drawn after, and so over, dust at 20 m.
    /// </summary>
    private const float BeforeDust = 5f; // metres: wheels throw up both at once, and solid lumps fly out of the dust

    /// <summary>
    /// One material for each shader name, made by Add on first use. Emitters with the same shader
    /// share it, so differences between effects belong on the emitter.
    /// </summary>
    private static readonly Dictionary<string, Material> materials = [];

    /// <summary>
    /// Pairs of life, 0 at birth and 1 at the end, and a factor. With grow, a puff of size 2 begins
    /// at 0.7 m, has 1.5 m after 30 % of its life and ends at 3.2 m. fade begins at 0, so puffs do
    /// not pop into view; lateFade keeps lumps solid for 80 % of their life.
    /// </summary>
    private static readonly KeyCurve grow = KeyCurve.Straight((0f, 0.35f), (0.3f, 0.75f), (1f, 1.6f)),
        spread = KeyCurve.Straight((0f, 0.5f), (0.3f, 1f), (1f, 1.5f)),
        fade = KeyCurve.Straight((0f, 0f), (0.08f, 1f), (0.4f, 0.7f), (1f, 0f)),
        lateFade = KeyCurve.Straight((0f, 1f), (0.8f, 1f), (1f, 0f));

    internal static void Register()
    {
        TemplateStore.Register("Particles/Dust", root => AddDust(root));
        TemplateStore.Register("Particles/Smoke", root => AddSmoke(root));
        TemplateStore.Register("Particles/Flame", root => AddFlame(root));
        TemplateStore.Register("Particles/Mud", Mud);
        TemplateStore.Register("Particles/Earth", Earth);
        TemplateStore.Register("Particles/Shreds", Shreds);
        TemplateStore.Register("Particles/Splat", Splat);
        TemplateStore.Register("Particles/Spray", Spray);
        TemplateStore.Register("Particles/Sparks", root => AddSparks(root));
        TemplateStore.Register("Particles/Flakes", Flakes);
        TemplateStore.Register("Particles/Confetti", Confetti);
    }

    public static ParticleEmitter AddDust(SceneObject root)
    {
        var dust = Add(root, "Game/Particles", rate: 14f, life: (1.6f, 3.2f), speed: (0.3f, 1.2f), size: (1.4f, 2.6f));
        dust.Color = new ParticleColorRange(Color.Hex(0xC39A73, 0.26f), Color.Hex(0xD8B48C, 0.14f));
        dust.ShapeScale = new Vector3(0.8f, 0.3f, 0.8f);
        // Leaves about 30 % of the speed after a second (e to the power of -1.2). Drift is added
        // to each step apart from the velocity, so it still carries old dust whose own speed is
        // spent.
        dust.Drag = 1.2f;
        dust.Gravity = -0.02f;
        dust.Drift = new Vector3(0.35f, 0.25f, 0.2f);
        dust.InheritedVelocity = 0.25f;
        (dust.SizeOverLife, dust.AlphaOverLife) = (grow, fade);
        return dust;
    }

    public static ParticleEmitter AddSmoke(SceneObject root)
    {
        var smoke = Add(root, "Game/Particles", rate: 16f, life: (1.2f, 2.4f), speed: (0.6f, 1.2f), size: (0.5f, 1f));
        smoke.Color = new ParticleColorRange(Color.Hex(0x2B2A2C, 0.5f), Color.Hex(0x55524F, 0.3f));
        smoke.Shape = ParticleShape.Box;
        smoke.ShapeScale = new Vector3(0.1f);
        smoke.Drag = 0.8f;
        smoke.Gravity = -0.12f;
        smoke.Drift = new Vector3(0.4f, 0.5f, 0.2f);
        (smoke.SizeOverLife, smoke.AlphaOverLife) = (grow, fade);
        return smoke;
    }

    public static ParticleEmitter AddFlame(SceneObject root)
    {
        var flame = Add(
            root,
            "Game/Particles/Flame",
            rate: 45f,
            life: (0.25f, 0.55f),
            speed: (0.8f, 1.8f),
            size: (0.3f, 0.6f)
        );
        flame.Shape = ParticleShape.Box;
        flame.ShapeScale = new Vector3(0.25f, 0.25f, 0.05f);
        flame.Gravity = -0.5f;
        // At 45 a second and at most 0.55 s of life, about 25 are alive, so this rate stays under
        // the cap; it limits what further calls of Emit can add.
        flame.Maximum = 60;
        flame.SizeOverLife = KeyCurve.Straight((0f, 0.6f), (0.3f, 1f), (1f, 0.3f));
        return flame;
    }

    private static void Mud(SceneObject root)
    {
        var clods = Add(
            root,
            "Game/Particles/Clod",
            rate: 60f,
            life: (0.7f, 1.5f),
            speed: (3f, 9f),
            size: (0.04f, 0.17f)
        );
        clods.Color = new ParticleColorRange(Color.Hex(0x4A3222), Color.Hex(0x7A573D));
        // A sphere throws outwards from its middle, a box along the object's Z axis. The direction
        // is taken before ShapeScale flattens the place, so clods fly up as well as sideways.
        clods.Shape = ParticleShape.Sphere;
        clods.ShapeScale = new Vector3(0.6f, 0.2f, 0.6f);
        (clods.Gravity, clods.Lead) = (1f, BeforeDust);
        clods.InheritedVelocity = 0.4f;
        clods.AlphaOverLife = lateFade;
    }

    /// <summary>Handfuls of crumbs, which fly apart. They only come when the game asks for them.</summary>
    private static void Earth(SceneObject root) => AddFlying(root, "Game/Particles/Earth");

    /// <summary>Lumps of mud, which tear into strings. They only come when the game asks for them.</summary>
    private static void Shreds(SceneObject root) => AddFlying(root, "Game/Particles/Shreds");

    /// <summary>
    /// With a rate of 0, playing makes nothing by itself. The curve spread takes a lump of 0.6 m
    /// from 0.3 m to 0.9 m, and at 10 m/s the stretch draws it 0.5 m longer.
    /// </summary>
    private static void AddFlying(SceneObject root, string shader)
    {
        var lumps = Add(root, shader, rate: 0f, life: (0.6f, 1.1f), speed: (4f, 10f), size: (0.35f, 0.7f));
        (lumps.Gravity, lumps.Drag, lumps.Stretch) = (1f, 0.7f, 0.05f);
        lumps.Lead = BeforeDust;
        (lumps.SizeOverLife, lumps.AlphaOverLife) = (spread, lateFade);
    }

    /// <summary>
    /// Earth that has come down again and lies there for a while: creeping along the ground's normal by
    /// <see cref="SplatCreep"/>.
    /// </summary>
    private static void Splat(SceneObject root)
    {
        // A speed of 0 gives no direction, so the caller must pass Emit a velocity: the ground's
        // normal times SplatCreep.
        var marks = Add(root, "Game/Particles/Splat", rate: 0f, life: (4f, 7f), speed: (0f, 0f), size: (0.3f, 0.7f));
        // Undoes the tiny speed: 0.001 m/s times 1000 gives the shader a vector of length 1.
        // Gravity and Drag must stay 0 here, or they would bend or shrink it. In 7 s a mark creeps
        // 7 mm.
        marks.Stretch = 1f / SplatCreep;
        marks.SizeOverLife = KeyCurve.Straight((0f, 0.6f), (0.02f, 1f), (1f, 1f));
        marks.AlphaOverLife = lateFade;
    }

    private static void Spray(SceneObject root)
    {
        var mist = Add(root, "Game/Particles", rate: 70f, life: (0.5f, 1.1f), speed: (2f, 5f), size: (0.5f, 1.3f));
        mist.Color = new ParticleColorRange(Color.Hex(0xC9C4BA, 0.34f), Color.Hex(0xE6E6E2, 0.2f));
        mist.ShapeScale = new Vector3(0.6f, 0.1f, 0.6f);
        mist.Drag = 1.5f;
        mist.Gravity = 0.5f;
        mist.InheritedVelocity = 0.3f;
        (mist.SizeOverLife, mist.AlphaOverLife) = (grow, fade);

        // An emitter has one material, so drops with another shader need their own emitter. On a
        // child object it still follows the root's commands, which include children by default.
        var drops = Add(
            new SceneObject("Drops"),
            "Game/Particles/Clod",
            rate: 140f,
            life: (0.5f, 1f),
            speed: (3f, 7f),
            size: (0.015f, 0.045f)
        );
        drops.Placement.SetParent(root.Placement, keepWorldPlacement: false);
        drops.Color = new ParticleColorRange(Color.Hex(0xB9B4AC, 0.8f), Color.Hex(0xF2F2EE, 0.8f));
        drops.ShapeScale = new Vector3(0.6f, 0.1f, 0.6f);
        drops.Gravity = 1f;
        drops.InheritedVelocity = 0.3f;
        drops.Stretch = 0.02f;
    }

    public static ParticleEmitter AddSparks(SceneObject root)
    {
        var sparks = Add(
            root,
            "Game/Particles/Spark",
            rate: 90f,
            life: (0.25f, 0.8f),
            speed: (2f, 8f),
            size: (0.02f, 0.045f)
        );
        sparks.Color = new ParticleColorRange(Color.Hex(0xFFB347), Color.Hex(0xFFE7B0));
        sparks.ShapeScale = new Vector3(0.1f);
        sparks.Gravity = 0.9f;
        sparks.Drag = 0.6f;
        // At 8 m/s a spark is drawn 0.28 m longer, and the streak shortens as drag slows it.
        sparks.Stretch = 0.035f;
        sparks.InheritedVelocity = 0.5f;
        return sparks;
    }

    /// <summary>Splinters and chips of paint, which tumble as they fall.</summary>
    private static void Flakes(SceneObject root)
    {
        var flakes = Add(
            root,
            "Game/Particles/Shard",
            rate: 30f,
            life: (0.7f, 1.4f),
            speed: (2f, 7f),
            size: (0.08f, 0.28f)
        );
        flakes.ShapeScale = new Vector3(0.4f);
        flakes.Gravity = 0.9f;
        flakes.Drag = 1f;
        flakes.AlphaOverLife = lateFade;
    }

    private static void Confetti(SceneObject root)
    {
        // A colour range blends between its two ends, so five distinct colours need five emitters
        // with a constant colour each.
        Color[] colors =
        [
            Color.Hex(0xFF6A13),
            Color.Hex(0xFFC93C),
            Color.Hex(0x1FB5AC),
            Color.Hex(0xE83A6F),
            Color.Hex(0xF5F5F0),
        ];
        for (int i = 0; i < colors.Length; i++)
        {
            var home = i == 0 ? root : new SceneObject("Confetti " + i);
            if (i > 0)
                home.Placement.SetParent(root.Placement, keepWorldPlacement: false);
            var paper = Add(
                home,
                "Game/Particles/Paper",
                rate: 24f,
                life: (3f, 5f),
                speed: (1f, 5f),
                size: (0.06f, 0.12f)
            );
            paper.Color = colors[i];
            paper.ShapeScale = new Vector3(2f, 1f, 2f);
            // With the drag below, paper settles to a fall of about 1.75 m/s (0.25 times 9.81 /
            // 1.4).
            paper.Gravity = 0.25f;
            paper.Drag = 1.4f;
            paper.AlphaOverLife = lateFade;
        }
    }

    private static ParticleEmitter Add(
        SceneObject home,
        string shader,
        float rate,
        (float Min, float Max) life,
        (float Min, float Max) speed,
        (float Min, float Max) size
    )
    {
        var emitter = home.AddComponent<ParticleEmitter>();
        if (!materials.TryGetValue(shader, out var material))
            materials[shader] = material = new Material(shader);
        emitter.Material = material;
        emitter.Rate = rate;
        emitter.Lifetime = new ParticleRange(life.Min, life.Max);
        emitter.Speed = new ParticleRange(speed.Min, speed.Max);
        emitter.Size = new ParticleRange(size.Min, size.Max);
        return emitter;
    }
}
