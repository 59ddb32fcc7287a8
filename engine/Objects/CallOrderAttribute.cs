using System;

namespace EngineLayer;

/// <summary>Places a component within each pass: low numbers come first, 0 is the middle.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CallOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
