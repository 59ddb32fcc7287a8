using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using LibFTPServ;
using Xunit;
using LoginGuard = JUXFramework.LoginGuard;

namespace FOZ.UnitTests;

public sealed class FtpTests : DeveloperTest
{
    private const string Connected = "125 Connected, Starting Data Transfer.",
        Complete = "226 Transfer Complete.";
    private const int PatienceMilliseconds = 120_000;

    private readonly FTPServer server = new(0)
    {
        PassivePortMinimum = 0,
        PassivePortMaximum = 0,
        InactiveClientTimeOut = 0,
        Logins = new LoginGuard { FirstWait = TimeSpan.FromMilliseconds(50) },
    };
    private readonly TcpClient control;
    private readonly StreamReader replies;
    private readonly string root;

    public FtpTests()
    {
        server.StartupDir = root = Path.Combine(DataFolder, "served");
        Directory.CreateDirectory(Path.Combine(root, "a", "b"));
        File.WriteAllText(Path.Combine(root, "a", "note.txt"), "hello");
        File.WriteAllText(Path.Combine(DataFolder, "outside.txt"), "not yours");
        server.Users.AddUser(
            new FTPUser("me", "pw")
            {
                Permissions =
                {
                    Upload = true,
                    Delete = true,
                    Rename = true,
                },
            }
        );
        server.Users.AddUser(new FTPUser("guest", "pw"));
        server.Start();
        control = Connect(server.ListeningPort);
        replies = new StreamReader(control.GetStream());
        Hear("220 FTP Ready");
        Say("USER me");
        Assert.Equal("230 Authentication Successful", Say("PASS pw"));
    }

    public override void Dispose()
    {
        control.Dispose();
        server.Stop();
        base.Dispose();
    }

    [Theory]
    [InlineData("REIN|QUIT", "530 Access Denied! Authenticate first")]
    [InlineData("REIN|PASS pw", "503 Invalid User Name")]
    [InlineData("USER me|PASS PW", "530 Authentication Failed!")]
    [InlineData("USER me|PASS PW|LIST", "530 Access Denied! Authenticate first")]
    [InlineData("REIN|USER me|PASS pw|DELE never-there", "250 file deleted.")]
    [InlineData("USER guest|PASS pw|DELE a/note.txt", "550 Acces Denied")]
    [InlineData("USER guest|PASS pw|RMD a/b", "550 Acces denied")]
    [InlineData("USER guest|PASS pw|STOR x", "550 Access denied")]
    [InlineData("  noop  ", "200 OK")]
    [InlineData("CWD a|CWD b|PWD", "257 \"/a/b\"")]
    [InlineData("CWD a/b|PWD", "257 \"a/b\"")]
    [InlineData("CWD a/b|CWD ../x|PWD", "257 \"/a/\"")]
    [InlineData("CWD x", "550 System can't find directory.")]
    [InlineData("RMD a", "550 Directory deletion failed.")]
    [InlineData("RNTO x", "503 Bad sequence of commands.")]
    [InlineData("RNFR a/note.txt|RNTO ../../moved|SIZE moved", "213 5")]
    [InlineData("RNFR a|RNTO c|RNTO d", "550 Error renaming file or directory")]
    [InlineData("SIZE ../outside.txt", "550 File not found")]
    [InlineData("SIZE a//../../outside.txt", "550 File not found")]
    [InlineData(@"RETR ..\outside.txt", "550 Access denied or directory dosen't exist !")]
    [InlineData("PORT 10,1,2,3,4,5", "550 Invalid arguments.")]
    [InlineData("OPTS UTF-8 ON", "504 Unrecognised option")]
    [InlineData("CWD", null)] // ends the session
    public void FtpCommandsGetTheExpectedReply(string commands, string? expected) =>
        Assert.Equal(expected, commands.Split('|').Select(Say).ToList()[^1]);

    [Fact]
    public void EachWrongPasswordTakesLonger()
    {
        var watch = Stopwatch.StartNew();
        for (int guess = 0; guess < 3; guess++)
            Say("PASS PW");
        Assert.InRange(watch.ElapsedMilliseconds, 300, long.MaxValue); // 50, 100 and 200, and timers are coarse
    }

    [Fact]
    public void ReconnectingDoesNotBypassTheLoginDelay()
    {
        var guard = new LoginGuard { FirstWait = TimeSpan.FromHours(1) };
        _ = guard.Check(IPAddress.Loopback, () => Task.FromResult(false));
        Assert.False(guard.Check(IPAddress.Loopback, () => Task.FromResult(true)).IsCompleted);
        Assert.True(guard.Check(IPAddress.Any, () => Task.FromResult(true)).IsCompletedSuccessfully);
    }

    [Fact]
    public void ManyWrongLoginsDelayACorrectOneOnlyOnce()
    {
        var guard = new LoginGuard { FirstWait = TimeSpan.FromMilliseconds(200) };
        Task<bool> right = Task.Run(() =>
        {
            for (int i = 0; i < 12; i++)
                _ = guard.Check(IPAddress.Loopback, () => Task.FromResult(false));
            return guard.Check(IPAddress.Loopback, () => Task.FromResult(true));
        });
        Assert.True(right.Wait(TimeSpan.FromSeconds(15)) && right.Result); // one after the other the wrong ones take half a minute
    }

    [Fact]
    public void TheFolderWithTheSecretIsNotServed()
    {
        server.HiddenFolder = Path.Combine(root, "a");
        foreach (
            string command in (string[])["SIZE a/note.txt", "SIZE /b/..//a/./note.txt", "RNFR a", "CWD /a", "CWD a"]
        )
            Assert.StartsWith("550 ", Say(command));
        Assert.DoesNotContain(" a\r\n", Download("LIST", Connected, Complete));
        Assert.True(File.Exists(Path.Combine(root, "a", "note.txt")));
    }

