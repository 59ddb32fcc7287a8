using System;

namespace EngineLayer;

/// <summary>
/// Makes a private field part of what is copied with its object and written to JSON. Public fields always are.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;
