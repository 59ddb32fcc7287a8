/*
 * Checks the disk helper against real files: failed flushes, disk names and whether a disk answers
 * in time. The tests work in temporary folders, which they delete at the end.
 */
using System;
using System.Diagnostics;
using System.IO;
using EngineLayer;
using Microsoft.Win32.SafeHandles;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DiskTests
{
    [Fact]
    public void AFailedFlushThrows()
    {
        // No file is open under this number, so the flush must fail. The handle doesn't own it and
        // won't try to close it.
        using var neverOpened = new SafeFileHandle(999_999, ownsHandle: false);
        Assert.Throws<IOException>(() => Disk.Flush(neverOpened));
    }

    [Fact]
    public void AFolderIsOnTheSameDiskAsItsContents()
    {
        string folder = Directory.CreateTempSubdirectory("foz-disk-").FullName,
            inner = Path.Combine(folder, "inner");
        Directory.CreateDirectory(inner);
        Assert.NotNull(Disk.NameOf(folder));
        Assert.Equal(Disk.NameOf(folder), Disk.NameOf(inner));
        Directory.Delete(folder, recursive: true);
        Assert.Null(Disk.NameOf(folder));
    }

    // A pipe that nobody reads stands in for a disk that hangs: writing to it doesn't end.
    [Fact]
    public void AHangingDiskCountsAsNotAnswering()
    {
        if (!OperatingSystem.IsLinux())
            return;
        string folder = Directory.CreateTempSubdirectory().FullName,
            pipe = Path.Combine(folder, "pipe");
        Process.Start("mkfifo", pipe).WaitForExit();
        // The write is still stuck after 100 ms, which counts as no answer. The pipe has to be
        // read afterwards, or that write would never finish.
        Assert.False(Disk.Answers(pipe, 100));
        Process.Start("dd", [$"if={pipe}", "of=/dev/null", "status=none"]).WaitForExit(); // reads the pipe, which ends the write
        Assert.True(Disk.Answers(Path.Combine(folder, "file"), 10_000));
        Assert.True(Disk.Answers(Path.Combine(folder, "missing", "file"), 10_000)); // a refusal is an answer
        Directory.Delete(folder, recursive: true);
    }
}
