using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;
using static JUXFramework.ISavedGameClient;

namespace FOZ.UnitTests;

public sealed class PlayGamesStorageTests : HeadlessTest
{
    private static readonly DateTime noon = new(2024, 3, 5, 12, 0, 0, DateTimeKind.Utc);

    private readonly Service service = new();
    private readonly GooglePlayRemoteStorage store;
    private bool hasClient = true;

    /// <summary>
    /// The lambda reads hasClient whenever it is called, so a test can still take the service away
    /// after the store has been built.
    /// </summary>
    public PlayGamesStorageTests() =>
        store = new GooglePlayRemoteStorage(new NativePlatform(DispatchProxy.Create<INativeServices, SignedIn>()), () =>
            hasClient ? service : null
        );

    /// <summary>
    /// Fetches the list anew at each access, so a handle that is needed later has to be kept in a
    /// variable.
    /// </summary>
    private List<ISaveFileHandle> Files => Run(store.GetSaveFilesAsync).files;

    [Fact]
    public void ABackupAndItsPictureAreSavedLoadedAndDeletedTogether()
    {
        Assert.Equal(ERemoteTaskStatus.Success, Save().status);
        // A picture without its backup must not be listed, while a backup whose description can't
        // be parsed is, with the raw text and the service's own time.
        service.Games["stray_img"] = ("Image File", []);
        service.Games["foreign"] = ("Not JSON", [9]);

        Assert.Equal(
            [("farm", "manual_save", noon), ("foreign", "Not JSON", DateTime.UnixEpoch)],
            Files.Select(file => (file.Name, file.Description, file.CreationTime))
        );
        var farm = Files[0];
        Assert.Equal([1, 2], Run(() => store.LoadAsync(farm)).data);
        RunUntilDone(farm.LoadScreenshotAsync());
        Assert.Equal(16, farm.Screenshot!.Width);

        Run(() => store.DeleteAsync(farm));
        Assert.Equal(["foreign", "stray_img"], service.Games.Keys.Order());
    }

    [Theory]
    [InlineData("farm", Status.TimeoutError, ERemoteTaskStatus.TimeoutError, "remote_save_error_timeout")]
    [InlineData("farm", Status.BadInputError, ERemoteTaskStatus.OtherError, "remote_save_error_bad_input")]
    [InlineData("farm_img", Status.TimeoutError, ERemoteTaskStatus.ScreenshotError, "remote_save_error_timeout")]
    public void AFailureReportsTheStepThatFailed(string game, Status answer, ERemoteTaskStatus status, string message)
    {
        // The backup must exist before Failing is set, or there would be no handle to delete.
        Save();
        var file = Files[0];
        service.Failing = (game, answer);
        // A failure at "farm_img" changes the status to ScreenshotError, but the message still
        // tells the cause, here the timeout.
        Assert.All<RemoteTaskResult>([Save(), Run(() => store.DeleteAsync(file))], result =>
            Assert.Equal((status, message), (result.status, result.message))
        );
    }

    [Fact]
    public void WithoutTheServiceEveryOperationFails()
    {
        hasClient = false;
        Assert.All<RemoteTaskResult>([Save(), Run(store.GetSaveFilesAsync)], result =>
            Assert.Equal(ERemoteTaskStatus.AuthenticationError, result.status)
        );
    }

    /// <summary>
    /// Takes a delegate rather than a task, so that the operation starts only after this thread has
    /// become the main one.
    /// </summary>
    private static T Run<T>(Func<Task<T>> operation)
    {
        EnterMainThread();
        return RunUntilDone(operation());
    }

    private SaveResult Save() => Run(() => store.SaveAsync("farm", "manual_save", [1, 2], noon, new Texture(16, 9)));

    /// <summary>Says yes to whatever is asked; the store only asks whether the player is signed in.</summary>
    public class SignedIn : DispatchProxy
    {
        protected override object Invoke(MethodInfo? targetMethod, object?[]? args) => true;
    }

    /// <summary>Answers a frame later, as the real service never answers at once.</summary>
    private sealed class Service : ISavedGameClient
    {
        public Dictionary<string, (string Description, byte[] Data)> Games { get; } = [];
        /// <summary>
        /// By default Game is null, which matches no filename, so every call succeeds.
        /// </summary>
        public (string Game, Status Answer) Failing { get; set; }

        /// <summary>
        /// Opening an unknown name succeeds with a null description and adds nothing to Games; an
        /// entry first appears in CommitUpdate.
        /// </summary>
        public void Open(string filename, Action<Status, Metadata?> callback) =>
            MainThread.Post(() =>
                callback(filename == Failing.Game ? Failing.Answer : Status.Success, Describe(filename))
            );

        public void ReadData(Metadata opened, Action<Status, byte[]?> callback) =>
            MainThread.Post(() => callback(Status.Success, Games[opened.Filename].Data));

        public void CommitUpdate(Metadata opened, string description, byte[] data, Action<Status, Metadata?> callback)
        {
            // Stored at once, but answered through Open, so the answer follows Failing here too.
            Games[opened.Filename] = (description, data);
            Open(opened.Filename, callback);
        }

        public void FetchAll(Action<Status, List<Metadata>?> callback) =>
            MainThread.Post(() => callback(Status.Success, [.. Games.Keys.Select(Describe)]));

        public void Delete(Metadata opened) => Games.Remove(opened.Filename);

        /// <summary>
        /// The time is fixed, so the noon that the first test expects can only come from what the
        /// store itself has saved.
        /// </summary>
        private Metadata Describe(string name) =>
            new(name, Games.GetValueOrDefault(name).Description, DateTime.UnixEpoch);
    }
}
