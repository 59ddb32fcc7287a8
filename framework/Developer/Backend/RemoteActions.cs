using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Offers the public methods of the scripts on the backend as actions in the <see cref="DevelopmentConsole"/>, and
/// posts the result of each run. It starts on first use; use it on the main thread only.
/// </summary>
public static class RemoteActions
{
    private const string RefreshAction = "(Refresh Actions)",
        FileService = "files";
    private const int CompressionLevel = 9;

    private static readonly List<string> methods = [];
    private static Coroutiner? coroutiner;
    private static Routine? refreshing;

    static RemoteActions() =>
        ShutDown.Add(() =>
        {
            methods.Clear();
            coroutiner = null;
            refreshing = null;
            Identifier = null;
        });

    public class ActionResult
    {
        public string? Method,
            ZorvID,
            ZorvShortID;
        public DateTime Ran;
        public float RunTime;
        public string? Log;
        public object? Result;
        public bool Success;
    }

    public class FileList
    {
        public List<Resource> resource = [];
    }

    public class Resource
    {
        public string? path,
            content_type,
            last_modified;
        public int content_length;
        public string? name,
            type;
    }

    /// <summary>The name of the current run and of the files it uploads.</summary>
    public static string? Identifier { get; set; }

    private static RemoteActionsConfig Keys => Config.Get<RemoteActionsConfig>();

    /// <exception cref="InvalidOperationException">
    /// There is no backend, or none that scripts could safely come from.
    /// </exception>
    public static void Refresh()
    {
        // Anyone who can change a script in transit can run code here.
        if (DreamFactory.Settings.URL is { IsLoopback: false, Scheme: not "https" })
            throw new InvalidOperationException("Scripts are only fetched over https, or from this machine.");
        coroutiner ??= new Coroutiner(nameof(RemoteActions), destroyOnLoad: false);
        coroutiner.StopStartCoroutine(ref refreshing, FetchActions());
    }

    public static IEnumerator RunAction(string method, string code)
    {
        Begin();
        DevelopmentConsole.Hide();
        yield return Wait.Seconds(0.5f);
        DevelopmentConsole.Show();
        yield return Wait.Seconds(0.5f);

        ActionResult result = RunCaptured(method, code);
        yield return Wait.Seconds(1f);
        if (result.Success)
            EngineLog.Log("[ACTION] Succeeded " + method);
        yield return SubmitResult(result);
    }

    public static IEnumerator SubmitResult(ActionResult result)
    {
        Begin();
        using var post = DreamFactory.Post<string>(
            $"{{\"resource\":[{ToJson(result)}]}}",
            Keys.ResultsAPIKey,
            "remote_action_results",
            "_table/results"
        );
        yield return post;
        if (post.Success)
        {
            EngineLog.Log($"[ACTION] {result.Method} Uploaded!");
            yield break;
        }
        EngineLog.Exception(post.Error!);
        EngineLog.Error($"[ACTION] {result.Method} Failed to upload");
    }

    /// <summary>Compresses a folder with everything below it.</summary>
    public static byte[] Zip(string path)
    {
        var archive = new SharpZip();
        archive.AddFolder(path);
        return archive.Compress(CompressionLevel)?.Bytes.ToArray() ?? [];
    }

    public static void Upload(string path) => Upload(Zip(path));

    /// <summary>
    /// Blocks the calling thread until the upload has ended, and doesn't report whether it succeeded.
    /// </summary>
    public static void Upload(byte[] bytes)
    {
        Begin();
        using var post = DreamFactory.Post<string>(
            bytes,
            Keys.FilesAPIKey,
            FileService,
            "remote_actions",
            "results",
            Identifier + ".zip"
        );
        post.Await();
    }

    private static void Begin()
    {
        if (coroutiner is null)
            Refresh();
    }

    private static IEnumerator FetchActions()
    {
        methods.ForEach(DevelopmentConsole.UnregisterAction);
        methods.Clear();

        string key = Keys.FilesAPIKey;
        DeveloperSettings account = DeveloperSettings.Load();
        using var login = DreamFactory.Authenticate(account.backendEmail ?? "", account.backendPassword ?? "", key);
        yield return login;
        if (login.Result is not { session_token.Length: > 0 } session)
            yield break;

        using var listing = DreamFactory.Get<FileList>(key, session, FileService, "remote_actions/");
        yield return listing;
        if (listing.Result is not { } files)
            yield break;

        foreach (Resource entry in files.resource)
        {
            using Request<string>? script = Fetch(entry, key, session);
            yield return script;
            if (script is { Success: true, Result: { } code })
                Register(code);
        }
        DevelopmentConsole.UnregisterAction(RefreshAction);
        DevelopmentConsole.RegisterAction(RefreshAction, Refresh);
    }

    private static Request<string>? Fetch(Resource entry, string key, DreamFactoryLogin session)
    {
        try
        {
            Request<string> script = DreamFactory.Get<string>(key, session, FileService, entry.path);
            script.LoggingLevel = RequestLogLevel.IgnoreNetworkError;
            return script;
        }
        catch (Exception error)
        {
            EngineLog.Exception(error); // one bad entry doesn't hide the others
            return null;
        }
    }

    private static void Register(string code)
    {
        foreach (ScriptRunner.Method method in ScriptRunner.GetMethods(code).Where(method => method.Access == "public"))
        {
            string name = $"{method.ClassName}.{method.Name}";
            methods.Add(name);
            DevelopmentConsole.RegisterAction(name, () => coroutiner!.StartCoroutine(RunAction(name, code)));
        }
    }

    // Contains no waits, so that the log captures of two runs never overlap.
    private static ActionResult RunCaptured(string method, string code)
    {
        var result = new ActionResult
        {
            Method = method,
            ZorvID = ZorvID.ID,
            ZorvShortID = ZorvID.ShortID,
            Ran = DateTime.Now,
        };
        long start = System.Diagnostics.Stopwatch.GetTimestamp();
        ILogHandler before = EngineLog.Handler;
        var capture = new StringBuilderLogHandler(before);
        EngineLog.Handler = capture;
        try
        {
            var runner = new ScriptRunner(code);
            Identifier = string.Create(
                CultureInfo.InvariantCulture,
                $"{ZorvID.ID}_{method}_{DateTime.Now:yyyy-MM-dd--HH-mm-ss}"
            );
            EngineLog.Log("[ACTION] Running " + method);
            result.Success = runner.Run(method, out result.Result);
        }
        finally
        {
            EngineLog.Handler = before;
        }
        result.RunTime = (float)System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalSeconds;
        result.Log = capture.ToString();
        return result;
    }

    // A script may return anything, such as a scene object, whose members refer to each other in circles.
    private static string ToJson(ActionResult result)
    {
        try
        {
            return JSONWriter.ToJson(result);
        }
        catch (Exception error) when (error is SystemException or System.Reflection.TargetInvocationException)
        {
            result.Result = result.Result?.ToString();
        }
        return JSONWriter.ToJson(result); // not inside the catch, which still runs on the exhausted stack
    }
}
