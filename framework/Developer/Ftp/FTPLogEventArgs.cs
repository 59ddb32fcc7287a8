using System;

namespace LibFTPServ;

/// <summary>One thing that a client did or tried.</summary>
public class FTPLogEventArgs(
    FTPLogEventType EventType,
    string? User,
    bool Succes,
    int Response,
    params string?[] arguments
) : EventArgs
{
    public DateTime EventDate { get; } = DateTime.Now;
    public FTPLogEventType EventType { get; } = EventType;
    public bool Succes { get; } = Succes;
    public string?[] arguments { get; } = arguments;

    /// <summary>The code of the reply, though not always the one that the client got.</summary>
    public int Response { get; } = Response;

    public string? User { get; } = User;
    public int Length => arguments.Length;

    public string? this[int index] => arguments[index];
}
