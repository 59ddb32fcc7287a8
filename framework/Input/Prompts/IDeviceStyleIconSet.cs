using EngineLayer;

namespace JUXFramework;

/// <summary>The pictures for one maker's pads. All implementations are found automatically.</summary>
[TypeCacheSubclasses]
public interface IDeviceStyleIconSet
{
    InputDeviceStyle Style { get; }
    Sprite GetIcon(ActionableType actionType);
}
