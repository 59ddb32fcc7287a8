using System;
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>
/// The saved games of a phone's game services. Each request reads from the cache or else the network, and answers once,
/// on any thread.
/// </summary>
public interface ISavedGameClient
{
    enum Status
    {
        Success = 1,
        TimeoutError = -1,
        InternalError = -2,
        AuthenticationError = -3,
        BadInputError = -4,
    }

    /// <summary>
    /// Opens a saved game. Of conflicting versions, the one saved last is kept. A new name creates a new, empty game.
    /// </summary>
    void Open(string filename, Action<Status, Metadata?> callback);
    void ReadData(Metadata opened, Action<Status, byte[]?> callback);
    void CommitUpdate(Metadata opened, string description, byte[] data, Action<Status, Metadata?> callback);
    void FetchAll(Action<Status, List<Metadata>?> callback);
    void Delete(Metadata opened);

    sealed record Metadata(string Filename, string? Description, DateTime LastModified);
}
