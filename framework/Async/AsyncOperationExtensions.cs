using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

public static class AsyncOperationExtensions
{
    /// <summary>Ends, on the main thread, when the load or other wait of the engine is over, and fails if that failed.</summary>
    public static async Task AsTask(this WaitObject operation) => await operation;
}
