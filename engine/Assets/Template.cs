namespace EngineLayer;

/// <summary>A registered template as an asset, for code that picks one first and builds it later.</summary>
public sealed class Template : EngineObject
{
    internal Template(string path) => (Path, Name) = (path, path[(path.LastIndexOf('/') + 1)..]);

    public string Path { get; }

    public SceneObject Make(Placement? parent = null) => TemplateStore.Make(Path, parent);

    public SceneObject MakeForDisplay(Placement? parent = null) => TemplateStore.MakeForDisplay(Path, parent);
}
