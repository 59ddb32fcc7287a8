/*
 * Checks that states on a stack stay independent: changing the top one must leave the one below as
 * it was.
 */
using System.Collections.Generic;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("RecursiveStructTests", 0, TestDomain.Editor)]
public sealed class RecursiveStructTests
{
    [Test]
    public void Test()
    {
        var states = new Stack<RecursiveState>();
        states.Push(new RecursiveState());
        // Peek returns a reference, so this changes the object that is on the stack.
        states.Peek().elementCounter += 1;
        states.Peek().canIncrement = false;
        states.Push(new RecursiveState());
        states.Peek().elementCounter += 2;
        states.Pop().Should().BeEquivalentTo(new { elementCounter = 2, canIncrement = true });
        states.Peek().Should().BeEquivalentTo(new { elementCounter = 1, canIncrement = false });
    }

    /// <summary>
    /// Must stay a class. Peek on a stack of structs returns a copy, and assigning to a field of
    /// that copy does not compile.
    /// </summary>
    private sealed class RecursiveState
    {
        public short elementCounter;
        public bool canIncrement = true;
    }
}
