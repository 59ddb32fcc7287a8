namespace JUXFramework;

/// <summary>A plain object with an end of its life; see <see cref="IDestroyableExtensions.Destroy"/>.</summary>
public interface IDestroyable
{
    bool IsDestroyed { get; set; }
    void OnDestroyed();
}
