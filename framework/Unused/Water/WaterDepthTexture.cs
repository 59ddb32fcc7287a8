using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Makes every camera that sees its object keep the depth of the scene, for water that shows what lies below.
/// </summary>
public class WaterDepthTexture : Component
{
    protected override void OnBeforeDrawn(SceneCamera camera) => camera.NeedsDepthTexture = true;
}
