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
}
