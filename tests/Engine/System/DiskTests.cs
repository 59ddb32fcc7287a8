using System;
using System.Diagnostics;
using System.IO;
using EngineLayer;
using Microsoft.Win32.SafeHandles;
using Xunit;

namespace FOZ.UnitTests.Engine;

public sealed class DiskTests
{
    [Fact]
    public void AFlushThatTheSystemRefusesIsAnError()
    {
        using var neverOpened = new SafeFileHandle(999_999, ownsHandle: false);
        Assert.Throws<IOException>(() => Disk.Flush(neverOpened));
    }

    [Fact]
    public void AFolderIsOnTheSameDiskAsWhatLiesInIt()
    {
        string folder = Directory.CreateTempSubdirectory("foz-disk-").FullName, inner = Path.Combine(folder, "inner");
        Directory.CreateDirectory(inner);
        Assert.NotNull(Disk.NameOf(folder));
        Assert.Equal(Disk.NameOf(folder), Disk.NameOf(inner));
        Directory.Delete(folder, recursive: true);
        Assert.Null(Disk.NameOf(folder));
    }

    // Nobody can write to a pipe that nobody reads, nor to a disk that hangs.
    [Fact]
    public void NobodyWaitsForADiskThatHangs()
    {
        if (!OperatingSystem.IsLinux()) return;
        string folder = Directory.CreateTempSubdirectory().FullName, pipe = Path.Combine(folder, "pipe");
        Process.Start("mkfifo", pipe).WaitForExit();
        Assert.False(Disk.Answers(pipe, 100));
        Process.Start("dd", [$"if={pipe}", "of=/dev/null", "status=none"]).WaitForExit(); // lets it go
        Assert.True(Disk.Answers(Path.Combine(folder, "file"), 10_000));
        Assert.True(Disk.Answers(Path.Combine(folder, "missing", "file"), 10_000)); // a refusal is an answer
        Directory.Delete(folder, recursive: true);
    }
}
