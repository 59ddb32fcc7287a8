using System;
using EngineLayer;

namespace FOZ;

/// <summary>Views of the parts on one chassis: to look at them, and to paint them.</summary>
public class CameraPoints : DataAsset
{
    public CameraPoint[] points = [],
        paintPoints = [];

    /// <summary>The view of that variant, or else the first of that type; all zero when there is none.</summary>
    public CameraPoint GetCameraPoint(Type partType, bool paintMode, string variant = "")
    {
        CameraPoint[] ofType = Array.FindAll(paintMode ? paintPoints : points, point => point.type == partType.Name);
        int exact = variant.Length == 0 ? -1 : Array.FindIndex(ofType, point => point.variant == variant);
        return ofType.Length == 0 ? default : ofType[Math.Max(exact, 0)];
    }
}
