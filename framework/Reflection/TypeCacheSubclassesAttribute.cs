using System;

namespace JUXFramework;

/// <summary>Marks a base type whose subclasses the game looks up, so that the content tools can list them beforehand.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Interface)]
public sealed class TypeCacheSubclassesAttribute : Attribute;
