using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using static LibFTPServ.FTPLogEventType;

namespace LibFTPServ;

// Paths, and the commands that need no data connection. A virtual path is what the client sees; a device path is where
// that lies.
internal sealed partial class FTPSession
{
    private const string NoPath = "\0"; // a path at which nothing can exist or be made

    private string? _renamefrom;

    private static bool Fullpath(string path) => path.Contains('/');

    /// <summary>
    /// The device path for a client's path. Every path goes through here, and none leads above the root or into the
    /// hidden folder.
    /// </summary>
    private string GetExactPath(string? path)
    {
        var kept = new List<string>();
        foreach (string segment in (path ?? "").TrimStart('/').Replace('\\', '/').Split('/'))
        {
            if (segment == "..")
            {
                int last = Math.Max(0, kept.FindLastIndex(name => name.Length > 0));
                kept.RemoveRange(last, kept.Count - last);
            }
            else if (segment != ".")
                kept.Add(segment);
        }
        string devicePath = $"{_localpath}/{string.Join('/', kept)}".Replace("//", "/");
        return IsHidden(devicePath) ? NoPath : devicePath;
    }

    private bool IsHidden(string path) =>
        serv.HiddenFolder is { } hidden
        && (Path.GetFullPath(path) + Path.DirectorySeparatorChar).StartsWith(
            hidden + Path.DirectorySeparatorChar,
            StringComparison.OrdinalIgnoreCase
        );

    // The virtual path that a command's argument stands for. A slash anywhere makes it a path from the root.
    private string Resolve(string? argument) => Fullpath(Needed(argument)) ? argument! : $"{_currentDir}/{argument}";

    private static string ParentOf(string directory) =>
        "/" + string.Concat(HelperFunctions.Segments(directory).SkipLast(1).Select(name => name + "/"));

    private void CWD(string argument)
    {
        string path = Resolve(argument);
        bool goesUp = path.Contains("..");
        bool isFound = goesUp || Directory.Exists(GetExactPath(path)) || serv.VFS.PathExists(path);
        if (goesUp)
            _currentDir = ParentOf(_currentDir);
        else if (isFound)
            _currentDir = Fullpath(argument) ? argument : HelperFunctions.FixPath(path);
        Reply(
            isFound ? "250 CWD command successful." : "550 System can't find directory.",
            ChangeWorkDir,
            isFound,
            250,
            _currentDir
        );
    }

    private void CDUP()
    {
        _currentDir = ParentOf(_currentDir);
        SendMessage("250 CDUP command successful.");
    }

    private void MKD(string? argument)
    {
        if (Refuses(_currentperms!.Upload, MakeDirectory, "Acces denied"))
            return;
        string path = GetExactPath(Resolve(argument));
        if (Succeeds(() => Directory.CreateDirectory(path)))
            Reply($"257 \"{path}\" directory created.", MakeDirectory, true, 257, path);
        else
            Reply("550 Directory creation failed.", MakeDirectory, false, 550, path);
    }

    private void RMD(string? argument)
    {
        if (Refuses(_currentperms!.Delete, DeleteDirectory, "Acces denied"))
            return;
        string path = GetExactPath(Resolve(argument));
        if (Succeeds(() => Directory.Delete(path)))
            Reply($"250 \"{path}\" directory deleted", DeleteDirectory, true, 250, path);
        else
            Reply("550 Directory deletion failed.", DeleteDirectory, false, 550, path);
    }

    private void DELE(string? argument)
    {
        if (Refuses(_currentperms!.Delete, DeleteFile, "Acces Denied"))
            return;
        string path = GetExactPath(Resolve(argument));
        if (Succeeds(() => File.Delete(path)))
            Reply("250 file deleted.", DeleteFile, true, 250, path);
        else
            Reply("550 file delete failed", DeleteFile, false, 550, path, "Delete failed");
    }

    private void RNFR(string? argument)
    {
        string path = GetExactPath(Resolve(argument));
        bool exists = Path.Exists(path);
        if (exists)
            _renamefrom = path;
        SendMessage(exists ? "350 Please specify destination name." : "550 File or directory doesn't exist.");
    }

    private void RNTO(string? argument)
    {
        if (Refuses(_currentperms!.Rename, Rename, "Acces denied"))
            return;
        string target = GetExactPath(Resolve(argument));
        if (_renamefrom is not { } source)
        {
            SendMessage("503 Bad sequence of commands.");
            return;
        }
        // The source outlives a change of user, and may then lie in somebody else's folder.
        bool isOurs = source.StartsWith(GetExactPath("/"), StringComparison.Ordinal),
            isFile = File.Exists(source);
        Action<string, string> move = isFile ? File.Move : Directory.Move;
        if (isOurs && Succeeds(() => move(source, target)))
            Reply(isFile ? "250 File renamed" : "250 Directory renamed", Rename, true, 250, source, target);
        else
            Reply("550 Error renaming file or directory", Rename, false, 550, source, target);
    }

    private void SIZE(string? argument) =>
        TellOfFile(argument, FileSize, file => string.Create(CultureInfo.InvariantCulture, $"213 {file.Length}"));

    private void MDTM(string? argument) =>
        TellOfFile(argument, FileModificationDate, file =>
            string.Create(CultureInfo.InvariantCulture, $"250 {file.LastWriteTime:yyyyMMddHHmmss}")
        );

    private void TellOfFile(string? argument, FTPLogEventType type, Func<FileInfo, string> describe)
    {
        string path = Resolve(argument);
        if (Attempt(() => new FileInfo(GetExactPath(path))) is { Exists: true } file)
            Reply(describe(file), type, true, 250, path);
        else
            Reply("550 File not found", type, false, 550, path);
    }

    private bool Refuses(bool isAllowed, FTPLogEventType type, string reason, string? loggedReason = null)
    {
        if (!isAllowed)
            Reply("550 " + reason, type, false, 550, loggedReason ?? reason);
        return !isAllowed;
    }

    private static bool Succeeds(Action work) =>
        Attempt(() =>
        {
            work();
            return work;
        })
            is not null;

    /// <summary>The result, or null when the system refuses; the command replies to that itself.</summary>
    private static T? Attempt<T>(Func<T> work)
        where T : class
    {
        try
        {
            return work();
        }
        catch (Exception error) when (error is SystemException)
        {
            return null;
        }
    }
}
