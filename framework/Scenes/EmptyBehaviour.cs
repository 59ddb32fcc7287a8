using EngineLayer;

namespace JUXFramework;

/// <summary>Does nothing itself: a handle for adding components to its object and taking them off.</summary>
public class EmptyBehaviour : Component
{
    public T AddComponent<T>()
        where T : Component, new() => SceneObject.AddComponent<T>();

    /// <summary>Destroys the first component of the type.</summary>
    public void RemoveComponent<T>()
        where T : Component => GetComponent<T>().SafeDestroy();

    public void RemoveComponents<T>()
        where T : Component
    {
        foreach (T component in GetComponents<T>())
            component.SafeDestroy();
    }
}
