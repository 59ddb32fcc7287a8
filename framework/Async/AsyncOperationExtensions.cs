using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

public static class AsyncOperationExtensions
{
    /// <summary>
    /// Completes on the main thread when the engine's load or other wait is over, and fails if that failed.
    /// </summary>
    public static async Task AsTask(this WaitObject operation) => await operation;
}
