namespace EngineLayer;

public enum CanvasMode
{
    /// <summary>On top of everything; a unit of the world is a pixel of the screen.</summary>
    Overlay,

    /// <summary>Fills the view of a camera, at some distance from it.</summary>
    Camera,

    /// <summary>Stands in the world like any other object.</summary>
    World,
}
