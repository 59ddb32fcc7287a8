using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// Compiles shaders while a scene loads, so that the first puff of smoke or skid mark doesn't stall the game: those of
/// the surfaces in the scene, and those that may come later. A program takes up to a megabyte, so none is made without
/// need.
/// </summary>
internal static class ShaderWarmUp
{
    public static void Start() => SceneList.SceneLoaded += Prepare;

    public static void Stop() => SceneList.SceneLoaded -= Prepare;

    private static void Prepare(Scene scene, SceneLoadMode mode)
    {
        if (!GraphicsDevice.IsOpen)
            return;
        bool hasShadows = DrawnObjects.Lights.Exists(static light =>
            light is { Kind: LightKind.Sun, CastsShadows: true }
        );
        var picture = ShaderFeatures.For(Quality.Step, hasShadows ? Quality.Shadows : ShadowKind.Off, FlagsOfView());
        var shadow = ShaderFeatures.For(0, ShadowKind.Off, ShaderFeatures.DepthOnly);
        bool hasLamps = DrawnObjects.Lights.Exists(static light => light.Kind != LightKind.Sun);
        LampTable.FindFeatures();

        foreach (var root in scene.Roots)
        foreach (var renderer in root.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
        foreach (var material in renderer.SharedMaterials)
        {
            if (!material.Exists())
                continue;
            var own = renderer.ReceivesShadows ? picture : picture.WithoutShadows;
            material.Program(own, renderer.Overrides);
            if (hasLamps)
                material.Program(own.With(LampTable.Features), renderer.Overrides);
            if (renderer.CastsShadows && HasOwnShadow(material))
                material.Program(shadow, renderer.Overrides);
        }
        UiRenderer.MakeShaders();
        foreach (var shader in Shader.ForEffects)
            shader.Program(0, picture.With(shader.Definition.Textures));
        foreach (var shader in Shader.ForParticles)
            shader.Program(0, Quality.Step > 0 ? picture.With(ShaderFeatures.ReadsDepth) : picture);
    }

    /// <summary>
    /// Draws a triangle of each kind of object in the world, too small to be seen: as it is, with a lamp nearby, and as
    /// its shadow. Many drivers only finish a program when it first draws, and a truck that brakes is a lamp.
    /// </summary>
    /// <returns>Whether there was time for all.</returns>
    public static bool DrawEachKind(int layerMask, ShaderFeatures features, Rehearsal rehearsal)
    {
        rehearsal.BeginPart();
        var shadow = ShaderFeatures.For(0, ShadowKind.Off, ShaderFeatures.DepthOnly);
        var renderers = DrawnObjects.Renderers;
        bool isPainted = DrawnObjects.Projectors.Exists(static projector => projector.OnlyOnPaint);
        for (int i = 0; i < renderers.Count; i++)
        {
            var renderer = renderers[i];
            int layer = renderer.SceneObject.Layer;
            if (layer == LayerTable.UI || (layerMask & 1 << layer) == 0)
                continue;
            // Objects without a form yet, such as skid marks, will get one later.
            var mesh = renderer.TryGetMesh(out var own, out _) && own.VertexCount > 0 ? own : MeshShapes.Quad;
            var plain =
                layer == LayerTable.Push ? Drawing.Unlit // objects that push water are drawn into a map of their own
                : renderer.ReceivesShadows ? features
                : features.WithoutShadows;
            foreach (var material in renderer.SharedMaterials)
            {
                if (!material.Exists())
                    continue;
                Draw(renderer, mesh, material, plain);
                if (isPainted && renderer.TakesDecals)
                    Draw(renderer, mesh, material, plain.With(ShaderFeatures.HasDecal));
                if (material.Shader.Definition.HasOutline && renderer.Overrides?.Has(DrawList.Outline) == true)
                    DrawOnce(renderer, mesh, material, features.With(ShaderFeatures.IsOutline));
                if (renderer.CastsShadows && HasOwnShadow(material))
                    DrawOnce(renderer, mesh, material, shadow);
                if (material.Shader.Definition.Later is not { } later)
                    continue;
                var now = material.Shader;
                material.Shader = Shader.Find(later);
                Draw(renderer, mesh, material, plain);
                material.Shader = now;
            }
            if (rehearsal.IsTimeUp)
                return rehearsal.Stop(i / (float)renderers.Count);
        }
        foreach (var shader in Shader.ForEffects)
        foreach (int lamps in (ReadOnlySpan<int>)[0, LampTable.Features])
            DrawCorner(
                MeshShapes.Quad,
                shader.Definition,
                shader.Program(0, features.With(shader.Definition.Textures | lamps)),
                null,
                null
            );
        foreach (var projector in DrawnObjects.Projectors)
            if (projector.Material is { IsRemoved: false } picture)
                DrawCorner(MeshShapes.Quad, picture.Shader.Definition, picture.Program(features, null), picture, null);
        if (!Quality.Effects)
            StillPicture.MakeShader();
        return true;

        void Draw(MeshRenderer renderer, Mesh mesh, Material material, ShaderFeatures plain)
        {
            DrawOnce(renderer, mesh, material, plain);
            DrawOnce(renderer, mesh, material, plain.With(LampTable.Features));
        }

        void DrawOnce(MeshRenderer renderer, Mesh mesh, Material material, ShaderFeatures wanted)
        {
            var program = material.Program(wanted, renderer.Overrides);
            if (rehearsal.IsNew(program, material))
                DrawCorner(mesh, material.Shader.Definition, program, material, renderer.Overrides);
        }
    }

    /// <summary>Draws a triangle of each kind of model shown in screens, in the light that they have there.</summary>
    public static void DrawEachModel()
    {
        var features = ShaderFeatures.For(
            Quality.Step,
            ShadowKind.Off,
            ShaderFeatures.WritesScreenColors | (BodyShade.IsOn ? ShaderFeatures.HasBodyShade : 0)
        );
        var drawn = new HashSet<ShaderProgram>();
        foreach (var renderer in DrawnObjects.Renderers)
        foreach (var material in renderer.SharedMaterials)
            if (
                material.Exists()
                && material.Shader.Definition.IsForModels
                && renderer.TryGetMesh(out var mesh, out _)
                && mesh.VertexCount > 0
                && material.Program(features, renderer.Overrides) is var program
                && drawn.Add(program)
            )
                DrawCorner(mesh, material.Shader.Definition, program, material, renderer.Overrides);
    }

    // At the lowest quality a single program draws the shadows of everything but leaves.
    private static bool HasOwnShadow(Material material) =>
        Quality.Shadows != ShadowKind.Off
        && DrawList.CastsShadow(material)
        && (Quality.Step > 0 || material.Shader.Definition.IsLeaves);

    private static void DrawCorner(
        Mesh mesh,
        ShaderDefinition definition,
        ShaderProgram program,
        Material? material,
        RendererValues? overrides
    )
    {
        GraphicsDevice.SetSurface(definition);
        GraphicsDevice.SetCull(definition.Cull, isMirrored: false);
        program.Use(material, overrides);
        program.Place(default); // all corners of the triangle in one point
        mesh.Buffers.Bind(mesh, definition);
        mesh.Buffers.Draw(0, mostIndices: 3);
    }

    // The flags that the renderer will ask for: if effects follow, surfaces write light instead of colours.
    private static int FlagsOfView()
    {
        bool hasEffects = Quality.Effects;
        foreach (var camera in DrawnObjects.Cameras)
            if (camera.Target is null && PostLayer.AtWorkOn(camera) is null)
                hasEffects = false;
        return (hasEffects ? 0 : ShaderFeatures.WritesScreenColors)
            | (Surroundings.ShowsHaze ? ShaderFeatures.HasHaze : 0)
            | (BodyShade.IsOn ? ShaderFeatures.HasBodyShade : 0);
    }
}
