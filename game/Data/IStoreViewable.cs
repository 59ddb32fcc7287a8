using System.Numerics;

namespace FOZ;

/// <summary>How a thing is placed in stores and lists.</summary>
public interface IStoreViewable
{
    Quaternion StoreRotation { get; }
    float StoreScale { get; }
    Vector2 StoreOffset { get; }
    float StoreMinWidth { get; }
}
