using System;

namespace JUXFramework;

/// <summary>
/// Marks a base type whose subclasses the game finds automatically, through <see cref="Types.GetSubclassesOf"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Interface)]
public sealed class TypeCacheSubclassesAttribute : Attribute;
