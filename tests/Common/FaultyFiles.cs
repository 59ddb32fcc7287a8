using System;
using System.IO;
using JUXFramework;
using Microsoft.Win32.SafeHandles;

namespace FOZ.UnitTests;

/// <summary>The files of saves, with one operation that fails.</summary>
/// <param name="areHeld">
/// Whether another program has all files open from when the fault is planned, so that none can be replaced or deleted.
/// </param>
internal sealed class FaultyFiles(string folder, Fault fault, bool areHeld = false) : StorageFiles(folder)
{
    private static readonly int heldByOther = OperatingSystem.IsWindows() ? unchecked((int)0x80070020) : 11;

    private int operationsLeft = -1;
    private bool isPlanned;

    /// <summary>The number of operations since the fault was planned.</summary>
    public int Operations { get; private set; }

    public bool HasFailed { get; private set; }
    public bool IsDead => HasFailed && fault == Fault.PowerCut;

    /// <summary>Whether the fault also keeps the change from being taken back at once.</summary>
    public bool IsLasting => HasFailed && fault >= Fault.FullDisk;

    public void FailAt(int operation) => (operationsLeft, Operations, isPlanned) = (operation, 0, !isPlanned);

    private void CheckHolder()
    {
        if (areHeld && isPlanned)
            throw new IOException("held", heldByOther);
    }

    private void Step(bool needsRoom = false)
    {
        Operations++;
        bool isDue = operationsLeft >= 0 && operationsLeft-- == 0;
        HasFailed |= isDue;
        if (isDue || IsLasting && (needsRoom || fault != Fault.FullDisk))
            throw fault switch
            {
                Fault.ReadOnly => new UnauthorizedAccessException(),
                Fault.FileInUse => new IOException(fault.ToString(), heldByOther),
                _ => new IOException(fault.ToString()),
            };
    }

    protected override void Write(SafeFileHandle file, ReadOnlySpan<byte> bytes)
    {
        if (fault is not (Fault.FileInUse or Fault.ReadOnly))
            base.Write(file, bytes[..(bytes.Length / 2)]);
        Step(needsRoom: true);
        base.Write(file, bytes);
    }

    protected override void Flush(SafeFileHandle file)
    {
        lock (this)
            Step(); // many are flushed at once
        base.Flush(file);
    }

    protected override void Move(string staged, string path)
    {
        Step();
        CheckHolder();
        base.Move(staged, path);
    }

    protected override void Remove(string path)
    {
        Step();
        CheckHolder();
        base.Remove(path);
    }

    public override void FlushFolder(string folder)
    {
        Step();
        base.FlushFolder(folder);
    }
}
