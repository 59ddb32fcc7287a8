/*
 * Maps each shader name to its definition: the source file, the defines and keywords, and the
 * drawing state such as blending, depth, culling and queue. Families of similar shaders are built
 * by helper methods, and an entry then adjusts the result using "with", which replaces a whole
 * property and does not add to it: Defines given there drop those passed to the helper. Materials
 * fall back on a definition's Queue and Cull when they set none of their own, and its Textures are
 * added to the ones they carry. A name listed twice raises no error, as the later entry overwrites
 * the earlier.
 */
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

public sealed partial class Shader
{
    /// <summary>
    /// Shared by two entries. "Game/UI/Decal" takes this very array as its Keywords, while
    /// "Game/Projector/Decal" copies the seven names into its Choices and adds three more, which
    /// makes ten. A mode added here therefore reaches both, and both sources, ui.glsl and
    /// projected-decal.glsl, have to know it. The field must stay above the table: static fields
    /// are initialised in the order in which they are written, so below it the array would still be
    /// null while the table is being built, and copying its names would throw when the class is
    /// first used.
    /// </summary>
    private static readonly string[] decalModes =
    [
        "MODE_GRAY",
        "MODE_SOLID",
        "MODE_OUTLINE",
        "MODE_OUTLINE_REVERSED",
        "MODE_GLOW",
        "MODE_PATTERN",
        "MODE_PATTERN_GRAY",
    ];

