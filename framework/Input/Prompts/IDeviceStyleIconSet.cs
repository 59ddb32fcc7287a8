using EngineLayer;

namespace JUXFramework;

/// <summary>The pictures for one maker's pads. All sets are found by themselves.</summary>
[TypeCacheSubclasses]
public interface IDeviceStyleIconSet
{
    InputDeviceStyle Style { get; }
    Sprite GetIcon(ActionableType actionType);
}
