using System;

namespace EngineLayer;

/// <summary>Something that changes at once at given times of a clip, such as the picture of an image.</summary>
public abstract class MotionSwitch(string path, Type targetType)
{
    internal string Path => path;
    internal Type TargetType => targetType;

    internal abstract void Apply(object target, float time);
}

/// <param name="path">The path to the object that changes, as for <see cref="MotionTrack"/>.</param>
/// <param name="keys">The values and their times, in order of time.</param>
public sealed class MotionSwitch<TTarget, TValue>(
    string path,
    Action<TTarget, TValue> set,
    params (float Time, TValue Value)[] keys
) : MotionSwitch(path, typeof(TTarget))
    where TTarget : EngineObject
{
    internal override void Apply(object target, float time)
    {
        int last = -1;
        while (last + 1 < keys.Length && keys[last + 1].Time <= time)
            last++;
        if (last >= 0)
            set((TTarget)target, keys[last].Value);
    }
}
