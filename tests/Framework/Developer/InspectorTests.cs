using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using System.Text;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Newtonsoft.Json.Linq;
using Xunit;
using Debug = JUXFramework.ThreadSafe.Debug;

namespace FOZ.UnitTests;

public sealed class InspectorTests : DeveloperTest
{
    private const string Login = "Authorization: Basic bWU6b3BlbiBzZXNhbWU="; // me:open sesame

    private RemoteIDE inspector = null!;
    private int port;

    public InspectorTests()
    {
        RemoteIDE.OnStartup();
        Open("open sesame");
    }

    [Theory]
    [InlineData("GET /log", "", "401 WebServerException: Not authorized")]
    [InlineData("GET /nothing", "Authorization: Basic bWU6b3Blbg==", "401 WebServerException: Not authorized")]
    [InlineData("GET /log", "Authorization: Basic %%%", "401")]
    [InlineData("GET /log", Login, "200 OK")]
    [InlineData("GET /log/", Login, "404 WebServerException: GET:/log/ not found")]
    [InlineData("GET /run", Login, "404 WebServerException: GET:/run not found")]
    [InlineData("GET", Login, "400")]
    [InlineData("POST /run", Login + "\r\nTransfer-Encoding: chunked", "411")]
    [InlineData("POST /run", Login + "\r\nOrigin: http://elsewhere.example", "403")]
    [InlineData("GET /hierarchy/delete", Login + "\r\nUser-Agent: Mozilla/5.0", "403")] // a picture on a foreign page
    [InlineData("GET /log", Login + "\r\nUser-Agent: Mozilla/5.0\r\nX-Requested-With: inspector", "200")]
    public void OnlyTheDeveloperGetsAnswers(string line, string headers, string status) =>
        Assert.StartsWith("HTTP/1.1 " + status, Ask(line, "", headers));

    [Fact]
    public void WithoutASecretNobodyGetsIn()
    {
        Open("");
        Assert.Contains("WWW-Authenticate: Basic", Ask("GET /log", "", "Authorization: Basic bWU6")); // me:
    }

    [Theory]
    [InlineData(false, "secret", false)]
    [InlineData(true, "", false)]
    [InlineData(true, "secret", true)]
    public void ServersNeedADevelopmentBuildAndASecret(bool isDevelopment, string secret, bool expected)
    {
        EngineObject.DestroyNow(inspector.SceneObject);
        WriteSettings(new { secret, ftpPort = 0 });
        bool before = Debug.isDebugBuild;
        Debug.isDebugBuild = isDevelopment;
        try
        {
            DeveloperServers.Setup();
        }
        finally
        {
            Debug.isDebugBuild = before;
        }
        Assert.Equal(expected, SceneObject.FindFirst<RemoteIDE>() != null);
        Assert.Equal(expected ? Folders.Data : null, DeveloperServers.Ftp?.StartupDir);
    }

    [Fact]
    public void AnObjectIsListedReadChangedAndDeleted()
    {
        var dial = new SceneObject("Truck").AddComponent<Dial>();
        int id = dial.Placement.Id;
        Assert.Contains($$$"""{"recid":{{{id}}},"name":"Truck","w2ui":{"children":[]}}""", Ask("POST /hierarchy"));
        string truck = $"\"#{dial.SceneObject.Id} Truck\"",
            left = $"\"#{dial.wheels[1].Id} Left\"";
        Assert.Equal(
            $$"""{"speed":1.0,"wheels":[{{truck}},{{left}}],"lamps":[{"at":{{left}},"power":1.0}]}""",
            (string?)Assert.Single(Records($"GET /inspect?instanceid={id}"))["json"]
        );

        SceneObject leftWheel = dial.wheels[1];
        Ask(
            $"GET /apply?instanceId={id}&componentId={dial.Id}",
            $$"""{"speed":2.5,"wheels":[{{left}}],"lamps":[{"at":{{left}},"power":3}]}"""
        );
        Assert.Equal((2.5f, leftWheel, 3f), (dial.speed, Assert.Single(dial.wheels), dial.lamps[0].power));
        Assert.Equal(leftWheel, dial.lamps[0].at);
        Assert.StartsWith("HTTP/1.1 200", Ask($"GET /apply?instanceId={id}&componentId={dial.Id}", "{oops"));
        Assert.Contains($"Unable to overwrite {id}:{dial.Id} with '{{oops'", Logged);
        Assert.EndsWith("Unable to locate target", Ask($"GET /apply?instanceId={id}&componentId=-5", "{}"));

        Ask($"GET /hierarchy/delete?instanceid={inspector.Placement.Id}");
        Ask($"GET /hierarchy/delete?instanceid={id}");
        Assert.True(dial == null && inspector != null);
    }

    [Fact]
    public void AStalledRequestDoesNotBlockOthers()
    {
        using var stalled = new TcpClient("127.0.0.1", port);
        stalled
            .GetStream()
            .Write(
                Encoding.ASCII.GetBytes(
                    $"GET /apply HTTP/1.1\r\nHost: localhost\r\n{Login}\r\nContent-Length: 99\r\n\r\n{{"
                )
            );
        Assert.Equal("[Game]", (string?)Records("POST /cameras").Last!["text"]);
    }

