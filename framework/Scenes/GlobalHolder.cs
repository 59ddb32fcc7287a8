using System;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Gives a mode access to the one shared object of a type. All holders of that type have the same.</summary>
public class GlobalHolder<V>
    where V : Global, new()
{
    private static V? global;
    private static Task? load;

    static GlobalHolder() => ShutDown.Add(() => (global, load) = (null, null));

    public V Global =>
        load is { IsCompletedSuccessfully: true }
            ? global!
            : throw new NotSupportedException(
                "You cannot access Global until it is ready (do not access within a GameMode constructor)."
            );

    /// <summary>
    /// Loads the shared object, or joins a load in progress. After a failed load, the next call tries again.
    /// </summary>
    public Task LoadGlobals() =>
        load is null or { IsFaulted: true } or { IsCanceled: true } ? load = (global ??= new V()).Load() : load;
}
