using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Steps a routine by hand, with all that it yields, so that its owner can catch an error at each step. The engine's own routines
/// can't be watched like that.
/// </summary>
public class YieldEnumerator : IEnumerator
{
    private readonly Stack<IEnumerator> enumStack = []; // wait for what they have yielded
    private IEnumerator? activeEnum;

    public YieldEnumerator(IEnumerator? method)
    {
        if (method is not null) enumStack.Push(method);
    }

    public object? Current => activeEnum?.Current;
    public bool WillMoveNext => enumStack.Count > 0 || activeEnum is not null;

    /// <summary>This one, or the innermost that it is stepping.</summary>
    public YieldEnumerator ActiveYieldEnumerator => activeEnum is YieldEnumerator inner ? inner.ActiveYieldEnumerator : this;

    /// <summary>One frame's step; false when everything has ended. A routine goes on in the step after the one that ended what it yielded.</summary>
    public virtual bool MoveNext()
    {
        while (true)
        {
            if (activeEnum is null && !enumStack.TryPop(out activeEnum)) return false;
            if (!activeEnum.MoveNext())
            {
                activeEnum = null;
                return WillMoveNext;
            }
            if (activeEnum is YieldEnumerator) return true; // it has taken care of its own yields
            IEnumerator? yielded = activeEnum.Current switch
            {
                IEnumerator nested => nested,
                // Their end comes from the engine's own runner.
                WaitObject wait when wait is Routine || wait == Wait.EndOfFrame => throw new NotSupportedException(string.Format(CultureInfo.InvariantCulture,
                    "{0} is referencing a {1} YieldInstruction object which are not supported, please use the equivalent CustomYieldInstruction or IEnumerator versions",
                    activeEnum.GetType().FullName, wait.GetType().FullName)),
                WaitObject wait => StepsOf(wait),
                _ => null,
            };
            if (yielded is null) return true;
            enumStack.Push(activeEnum);
            activeEnum = yielded;
        }
    }

    public virtual void Reset() => throw new NotSupportedException();

    private static IEnumerator StepsOf(WaitObject wait)
    {
        // Asking for the awaiter begins the wait, which counts its time from here.
        for (var awaiter = wait.GetAwaiter(); !awaiter.IsCompleted;) yield return null;
    }
}
