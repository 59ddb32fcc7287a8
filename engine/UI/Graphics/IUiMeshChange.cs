namespace EngineLayer;

/// <summary>
/// A component that reshapes what the graphic on its object draws. Call <see cref="Graphic.MarkMesh"/> when it changes.
/// </summary>
public interface IUiMeshChange
{
    void Change(UiMesh mesh);
}