    [Fact]
    public void AnIncompleteRequestTimesOut()
    {
        WebServer server = Serve(TimeSpan.FromMilliseconds(20));
        using var client = new TcpClient("127.0.0.1", port) { ReceiveTimeout = 60_000 };
        client.GetStream().Write("GET / HT"u8);
        Assert.Equal(-1, client.GetStream().ReadByte());
        server.Stop();
    }

    [Fact]
    public void AnOversizedRequestBodyIsRefused()
    {
        var request = new Request("/", [], new MemoryStream(new byte[Request.MostBytes + 1]));
        Assert.Equal(
            HttpStatusCode.RequestEntityTooLarge,
            Assert.Throws<WebServer.WebServerException>(() => request.Text).StatusCode
        );
    }

    [Fact]
    public void AnErrorMessageCannotSplitTheResponse()
    {
        WebServer server = Serve(TimeSpan.FromMinutes(1));
        server["/"] = _ => throw new FormatException("a\r\nSet-Cookie: é");
        try
        {
            Assert.StartsWith("HTTP/1.1 500 FormatException: a  Set-Cookie: ", Ask("GET /"));
        }
        finally
        {
            server.Stop();
        }
    }

    [Fact]
    public void QueryNumbersUseADecimalPointInEveryLanguage() =>
        Cultures.Each(() =>
            Assert.Equal(0.5f, new Request("/", new() { ["x"] = "0.5" }, Stream.Null).Query<float>("X"))
        );

    [Fact]
    public void TheFreeCameraTurnsAndMoves()
    {
        Ask("GET /look?x=18&y=NaN");
        Ask("GET /move?y=1");
        Assert.True(Vector3.Distance(new Vector3(-5f, 0f, 0f), inspector.Placement.Position) < 0.001f);
    }

    [Fact]
    public void CapturesThatOverlapKeepTheirOwnSizes()
    {
        using var capture = new CameraTexture();
        RawTexture[] pictures = Finish(() => Task.WhenAll(Take(0.5f), Take(0.2f)));
        Assert.Equal([(640, 360), (256, 144)], pictures.Select(picture => (picture.width, picture.height)));

        Task<RawTexture> Take(float scale)
        {
            capture.Scale = scale;
            return capture.Update();
        }
    }

    [Fact]
    public void TheLogIsBoundedAndKeepsItsIds()
    {
        for (int i = 0; i < RemoteIDE.LogEntriesKept + 10; i++)
            RemoteIDE.OnLog($"line {i}", "", LogKind.Warning);
        JArray all = Records("GET /log?logId=-1");
        int last = (int)all.Last!["recid"]!;
        Assert.Equal(RemoteIDE.LogEntriesKept, all.Count);
        Assert.True(last >= RemoteIDE.LogEntriesKept + 9);
        Assert.Equal("background-color: #ffff99", (string?)all[5]["w2ui"]!["style"]);
        Assert.DoesNotContain(Records($"GET /log?logId={last}"), entry => (int)entry["recid"]! <= last);
    }

    [Theory]
    [InlineData(
        "await MainThread.NextFrame();\nLog.Info($\"main: {MainThread.IsCurrent} {RemoteIDE.TagGroup}\");",
        "main: True RemoteIDE"
    )]
    [InlineData(
        "int a = 1;\nnonsense();\n",
        "<code>\nint a = 1;\n<color=red>nonsense();</color> // Error was raised here\n\n</code>"
    )]
    [InlineData("int a = 1;\nthrow new Exception(\"no\");", "Exception: no\n\n<code>\nint a = 1;\n<color=red>throw")]
    public void TheConsoleAnswersThroughTheLog(string source, string expected)
    {
        Assert.StartsWith("HTTP/1.1 200", Ask("POST /run", source));
        EngineLoop.Advance(0.1f);
        Assert.Contains(expected, string.Join('|', Logged));
    }

    private void Open(string secret)
    {
        do
        {
            if (inspector != null)
                EngineObject.DestroyNow(inspector.SceneObject);
            WriteSettings(new { secret, httpPort = port = FreePort() });
            inspector = new SceneObject("RemoteIDE").AddComponent<RemoteIDE>();
            EngineLoop.Frame(0.01);
        } while (!inspector.IsListening);
    }

    private WebServer Serve(TimeSpan patience)
    {
        while (true)
        {
            try
            {
                return new WebServer(port = FreePort(), null) { Patience = patience };
            }
            catch (SocketException) { }
        }
    }

    private JArray Records(string line) => JArray.Parse(Ask(line).Split("\r\n\r\n", 2)[1]);

    private string Ask(string line, string body = "", string headers = Login) =>
        Finish(() =>
            Task.Run(async () =>
            {
                using var client = new TcpClient("127.0.0.1", port);
                await client
                    .GetStream()
                    .WriteAsync(
                        Encoding.ASCII.GetBytes(
                            $"{line} HTTP/1.1\r\nHost: localhost:{port}\r\nContent-Length: {body.Length}\r\n{headers}".TrimEnd()
                                + "\r\n\r\n"
                                + body
                        )
                    );
                return await new StreamReader(client.GetStream()).ReadToEndAsync();
            })
        );

    private sealed class Dial : Component
    {
        public float speed = 1f;
        public SceneObject[] wheels = [];
        public List<Lamp> lamps = [];

        protected override void OnCreated()
        {
            wheels = [SceneObject, new SceneObject("Left")];
            lamps = [new Lamp { at = wheels[1] }];
        }

        public sealed class Lamp
        {
            public SceneObject? at;
            public float power = 1f;
        }
    }
}
