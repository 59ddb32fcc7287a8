/*
 * Uploads a folder holding one short note with RemoteActions, then requests the zip named after
 * RemoteActions.Identifier through DreamFactory and expects no error.
 */
using System.Collections;
using System.IO;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("RuzActionsTests", 0, TestDomain.Editor)]
public sealed class RuzActionsTests
{
    // An upload doesn't report whether it succeeded, so the test asks the backend for the file.
    [Test]
    private IEnumerator Test1()
    {
        if (!DebugSession.IsAllowed)
            TestBackend.Skip("only a development build uploads.");
        // Skip and Require end the test by throwing, so without a backend nothing is written or
        // uploaded, and past this line the key is neither null nor empty.
        TestBackend.Require();
        Config.Get<RemoteActionsConfig>().filesAPIKey = TestBackend.ApiKey!;
        string folder = Path.Combine(Folders.Data, "upload");
        Folders.WriteWhole(Path.Combine(folder, "note.txt"), "Nothing of a player's".ToBytes());
        RemoteActions.Upload(folder);

        using var stored = DreamFactory.Get<string>(
            TestBackend.ApiKey,
            "files",
            "remote_actions",
            "results",
            RemoteActions.Identifier + ".zip"
        );
        yield return stored;
        stored.Error.Should().BeNull();
    }
}
