using System;

namespace JUXFramework.Testing;

/// <summary>Runs before each test of the fixture. One that has to wait, as for saves to load, may be a routine.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SetUpAttribute : Attribute;
