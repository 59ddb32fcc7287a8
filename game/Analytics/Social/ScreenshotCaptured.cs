/*
 * Records a screenshot with its id and the camera's view, so that the shot can be placed in the
 * world.
 */
using System.Numerics;
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class ScreenshotCaptured : Analytic
{
    public ScreenshotCaptured(
        bool UserInitiated,
        long ScreenshotID,
        Vector3 cameraPosition,
        float cameraFOV,
        Vector3 cameraForward
    )
        : base("screenshot_captured")
    {
        Add("UserInitiated", UserInitiated);
        Add("ScreenshotID", ScreenshotID);
        // Vectors are sent as arrays of three numbers, in the order X, Y, Z.
        Add("cameraPosition", new[] { cameraPosition.X, cameraPosition.Y, cameraPosition.Z });
        Add("cameraFOV", cameraFOV);
        Add("cameraForward", new[] { cameraForward.X, cameraForward.Y, cameraForward.Z });
    }
}
