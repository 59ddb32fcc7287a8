/*
 * Keeps a clamped progress and has the subclass show it after each write, even if the value is
 * unchanged.
 */
using EngineLayer;

namespace JUXFramework;

public abstract class ProgressBar : Component
{
    [Stored]
    private float progress;

    /// <summary>0..1.</summary>
    public float Progress
    {
        get => progress;
        set
        {
            progress = Numbers.Clamp01(value);
            OnProgressChanged();
        }
    }

    protected abstract void OnProgressChanged();
}
