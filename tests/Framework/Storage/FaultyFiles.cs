/*
 * Counts the file operations of a save and makes a chosen one fail in the manner of the given
 * fault. Each override goes through Step, which throws when the planned operation is reached, or
 * on later ones too if the fault is lasting. A test calls FailAt, runs its change and then reads
 * HasFailed to learn whether the fault was reached.
 */
using System;
using System.IO;
using JUXFramework;
using Microsoft.Win32.SafeHandles;

namespace FOZ.UnitTests.Storage;

/// <summary>Files of saves, one of whose operations goes wrong.</summary>
internal sealed class FaultyFiles(string folder, Fault fault) : StorageFiles(folder)
{
    private int operationsLeft = -1;

    /// <summary>How many there were since the fault was planned.</summary>
    public int Operations { get; private set; }

    public bool HasFailed { get; private set; }
    public bool IsDead => HasFailed && fault == Fault.PowerCut;

    /// <summary>Whether the fault also keeps the change from being taken back at once.</summary>
    public bool IsLasting => HasFailed && fault >= Fault.FullDisk;

    /// <summary>
    /// Counts from 0, so 2 lets two operations pass and fails the third; -1 plans no fault.
    /// HasFailed stays as it is, so a lasting fault goes on.
    /// </summary>
    public void FailAt(int operation) => (operationsLeft, Operations) = (operation, 0);

    private void Step(bool needsRoom = false)
    {
        Operations++;
        // The countdown stops at -1 after the planned operation, so a fault comes due once per
        // plan.
        bool isDue = operationsLeft >= 0 && operationsLeft-- == 0;
        HasFailed |= isDue;
        // Once the disk is full, only writes keep failing; under the other lasting faults every
        // operation does.
        if (isDue || IsLasting && (needsRoom || fault != Fault.FullDisk))
            throw fault switch
            {
                Fault.ReadOnly => new UnauthorizedAccessException(),
                Fault.FileInUse => new IOException(fault.ToString(), OperatingSystem.IsWindows() ? unchecked((int)0x80070020) : 11),
                _ => new IOException(fault.ToString()),
            };
    }

    protected override void Write(SafeFileHandle file, ReadOnlySpan<byte> bytes)
    {
        // Leaves half of the bytes behind, 2 out of 5, so that a failing write results in a torn
        // file and not in an untouched one.
        if (fault is not (Fault.FileInUse or Fault.ReadOnly)) base.Write(file, bytes[..(bytes.Length / 2)]);
        Step(needsRoom: true);
        base.Write(file, bytes);
    }

    protected override void Flush(SafeFileHandle file)
    {
        // Step's counters are not atomic, so parallel flushes could miss the planned operation.
        // The real flush stays outside the lock and can still overlap with others.
        lock (this) Step(); // many at once
        base.Flush(file);
    }

    protected override void Move(string staged, string path)
    {
        // Fails before the real call, so a failed move has changed nothing; removing a file and
        // flushing a folder do the same.
        Step();
        base.Move(staged, path);
    }

    protected override void Remove(string path)
    {
        Step();
        base.Remove(path);
    }

    public override void FlushFolder(string folder)
    {
        Step();
        base.FlushFolder(folder);
    }
}
