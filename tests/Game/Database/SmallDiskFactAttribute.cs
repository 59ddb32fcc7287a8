using System;
using System.ComponentModel;
using System.Diagnostics;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>A test that is skipped, and says so, where disks can't be mounted.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class SmallDiskFactAttribute : FactAttribute
{
    public SmallDiskFactAttribute()
    {
        if (!CanMount())
            Skip = "There is no right to mount small disks here.";
    }

    private static bool CanMount()
    {
        try
        {
            using var trial = Process.Start(SmallDisk.Alone("mount", "-t", "tmpfs", "trial", "/mnt"))!;
            trial.WaitForExit();
            return trial.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            // This system has no program to mount a disk for one process alone.
            return false;
        }
    }
}
