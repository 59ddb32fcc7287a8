using System;

namespace JUXFramework;

/// <param name="Line">Counted from 0; negative when the error belongs to no line.</param>
/// <param name="Failure">What the script threw, if it got as far as running.</param>
public readonly record struct ScriptError(string Message, int Line, Exception? Failure = null);
