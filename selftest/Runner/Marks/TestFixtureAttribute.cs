using System;

namespace JUXFramework.Testing;

/// <summary>
/// Marks a class whose tests the runner finds. It makes a new object for each test; fixtures of higher priority run
/// first.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class TestFixtureAttribute(
    string description = "",
    int priority = 0,
    TestDomain environment = TestDomain.Editor | TestDomain.Player
) : Attribute
{
    public readonly string description = description;
    public readonly int priority = priority;
    public readonly TestDomain environment = environment;

    public TestFixtureAttribute(TestDomain environment)
        : this("", 0, environment) { }
}
