/*
 * Works with files in two steps: opening one by name yields its metadata, and reading, committing
 * or deleting then needs that metadata. Each step asks for the client anew, since the service may
 * go away in between. Read and Write leave breadcrumbs for failed steps themselves, while opening,
 * deleting and listing only return the status and leave reporting to their callers.
 */
using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using static JUXFramework.ISavedGameClient;

namespace JUXFramework;

// Turns the service's callbacks into tasks. Without the service, each request fails as for a player who is not signed
// in.
public sealed partial class GooglePlayRemoteStorage
{
    /// <summary>Whether a request has failed. If so, this leaves a breadcrumb.</summary>
    private static bool Failed(Status status, string message, string filename, string? task = null)
    {
        if (status == Status.Success)
            return false;
        var facts = new Dictionary<string, object?> { ["Filename"] = filename, ["Status"] = status.ToString() };
        if (task is not null)
            facts["Task"] = task;
        Bug.Breadcrumb(message, facts, Bug.BreadcrumbType.Error);
        return true;
    }

    private ISavedGameClient? Client()
    {
        var client = getClient();
        if (client is null)
            Bug.Breadcrumb("GPG SaveGameClient null", Bug.BreadcrumbType.Error);
        return client;
    }

    /// <summary>
    /// Sends one request and waits for its callback, which must come only once because a
    /// CallbackAwaitable can't be completed twice. The initial answer is what callers get when
    /// there is no client.
    /// </summary>
    private async Task<(Status Status, T? Value)> Request<T>(Action<ISavedGameClient, Action<Status, T?>> send)
    {
        (Status, T?) answer = (Status.AuthenticationError, default);
        if (Client() is not { } client)
            return answer;
        var answered = new CallbackAwaitable();
        send(client, (status, value) =>
        {
            // Must be set before Done, which may resume the waiting method at once, inside this
            // callback.
            answer = (status, value);
            answered.Done();
        });
        await answered;
        return answer;
    }

    private async Task<GooglePlaySaveResult> OpenFileAsync(string name)
    {
        var (status, opened) = await Request<Metadata>((client, callback) => client.Open(name, callback));
        return new GooglePlaySaveResult(status, opened);
    }

    private async Task<FetchMetadataResult> FetchGameMetadataAsync()
    {
        var (status, games) = await Request<List<Metadata>>((client, callback) => client.FetchAll(callback));
        // A missing list becomes an empty one, so callers can enumerate it whatever the status.
        return new FetchMetadataResult(status, games ?? []);
    }

    /// <summary>
    /// The file must be opened first to get the metadata that Delete takes. The returned status is
    /// that of opening, as Delete is called without a callback.
    /// </summary>
    private async Task<GooglePlaySaveResult> DeleteFileAsync(string name)
    {
        var opened = await OpenFileAsync(name);
        if (opened.status == Status.Success)
            Client()?.Delete(opened.saveMetadata!);
        return opened;
    }

    /// <summary>
    /// Data is null if opening failed. The task's name goes only into the breadcrumb for opening.
    /// </summary>
    private async Task<(Status Status, byte[]? Data)> Read(
        string name,
        string openFailure,
        string readFailure,
        string? task = null
    )
    {
        var (status, opened) = await OpenFileAsync(name);
        if (Failed(status, openFailure, name, task))
            return (status, null);
        var read = await Request<byte[]>((client, callback) => client.ReadData(opened!, callback));
        // Called for its breadcrumb only; the caller gets the status either way.
        Failed(read.Status, readFailure, name);
        return read;
    }

    /// <summary>
    /// Opens the file, then commits data and description together. Returns the status of the step
    /// that failed, or Success after both.
    /// </summary>
    private async Task<Status> Write(
        string name,
        string description,
        byte[] data,
        string openFailure,
        string commitFailure,
        string task
    )
    {
        var (status, opened) = await OpenFileAsync(name);
        if (Failed(status, openFailure, name, task))
            return status;
        (status, _) = await Request<Metadata>(
            (client, callback) => client.CommitUpdate(opened!, description, data, callback)
        );
        Failed(status, commitFailure, name);
        return status;
    }

    /// <summary>
    /// The metadata may be used only if the status is Success; otherwise it can be null.
    /// </summary>
    private readonly record struct GooglePlaySaveResult(Status status, Metadata? saveMetadata);

    private readonly record struct FetchMetadataResult(Status status, List<Metadata> dataList);
}
