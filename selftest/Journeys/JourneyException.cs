using System;

namespace FOZ.SelfTest;

/// <summary>The game did not behave as a <see cref="Journey"/> expects.</summary>
public sealed class JourneyException(string message) : Exception(message);
