using System;
using System.Diagnostics;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using SystemEnvironment = System.Environment;

namespace JUXFramework;

/// <summary>The process that the game runs in, and other programs that tools start from it.</summary>
public static class Environment
{
    private const int UsualTimeout = 10000;

    public static bool IsUnix => OSVersion.Platform == PlatformID.Unix;
    public static bool IsWindows =>
        OSVersion.Platform is PlatformID.Win32NT or PlatformID.Win32S or PlatformID.Win32Windows or PlatformID.WinCE;
    public static OperatingSystem OSVersion => SystemEnvironment.OSVersion;
    public static string MachineName => SystemEnvironment.MachineName;

    /// <summary>The arguments of the game's command line, beginning with the program itself.</summary>
    public static string[] GetCommandLineArgs() => SystemEnvironment.GetCommandLineArgs();

    /// <summary>The argument that follows the name; the default when there is none, or it isn't a T.</summary>
    public static T GetCommandLineArg<T>(string name, T defaultValue) =>
        FindArgument(GetCommandLineArgs(), name, defaultValue);

    public static void SetEnvironmentVariable(string name, string? value) =>
        SystemEnvironment.SetEnvironmentVariable(name, value);

    /// <summary>
    /// Runs a program and waits for it. An unexpected exit code, or anything on its error output, is a failure.
    /// </summary>
    /// <param name="hidden">Makes no difference: the program never gets a window.</param>
    /// <param name="timeout">In milliseconds; 0 is no limit. A program that takes longer is ended.</param>
    /// <returns>The program's standard output.</returns>
    public static string Run(
        string process,
        string args,
        bool hidden = true,
        string workingDirectory = "",
        int timeout = UsualTimeout,
        int successExitCode = 0,
        bool waitForExit = true,
        bool ignoreErrors = false
    ) =>
        Run(
            new ProcessStartInfo(process, args) { WorkingDirectory = workingDirectory },
            args,
            [],
            timeout,
            successExitCode,
            waitForExit,
            ignoreErrors
        );

    /// <summary>Runs a program with separate arguments, which may contain any characters.</summary>
    /// <param name="secrets">Texts that are masked in everything that is logged or thrown.</param>
    public static string Run(string process, string[] arguments, string[] secrets) =>
        Run(
            new ProcessStartInfo(process, arguments),
            string.Join(' ', arguments),
            secrets,
            UsualTimeout,
            0,
            waitForExit: true,
            ignoreErrors: false
        );

    /// <summary>
    /// Gives the shell a command line just as it is written, and returns its output whatever the exit code.
    /// </summary>
    public static string Bash(string cmd)
    {
        if (!IsUnix)
        {
            EngineLog.Error(
                $"Attempted to run bash command {cmd} on non unix platform, this is not currently supported"
            );
            return "";
        }
        using Process shell = Process.Start(
            new ProcessStartInfo("/bin/bash", ["-c", cmd]) { RedirectStandardOutput = true, CreateNoWindow = true }
        )!;
        string output = shell.StandardOutput.ReadToEnd();
        shell.WaitForExit();
        return output;
    }

    internal static T FindArgument<T>(string[] arguments, string name, T defaultValue)
    {
        int index = Array.IndexOf(arguments, name);
        if (index < 0 || index == arguments.Length - 1)
            return defaultValue;
        try
        {
            return (T)Convert.ChangeType(arguments[index + 1], typeof(T), CultureInfo.CurrentCulture);
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException)
        {
            return defaultValue;
        }
    }

    private static string Run(
        ProcessStartInfo start,
        string args,
        string[] secrets,
        int timeout,
        int successExitCode,
        bool waitForExit,
        bool ignoreErrors
    )
    {
        string command = $"'{start.FileName} {Mask(args)}'";
        bool isBatch = !EngineLoop.HasWindow;
        if (isBatch)
            EngineLog.Log("TAG:" + start.FileName);
        EngineLog.Log($"Environment.Run Started {command}");
        try
        {
            var (exitCode, output, errors) = Collect(start, timeout, waitForExit);
            if ((exitCode != successExitCode || errors.Length > 0) && !ignoreErrors)
                throw new InvalidOperationException(
                    $"Environment.Run Failed {command}\n\nExitCode={exitCode}\nStandardError={Mask(errors)}\nStandardOutput={Mask(output)}"
                );
            EngineLog.Log(
                $"Environment.Run Succeeded {command}\n\nExitCode={exitCode}\nStandardOutput={Mask(output)}\nStandardErrorOutput={Mask(errors)}"
            );
            if (isBatch)
                EngineLog.Log("UNTAG");
            return output;
        }
        catch (Exception error)
        {
            if (ignoreErrors)
                return "";
            throw new InvalidOperationException(
                $"Environment.Run Failed {command}\n\nException={error.GetType().FullName}\nMessage={error.Message}",
                error
            );
        }

        // The longest first, in case one is part of another.
        string Mask(string text) =>
            secrets
                .Where(secret => secret.Length > 0)
                .OrderByDescending(secret => secret.Length)
                .Aggregate(text, (rest, secret) => rest.Replace(secret, "***"));
    }

    // Both outputs are drained at once: a program stalls when either of its pipes is full.
    internal static (int ExitCode, string Output, string Errors) Collect(
        ProcessStartInfo start,
        int timeout,
        bool waitForExit
    )
    {
        start.RedirectStandardOutput = start.RedirectStandardError = start.CreateNoWindow = true;
        using Process running = Process.Start(start)!;
        Task<string> output = running.StandardOutput.ReadToEndAsync(),
            errors = running.StandardError.ReadToEndAsync();
        Task[] ends = waitForExit ? [output, errors, running.WaitForExitAsync()] : [output, errors];
#pragma warning disable RS0030 // Blocking is what the caller asks for, and none of these tasks needs the main thread.
        if (Task.WaitAll(ends, waitForExit && timeout > 0 ? timeout : -1))
            return (waitForExit ? running.ExitCode : 0, output.Result, errors.Result);
#pragma warning restore RS0030
        running.Kill(entireProcessTree: true);
        throw new TimeoutException($"The program was still running after {timeout} ms.");
    }
}
