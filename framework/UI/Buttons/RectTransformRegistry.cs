using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>Rectangles that take the pointer all over, whether or not something is drawn in them.</summary>
public static class RectTransformRegistry
{
    private static readonly IndexedSet<RectPlacement> m_Transforms = [];

    public static void Register(RectPlacement rectangle)
    {
        EngineLog.Note("Register : " + rectangle.Name);
        m_Transforms.Add(rectangle);
    }

    public static void Unregister(RectPlacement rectangle)
    {
        EngineLog.Note("Uregister : " + rectangle.Name);
        m_Transforms.Remove(rectangle);
    }

    public static IList<RectPlacement> GetTransforms() => m_Transforms;
}
