using System;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Newtonsoft.Json.Linq;
using Xunit;

namespace FOZ.UnitTests;

public sealed class BackendTests : GameTest
{
    private const string Source = """
        public class Tools
        {
            public static int Dump()
            {
                Log.Warning("dumped {");
                return 7;
            }
            public SceneObject Circle()
            {
                return new SceneObject("Round");
            }
            private void Hidden()
            {
            }
        }
        """;

    private readonly StandInServer server = new();

    public BackendTests() => DreamFactory.Settings = new DreamFactoryConfig { apiURL = $"http://{server.Address}/" };

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void SpecialCharactersInALoginAreEscaped()
    {
        server.Answer = _ =>
            (
                200,
                """{"$type":"System.IO.FileInfo, System.IO","session_token":"t","id":5,"last_login_date":"2024-03-05 14:07:09"}"""
            );
        using var login = DreamFactory.Authenticate("a@b", "pä\"ss", "key");
        RunUntil(login);
        var call = Assert.Single(server.Calls);
        Assert.Equal(("POST /api/v2/user/session", "key"), (call.Line, call.Headers["X-DreamFactory-API-Key"]));
        Assert.Equal("{\"email\":\"a@b\",\"password\":\"p\\u00e4\\\"ss\"}", call.Body);
        Assert.Equal(("t", "5"), (login.Result!.session_token, login.Result.id));
    }

    [Theory]
    [InlineData(200, "12", null)]
    [InlineData(200, "twelve", typeof(DreamFactory.TypeException))]
    [InlineData(400, "duplicate", typeof(DreamFactory.HttpException))]
    [InlineData(302, "12", typeof(DreamFactory.HttpException))]
    public void FailedRequestsKeepTheirError(int status, string body, Type? error)
    {
        server.Answer = _ => (status, body);
        using var request = DreamFactory.Put<int>([1, 2], "key", "db", "/x");
        RunUntil(request);
        Assert.Equal((error, error is null), (request.Error?.GetType(), request.Success));
        Assert.Equal("raw", Assert.Single(server.Calls).Headers["Content-Type"]);
    }

    [Theory]
    [InlineData("", "No backend")]
    [InlineData("http://192.0.2.1/", "https")]
    public void RemoteScriptsRequireASecureServer(string address, string message)
    {
        DreamFactory.Settings.apiURL = address;
        Assert.Contains(message, Assert.Throws<InvalidOperationException>(RemoteActions.Refresh).Message);
    }

    [Fact]
    public void PublicScriptMethodsBecomeActionsThatReportResults()
    {
        server.Answer = call =>
            (
                200,
                call.Line switch
                {
                    "POST /api/v2/user/session" => """{"session_token":"t"}""",
                    "GET /api/v2/files/remote_actions/" => """{"resource":[{"path":"remote_actions/tools.cs"}]}""",
                    _ => call.Headers.ContainsKey("X-DreamFactory-Session-Token") ? Source : "",
                }
            );
        ILogHandler handler = EngineLog.Handler;
        RemoteActions.Refresh();
        RunUntil(Wait.Until(() => DevelopmentConsole.Actions.Count > 0));
        Assert.Equal(["Tools.Dump", "Tools.Circle", "(Refresh Actions)"], DevelopmentConsole.Actions.Keys);

        JToken dump = Report(DevelopmentConsole.Actions["Tools.Dump"]);
        Assert.Equal((true, 7), ((bool)dump["Success"]!, (int)dump["Result"]!));
        Assert.Contains("Warning\t\tdumped {\n", (string?)dump["Log"]);
        Assert.Contains("Round", (string?)Report(DevelopmentConsole.Actions["Tools.Circle"])["Result"]);

        JToken broken = Report(() =>
            new Coroutiner("Test").StartCoroutine(RemoteActions.RunAction("A.B", "class A\n{ oops }"))
        );
        Assert.False((bool)broken["Success"]!);
        Assert.Contains("(2) '{ oops }': ", (string?)broken["Log"]);
        Assert.Same(handler, EngineLog.Handler);
    }

    [Fact]
    public void ALongRunOfBlanksDoesNotStopTheMethodFinder() =>
        Assert.Equal(
            ["public A.B"],
            ScriptRunner
                .GetMethods(
                    $"public void Early()\nclass A : B, C\ncase One:{new string(' ', 60)}// one\n  public void B()\r\n"
                )
                .Select(m => m.ToString())
        );

    private static void RunUntil(WaitObject wait)
    {
        EnterMainThread();
        RunUntilDone(Await());

        async Task Await() => await wait;
    }

    private JToken Report(Action run)
    {
        server.Calls.Clear();
        run();
        RunUntil(Wait.Until(() => !server.Calls.IsEmpty));
        Assert.Equal("POST /api/v2/remote_action_results/_table/results", server.Calls.Single().Line);
        return JObject.Parse(server.Calls.Single().Body)["resource"]![0]!;
    }
}
