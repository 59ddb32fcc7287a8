using System;

namespace JUXFramework.Testing;

/// <summary>Runs after each test of the fixture, however that or its set-up has ended.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TearDownAttribute : Attribute;
