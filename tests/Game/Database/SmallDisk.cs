using System.Diagnostics;
using System.Globalization;
using System.IO;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// A disk of some kilobytes, in memory, that fills up, goes away and comes back. Only a program that
/// <see cref="Alone"/> has started may make one, and nobody else sees it.
/// </summary>
internal sealed class SmallDisk
{
    private readonly string folder,
        away;

    public SmallDisk(string folder, int kilobytes)
    {
        (this.folder, away) = (folder, folder + "-away");
        Directory.CreateDirectory(folder);
        Directory.CreateDirectory(away);
        Mount("-t", "tmpfs", "-o", string.Create(CultureInfo.InvariantCulture, $"size={kilobytes}k"), "small", folder);
    }

    private string Ballast => Path.Combine(folder, "ballast");

    /// <summary>How to start a program that has disks of its own.</summary>
    public static ProcessStartInfo Alone(params string[] command) =>
        new("unshare", ["--map-root-user", "--mount", .. command])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };

    public void Fill()
    {
        try
        {
            using var ballast = new FileStream(
                Ballast,
                FileMode.Append,
                FileAccess.Write,
                FileShare.None,
                bufferSize: 0
            );
            while (true)
                ballast.Write(new byte[4096]);
        }
        catch (IOException) { } // full
    }

    public void MakeRoom() => File.Delete(Ballast);

    public void TakeAway() => Mount("--move", folder, away);

    public void BringBack() => Mount("--move", away, folder);

    private static void Mount(params string[] arguments)
    {
        using var mount = Process.Start("mount", arguments);
        mount.WaitForExit();
        Assert.Equal(0, mount.ExitCode);
    }
}
