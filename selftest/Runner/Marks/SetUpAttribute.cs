using System;

namespace JUXFramework.Testing;

/// <summary>
/// Runs before each test of the fixture. It may be a routine if it has to wait, for example for saves to load.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SetUpAttribute : Attribute;