    /// <summary>All shaders of the game. Those that share a source differ by their defines.</summary>
    private static readonly Dictionary<string, ShaderDefinition> definitions = new()
    {
        ["Standard"] = new("standard.glsl") { HasOutline = true },
        ["Game/Lamp"] = new("standard.glsl") { Defines = ["LAMP"], CastsShadows = false },
        ["Game/Crowd"] = new("standard.glsl")
        {
            Defines = ["CROWD"],
            FollowsTime = true,
            LeastStepForShadows = 2,
        },
        ["Game/Foliage"] = new("standard.glsl")
        {
            Defines = ["FOLIAGE"],
            Cull = CullMode.None,
            IsLeaves = true,
        },
        ["Game/Foliage/Crown"] = new("standard.glsl")
        {
            Defines = ["FOLIAGE", "CROWN"],
            Cull = CullMode.None,
            IsClosed = true,
            IsLeaves = true,
        },

        ["Game/Flock"] = new("standard.glsl")
        {
            Defines = ["FLOCK"],
            Cull = CullMode.None,
            CastsShadows = false,
            FollowsTime = true,
        },
        ["Game/Motes"] = Floating("motes.glsl") with { Blend = BlendMode.Premultiplied, Cull = CullMode.None },
        ["Game/Beam"] = Floating("beam.glsl") with { Blend = BlendMode.Additive },

        ["Game/Car/CarShader"] = Car() with
        {
            TakesDecals = true,
            // Panels that come off show their inner sides too.
            Later = "Game/Car/CarShaderCullOff",
        },
        ["Game/Car/CarShaderCullOff"] = Car("BOTH_SIDES") with { Cull = CullMode.None, TakesDecals = true },
        ["Game/Car/Trim"] = Car("UNPAINTED"),
        ["Game/Car/CarShaderPaintable"] = Car("PAINTABLE"),
        ["Game/Car/CarShaderAxle"] = Car("PAINTABLE"),
        ["Game/Car/CarShaderPaintableFade"] = Car("PAINTABLE", "USE_FADE_TO_BLACK"),
        ["Game/Car/CarShaderEngineFade"] = Car("USE_FADE_TO_BLACK"),

        // Black adds nothing of its own: what is left are reflections over a darkened view.
        ["Game/Car/Glass"] = new("standard.glsl")
        {
            Defines = ["GLASS"],
            WritesDepth = false,
            Blend = BlendMode.Premultiplied,
            Queue = 3000,
            IsForModels = true,
        },

        ["Game/Terrain/Standard 8 Channel"] = Ground(),
        ["Game/Terrain/Mobile"] = Ground(),
        ["Hidden/Game/Terrain/Convert"] = Ground("BAKE") with { TestsDepth = false, Cull = CullMode.None },

        ["Game/Tools/VertexColorAlpha"] = new("flat.glsl") { Defines = ["VERTEX_ALPHA"] },
        ["Game/HeightMap"] = new("flat.glsl") { Defines = ["HEIGHT"] },

        ["Game/Effects/Skidmarks"] = Overlay("skid-marks.glsl") with
        {
            Textures = ShaderFeatures.HasBumpMap,
        },
        ["Game/Effects/Tyre Shade"] = Overlay("skid-marks.glsl") with { Defines = ["ONLY_SHADE"] },
        ["Game/Effects/Guide"] = Overlay("guide.glsl") with { Cull = CullMode.None, Queue = 3000, FollowsTime = true },

        ["Game/Particles"] = Particles("CLOUD"),
        ["Game/Particles/Flame"] = Particles("FLAME", "GLOWING"),
        ["Game/Particles/Spark"] = Particles("SPARK", "GLOWING"),
        ["Game/Particles/Clod"] = Particles("CLOD"),
        ["Game/Particles/Earth"] = Particles("EARTH"),
        ["Game/Particles/Shreds"] = Particles("SHREDS"),
        ["Game/Particles/Splat"] = Particles("SPLAT"),
        ["Game/Particles/Paper"] = Particles("PAPER"),
        ["Game/Particles/Shard"] = Particles("PAPER", "SHARD"),
        ["Game/Particles/Splash"] = Particles("SPLASH"),

        ["Game/Water/Surface"] = new("water.glsl")
        {
            Blend = BlendMode.Alpha,
            CastsShadows = false,
            Queue = 3000,
            RenderType = "Transparent",
            Keywords = ["STATIC"],
            FollowsTime = true,
            IsWater = true,
        },
        ["Game/Water/Push"] = new("water-push.glsl") { Cull = CullMode.None, CastsShadows = false },
        ["Hidden/Game/Water/Simulation"] = Step("water-simulation.glsl"),
        ["Hidden/Game/Water/Height To Normal"] = Step("water-simulation.glsl", "NORMALS"),

        ["Game/Projector/Decal"] = Overlay("projected-decal.glsl") with
        {
            Blend = BlendMode.Premultiplied,
            Keywords = ["RENDER_TEXTURE"],
            Choices = [.. decalModes, "USE_NORMAL_TEXTURE", "USE_UV_MASK", "DECAL_ANGLE_CUTOFF_ON"],
        },
        ["Hidden/Game/Shadow/Projected/Render"] = new("flat.glsl"),
        ["Hidden/Game/Shadow/Projected/Projector"] = Overlay("projected-shadow.glsl") with
        {
            Blend = BlendMode.Multiply,
            Keywords = ["USE_SIMPLE", "USE_DISTANCE", "USE_BLUR", "SIMPLE_ON"],
        },

        ["Hidden/ClearAlpha"] = Step("copy.glsl", "ONLY_ALPHA") with
        {
            Blend = BlendMode.OnlyAlpha,
        },
        ["Hidden/Blit Additive"] = Step("copy.glsl") with { Blend = BlendMode.Additive },
        ["Hidden/Blit Normal Additive"] = Step("copy.glsl", "NORMALS") with { Blend = BlendMode.Additive },
        ["Hidden/RemoteIDE/Capture"] = Step("copy.glsl"),

        ["Game/UI/Decal"] = Screen("DECAL_MODES") with
        {
            Keywords = decalModes,
        },
        ["UI/Default"] = Screen(),
        ["UI/Glyph"] = Screen() with { File = "ui-glyph.glsl", TestsDepth = true, CastsShadows = false },
        ["Hidden/UI/Plain"] = Screen("NO_PICTURES"),
        ["Hidden/UI/Picture"] = Screen("PICTURE_ALONE"),

        // Steps that process the whole picture.
        ["Hidden/Sky"] = Step("sky.glsl"),
        ["Hidden/Backdrop"] = new("backdrop.glsl") { WritesDepth = false },
        ["Hidden/Copy"] = Step("copy.glsl"),
        ["Hidden/Smooth Edges"] = Step("smooth-edges.glsl"),
        ["Hidden/Mix In"] = Step("copy.glsl", "MIXED") with { Blend = BlendMode.Alpha },
        ["Hidden/Lay Over"] = Step("copy.glsl") with { Blend = BlendMode.Premultiplied },
        ["Hidden/Lay Beneath"] = Step("copy.glsl") with { Blend = BlendMode.Beneath },
        ["Hidden/Occlusion"] = Step("occlusion.glsl"),
        ["Hidden/Occlusion Apply"] = Step("occlusion-apply.glsl") with { Blend = BlendMode.Multiply },
        ["Hidden/Screen Reflections"] = Step("screen-reflections.glsl"),
        ["Hidden/Reflections Apply"] = Step("reflections-apply.glsl"),
        ["Hidden/Depth Of Field"] = Step("depth-of-field.glsl"),
        ["Hidden/Motion Blur"] = Step("motion-blur.glsl"),
        ["Hidden/Bloom First"] = Step("bloom.glsl", "FIRST"),
        ["Hidden/Bloom Down"] = Step("bloom.glsl"),
        ["Hidden/Bloom Up"] = Step("bloom.glsl", "UPWARDS") with { Blend = BlendMode.Additive },
        ["Hidden/Exposure"] = Step("exposure.glsl"),
        ["Hidden/Develop"] = Step("develop.glsl") with
        {
            Blend = BlendMode.Premultiplied,
            Keywords = ["BLOOM", "AUTO_EXPOSURE", "GRADING"],
        },
    };

