using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Watches a list of tricks and lets at most one of them run. It judges sixty times a second, from within the physics
/// steps, so that a drive scores the same however often it is drawn.
/// </summary>
public class Tricks<TTrick> : ZorvBehaviour
    where TTrick : class, ITrick
{
    private const int TicksPerSecond = 60,
        StepsPerSecond = (int)(1f / Clock.StepLength + 0.5f);

    public const float TickLength = 1f / TicksPerSecond;

    protected readonly TTrick[] tricks;
    protected readonly ITrickTarget target;
    protected TTrick? activeTrick;

    private int ticksDue; // in shares of a step, so that nothing is lost to rounding

    /// <param name="tricks">Of two with the same priority the earlier one wins.</param>
    public Tricks(ITrickTarget target, TTrick[] tricks)
        : base("Tricks")
    {
        ArgumentNullException.ThrowIfNull(target);
        this.target = target;
        this.tricks = tricks;
        AddEventFixedUpdate();
    }

    public ReadOnlySpan<TTrick> All => tricks;

    public bool IsTrickRunning => activeTrick is not null;

    public void Pause(bool isPaused) => SetActive(!isPaused);

    public sealed override void FixedUpdate()
    {
        for (ticksDue += TicksPerSecond; ticksDue >= StepsPerSecond; ticksDue -= StepsPerSecond)
            Update();
    }

    /// <summary>One tick.</summary>
    public override void Update()
    {
        if (!target.GetEnabled() || Clock.TimeScale <= 0f)
            return;
        if (activeTrick is { } running)
        {
            if (running.IsActive())
            {
                running.Scoring();
                OnTrickScore(running);
            }
            else if (running.Started)
                EndTrick();
        }
        foreach (var trick in tricks)
        {
            if (trick.Priority <= (activeTrick?.Priority ?? -1) || !trick.IsActive())
                continue;
            EndTrick();
            activeTrick = trick;
            trick.Start();
            OnTrickStarted(trick);
        }
    }

    public override void Destroy()
    {
        foreach (var trick in tricks)
            (trick as IDisposable)?.Dispose();
        base.Destroy();
    }

    protected virtual void OnTrickStarted(TTrick trick) { }

    protected virtual void OnTrickScore(TTrick trick) { }

    protected virtual void OnTrickEnd(TTrick trick) { }

    protected void EndTrick()
    {
        if (activeTrick is not { } trick)
            return;
        trick.End();
        activeTrick = null;
        OnTrickEnd(trick);
    }
}
