using System;

namespace JUXFramework.Testing;

/// <summary>The test passes only through <see cref="Assert.Pass(string)"/>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RequiresManualPassAttribute : Attribute;
