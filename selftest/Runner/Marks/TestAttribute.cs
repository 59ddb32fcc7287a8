using System;

namespace JUXFramework.Testing;

/// <summary>Marks a test: a plain method, or a routine that is stepped once a frame.</summary>
/// <param name="timeout">Seconds of real time, the set-up included.</param>
/// <param name="failOnException">Has no effect: an exception that is not expected always ends a test.</param>
/// <param name="failOnError">Whether an error in the log fails the test.</param>
[AttributeUsage(AttributeTargets.Method, Inherited = false)]
public sealed class TestAttribute(
    string description = "",
    float timeout = 5f,
    int order = int.MaxValue,
    bool failOnException = true,
    bool failOnError = false
) : Attribute
{
    public readonly string description = description;
    public readonly float timeout = timeout;
    public readonly int order = order;
    public readonly bool failOnException = failOnException,
        failOnError = failOnError;
}
