using System;

namespace FOZ.App;

/// <summary>The command line is wrong, and the message tells the player how.</summary>
public sealed class SwitchException(string message) : Exception(message);
