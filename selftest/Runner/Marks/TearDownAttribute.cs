using System;

namespace JUXFramework.Testing;

/// <summary>Runs after each test of the fixture, however the test or its set-up ended.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TearDownAttribute : Attribute;
