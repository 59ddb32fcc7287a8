using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework.Lights;

public delegate void LightChangedEvent(int index, bool active);

/// <summary>
/// The lights of a starting sequence, which come on one after the other and stay on. It draws nothing itself.
/// </summary>
public class RaceLights : IEnumerable<LightSequence>
{
    private readonly LightSequence[] lights;
    private readonly float greenDelay;
    private double startTime;
    private Coroutiner? coroutiner;

    public RaceLights(LightSequence first, params LightSequence[] further)
    {
        lights = [first, .. further];
        var green = lights.OfType<GreenLights>().FirstOrDefault()
            ?? throw new ArgumentException("Lights array must contain at least one green light");
        greenDelay = green.timeDelay;
        SequenceTime = lights.Sum(light => light.timeDelay);
        PreRaceTime = lights.TakeWhile(light => light != green).Sum(light => light.timeDelay);
    }

    public event LightChangedEvent? OnLightChanged;

    public float SequenceTime { get; }

    /// <summary>Seconds until green.</summary>
    public float PreRaceTime { get; }

    /// <summary>Seconds until a start counts as late.</summary>
    public float RaceTime => PreRaceTime + greenDelay;

    /// <summary>Negative before green.</summary>
    public float SecondsSinceGreen => (float)(Clock.ExactTime - startTime) - PreRaceTime;

    /// <summary>Starts with all lights off, even in the middle of an earlier sequence.</summary>
    public Routine? StartSequence()
    {
        startTime = Clock.ExactTime;
        for (int i = 0; i < lights.Length; i++)
            Switch(i, false);
        coroutiner?.Destroy();
        coroutiner = new Coroutiner("DragLights");
        return coroutiner.StartCoroutine(Sequence(coroutiner));
    }

    /// <param name="reactionTime">Seconds since green; below 0 before it.</param>
    public ReactionTime RegisterStart(out float reactionTime)
    {
        reactionTime = SecondsSinceGreen;
        return reactionTime > greenDelay ? ReactionTime.Late
            : reactionTime < 0f ? ReactionTime.Early
            : ReactionTime.Good;
    }

    public virtual IEnumerator<LightSequence> GetEnumerator() => ((IEnumerable<LightSequence>)lights).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    // Each wait is measured from the start, so that green comes in the frame from which a start is good.
    private IEnumerator Sequence(Coroutiner runner)
    {
        double due = startTime;
        for (int i = 0; i < lights.Length; i++)
        {
            Switch(i, true);
            due += lights[i].timeDelay;
            while (Clock.ExactTime < due)
                yield return null;
        }
        runner.Destroy();
    }

    private void Switch(int index, bool active)
    {
        lights[index].active = active;
        OnLightChanged?.Invoke(index, active);
    }
}
