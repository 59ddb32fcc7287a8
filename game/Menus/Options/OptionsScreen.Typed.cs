/*
 * Keeps an options menu of type T alive for as long as the phase: the constructor makes and shows
 * it, OnShow and OnHide follow the focus, and OnDestroy destroys it. The phase is itself the
 * menu's listener, so Done and Benchmark arrive here and end it.
 */
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Phases;

/// <inheritdoc/>
public abstract class OptionsScreen<T> : OptionsScreen, Options.IListener
    where T : Options
{
    private readonly IListener listener;
    private readonly T options;

    protected OptionsScreen(
        IOptionsListener changedListener,
        IGlobalSettings settings,
        IPhaseOwner owner,
        IListener listener
    )
        : base(owner)
    {
        this.listener = listener;
        // Runs before the constructor body of the subclass, so an override of GetOptions should
        // work from its arguments alone.
        options = GetOptions(changedListener, settings, this);
        options.Show(true);
    }

    public override void OnShow() => options.Show(true);

    // The options may be gone: restoring a backup destroys them with the garage while this phase has the focus.
    public override void OnHide()
    {
        if (options != null)
            options.Show(false);
    }

    public override void OnDestroy() => options.Destroy();

    public virtual Task Done()
    {
        listener.Done();
        End();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Does nothing by default, so the phase goes on.
    /// </summary>
    public virtual Task Back() => Task.CompletedTask;

    void Options.IListener.Benchmark(QualitySettings newSettings, QualitySettings previousSettings) =>
        End(new Benchmark(newSettings, previousSettings));

    protected abstract T GetOptions(
        IOptionsListener changedListener,
        IGlobalSettings settings,
        Options.IListener listener
    );
}
