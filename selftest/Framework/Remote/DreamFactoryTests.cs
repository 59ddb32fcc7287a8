/*
 * Sends the same record through Put, Post, Delete, Get and Patch of DreamFactory. All but Post go
 * through AfterPost, which runs Post first so that there is a record to act on. Post also calls
 * TestBackend.Require, which sets the address or skips the test.
 */
using System;
using System.Collections;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("DreamFactoryTests", 0, TestDomain.Editor)]
public sealed class DreamFactoryTests
{
    private const string serviceName = "juxframework_dreamfactory_tests",
        path = "_table/dummy_collection",
        _id = "test",
        timestamp = "";
    private const string json =
        "\r\n\t\t{\r\n\t\t\t\"resource\":[\r\n\t\t\t\t{ \"_id\":\""
        + _id
        + "\", \"timestamp\":\""
        + timestamp
        + "\" }\r\n\t\t\t]\r\n\t\t}";

    private static string? apiKey => TestBackend.ApiKey;

    [Test]
    private IEnumerator Put() =>
        AfterPost(() =>
        {
            EngineLog.Log(json);
            return DreamFactory.Put<string>(json, apiKey, serviceName, path);
        });

    [Test]
    private IEnumerator Post()
    {
        TestBackend.Require();
        using var request = DreamFactory.Post<string>(json, apiKey, serviceName, path);
        yield return request;
        // The tests share one _id, so the record may remain from an earlier one. That refusal is
        // accepted; another error fails the test.
        if (!request.Success)
            request
                .Error!.Message.Should()
                .Contain("duplicate key", "only a record that already exists may be refused");
    }

    [Test]
    private IEnumerator Delete() => AfterPost(() => DreamFactory.Delete<string>(json, apiKey, serviceName, path));

    [Test]
    private IEnumerator Get() => AfterPost(() => DreamFactory.Get<string>(apiKey, serviceName, path));

    [Test]
    private IEnumerator Patch() => AfterPost(() => DreamFactory.Patch<string>(json, apiKey, serviceName, path));

    /// <summary>
    /// Takes a function instead of a finished request, so that the request is built only after Post
    /// has run and Require has set the address.
    /// </summary>
    private IEnumerator AfterPost(Func<Request<string>> send)
    {
        yield return Post();
        using var request = send();
        yield return request;
        request.Error.Should().BeNull();
    }
}
