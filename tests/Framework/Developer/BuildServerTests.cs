using System;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using JUXFramework;
using Newtonsoft.Json.Linq;
using Xunit;

namespace FOZ.UnitTests;

public sealed class BuildServerTests : DeveloperTest
{
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    private readonly StandInServer server = new();

    public BuildServerTests() => JenkinsRequest.ConfigureAuth(server.Address, "me", "to/k@en");

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void AJobIsReadFromTheServerAndItsBuildsCanBeCancelled()
    {
        server.Answer = _ =>
            (
                200,
                $$$"""
                {"name":"game","description":{"$type":"System.Collections.ArrayList"},"actions":[null,{},{"_class":"hudson.model.ParametersDefinitionProperty",
                "parameterDefinitions":[{"name":"n","defaultParameterValue":{"value":"8"}},{"name":"text","defaultParameterValue":{"value":"x"}}]}],
                "lastBuild":{"id":"12","displayName":"#12","fullDisplayName":"game #12","url":"http://{{{server.Address}}}/job/game/12/",
                "actions":[{"_class":"hudson.model.CauseAction","causes":[{}]}]}}
                """
            );
        JenkinsJob job = Read(new JenkinsJob("game", 1));
        var definitions = job.actions!.First<JenkinsParameterDefinitionAction>()!;
        Assert.Equal([8, 3, 3], new[] { "n", "text", "none" }.Select(name => definitions.Get(name, 3)));
        Assert.IsType<JObject>(job.description);

        server.Answer = call => (call.Line.EndsWith("/stop", StringComparison.Ordinal) ? 302 : 200, ""); // the server redirects to the build's page
        Assert.Equal(302, Send(job.lastBuild!.Cancel()).ResponseCode);
        Read(job.lastBuild.console);
        Assert.Equal(
            ["GET /job/game/api/json?depth=1&", "POST /job/game/12/stop", "GET /job/game/12/consoleText"],
            server.Calls.Select(call => call.Line)
        );
        Assert.All(server.Calls, call =>
            Assert.Equal(
                "Basic " + Convert.ToBase64String(Encoding.UTF8.GetBytes("me:to/k@en")),
                call.Headers["Authorization"]
            )
        );
    }

    [Fact]
    public void AllBuildsSortNewestFirst()
    {
        server.Answer = _ => (200, """{"allBuilds":[{"timestamp":100},{"timestamp":300},{"timestamp":200}]}""");
        Assert.Equal(
            [300L, 200L, 100L],
            Read(new JenkinsAllBuilds("game")).builds!.Order().Select(build => build.timestamp)
        );
        server.Answer = _ => (200, "<html>");
        Assert.Empty(Read(new JenkinsAllBuilds("game")).builds!);
    }

    [Fact]
    public void AScriptIsEscapedOnceAndTheTokenIsNeverLogged()
    {
        server.Answer = _ => (404, "no");
        var agent = new JenkinsComputer { displayName = "mac" };
        Assert.Equal(404, Send(agent.Script("print 1+1")).ResponseCode);
        Assert.Equal("json=&script=print+1%2B1", server.Calls.Single().Body);
        Assert.Equal("no", Send(agent.host).address);
        Assert.DoesNotContain(Logged, line => line.Contains("me:"));
    }

    [Fact]
    public void APostTimesOutWhenTheServerIsSilent()
    {
        using var deaf = new TcpListener(System.Net.IPAddress.Loopback, 0);
        deaf.Start();
        string address = $"http://me:token@{(IPEndPoint)deaf.LocalEndpoint}/";
        Assert.False(Finish(() => new JenkinsPost(address, [], "").SendRequest(new CancellationToken(canceled: true))));
        var post = new JenkinsPost(address, [], "") { Patience = TimeSpan.FromMilliseconds(20) };
        Assert.DoesNotContain("token", Assert.Throws<TimeoutException>(() => Finish(() => post.SendRequest())).Message);
    }

    [Theory]
    [InlineData("https://ci", "https://ci/job", "https://u:t@ci/job")]
    [InlineData("ci", "http://ci.elsewhere.example/job", "http://ci.elsewhere.example/job")]
    public void OnlyTheServerGetsTheLogin(string address, string url, string expected) =>
        Assert.Equal(expected, new JenkinsConfiguration(address, "u", "t").AuthorizeUrl(url));

    private static T Read<T>(T request)
        where T : JenkinsRequest
    {
        Assert.True(Finish(() => request.CheckInternetAndSendRequest(request.GetURL(), patience, default, null)));
        return request;
    }

    private static T Send<T>(T post)
        where T : JenkinsPost
    {
        post.Patience = patience;
        Assert.True(Finish(() => post.SendRequest()));
        return post;
    }
}
