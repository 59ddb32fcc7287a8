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
        int flags = 0;
        foreach (var camera in DrawnObjects.Cameras)
            if (camera.Target is null && camera.GetComponent<PostLayer>() is null) flags = ShaderFeatures.WritesScreenColors;
        if (Quality.Haze && Surroundings.HazeDensity > 0f) flags |= ShaderFeatures.HasHaze;
        var picture = ShaderFeatures.For(Quality.Step, Quality.Shadows, flags);
        var shadow = ShaderFeatures.For(0, ShadowKind.Off, ShaderFeatures.DepthOnly);

        foreach (var root in scene.Roots)
            foreach (var renderer in root.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
                foreach (var material in renderer.SharedMaterials)
                {
                    if (!material.Exists()) continue;
                    material.Program(picture, renderer.Overrides);
                    if (Quality.Shadows != ShadowKind.Off && renderer.CastsShadows) material.Program(shadow, renderer.Overrides);
                }
        foreach (var shader in Shader.ForThings) shader.Program(0, picture);
    }
}
