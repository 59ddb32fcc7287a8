using System;

namespace FOZ.SelfTest;

/// <summary>The game did not go the way that a <see cref="Journey"/> expects.</summary>
public sealed class JourneyException(string message) : Exception(message);
