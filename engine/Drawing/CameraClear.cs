namespace EngineLayer;

/// <summary>What a camera finds behind its things.</summary>
public enum CameraClear { Sky, Color, DepthOnly, Nothing }
