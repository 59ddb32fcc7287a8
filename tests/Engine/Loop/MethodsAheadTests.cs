/*
 * Checks that MethodsAhead.Compile prepares a type so fully that its first use makes the runtime
 * compile nothing, by comparing this thread's count of compiled methods before and after.
 */
using System.Collections.Generic;
using System.Runtime;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class MethodsAheadTests
{
    [Fact]
    public void TheFirstCallToAPrecompiledTypeCompilesNothing()
    {
        MethodsAhead.Compile(typeof(Crash));
        long before = JitInfo.GetCompiledMethodCount(currentThread: true);
        IHit crash = new Crash(); // most of a game is called by way of interfaces and bases
        float force = crash.Force;
        Assert.Equal(before, JitInfo.GetCompiledMethodCount(currentThread: true));
        // Three dents of 2 each make 6, which proves that the whole chain of calls ran.
        Assert.Equal(6f, force);
    }

    private class Crash : IHit
    {
        public virtual float Force => ForceOf(dents: 3);

        private static float ForceOf(int dents)
        {
            var hits = new List<Hit>();
            for (int i = 0; i < dents; i++)
                hits.Add(new Hit(2f));
            return Sum(hits);
        }

        /// <summary>
        /// A generic method needs machine code of its own for each struct it is used with, here
        /// Hit.
        /// </summary>
        private static float Sum<T>(List<T> hits)
            where T : IHit
        {
            float sum = 0f;
            for (int i = 0; i < hits.Count; i++)
                sum += hits[i].Force;
            return sum;
        }
    }

    private interface IHit
    {
        float Force { get; }
    }

    private readonly record struct Hit(float Force) : IHit;
}
