using System;

namespace JUXFramework;

/// <summary>
/// Puts a static method without parameters on the start-up list. It runs at every start of the engine, on the main
/// thread, once the content is made and the records are read, and before the first mode.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class StartUpStepAttribute : Attribute
{
    /// <summary>Steps with lower numbers run first; equal ones run in the order of their classes' names.</summary>
    public int Order { get; init; }
}
