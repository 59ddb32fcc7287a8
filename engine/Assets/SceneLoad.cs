using System;
using System.Collections.Generic;
using System.Threading.Tasks;

namespace EngineLayer;

public enum SceneLoadMode
{
    /// <summary>Replaces all loaded scenes except the one for kept objects.</summary>
    Single,
    Additive,
}

/// <summary>
/// A scene that is being loaded. Can be yielded by a routine and awaited; throws if its builder does.
/// </summary>
public sealed class SceneLoad : WaitObject
{
    private readonly ISceneBuilder builder;
    private readonly Task ready;
    private readonly IEnumerator<float> steps;

    internal SceneLoad(Scene scene, SceneLoadMode mode, ISceneBuilder builder)
    {
        Scene = scene;
        Mode = mode;
        this.builder = builder;
        ready = builder.Ready();
        steps = builder.Build(scene).GetEnumerator();
    }

    public Scene Scene { get; }
    public SceneLoadMode Mode { get; }
    public float Progress { get; private set; }

    /// <summary>
    /// Why the scene could not be built, or null. After a failure the previously loaded scenes are still there.
    /// </summary>
    public Exception? Error { get; private set; }

    public override bool keepWaiting => !IsFinished;

    internal bool IsFinished { get; private set; }

    private protected override Exception? Failure => Error;

    /// <summary>Builds until the share of the frame is used up; true when nothing is left to build.</summary>
    internal bool Build(float secondsInFrame)
    {
        if (!ready.IsCompleted)
            return false;
        try
        {
            ready.GetAwaiter().GetResult();
            do
            {
                if (!steps.MoveNext())
                    return true;
                Progress = Numbers.Clamp01(steps.Current);
            } while (Clock.SpentInFrame < secondsInFrame);
            return false;
        }
        catch (Exception exception)
        {
            Error = exception;
            return true;
        }
    }

    internal void FinishBuilding() => builder.Finish(Scene);

    internal void End()
    {
        steps.Dispose();
        if (Error is null)
            Progress = 1f;
        IsFinished = true;
    }
}
