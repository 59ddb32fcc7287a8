using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Makes the model that an entry of a list shows.</summary>
public interface IGameObjectLoader
{
    /// <returns>A new object, inactive, which the caller owns; null when it was cancelled.</returns>
    Task<SceneObject?> LoadGameObject(CancellationToken cancellationToken, Async.Priority priority);
}
