using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The component at the root of a screen's template. Each screen has a subclass of its own, which names its controls;
/// the rest of the game talks to the <see cref="Menu{T}"/> that owns it. Overrides of the engine's calls must call the
/// base method.
/// </summary>
public class UI : Component
{
    private IListener? listener;
    private Canvas? canvas;
    private CanvasScaler? scaler;
    private int previousScreenWidth = Window.Width,
        previousScreenHeight = Window.Height;
    private bool flaggedForDisable;

    public void SetListener(IListener listener) => this.listener = listener;

    /// <summary>
    /// Shows at once, but hides late in the frame: hiding and showing again changes nothing. A hidden screen with a
    /// canvas goes on running, one without is deactivated.
    /// </summary>
    public void Enable(bool state)
    {
        flaggedForDisable = !state;
        if (state)
            Show(true);
    }

    /// <summary>Scales the canvas in place of the canvas scaler, by that one's settings.</summary>
    public void ScaleCanvas(int width, int height)
    {
        if (!canvas.Exists() || !scaler.Exists() || width <= 0 || height <= 0)
            return; // a minimised window has no size
        scaler.Enabled = false;
        Vector2 share = canvas.Camera.Exists() ? canvas.Camera.Viewport.Size : Vector2.One;
        canvas.ScaleFactor = scaler.ScaleFor(new Vector2(width, height) * share);
        canvas.ReferencePixelsPerUnit = scaler.ReferencePixelsPerUnit;
    }

    /// <summary>Called in each frame.</summary>
    protected virtual void Update()
    {
        if (Window.Width == previousScreenWidth && Window.Height == previousScreenHeight)
            return;
        (previousScreenWidth, previousScreenHeight) = (Window.Width, Window.Height);
        ScaleCanvas(Window.Width, Window.Height);
    }

    protected override void OnCreated()
    {
        canvas = GetComponent<Canvas>();
        scaler = GetComponent<CanvasScaler>();
        ScaleCanvas(Window.Width, Window.Height);
    }

    protected sealed override void OnFrame() => Update();

    protected override void OnLateFrame()
    {
        if (!flaggedForDisable)
            return;
        flaggedForDisable = false;
        Show(false);
    }

    protected override void OnDestroyed() => listener?.OnDestroy();

    private void Show(bool shows)
    {
        if (canvas.Exists())
            canvas.Enabled = shows;
        else
            SceneObject.SetActive(shows);
    }

    public interface IListener
    {
        /// <summary>Called when the component is destroyed, for whatever reason.</summary>
        void OnDestroy();
    }
}
