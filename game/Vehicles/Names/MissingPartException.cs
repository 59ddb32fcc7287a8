using System;

namespace FOZ;

/// <summary>A truck lacks a part that the model of another depends on. Whoever makes that one shows a stand-in.</summary>
public sealed class MissingPartException(Type partType) : NullReferenceException($"The truck has no {partType.Name}.");
