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
}
