namespace EngineLayer;

/// <summary>What a camera's picture is cleared to before anything is drawn.</summary>
public enum CameraClear
{
    Sky,
    Color,
    DepthOnly,
    Nothing,
}
