namespace EngineLayer;

/// <summary>
/// Values that override the material's on one renderer. Read them from the renderer, change one, write them back: the
/// others stay.
/// </summary>
public sealed class RendererValues : ValueTable;