    // Without vertex colours a part is clean, whole and open to the light.
    private static ShaderDefinition Car(params string[] defines) =>
        new("car.glsl")
        {
            Defines = defines,
            MissingColor = new Vector4(0f, 0f, 0f, 1f),
            Keywords = ["SHOW_TYRE_DEFORMATION", "USE_FADE_TO_BLACK"],
            IsForModels = true,
        };

    // A mesh without colours is packed track. The ground is drawn last, as much of it is hidden by what stands on it.
    private static ShaderDefinition Ground(params string[] defines) =>
        new("terrain.glsl")
        {
            Defines = defines,
            Queue = 2400,
            IsGround = true,
            MissingColor = new Vector4(0f, 0f, 0f, 1f),
            Keywords = ["TERRAIN_QUALITY_LOW", "TERRAIN_QUALITY_MEDIUM", "TERRAIN_QUALITY_HIGH"],
        };

    /// <summary>
    /// The particle shaders differ only in the defines passed here, which select the look within
    /// one source; "Game/Particles/Shard", for instance, is PAPER with SHARD on top. Premultiplied
    /// blending lets one state serve smoke and fire alike: the colour is added after the background
    /// has been dimmed by alpha. Over a background of 0.4, a colour of 0.5 gives 0.5 at alpha 1,
    /// but 0.9 at alpha 0. Depth isn't written, or a near particle would cut holes into those drawn
    /// behind it later. Queue 3000 is the lowest that counts as transparent, so particles are
    /// sorted back to front unless a material sets its own queue.
    /// </summary>
    private static ShaderDefinition Particles(params string[] defines) =>
        new("particles.glsl")
        {
            Defines = defines,
            Blend = BlendMode.Premultiplied,
            WritesDepth = false,
            Cull = CullMode.None,
            CastsShadows = false,
            Queue = 3000,
            RenderType = "Transparent",
        };

    /// <summary>
    /// For the interface, where the order of drawing alone decides what covers what: depth is
    /// neither tested nor written, so a later element lies over an earlier one whatever their
    /// distance. Without culling, an element that is mirrored by a negative scale still shows.
    /// Colours must arrive multiplied by their alpha, or half-transparent edges come out too
    /// bright. "UI/Glyph" starts from the same state but swaps the source and turns the depth test
    /// back on, so that things in the scene can hide it; it still writes no depth, and so hides
    /// nothing itself.
    /// </summary>
    private static ShaderDefinition Screen(params string[] defines) =>
        new("ui.glsl")
        {
            Defines = defines,
            TestsDepth = false,
            WritesDepth = false,
            Cull = CullMode.None,
            Blend = BlendMode.Premultiplied,
            Queue = 3000,
        };

    // For effects that hang in the air and hide nothing.
    private static ShaderDefinition Floating(string file) =>
        new(file)
        {
            WritesDepth = false,
            CastsShadows = false,
            FollowsTime = true,
            Queue = 3000,
            RenderType = "Transparent",
        };

    // For surfaces that lie on others: drawn after them, a hair nearer to the camera.
    private static ShaderDefinition Overlay(string file) =>
        new(file)
        {
            Blend = BlendMode.Alpha,
            WritesDepth = false,
            CastsShadows = false,
            DepthOffset = -1f,
            Queue = 2500,
            RenderType = "Transparent",
        };

    /// <summary>
    /// For passes that work on a whole picture or texture. Nothing already in the depth buffer can
    /// reject their pixels, they leave that buffer as it was, and the winding of the shape they
    /// draw doesn't matter. Blending is left at the definition's default, so a pass that has to
    /// combine with its target must say so in its entry. That is how one source serves several
    /// purposes: "Hidden/Copy", "Hidden/Lay Over" and "Hidden/Lay Beneath" all run copy.glsl
    /// without defines and differ only in Blend. A change to that source therefore affects every
    /// entry that names it, including the ones that clear alpha or add normals. Without defines the
    /// array is empty, not null.
    /// </summary>
    private static ShaderDefinition Step(string file, params string[] defines) =>
        new(file)
        {
            Defines = defines,
            TestsDepth = false,
            WritesDepth = false,
            Cull = CullMode.None,
        };

    /// <summary>Used for a name that doesn't exist. It is garish, so that somebody notices.</summary>
    private static readonly ShaderDefinition missing = new("missing.glsl");
}
