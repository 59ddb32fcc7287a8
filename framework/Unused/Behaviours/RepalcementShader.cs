using EngineLayer;

/// <summary>Lets the camera on the same object draw everything with one shader.</summary>
public class RepalcementShader : Component
{
    public string replacementTag = "RenderType"; // the only tag that shaders carry; empty to replace all alike
    public Shader? shader;

    protected override void OnStarted()
    {
        if (GetComponent<SceneCamera>() is not { } camera)
            return;
        camera.ReplacementShader = shader;
        camera.ReplacesByRenderType = replacementTag.Length > 0;
    }
}
