using EngineLayer;

namespace JUXFramework;

public static class CoroutineExtensions
{
    /// <summary>Stops a routine, if there is one.</summary>
    public static void StopCoroutineIfActive(this Component owner, Routine? handle) => owner.StopRoutine(handle);
}
