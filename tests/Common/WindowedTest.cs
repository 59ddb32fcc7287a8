using EngineLayer;

namespace FOZ.UnitTests;

/// <summary>Base of tests that look at pixels: a running engine with a hidden window of 64 x 48.</summary>
public abstract class WindowedTest : EngineTest
{
    protected WindowedTest()
        : base(StartKind.Window)
    {
        Surroundings.Reset();
        Camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        Camera.Clear = CameraClear.Color;
        Camera.Samples = 1;
    }

    /// <summary>The camera, at the origin and looking forward, with black behind everything.</summary>
    protected SceneCamera Camera { get; }

    /// <summary>
    /// Draws a frame, and returns the colour at a point of the screen, in shares from the lower left.
    /// </summary>
    protected static Color32 PixelAt(float x, float y)
    {
        EngineLoop.Frame(1.0 / 60.0);
        return EngineLayer.Drawing.ReadScreen()[(int)(y * Window.Height) * Window.Width + (int)(x * Window.Width)];
    }
}
