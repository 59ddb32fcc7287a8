using System.Numerics;

namespace JUXFramework;

/// <summary>Opens when the distance from where a condition last failed exceeds a limit.</summary>
public class DistanceLock(float requiredDistance, bool ignoreY)
{
    private Vector3 startPoint;

    public bool Update(bool success, Vector3 currentPosition)
    {
        if (ignoreY)
            currentPosition.Y = 0f;
        if (!success)
            startPoint = currentPosition;
        return success && Vector3.Distance(startPoint, currentPosition) > requiredDistance;
    }
}
