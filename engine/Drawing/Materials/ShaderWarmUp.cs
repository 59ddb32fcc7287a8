using System;

namespace EngineLayer;

/// <summary>
/// Compiles while a scene loads, so that the first puff of smoke or skid mark doesn't halt the game: the surfaces that stand in
/// the scene, and every shader that may come later.
/// </summary>
internal static class ShaderWarmUp
{
    public static void Start() => SceneList.SceneLoaded += Prepare;

    public static void Stop() => SceneList.SceneLoaded -= Prepare;

    private static void Prepare(Scene scene, SceneLoadMode mode)
    {
        if (!GraphicsDevice.IsOpen) return;
        bool hasShadows = DrawnObjects.Lights.Exists(static light => light is { Kind: LightKind.Sun, CastsShadows: true });
        var picture = ShaderFeatures.For(Quality.Step, hasShadows ? Quality.Shadows : ShadowKind.Off, FlagsOfView());
        var shadow = ShaderFeatures.For(0, ShadowKind.Off, ShaderFeatures.DepthOnly);
        bool hasLamps = DrawnObjects.Lights.Exists(static light => light.Kind != LightKind.Sun);

        foreach (var root in scene.Roots)
            foreach (var renderer in root.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
                foreach (var material in renderer.SharedMaterials)
                {
                    if (!material.Exists()) continue;
                    var own = renderer.ReceivesShadows ? picture : picture.WithoutShadows;
                    material.Program(own, renderer.Overrides);
                    if (hasLamps) material.Program(own.With(ShaderFeatures.HasLamps), renderer.Overrides);
                    if (Quality.Shadows != ShadowKind.Off && renderer.CastsShadows) material.Program(shadow, renderer.Overrides);
                }
        foreach (var shader in Shader.ForThings)
        {
            bool isCloud = Quality.Step > 0 && shader.Name.StartsWith("Game/Particles", StringComparison.Ordinal);
            shader.Program(0, isCloud ? picture.With(ShaderFeatures.ReadsDepth) : picture);
        }
    }

    // As the renderer will ask for them: with effects to come, surfaces write light instead of colours.
    private static int FlagsOfView()
    {
        bool hasEffects = Quality.Effects;
        foreach (var camera in DrawnObjects.Cameras)
            if (camera.Target is null && PostLayer.AtWorkOn(camera) is null) hasEffects = false;
        return (hasEffects ? 0 : ShaderFeatures.WritesScreenColors) | (Surroundings.ShowsHaze ? ShaderFeatures.HasHaze : 0)
            | (BodyShade.IsOn ? ShaderFeatures.HasBodyShade : 0);
    }
}
