namespace EngineLayer;

/// <summary>A picture on the graphics card.</summary>
public class Texture : EngineObject;
