/*
 * Turns living particles into instanced quads, with one draw call for each emitter that has
 * something to show. HasWork must run before Draw for the same view: it picks the emitters and
 * sorts them into the shared list that Draw walks. For each of them Fill packs the visible
 * particles into one reused array, and the private Draw uploads it and draws. Only emitters are
 * sorted, not the particles within one.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>Draws the particles of all emitters that a view sees, the farthest emitter first.</summary>
internal static class ParticleRenderer
{
    private static readonly List<(float Distance, ParticleEmitter Emitter)> seen = new(128);
    private static readonly Comparison<(float Distance, ParticleEmitter Emitter)> farFirst = static (a, b) =>
        b.Distance.CompareTo(a.Distance);
    private static readonly int tint = Shader.IdOf("_Color");
    /// <summary>
    /// Holds the tint of the emitter being drawn, so the material that emitters may share is not
    /// changed.
    /// </summary>
    private static readonly ValueTable values = new();

    private static Sprite[] sprites = new Sprite[512];
    private static uint vertexArray,
        buffer;
    private static int generation;

    /// <summary>
    /// The shift binds before the &amp;: layer 3 tests bit 8 of the mask. A SizeFactor of 0 passes
    /// here, but Fill then finds nothing to draw.
    /// </summary>
    public static bool HasWork(View view, int layerMask)
    {
        seen.Clear();
        foreach (var emitter in DrawnObjects.Emitters)
        {
            if (
                emitter.Count == 0
                || emitter.SizeFactor < 0f
                || !emitter.Material.Exists()
                || (layerMask & 1 << emitter.SceneObject.Layer) == 0
            )
                continue;
            // The place of the newest particles, as old ones thin out wherever they have gone.
            var first = emitter.Particles[0].Position;
            Vector3 place = emitter.IsWorldSpace ? first : emitter.Placement.Point(first);
            // Depth along the view direction, not straight distance; Lead makes an emitter count
            // as nearer and so be drawn later.
            seen.Add((Vector3.Dot(place - view.Position, view.Forward) - emitter.Lead, emitter));
        }
        seen.Sort(farFirst);
        return seen.Count > 0;
    }

    /// <summary>Draws what <see cref="HasWork"/> has found.</summary>
    public static void Draw(ShaderFeatures features)
    {
        foreach (var (_, emitter) in seen)
        {
            // Overwrites the sprites of the emitter before, so each must be uploaded before the
            // next is filled.
            int count = Fill(emitter);
            if (count == 0)
                continue;
            values.SetColor(tint, emitter.Tint);
            Draw(
                emitter.Material!.Shader.Definition,
                emitter.Material.Program(features, null),
                emitter.Material,
                count
            );
        }
    }

    /// <summary>Draws one particle of each kind, without size.</summary>
    public static void DrawEachKind(ShaderFeatures features)
    {
        // A default sprite has size 0. No call of HasWork is needed, as the emitters play no part
        // here.
        sprites[0] = default;
        foreach (var shader in Shader.ForParticles)
            Draw(shader.Definition, shader.Program(0, features), null, count: 1);
    }

    private static unsafe void Draw(ShaderDefinition definition, ShaderProgram program, Material? material, int count)
    {
        var gl = GraphicsDevice.Gl;
        // A new generation of the device means that the old vertex array and buffer no longer
        // serve, so both are made again before use.
        if (generation != GraphicsDevice.Generation)
            Create();
        GraphicsDevice.SetCull(CullMode.None, isMirrored: false);
        GraphicsDevice.SetBlend(definition.Blend);
        // Particles are hidden by what stands before them but write no depth, so they do not cut
        // holes into those drawn later.
        GraphicsDevice.SetDepth(test: true, write: false);
        GraphicsDevice.SetDepthOffset(0f);
        program.Use(material, values);
        GraphicsDevice.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        // Uploads just the filled part, 56 bytes a sprite: 100 particles take 5600 bytes.
        fixed (Sprite* data = sprites)
            gl.BufferData(
                BufferTargetARB.ArrayBuffer,
                (nuint)(count * sizeof(Sprite)),
                data,
                BufferUsageARB.StreamDraw
            );
        // Four corners for each instance. All attributes advance by instance, so the shader has to
        // tell the corners apart by the vertex index.
        gl.DrawArraysInstanced(PrimitiveType.TriangleStrip, 0, 4, (uint)count);
        FrameMeter.CountDrawCall();
    }

    private static int Fill(ParticleEmitter emitter)
    {
        var particles = emitter.Particles;
        // The old contents need no copy, as they are written anew below.
        if (sprites.Length < particles.Length)
            sprites = new Sprite[Math.Max(sprites.Length * 2, particles.Length)];
        KeyCurve? sizes = emitter.SizeOverLife,
            alphas = emitter.AlphaOverLife;
        float factor = emitter.SizeFactor,
            stretch = emitter.Stretch;
        bool isWorld = emitter.IsWorldSpace;
        ref readonly Matrix4x4 toWorld = ref emitter.SceneObject.OwnPlacement.ToWorld;
        int count = 0;
        for (int i = 0; i < particles.Length; i++)
        {
            ref readonly var particle = ref particles[i];
            float life = particle.Age / particle.Lifetime,
                size = particle.Size * factor * (sizes?.Evaluate(life) ?? 1f);
            if (size <= 0f)
                continue;
            Color color = particle.Color;
            color.a *= alphas?.Evaluate(life) ?? 1f;
            // Particles at the zero end of an alpha curve are left out, such as newborn dust. The
            // count rises only after both tests, so the sprites stay packed.
            if (color.a <= 0.002f)
                continue;
            ref Sprite sprite = ref sprites[count++];
            sprite.Place = new Vector4(
                isWorld ? particle.Position : Vector3.Transform(particle.Position, toWorld),
                size
            );
            // TransformNormal leaves out the translation, which must not act on a velocity. At 10
            // m/s a stretch of 0.05 gives a length of 0.5.
            sprite.Way = new Vector4(
                (isWorld ? particle.Velocity : Vector3.TransformNormal(particle.Velocity, toWorld)) * stretch,
                particle.Turn
            );
            sprite.Color = color;
            sprite.Life = new Vector2(life, particle.Seed);
        }
        return count;
    }

    private static unsafe void Create()
    {
        var gl = GraphicsDevice.Gl;
        generation = GraphicsDevice.Generation;
        vertexArray = gl.GenVertexArray();
        buffer = gl.GenBuffer();
        GraphicsDevice.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        // Offsets in bytes follow the fields of Sprite: three of 16 bytes, then one of 8. The
        // buffer must be bound first, as each pointer remembers the buffer bound at that moment.
        Attribute(0, 4, 0);
        Attribute(1, 4, 16);
        Attribute(2, 4, 32);
        Attribute(3, 2, 48);

        void Attribute(uint index, int components, int offset)
        {
            gl.EnableVertexAttribArray(index);
            gl.VertexAttribPointer(
                index,
                components,
                VertexAttribPointerType.Float,
                false,
                (uint)sizeof(Sprite),
                (void*)offset
            );
            gl.VertexAttribDivisor(index, 1); // one for each particle, not for each corner
        }
    }

    /// <summary>
    /// Order and sizes must match the offsets in Create and the inputs of the particle shaders.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Sprite
    {
        public Vector4 Place; // w: size
        public Vector4 Way; // drawn longer along this; w: turn
        public Vector4 Color; // sRGB
        public Vector2 Life; // 0..1, and a number of its own
    }
}
