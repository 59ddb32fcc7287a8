using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Net.Mail;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;
using Environment = JUXFramework.Environment;

namespace FOZ.UnitTests;

public sealed class ProgramTests : DeveloperTest
{
    private readonly (MountSystem Mounts, string Client, string Converter) before = (
        MountSystem.Current,
        SCMHelper.CM,
        Ffmpeg.Program
    );

    public override void Dispose()
    {
        (MountSystem.Current, SCMHelper.CM, Ffmpeg.Program) = before;
        base.Dispose();
    }

    [ShellTheory]
    [InlineData(false, "bad")]
    [InlineData(true, "")]
    public void AProgramsOutputLinesAreCaptured(bool ignoresErrors, string errors)
    {
        string program = StandIn("echo one; echo two; echo bad >&2; exit 2");
        using ProcessResults results = Finish(() =>
            ProcessAsync.Run(program, new ProcessOptions { IgnoreErrors = ignoresErrors })
        )!;
        Assert.Equal(
            (2, "one,two", errors),
            (results.ExitCode, string.Join(',', results.StandardOutput), string.Concat(results.StandardError))
        );
        Assert.Equal(!ignoresErrors, Logged.Contains("bad"));
    }

    [ShellFact]
    public void CancellingKillsTheProgramAndRestoresStackTraces()
    {
        using var cancel = new CancellationTokenSource();
        var start = new ProcessStartInfo(StandIn("echo $$; exec sleep 600"));
        EnterMainThread();
        Task<ProcessResults?> run = ProcessAsync.Run(start, null, cancel.Token);
        RunUntil(() => Logged.Any(line => int.TryParse(line, out _)));
        Assert.False(EngineLog.HasStackTrace(LogKind.Assert));
        cancel.Cancel();
        Assert.Throws<AggregateException>(() => RunUntilDone(run));
        Assert.True(EngineLog.HasStackTrace(LogKind.Assert));
        Assert.Throws<ArgumentException>(() =>
            Process.GetProcessById(int.Parse(Logged.First(line => int.TryParse(line, out _))))
        );
        Assert.Null(Finish(() => ProcessAsync.Run(start, null, cancel.Token)));
    }

    [ShellFact]
    public void CommitHistoryIsListedNewestFirst()
    {
        SCMHelper.CM = StandIn(
            """
            case "$2" in
            --cset) echo 'cs:3@br:/main' ;;
            branch) printf '/main/fix~\t~9~\t~118\n\n' ;;
            *'> 0 AND changesetid < 4') printf '%s~\t~5/03/2024 2:07:09 PM~\t~ann~\t~two\nlines~\t~/main~|ENDLINE|~\n' 2 3 ;;
            esac
            """
        );
        List<Commit> commits = SCMHelper.GetHistory(5);
        Assert.Equal([(3L, "two\nlines\n"), (2L, "two\nlines")], commits.Select(commit => (commit.ID, commit.Log)));
        Assert.Equal(new DateTime(2024, 3, 5, 14, 7, 9), (DateTime)commits[0].Timestamp);
        Assert.EndsWith("\tann\t/main\ntwo\nlines\n", commits[0].ToString());
        Assert.Equal("main_fix", Assert.Single(SCMHelper.GetBranches()).FolderName);
    }

    [ShellFact]
    public void AQuoteInAPathStaysInItsArgument()
    {
        Ffmpeg.Program = Path.Combine(DataFolder, "none");
        Assert.Equal(
            "ffmpeg is not installed on this machine!",
            Assert.Throws<InvalidOperationException>(() => Ffmpeg.Convert(30, 1, 1, "a", "b")).Message
        );
        Ffmpeg.Program = StandIn("printf 'ffmpeg version'; printf '[%s]' \"$@\"");
        Ffmpeg.Convert(30, 1, 1, "a\" -evil \"b", "out");
        Assert.Contains(Logged, line => line.Contains("[-i][a\" -evil \"b][-pixel_format]"));
    }