    [Fact]
    public void ATruncatedCommandIsNotExecuted()
    {
        Send($"DELE {"a/note.txt".PadLeft(495, '/')}.old");
        _ = Record.Exception(() => replies.ReadLine()); // the connection ends, or is reset
        Assert.True(File.Exists(Path.Combine(root, "a", "note.txt")));
    }

    [Fact]
    public void AFileCanBeUploadedAppendedToAndDownloaded()
    {
        string text = new('x', 25_000);
        Upload("STOR ../big", text, Connected, Complete);
        Upload("APPE big", "end", Connected, Complete);
        Assert.Equal(text + "end", File.ReadAllText(Path.Combine(root, "big")));
        Assert.Equal(text + "end", Download("RETR big", Connected, Complete));
    }

    [ShellFact]
    public void ListingsHideHiddenFilesAndVirtualFilesIgnoreCase()
    {
        string note = Path.Combine(root, "a", "note.txt");
        File.SetLastWriteTime(note, new DateTime(2026, 12, 18, 20, 55, 0));
        File.WriteAllText(Path.Combine(root, "a", ".hidden"), "");
        server.VFS.AddItem(new VFSLinkFile("/V/Link.txt", note));
        server.VFS.AddItem(new VFSDynamicScriptFile("/V/made", StandIn("echo made"), ScriptType.Standalone));

        Say("CWD a");
        Assert.EndsWith(" <DIR> b\r\n12-18-26 08:55PM 5 note.txt\r\n", Download("LIST", Connected, Complete));
        Assert.Equal($"{root}/a\r\nv\r\n", Download("NLST", Connected, Complete));
        Assert.Equal("250 CWD command successful.", Say("CWD /v"));
        Assert.Equal("hello", Download("RETR link.TXT", Connected, Complete));
        Assert.Equal("made\n", Download("RETR made", Connected, Complete));
    }

    [Fact]
    public void AStrangerAtThePassivePortGetsNothing()
    {
        int port = Passive();
        using var stranger = new TcpClient(new IPEndPoint(IPAddress.Parse("127.0.0.2"), 0))
        {
            ReceiveTimeout = PatienceMilliseconds,
        };
        stranger.Connect(IPAddress.Loopback, port);
        using TcpClient data = Connect(port);
        Assert.Equal(Connected, Say("RETR a/note.txt"));
        Assert.Equal("", ReadAll(stranger));
        Assert.Equal("hello", ReadAll(data));
    }

    [Fact]
    public void AnActiveUploadCanBeAborted()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        int port = ((IPEndPoint)listener.LocalEndpoint).Port;
        Say($"PORT 127,0,0,1,{port / 256},{port % 256}");
        Assert.Equal("150 Connecting.", Say("APPE slow"));
        using TcpClient data = listener.AcceptTcpClient();
        data.GetStream().WriteByte(1);
        Assert.True(
            SpinWait.SpinUntil(() => new FileInfo(Path.Combine(root, "slow")).Length == 1, PatienceMilliseconds)
        );
        string?[] both = [Say("ABOR"), replies.ReadLine()];
        Assert.Equal(["200 Data transfer aborted", "426 Connection closed; transfer aborted."], both.Order());
    }

    [Fact]
    public void BannedAndIdleClientsAreDropped()
    {
        server.BannedAdresses.Add(IPAddress.Loopback);
        using TcpClient banned = Connect(server.ListeningPort);
        Assert.Equal("", ReadAll(banned));
        server.DropIdle(TimeSpan.FromHours(1));
        Assert.Equal("200 OK", Say("NOOP"));
        server.DropIdle(TimeSpan.Zero);
        Assert.Null(replies.ReadLine());
    }

    [Fact]
    public void UsersSurviveSavingAndLoading()
    {
        using var document = new MemoryStream();
        server.Users.Serialize(document);
        document.Position = 0;
        var read = new UserManager();
        read.Deserialize(document);
        Assert.Equal("me,guest", string.Join(',', read.UserNames));
        Assert.Equal(
            (HelperFunctions.SHA1Hash("pw"), true),
            (read["me"]!.SHA1Password, read["me"]!.Permissions.Rename)
        );
    }

    private static TcpClient Connect(int port) => new("127.0.0.1", port) { ReceiveTimeout = PatienceMilliseconds };

    private static string ReadAll(TcpClient client) => new StreamReader(client.GetStream()).ReadToEnd();

    private void Send(string command) => control.GetStream().Write(Encoding.ASCII.GetBytes(command + "\r\n"));

    private void Hear(params string[] expected) =>
        Assert.All(expected, reply => Assert.Equal(reply, replies.ReadLine()));

    private string? Say(string command)
    {
        Send(command);
        return replies.ReadLine();
    }

    private int Passive()
    {
        string[] numbers = Say("PASV")!.TrimEnd(')', '.').Split(',');
        return int.Parse(numbers[4]) * 256 + int.Parse(numbers[5]);
    }

    private void Upload(string command, string text, params string[] expected)
    {
        using (TcpClient data = Connect(Passive()))
        {
            Send(command);
            data.GetStream().Write(Encoding.ASCII.GetBytes(text));
        }
        Hear(expected);
    }

    private string Download(string command, params string[] expected)
    {
        using TcpClient data = Connect(Passive());
        Send(command);
        string text = ReadAll(data);
        Hear(expected);
        return text;
    }
}
