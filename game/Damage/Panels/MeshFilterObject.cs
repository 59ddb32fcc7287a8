using EngineLayer;

namespace FOZ.Damage;

/// <summary>
/// The object that shows a piece of a panel. It begins inactive and empty, and its mesh is destroyed with it.
/// </summary>
public class MeshFilterObject
{
    public readonly SceneObject gameObject;
    public readonly Placement transform;
    public readonly MeshHolder meshFilter;
    public readonly MeshRenderer renderer;
    public readonly Mesh createMesh;

    public MeshFilterObject(string name, Placement parent)
    {
        gameObject = new SceneObject(name, active: false);
        transform = gameObject.Placement;
        transform.SetParent(parent, keepWorldPlacement: false);
        meshFilter = gameObject.AddComponent<MeshHolder>();
        meshFilter.Mesh = createMesh = new Mesh(name);
        renderer = gameObject.AddComponent<MeshRenderer>();
        renderer.CastsShadows = false;
    }
}
