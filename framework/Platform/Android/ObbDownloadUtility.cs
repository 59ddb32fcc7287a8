using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework.Android;

/// <summary>
/// On Android the content lies in expansion files beside the game, which have to be there before anything else. The
/// desktop game brings its content along, so there is nothing to check.
/// </summary>
public static class ObbDownloadUtility
{
    private const int ApiLevelThatNeedsPermission = 23; // older systems don't ask, and on newer ones a game may read its own folder
    private const string AlertTexts = "LanguageFile/juxframework-language-";

    private static Installation? installation;

    public static bool IsRunningOnAndroid => Installed.Device is not null;
    public static bool ObbExists => File.Exists(GetMainOBBPath());

    /// <summary>Whether the expansion file can be loaded. Only that file contains the asset.</summary>
    public static bool ObbCanLoad => IsRunningOnAndroid && Assets.Load<TextAsset>("OBBExists") is not null;

    private static Installation Installed =>
        installation is { } known && known.Device == AndroidUtilities.Device ? known : installation = Inspect();

    public static string GetMainOBBPath() => GetPath("main");

    public static string GetPatchOBBPath() => GetPath("patch");

    /// <exception cref="UserPermissionGrantDeniedException">
    /// The player won't let the game read the shared storage.
    /// </exception>
    public static async Task<bool> CheckObbExists()
    {
        EnsureRunningOnAndroid();
        if (ObbExists && ObbCanLoad)
            return true;
        if (AndroidUtilities.GetAPILevel() == ApiLevelThatNeedsPermission)
        {
            await RequestPermissionAndThrowOnDeny(Permissions.KEY_READ_EXTERNAL);
            if (ObbExists && ObbCanLoad)
                return true;
        }
        await Wait.RealSeconds(0.5f);
        return ObbExists && ObbCanLoad;
    }

    /// <summary>False means that the game can't run and has to quit. The player has been told why.</summary>
    public static async Task<bool> CheckAndDownload()
    {
        EnsureRunningOnAndroid();
        if (await FindObstacle() is not { } messageKey)
            return true;
        TranslationTable texts = LoadAlertTexts();
        await AlertDialogUtility.Show(texts["menu_error"], texts[messageKey], texts["menu_exit"]);
        return false;
    }

    /// <summary>
    /// Whether the player is signed in to the store that has the files, after being asked to if need be.
    /// </summary>
    public static Task<bool> LoginCheck()
    {
        IAndroidDevice device = EnsureRunningOnAndroid();
        if (device.IsSignedIn)
            return Task.FromResult(true);
        var answer = new TaskCompletionSource<bool>();
        device.SignIn(isSignedIn => answer.TrySetResult(isSignedIn));
        return answer.Task;
    }

    /// <summary>Start-up step.</summary>
    public static void LogBreadcrumbs()
    {
        Bug.Breadcrumb("OBB Path", "OBB Path", GetMainOBBPath());
        Bug.Breadcrumb("OBB Exists", "OBB Exists", ObbExists.ToString());
        Bug.Breadcrumb("OBB Can Load", "OBB Can Load", ObbCanLoad.ToString());
    }

    /// <returns>The key of the message that says why the file is not available; null when it is there.</returns>
    private static async Task<string?> FindObstacle()
    {
        try
        {
            if (await CheckObbExists())
                return null;
            if (!EnsureRunningOnAndroid().IsSignedIn)
                return "gpg_not_logged_in";
            await FetchObb();
            if (await CheckObbExists())
                return null;
            EngineLog.Note("Obb file still not present after fetch.");
            return "missing_obb";
        }
        catch (UserPermissionGrantDeniedException)
        {
            return "permission_denied_read";
        }
    }

    // The game stands still while the system's screens cover it, so short waits are enough here and below.
    private static async Task FetchObb()
    {
        EnsureRunningOnAndroid().StartExpansionDownload();
        await Wait.RealSeconds(1f);
    }

    private static async Task RequestPermissionAndThrowOnDeny(string permission)
    {
        if (Permissions.HasPermission(permission))
            return;
        await Wait.RealSeconds(0.01f);
        Permissions.RequestPermission(permission);
        await Wait.RealSeconds(0.2f);
        if (!Permissions.HasPermission(permission))
            throw new UserPermissionGrantDeniedException(permission);
    }

    private static TranslationTable LoadAlertTexts()
    {
        string? isoCode = LanguageInfo.GetInfo(SystemLanguages.Of(DeviceInfo.Culture))?.isoCode;
        try
        {
            return new TranslationTable([AlertTexts + isoCode], DuplicateMode.Override);
        }
        catch (InvalidLanguageSelectionException)
        {
            EngineLog.Note($"Could not find translation table for {isoCode}, falling back to english");
            return new TranslationTable([AlertTexts + "en"], DuplicateMode.Override);
        }
    }

    private static IAndroidDevice EnsureRunningOnAndroid() =>
        Installed.Device
        ?? throw new InvalidOperationException(
            "The application is not running on Android. Please check the ObbDownloadUtility.IsRunningOnAndroid property before invoking this method."
        );

    private static string GetPath(string kind) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{Installed.ExpansionPath}/{kind}.{Installed.Version}.{Installed.Package}.obb"
        );

    private static Installation Inspect()
    {
        EngineLog.Note("ObbDownloadUtility static constructor");
        if (AndroidUtilities.Device is not { } device)
            return new Installation(Device: null, Package: null, Version: 0, ExpansionPath: null);

        var package = device.Package;
        EngineLog.Note($"{nameof(ObbDownloadUtility)} resolved package {package.Name}, version {package.VersionCode}.");
        using var environment = EnvironmentUtility.GetEnvironment();
        bool isRemovable = EnvironmentUtility.IsExternalStorageRemovable(environment);
        string state = EnvironmentUtility.GetExternalStorageState(environment);
        string? expansionPath = state == EnvironmentUtility.ENV_MEDIA_MOUNTED ? device.ExpansionFolder : null;
        if (expansionPath is not null)
            Bug.Breadcrumb("obbDirPath = " + expansionPath);
        Bug.Breadcrumb(
            "obb_util_initialized",
            new Dictionary<string, object?>
            {
                ["package"] = package.Name,
                ["version"] = package.VersionCode,
                ["isExternalStorageRemovable"] = isRemovable,
                ["externalStorageState"] = state,
                ["hasPermissionReadExternal"] = Permissions.HasPermission(Permissions.KEY_READ_EXTERNAL),
                ["hasPermissionWriteExternal"] = Permissions.HasPermission(Permissions.KEY_WRITE_EXTERNAL),
                ["expansionPath"] = expansionPath,
            },
            Bug.BreadcrumbType.State
        );
        return new Installation(device, package.Name, package.VersionCode, expansionPath);
    }

    /// <param name="ExpansionPath">Null while the shared storage is not mounted.</param>
    private sealed record Installation(IAndroidDevice? Device, string? Package, int Version, string? ExpansionPath);
}
