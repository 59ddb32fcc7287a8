using System;
using System.Collections;
using System.Collections.Generic;
using System.Net.Http;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Steps a routine by hand, including the routines it yields, so that its owner can catch an error at each step. The
/// engine's own routines don't allow that.
/// </summary>
public class YieldEnumerator : IEnumerator
{
    private readonly Stack<IEnumerator> enumStack = []; // the routines that are waiting for what they yielded
    private IEnumerator? activeEnum;

    public YieldEnumerator(IEnumerator? method)
    {
        if (method is not null)
            enumStack.Push(method);
    }

    public object? Current => activeEnum?.Current;
    public bool WillMoveNext => enumStack.Count > 0 || activeEnum is not null;

    /// <summary>The innermost enumerator that is being stepped, or this one.</summary>
    public YieldEnumerator ActiveYieldEnumerator =>
        activeEnum is YieldEnumerator inner ? inner.ActiveYieldEnumerator : this;

    /// <summary>
    /// Runs one frame's step; false when everything has ended. A routine resumes in the step after the one that ended
    /// what it yielded.
    /// </summary>
    public virtual bool MoveNext()
    {
        while (true)
        {
            if (activeEnum is null && !enumStack.TryPop(out activeEnum))
                return false;
            if (!activeEnum.MoveNext())
            {
                activeEnum = null;
                return WillMoveNext;
            }
            if (activeEnum is YieldEnumerator)
                return true; // it has handled its own yields
            object? yielded = activeEnum.Current;
            WaitObject? wrapper = Wrap(yielded);
            IEnumerator? nested = (wrapper ?? yielded) is WaitObject wait ? StepsOf(wait) : yielded as IEnumerator;
            if (nested is null)
                return true;
            enumStack.Push(activeEnum);
            activeEnum = nested;
            if (wrapper is not null)
                return true; // the engine's waits take at least one frame
        }
    }

    public virtual void Reset() => throw new NotSupportedException();

    private WaitObject? Wrap(object? yielded) =>
        yielded switch
        {
            Task<HttpResponseMessage> request => new YieldEnumeratorWWW(request),
            WaitSeconds { IsRealTime: true } wait => new YieldEnumeratorWaitForSecondsRealtime(wait.Duration),
            WaitSeconds wait => new YieldEnumeratorWaitForSeconds(wait.Duration),
            WaitObject load when load is SceneLoad || load.GetType().InheritsOrImplements(typeof(AssetLoad<>)) =>
                new YieldEnumeratorAsyncOperation(load),

            // Only the engine's own runner ends these.
            WaitObject wait when wait is Routine || wait == Wait.EndOfFrame => throw new NotSupportedException(
                $"{activeEnum!.GetType().FullName} is referencing a {wait.GetType().FullName} YieldInstruction object which are not supported, "
                    + "please use the equivalent CustomYieldInstruction or IEnumerator versions"
            ),
            _ => null,
        };

    private static IEnumerator StepsOf(WaitObject wait)
    {
        while (wait.keepWaiting)
            yield return null;
    }

    public sealed class YieldEnumeratorWWW(Task<HttpResponseMessage> www) : WaitObject
    {
        public override bool keepWaiting => !www.IsCompleted;
    }

    public sealed class YieldEnumeratorWaitForSeconds(float seconds) : WaitObject
    {
        private readonly float time = Clock.Time;

        public override bool keepWaiting => Clock.Time - time < seconds;
    }

    public sealed class YieldEnumeratorWaitForSecondsRealtime(float seconds) : WaitObject
    {
        private readonly float time = Clock.RealTime;

        public override bool keepWaiting => Clock.RealTime - time < seconds;
    }

    public sealed class YieldEnumeratorAsyncOperation(WaitObject asyncOperation) : WaitObject
    {
        private readonly WaitObject asyncOperation = asyncOperation
            ?? throw new ArgumentNullException(nameof(asyncOperation));

        public override bool keepWaiting => !asyncOperation.Done;
    }
}
