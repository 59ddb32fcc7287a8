using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using System.Threading;

namespace JUXFramework;

/// <summary>
/// A file share under a letter: a drive on Windows, a folder in /Volumes on macOS. Every command blocks the calling
/// thread.
/// </summary>
public class NetworkMount(string hostname, string user, string pass, string folder, char driveLetter)
{
    private const string Letters = "FGHIJKLMNOPQRSTUVWXYZ",
        Volumes = "/Volumes/",
        Net = "net.exe";
    private const int SettleMilliseconds = 50;

    private string remotePath = "";

    public NetworkMount(string hostname, string user, string pass = "", string folder = "")
        : this(hostname, user, pass, folder, GetFreeDriveLetter()) { }

    /// <summary>The shares that are mounted now.</summary>
    public static List<NetworkMount> Mounts =>
        MountSystem.Supported.IsMac
            ? List(Run("mount"), @"(?m)(\/\/)", @"(?<=on ).*(?= \()", @"(\/\/.*:.*)(?= on)")
            : List(Run(Net, "use"), @"(?m)(.*[A-Z]:.*\\\\)", "((?<= )[A-Z]:)", @"((\\\\[ -~]+)(?=[\t\s]{2,}))+?");

    public string LocalPath => PathOf(driveLetter);

    public string Host =>
        remotePath.Length == 0
            ? hostname
            : new Uri(remotePath.StartsWith("//", StringComparison.Ordinal) ? "smb:" + remotePath : remotePath).Host;

    /// <summary>On macOS it holds the password: keep it out of logs.</summary>
    public string RemotePath =>
        remotePath.Length > 0 ? remotePath
        : MountSystem.Current.IsMac ? $"//{Login}{hostname}/{folder}"
        : $@"\\{hostname}\{folder}";

    private string Login =>
        user.Length == 0
            ? ""
            : Uri.EscapeDataString(user) + (pass.Length == 0 ? "" : ":" + Uri.EscapeDataString(pass)) + "@";

    // A complete path may bring a password of its own.
    private string[] Secrets =>
        [pass, Uri.EscapeDataString(pass), Regex.Match(remotePath, "//[^/:]*:(.*)@").Groups[1].Value];

    public static NetworkMount FromPaths(string localPath, string remotePath) =>
        new("", "", "", "", localPath.TrimStart(Volumes).First()) { remotePath = remotePath };

    public static void UnmountAll()
    {
        if (MountSystem.Supported.IsMac)
            Run("umount", "-a", "-t", "cifs");
        else
            Run(Net, "use", "*", "/d", "/y");
    }

    public void Mount()
    {
        Unmount();
        MountSystem system = MountSystem.Supported;
        if (system.IsMac)
        {
            string place = Volumes + driveLetter;
            if (!system.FolderExists(place))
                Run("mkdir", place);
            system.Run("mount", ["-t", "smbfs", RemotePath, place], Secrets);
        }
        else
        {
            string[] login = user.Length == 0 ? [] : ["/user:" + user, pass];
            system.Run(Net, ["use", $"{driveLetter}:", RemotePath, "/Persistent:Yes", .. login], Secrets);
        }
        Thread.Sleep(SettleMilliseconds);
    }

    /// <summary>Does nothing while its letter is free.</summary>
    public void Unmount()
    {
        if (!MountSystem.Supported.FolderExists(LocalPath))
            return;
        if (MountSystem.Supported.IsMac)
            Run("umount", "-f", LocalPath);
        else
            Run(Net, "use", $"{driveLetter}:", "/delete");
        Thread.Sleep(SettleMilliseconds);
    }

    private static char GetFreeDriveLetter()
    {
        foreach (char letter in Letters)
            if (!MountSystem.Current.FolderExists(PathOf(letter)))
                return letter;
        throw new DriveNotFoundException("Unable to find free drive letter");
    }

    private static string PathOf(char letter) =>
        MountSystem.Current.IsMac ? $"{Volumes}{letter}/"
        : MountSystem.Current.IsWindows ? $@"{letter}:\"
        : "";

    private static string Run(string program, params string[] arguments) =>
        MountSystem.Supported.Run(program, arguments, []);

    private static List<NetworkMount> List(string output, string share, string local, string remote) =>
        [
            .. output
                .Split('\n')
                .Where(line => Regex.IsMatch(line, share))
                .Select(line =>
                    FromPaths(Regex.Match(line, local).Value.Trim(), Regex.Match(line, remote).Value.Trim())
                ),
        ];
}
