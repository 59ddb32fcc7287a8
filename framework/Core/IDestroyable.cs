namespace JUXFramework;

/// <summary>A plain object that can be destroyed; see <see cref="IDestroyableExtensions.Destroy"/>.</summary>
public interface IDestroyable
{
    bool IsDestroyed { get; set; }
    void OnDestroyed();
}
