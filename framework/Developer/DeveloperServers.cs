using System;
using System.Net.Sockets;
using EngineLayer;
using LibFTPServ;

namespace JUXFramework;

/// <summary>
/// Opens the inspector and the file server: in a development build only, and only for a developer who has set a secret.
/// </summary>
public static class DeveloperServers
{
    public const string FtpUser = "developer";

    private const int IdleSeconds = 600; // people think between two commands

    static DeveloperServers() => ShutDown.Add(Stop);

    internal static FTPServer? Ftp { get; private set; }

    [StartUpStep]
    public static void Setup()
    {
        if (!DebugSession.IsAllowed)
            return;
        DeveloperSettings settings = DeveloperSettings.Load();
        if (string.IsNullOrEmpty(settings.secret))
            return;

        SceneList.Keep(new SceneObject(nameof(RemoteIDE)).AddComponent<RemoteIDE>().SceneObject);
        StartFtp(settings.ftpPort, settings.secret);
    }

    private static void StartFtp(int port, string password)
    {
        System.IO.Directory.CreateDirectory(Folders.Data);
        Ftp = new FTPServer(port)
        {
            StartupDir = Folders.Data,
            HiddenFolder = Folders.Settings,
            InactiveClientTimeOut = IdleSeconds,
        };
        Ftp.Users.AddUser(
            new FTPUser(FtpUser, password)
            {
                Permissions =
                {
                    Upload = true,
                    Delete = true,
                    Rename = true,
                    ListHidden = true,
                },
            }
        );
        try
        {
            Ftp.Start();
            EngineLog.Log($"The data folder is served over FTP on port {Ftp.ListeningPort}.");
        }
        catch (Exception error) when (error is SocketException or ArgumentOutOfRangeException)
        {
            EngineLog.Warning($"The FTP server could not open port {port}: {error.Message}");
        }
    }

    private static void Stop()
    {
        Ftp?.Stop();
        Ftp?.DisconnectAll();
        Ftp = null;
    }
}
