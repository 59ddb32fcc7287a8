using System;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using static LibFTPServ.FTPLogEventType;

namespace LibFTPServ;

/// <summary>
/// One client of the server. The replies are the protocol: tools compare them letter by letter, misspellings and all.
/// </summary>
internal sealed partial class FTPSession(Socket ClientSocket, FTPServer serv, string? startdir)
{
    private const string LineEnd = "\r\n";
    private const int SendPatienceMilliseconds = 10_000;

    private readonly IPAddress clientAddress = ((IPEndPoint)ClientSocket.RemoteEndPoint!).Address;
    private readonly Lock sending = new();
    private readonly CancellationTokenSource ended = new();
    private long lastSignOfLife = Stopwatch.GetTimestamp();
    private string _currentDir = startdir ?? "/";
    private string? _localpath,
        _connuser;
    private bool _utf8;
    private FTPUserPermission? _currentperms; // the user's own permissions; null unless logged in

    public TimeSpan IdleTime => Stopwatch.GetElapsedTime(Volatile.Read(ref lastSignOfLife));

    private Encoding TextEncoding => _utf8 ? Encoding.UTF8 : Encoding.ASCII;

    /// <summary>
    /// Greets the client and takes commands until the connection ends. Each receive is treated as one command.
    /// </summary>
    public async Task Serve()
    {
        var buffer = new byte[500];
        try
        {
            ClientSocket.SendTimeout = SendPatienceMilliseconds;
            ClientSocket.NoDelay = true;
            SendMessage("220 FTP Ready");
            // A transfer goes on beside this loop, so that ABOR can reach it.
            while (await ClientSocket.ReceiveAsync(buffer.AsMemory()) is > 0 and var count)
            {
                if (count == buffer.Length && buffer[^1] != '\n')
                    return; // half a command could name another file
                _ = CommandReceived(TextEncoding.GetString(buffer, 0, count));
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException) { }
        finally
        {
            Disconnect();
        }
    }

    public void SendMessage(string? Data)
    {
        if (string.IsNullOrEmpty(Data))
            return;
        byte[] line = TextEncoding.GetBytes(Data.EndsWith(LineEnd, StringComparison.Ordinal) ? Data : Data + LineEnd);
        try
        {
            lock (sending)
                ClientSocket.Send(line);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            Disconnect();
        }
    }

    /// <summary>Ends the session. Can be called from any thread and more than once.</summary>
    public void Disconnect()
    {
        Close(ClientSocket);
        ended.Cancel();
        StopDataListener();
        AbortData();
        serv.RemoveClient(this);
    }

    private async Task CommandReceived(string line)
    {
        NoteSignOfLife();
        line = line.TrimStart(' ');
        int space = line.IndexOf(' ');
        string word = (space < 0 ? line.Trim() : line[..space]).ToUpperInvariant();
        string? argument = space < 0 ? null : line[space..].TrimStart(' ');
        if (argument is [.., '\r', '\n'])
            argument = argument[..^LineEnd.Length];
        try
        {
            if (word == "USER")
                USER(argument);
            else if (word == "PASS")
                await PASS(argument);
            else if (_currentperms is null)
                SendMessage("530 Access Denied! Authenticate first");
            else
                await Dispatch(word, argument);
        }
        catch (Exception)
        {
            // An error that a command doesn't handle itself ends this session and nothing else.
            Disconnect();
        }
    }

    private async Task Dispatch(string word, string? argument)
    {
        switch (word)
        {
            case "NOOP":
                SendMessage("200 OK");
                break;
            case "SYST":
                SendMessage("215 Windows_NT");
                break;
            case "PWD":
                SendMessage($"257 \"{_currentDir}\"");
                break;
            case "QUIT":
                QUIT();
                break;
            case "ABOR" or "SHUTDOWN":
                ABOR();
                break;
            case "FEAT":
                FEAT();
                break;
            case "CWD":
                CWD(Needed(argument));
                break;
            case "CDUP":
                CDUP();
                break;
            case "TYPE":
                TYPE(Needed(argument));
                break;
            case "OPTS":
                OPTS(Needed(argument));
                break;
            case "REIN":
                REIN();
                break;
            case "MKD":
                MKD(argument);
                break;
            case "RMD":
                RMD(argument);
                break;
            case "DELE":
                DELE(argument);
                break;
            case "RNFR":
                RNFR(argument);
                break;
            case "RNTO":
                RNTO(argument);
                break;
            case "SIZE":
                SIZE(argument);
                break;
            case "MDTM":
                MDTM(argument);
                break;
            case "PORT":
                PORT(Needed(argument));
                break;
            case "PASV":
                PASV();
                break;
            case "RETR":
                await RETR(argument);
                break;
            case "STOR" or "STOU":
                await STOR(argument, unique: word == "STOU");
                break;
            case "APPE":
                await APPE(argument);
                break;
            case "LIST":
                await LIST(_currentDir);
                break;
            case "NLST":
                await NLST(argument);
                break;
            default:
                Reply("500 Unknown Command.", UnknownCommand, true, 500, word, argument);
                break;
        }
    }

    private void USER(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return;
        _connuser = name;
        _currentperms = null;
        SendMessage("331 Password required!");
    }

    private async Task PASS(string? password)
    {
        if (_connuser is not { } name)
        {
            SendMessage("503 Invalid User Name");
            return;
        }
        byte[] given = Encoding.ASCII.GetBytes(HelperFunctions.SHA1Hash(Needed(password)));
        FTPUser? user = serv.Users[name];
        if (!await serv.Logins.Check(clientAddress, () => Task.FromResult(HasPassword(user, given))) || user is null)
        {
            Reply("530 Authentication Failed!", UserConnect, false, 530, "none");
            return;
        }
        _currentDir = "/";
        _connuser = name;
        _currentperms = user.Permissions; // another name may have come while this login waited
        _localpath = user.Startupdir is null or "" or "/" ? serv.StartupDir : user.Startupdir;
        Log(UserConnect, true, 230, "none");
        SendMessage("230 Authentication Successful");
    }

    private void REIN()
    {
        _connuser = null;
        _currentperms = null;
        Reply("200 Connection reinitialized", ConnectionReinitialize, true, 200);
    }

    private void QUIT()
    {
        SendMessage("221 FTP server signing off");
        Disconnect();
    }

    private void FEAT()
    {
        SendMessage("  SIZE");
        SendMessage("  MDTM");
        Reply("211 Feature list end", FeatureList, true, 211);
    }

    // With either type, every transfer is byte for byte.
    private void TYPE(string argument)
    {
        string type = argument.Trim().ToUpperInvariant();
        bool isKnown = type is "A" or "I";
        Reply(isKnown ? $"200 Type {type} Accepted." : "500 Unknown Type.", ChangeType, isKnown, 200, type);
    }

    private void OPTS(string argument)
    {
        string option = argument.ToUpperInvariant();
        bool isKnown = option is "UTF8 ON" or "UTF8 OFF";
        if (isKnown)
            _utf8 = option == "UTF8 ON";
        Reply(
            !isKnown ? "504 Unrecognised option"
                : _utf8 ? "200 UTF-8 Enabled"
                : "200 UTF-8 Disabled",
            OptionReceived,
            isKnown,
            200,
            option
        );
    }

    private void Reply(string reply, FTPLogEventType type, bool success, int loggedCode, params string?[] arguments)
    {
        SendMessage(reply);
        Log(type, success, loggedCode, arguments);
    }

    private void Log(FTPLogEventType type, bool success, int code, params string?[] arguments) =>
        serv.Log(new FTPLogEventArgs(type, _connuser, success, code, arguments));

    private void NoteSignOfLife() => Volatile.Write(ref lastSignOfLife, Stopwatch.GetTimestamp());

    private static bool HasPassword(FTPUser? user, byte[] hash) =>
        user is not null
        && CryptographicOperations.FixedTimeEquals(hash, Encoding.ASCII.GetBytes(user.SHA1Password ?? ""));

    private static string Needed(string? argument) =>
        argument ?? throw new ProtocolViolationException("The command needs an argument.");

    // Disposing a socket that is still being read would reset the connection, and the client might lose our last reply.
    private static void Close(Socket socket)
    {
        try
        {
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException) { } // closed already
        socket.Dispose();
    }
}