    [ShellTheory]
    [InlineData(true, "[-t][smbfs][//a%20b:***@host/my share][/Volumes/G]")]
    [InlineData(false, @"[use][G:][\\host\my share][/Persistent:Yes][/user:a b][***]")]
    public void AMountKeepsItsArgumentsApartAndItsPasswordHidden(bool isMac, string expected)
    {
        string program = StandIn("[ $# = 1 ] || printf '[%s]' \"$@\" >&2");
        MountSystem.Current = new(
            isMac,
            !isMac,
            path => path.Contains('F'),
            (_, arguments, secrets) => Environment.Run(program, arguments, secrets)
        );
        string told =
            Assert.Throws<InvalidOperationException>(new NetworkMount("host", "a b", "hunter\"@2", "my share").Mount)
            + string.Concat(Logged);
        Assert.Contains(expected, told);
        Assert.DoesNotContain("hunter", told);
    }

    [Theory]
    [InlineData(true, "/dev/disk1 on / (apfs)\n//me:@host/share on /Volumes/G (smbfs)\n", "/Volumes/G/")]
    [InlineData(false, "Status  Local\r\nOK   G:   \\\\host\\share   Windows\r\n", @"G:\")]
    public void MountsAreListed(bool isMac, string output, string localPath)
    {
        MountSystem.Current = new(isMac, !isMac, _ => false, (_, _, _) => output);
        NetworkMount mount = Assert.Single(NetworkMount.Mounts);
        Assert.Equal((localPath, "host"), (mount.LocalPath, mount.Host));
        MountSystem.Current = MountSystem.Current with { IsMac = false, IsWindows = false };
        Assert.Throws<PlatformNotSupportedException>(mount.Mount);
    }

    [Fact]
    public void AMailHasASenderAndNeverLeavesInTheClear()
    {
        string file = Path.Combine(DataFolder, "report.txt");
        File.WriteAllText(file, "x");
        using var listener = new TcpListener(System.Net.IPAddress.Loopback, 0);
        listener.Start();
        var mail = new GMail("me", "pw", "a@x.example", "b@x.example", "Hi", "<p>", [file])
        {
            Port = ((System.Net.IPEndPoint)listener.LocalEndpoint).Port,
        };
        MailMessage message = mail.BuildMessage();
        Assert.Equal(
            ("a@x.example", "a@x.example", "report.txt"),
            (message.From!.Address, message.ReplyToList[0].Address, message.Attachments[0].Name)
        );
        Assert.Throws<InvalidOperationException>(() => RunUntilDone(mail.Run()));

        WriteSettings(new { mailHost = "127.0.0.1" });
        Task<TcpClient> server = Task.Run(async () =>
        {
            TcpClient client = await listener.AcceptTcpClientAsync();
            await client.GetStream().WriteAsync("220 here\r\n"u8.ToArray());
            await new StreamReader(client.GetStream()).ReadLineAsync();
            await client.GetStream().WriteAsync("250-here\r\n250 AUTH LOGIN\r\n"u8.ToArray());
            return client;
        });
        EnterMainThread();
        Assert.Contains("secure", Assert.Throws<SmtpException>(() => RunUntilDone(mail.Run())).Message);
        RunUntilDone(server).Dispose();
    }

    [Fact]
    public void ASilentMailServerTimesOut()
    {
        using var listener = new TcpListener(System.Net.IPAddress.Loopback, 0);
        listener.Start();
        WriteSettings(new { mailHost = "127.0.0.1" });
        var mail = new GMail("me", "pw", "a@x.example", "b@x.example", "Hi", "<p>", (Attachment[]?)null)
        {
            Port = ((System.Net.IPEndPoint)listener.LocalEndpoint).Port,
            Patience = TimeSpan.FromMilliseconds(50),
        };
        EnterMainThread();
        Assert.Contains("127.0.0.1", Assert.Throws<TimeoutException>(() => RunUntilDone(mail.Run())).Message);
    }

    [Fact]
    public void PragmasReplaceThoseOfTheRunBefore()
    {
        string folder = Directory.CreateDirectory(Path.Combine(DataFolder, "Scripts", "UI")).FullName,
            file = Path.Combine(folder, "A.cs");
        File.WriteAllText(file, "class A;");
        for (int run = 0; run < 2; run++)
            PragmaWriter.WritePragmas(["one", "two", "three"], ["Scripts/*", "Scripts/UI/*", "Other/*"], DataFolder);
        Assert.Equal("#pragma one\n#pragma two\n\nclass A;", File.ReadAllText(file));
    }
}
