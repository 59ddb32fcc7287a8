using System;
using System.Collections.Generic;
using System.IO;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;
using Debug = JUXFramework.ThreadSafe.Debug;

namespace FOZ.UnitTests;

public sealed class WebRequestTests : HeadlessTest
{
    private const float Patience = 120f; // seconds, since a busy machine may take long to answer

    private readonly TcpListener server = new(System.Net.IPAddress.Loopback, 0);
    private readonly string address;
    private string heard = "";

    public WebRequestTests()
    {
        server.Start();
        address = $"127.0.0.1:{((System.Net.IPEndPoint)server.LocalEndpoint).Port}/thing";
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(200, "hello", "hello")]
    [InlineData(204, "", "")]
    [InlineData(404, "gone", null)]
    [InlineData(500, "", null)]
    public void OnlyASuccessfulResponseReachesTheCallback(int code, string body, string? expected)
    {
        Answer(code, body);
        string? text = null;
        Assert.Equal(
            expected is not null,
            RunUntilDone(
                new WebRequest("http://" + address, Patience).SendRequest(default, (_, _, got, _) => text = got)
            )
        );
        Assert.Equal(expected, text);
    }

    [Theory]
    [InlineData(false)] // accepts the connection and says nothing
    [InlineData(true)]
    public void ASilentOrMissingServerFailsWithoutThrowing(bool refuses)
    {
        if (refuses)
            server.Stop();
        Assert.False(RunUntilDone(new WebRequest("http://" + address, 1.9f).SendRequest()));
    }

    [Fact]
    public void AMalformedAddressFailsWithoutRevealingItsLogin()
    {
        Assert.False(RunUntilDone(new WebRequest("http://ann:safe@two words/", Patience).SendRequest()));
        Assert.Equal("two words/", WebRequest.WithoutLogin("http://ann:safe@two words/"));
    }

    [Fact]
    public void ALoginGoesIntoTheHeaderAndStaysOutOfTheLog()
    {
        Answer(404, "");
        var log = new List<string>();
        void Listen(LogKind kind, string message, string trace) => log.Add(message);
        bool was = Debug.isDebugBuild;
        Debug.isDebugBuild = true;
        EngineLog.MessageLogged += Listen;
        try
        {
            RunUntilDone(
                new WebRequest("http://ann:s%40fe@" + address, WebRequest.RequestType.PATCH, "", Patience).SendRequest()
            );
        }
        finally
        {
            EngineLog.MessageLogged -= Listen;
            Debug.isDebugBuild = was;
        }
        Assert.StartsWith("PATCH /thing", heard);
        Assert.Contains("Authorization: Basic " + Convert.ToBase64String("ann:s@fe"u8), heard);
        Assert.StartsWith($"WebRequest to url 'http://{address}' failed | ResponseCode: 404", Assert.Single(log));
    }

    [Fact]
    public void ACancelledRequestCannotBeSentAgain()
    {
        var request = new WebRequest("http://" + address, Patience);
        Assert.False(RunUntilDone(request.SendRequest(new CancellationToken(canceled: true))));
        Assert.False(server.Pending());
        Assert.Equal("A request has already been sent", request.SendRequest().Exception!.InnerException!.Message);
    }

    private void Answer(int code, string body) =>
        Task.Run(async () =>
        {
            using TcpClient client = await server.AcceptTcpClientAsync();
            using var reader = new StreamReader(client.GetStream());
            while (await reader.ReadLineAsync() is { Length: > 0 } line)
                heard += line + "\n";
            await client
                .GetStream()
                .WriteAsync(
                    Encoding.UTF8.GetBytes(
                        $"HTTP/1.1 {code} X\r\nConnection: close\r\nContent-Length: {body.Length}\r\n\r\n{body}"
                    )
                );
        });
}
