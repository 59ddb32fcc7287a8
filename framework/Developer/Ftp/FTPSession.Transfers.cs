using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using static LibFTPServ.FTPLogEventType;

namespace LibFTPServ;

// Downloads, uploads and listings.
internal sealed partial class FTPSession
{
    private const int ChunkBytes = 10_000,
        PauseMilliseconds = 1000;
    private const string Complete = "226 Transfer Complete.",
        OpenFailure = "Access denied or directory dosen't exist";

    private async Task RETR(string? argument)
    {
        string path = Resolve(argument),
            devicePath = GetExactPath(path);
        await using Stream? source = Attempt(() =>
            serv.VFS.IsVirtualFile(path)
                ? serv.VFS.GetFileContents(path)
                : new FileStream(devicePath, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete)
        ); // the game may be writing it
        if (source is null)
        {
            Reply($"550 {OpenFailure} !", DownloadFile, false, 550, devicePath, OpenFailure);
            return;
        }
        await Transfer(DownloadFile, devicePath, data =>
            Copy(source, data, sent => serv.DownloadSpeedLimit is > 0 and var limit && sent >= limit)
        );
    }

    private async Task STOR(string? argument, bool unique)
    {
        if (Refuses(_currentperms!.Upload, UploadFile, "Access denied", "Acces Denied"))
            return;
        string name = unique ? HelperFunctions.GenerateUniqueFileName() : Needed(argument);
        string path = GetExactPath($"{_currentDir}/{name}");
        await using Stream? file = Succeeds(() => File.Delete(path)) ? OpenForWriting(path, FileMode.Create) : null;
        if (file is null)
        {
            Reply($"550 {OpenFailure} !", UploadFile, false, 550, path, OpenFailure);
            return;
        }
        await Transfer(
            UploadFile,
            path,
            data => Receive(data, file, received => serv.UploadSpeedLimit is > 0 and var limit && received > limit),
            unique ? "250 " + name : Complete
        ); // clients expect exactly one success reply, and none before the end
    }

    private async Task APPE(string? argument)
    {
        string path = GetExactPath(Resolve(argument));
        if (Refuses(_currentperms!.Upload, AppendFile, "Access denied"))
            return;
        await using Stream? file = OpenForWriting(path, FileMode.Append);
        if (file is null)
            Reply("550 File Upload error", AppendFile, false, 550, path, "File Upload error");
        else
            await Transfer(AppendFile, path, data => Receive(data, file, _ => false));
    }

    private Task LIST(string directory) =>
        SendListing(ListDirectory, ListDir(directory).Select(item => item.ToString()));

    private Task NLST(string? argument) =>
        SendListing(
            ListFileNames,
            ListDir(argument is ['/', ..] ? argument : "/" + argument).Select(item => item.Name + LineEnd)
        );

    private Task SendListing(FTPLogEventType type, IEnumerable<string> lines)
    {
        byte[] listing = TextEncoding.GetBytes(string.Concat(lines));
        return Transfer(type, _currentDir, data => data.WriteAsync(listing, ended.Token).AsTask());
    }

    /// <summary>Lists a directory. One that holds a virtual file shows nothing from the device.</summary>
    private List<FTPListItem> ListDir(string path)
    {
        var items = new List<FTPListItem>();
        if (!serv.VFS.PathExists(path))
        {
            var folder = new DirectoryInfo(GetExactPath(path));
            EngineLog.Log(path);
            EngineLog.Log(GetExactPath(path));
            items.AddRange(
                folder
                    .GetDirectories()
                    .Concat<FileSystemInfo>(folder.GetFiles())
                    .Where(entry => entry.Exists && !IsHidden(entry.FullName)) // the game replaces its files all the time
                    .Where(entry =>
                        _currentperms!.ListHidden
                        || (entry.Attributes & (FileAttributes.Hidden | FileAttributes.System)) == 0
                    )
                    .Select(entry => new FTPListItem(entry.FullName)
                    {
                        IsDir = entry is DirectoryInfo,
                        Size = (entry as FileInfo)?.Length ?? 0,
                        Date = entry.LastWriteTime,
                    })
            );
        }
        items.AddRange(serv.VFS.GetDirectory(path)?.ListDirectory() ?? []);
        return items;
    }

    /// <summary>
    /// Opens the data connection, runs the transfer, closes the connection and replies with the outcome.
    /// </summary>
    private async Task Transfer(FTPLogEventType type, string path, Func<Stream, Task> move, string complete = Complete)
    {
        if (await GetDataSocket() is not { } socket)
            return;
        bool isWhole = false;
        try
        {
            await using var data = new NetworkStream(socket);
            await move(data);
            isWhole = true;
        }
        catch (Exception error)
            when (error is IOException or SocketException or ObjectDisposedException or OperationCanceledException) { }
        finally
        {
            isWhole &= Interlocked.CompareExchange(ref _datasocket, null, socket) == socket; // or ABOR has taken it
            Close(socket);
        }
        if (isWhole)
            Reply(complete, type, true, 226, path);
        else
            Reply("426 Connection closed; transfer aborted.", type, false, 426, path, "Transfer aborted");
    }

    // The file is closed before the client hears that it is complete, and may rename it.
    private async Task Receive(Stream data, Stream file, Func<long, bool> isPauseDue)
    {
        await using (file)
            await Copy(data, file, isPauseDue);
    }

    /// <param name="isPauseDue">Whether a pause is due, given the bytes since the last one.</param>
    private async Task Copy(Stream from, Stream to, Func<long, bool> isPauseDue)
    {
        var chunk = new byte[ChunkBytes];
        long sincePause = 0;
        while (await from.ReadAsync(chunk, ended.Token) is > 0 and var count)
        {
            await to.WriteAsync(chunk.AsMemory(0, count), ended.Token);
            NoteSignOfLife();
            sincePause += count;
            if (!isPauseDue(sincePause))
                continue;
            await Task.Delay(PauseMilliseconds, ended.Token);
            sincePause = 0;
        }
    }

    private static FileStream? OpenForWriting(string path, FileMode mode) =>
        Attempt(() => new FileStream(path, mode, FileAccess.Write, FileShare.Read, bufferSize: 0));
}
