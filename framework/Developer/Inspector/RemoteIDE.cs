using System;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Principal;
using System.Text;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>
/// Shows the running game in a developer's browser: scenes, fields, cameras, the log and a console. Routes run on
/// worker threads and hand whatever touches the engine to the main thread, after they have read their request to its
/// end.
/// </summary>
public sealed partial class RemoteIDE : Component, WebServer.IAuthentication
{
    public const string PagePath = "RemoteIDE/index";

    private const string TagGroup = nameof(RemoteIDE);

    private SceneCamera remoteCamera = null!;
    private WebServer? server;
    private CameraTexture? cameraTexture;
    private string? secret;

    internal bool IsListening => server is not null;

    /// <summary>
    /// Any name will do; the password is the secret of the developer settings. Without a secret nobody gets in.
    /// </summary>
    public Task<bool> IsAuthenticated(IPrincipal? identity, string hostAddress) =>
        Task.FromResult(
            !string.IsNullOrEmpty(secret)
                && identity?.Identity is HttpListenerBasicIdentity login
                && CryptographicOperations.FixedTimeEquals(Digest(login.Password), Digest(secret))
        );

    protected override void OnStarted()
    {
        remoteCamera = SceneObject.AddComponent<SceneCamera>();
        remoteCamera.Enabled = false;
        remoteCamera.Clear = CameraClear.Color;
        remoteCamera.ClearColor = new Color(1f, 0f, 1f);
        cameraTexture = new CameraTexture();

        DeveloperSettings settings = DeveloperSettings.Load();
        secret = settings.secret;
        try
        {
            server = new WebServer(settings.httpPort, this);
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            EngineLog.Warning($"The inspector could not open port {settings.httpPort}: {error.Message}");
            return;
        }
        AddRoutes(server);
        EngineLog.Log($"The inspector is at http://localhost:{settings.httpPort}/");
    }

    protected override void OnDestroyed()
    {
        server?.Stop();
        cameraTexture?.Dispose();
    }

    private void AddRoutes(WebServer routes)
    {
        routes["/hierarchy", "POST"] = Hierarchy;
        routes["/apply"] = Apply;
        routes["/apply", "POST"] = Apply; // browsers send no body with a GET
        routes["/inspect"] = Inspect;
        routes["/hierarchy/delete"] = Delete;
        routes["/capture"] = Capture;
        routes["/"] = Page;
        routes["/log"] = ReadLog;
        routes["/run", "POST"] = Run;
        routes["/cameras", "POST"] = ListCameras;
        routes["/look"] = Look;
        routes["/move"] = Move;
        routes["/camera"] = ChooseCamera;
    }

    private static async Task<Response?> Page(Request request)
    {
        Response page = await Response.AsResource(PagePath);
        page.Headers["X-Frame-Options"] = "DENY"; // inside a foreign page, a developer could be led to press its buttons
        return page;
    }

    private static async Task<Response?> Run(Request request)
    {
        await ScriptConsole.Run(await request.ReadText(), () => Bug.SetTag("codeRan", "true", TagGroup));
        return Response.OK;
    }

    /// <summary>
    /// Runs work on the main thread for a request that expects no result. A failure is logged, and the response is the
    /// same.
    /// </summary>
    private static async Task<Response?> Act(Action work)
    {
        await ZorvThread.Invoke(work);
        return Response.OK;
    }

    // Digests are equally long, so the comparison doesn't even tell the secret's length.
    private static byte[] Digest(string text) => SHA256.HashData(Encoding.UTF8.GetBytes(text));
}
