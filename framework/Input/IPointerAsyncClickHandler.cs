using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>A click whose work can take its time.</summary>
public interface IPointerAsyncClickHandler
{
    Task? OnPointerClickAsync(PointerEvent eventData);
}
