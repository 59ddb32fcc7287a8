using System;

namespace JUXFramework;

/// <summary>Marks the types that database rows are made of.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Interface)]
public sealed class PreProcessSerializableAttribute : Attribute;
