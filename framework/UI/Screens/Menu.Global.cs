namespace JUXFramework;

/// <summary>A screen that uses the object that the modes share.</summary>
public class Menu<T, V>(string assetPath) : Menu<T>(assetPath)
    where T : UI
    where V : Global, new()
{
    private readonly GlobalHolder<V> holder = new();

    /// <summary>The shared object, available once a mode has loaded it.</summary>
    protected V Global => holder.Global;
}
