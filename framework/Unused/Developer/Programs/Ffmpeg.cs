using System;
using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>Makes videos with the ffmpeg of this machine, and waits for it.</summary>
public static class Ffmpeg
{
    internal static string Program { get; set; } = "ffmpeg";

    /// <summary>
    /// The video is as large as its input, whatever width and height say. Only the log shows whether it worked.
    /// </summary>
    public static void Convert(int frameRate, int width, int height, string input, string outputPath)
    {
        if (!Exists())
            throw new InvalidOperationException("ffmpeg is not installed on this machine!");
        if (outputPath.StartsWith('-'))
            outputPath = "./" + outputPath; // or it would be an option
        EngineLog.Log(
            Run("-r {0} -i \"{1}\" -pixel_format rgb24 -vcodec mpeg4 -y  \"{2}\"", frameRate, input, outputPath)
        );
    }

    private static bool Exists()
    {
        try
        {
            return Run("ffmpeg -version").StartsWith("ffmpeg version", StringComparison.Ordinal);
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    private static string Run(string format, params object[] arguments)
    {
        EngineLog.Log("ffmpeg " + Fill(format));
        // Split first and filled in afterwards, so that a value stays one argument, whatever it contains.
        var words = format.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => Fill(word.Trim('"')));
        var (_, output, errors) = Environment.Collect(
            new ProcessStartInfo(Program, words),
            timeout: 0,
            waitForExit: true
        );
        return $"{output} {errors}";

        string Fill(string text) => string.Format(CultureInfo.InvariantCulture, text, arguments);
    }
}
