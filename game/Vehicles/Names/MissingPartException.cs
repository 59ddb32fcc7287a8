using System;

namespace FOZ;

/// <summary>
/// Thrown when a truck lacks a part that the model of another depends on. A stand-in is then shown for that model.
/// </summary>
public sealed class MissingPartException(Type partType) : NullReferenceException($"The truck has no {partType.Name}.");
