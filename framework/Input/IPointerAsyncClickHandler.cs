using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Handles a click whose work can take a while.</summary>
public interface IPointerAsyncClickHandler
{
    Task? OnPointerClickAsync(PointerEvent eventData);
}
