using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A note for an editor. The order in which the game calls components is set by <see cref="CallOrderAttribute"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ScriptExecutionOrderAttribute(int order) : Attribute
{
    public readonly int order = order;
}
