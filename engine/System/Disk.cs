using System;
using System.IO;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using Microsoft.Win32.SafeHandles;

namespace EngineLayer;

/// <summary>
/// Functions that the library lacks: above all, waiting until something written would outlive a power cut.
/// </summary>
public static partial class Disk
{
    private const int Interrupted = 4,
        AccessDenied = 13,
        NotForThisFileSystem = 22,
        ReadOnlyDisk = 30,
        ReadOnly = 0;
    private const int HeldOnLinux = 11,
        HeldOnMac = 35,
        NoSpace = 28,
        QuotaExceeded = 122;
    private const int AccessDeniedOnWindows = unchecked((int)0x80070005),
        ReadOnlyDiskOnWindows = unchecked((int)0x80070013);
    private const int HeldOnWindows = unchecked((int)0x80070020),
        LockedPart = unchecked((int)0x80070021),
        Mapped = unchecked((int)0x800704C8);
    private const int NoSpaceOnWindows = unchecked((int)0x80070070),
        NoSpaceForHandle = unchecked((int)0x80070027);
    private const int CurrentFolder = -100,
        StatusLength = 256,
        MajorAt = 136,
        MinorAt = 140,
        MountAt = 144;
    private const uint WithMount = 0x1000,
        NoAttributes = uint.MaxValue;
    private const int OpenExisting = 3,
        AlsoFolders = 0x02000000,
        FileInformationLength = 52,
        VolumeSerialAt = 28;

    /// <summary>
    /// Whether an error means that something on the disk could not be read or written, for whatever reason. Missing
    /// rights are reported with another type of error than all else.
    /// </summary>
    public static bool IsFailure(Exception exception) => exception is IOException or UnauthorizedAccessException;

    /// <summary>
    /// Whether an error means that another program holds the file. Others have other causes: the disk may be full, or
    /// read-only.
    /// </summary>
    public static bool IsHeldByOther(IOException exception) =>
        exception.HResult
        == (
            OperatingSystem.IsWindows() ? HeldOnWindows
            : OperatingSystem.IsMacOS() ? HeldOnMac
            : HeldOnLinux
        );

    /// <summary>
    /// Whether an error may mean that another program has the file open, and pass when it closes it. Windows reports
    /// "access denied" when such a file is replaced, as it does where nobody may write.
    /// </summary>
    public static bool IsHeld(Exception exception) =>
        exception switch
        {
            IOException failure => IsHeldByOther(failure) || failure.HResult is LockedPart or Mapped,
            UnauthorizedAccessException => OperatingSystem.IsWindows(),
            _ => false,
        };

    /// <summary>
    /// Whether the player lacks the rights to read and write an existing file, or it is marked as read-only. Windows
    /// also denies access to a file that was deleted while another program has it open, but then it doesn't even report
    /// its attributes.
    /// </summary>
    public static bool IsDenied(string path)
    {
        try
        {
            File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete)
                .Dispose();
            return false;
        }
        catch (UnauthorizedAccessException)
        {
            return !Directory.Exists(path) && (!OperatingSystem.IsWindows() || Attributes(path) != NoAttributes);
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// <summary>
    /// Whether an error means that the player lacks the rights, or that nobody can write to the disk. Moving something
    /// reports this with another type of error.
    /// </summary>
    public static bool IsDenied(Exception exception) =>
        exception
            is UnauthorizedAccessException
                or IOException
                {
                    HResult: AccessDenied or ReadOnlyDisk or AccessDeniedOnWindows or ReadOnlyDiskOnWindows
                };

    /// <summary>
    /// Whether an error means that what is there can't be read and that waiting is no use, due to the disk or the
    /// rights on it.
    /// </summary>
    public static bool IsUnreadable(Exception exception) =>
        exception switch
        {
            UnauthorizedAccessException => true,
            HeldFileException held => held.InnerException is UnauthorizedAccessException, // reading alone is never denied because of other programs
            FileNotFoundException or DirectoryNotFoundException => false,
            _ => exception is IOException && !IsHeld(exception),
        };

    /// <summary>Whether an error means that there is no room left, on the disk or for this player.</summary>
    public static bool IsFull(IOException exception) =>
        exception.HResult is NoSpace or QuotaExceeded or NoSpaceOnWindows or NoSpaceForHandle;

    /// <summary>The room that is left for this player's files on the disk of a folder, in bytes.</summary>
    public static long FreeBytes(string folder) =>
        new DriveInfo(OperatingSystem.IsWindows() ? Path.GetPathRoot(folder)! : folder).AvailableFreeSpace;

    /// <summary>
    /// A name for the disk on which a folder lies, or to which it leads. It may change when the disk is taken out and
    /// put back.
    /// </summary>
    /// <returns>Null if there is no such folder, or the system doesn't report it.</returns>
    public static string? NameOf(string folder)
    {
        if (OperatingSystem.IsWindows())
            return VolumeSerialOf(folder);
        if (!OperatingSystem.IsLinux())
            return null;
        Span<byte> status = stackalloc byte[StatusLength];
        status.Clear(); // older systems leave out the mount
        try
        {
            if (Status(CurrentFolder, folder, 0, WithMount, ref MemoryMarshal.GetReference(status)) != 0)
                return null;
        }
        catch (EntryPointNotFoundException)
        {
            return null;
        }
        return $"{Number(status, MajorAt)}:{Number(status, MinorAt)}:{Number(status, MountAt)}";

        static uint Number(ReadOnlySpan<byte> status, int at) => MemoryMarshal.Read<uint>(status[at..]);
    }

    // By the folder itself and not by its drive letter: it may lead to another volume. Some network drives have no
    // number.
    private static string? VolumeSerialOf(string folder)
    {
        using var handle = OpenAny(folder, 0, FileShare.ReadWrite | FileShare.Delete, 0, OpenExisting, AlsoFolders, 0);
        Span<byte> information = stackalloc byte[FileInformationLength];
        if (handle.IsInvalid || !Information(handle, ref MemoryMarshal.GetReference(information)))
            return null;
        uint serial = MemoryMarshal.Read<uint>(information[VolumeSerialAt..]);
        return serial == 0 ? null : $"{serial:X8}";
    }

    /// <summary>
    /// Whether the disk accepts or refuses a file in time. One that hangs would hold up whatever writes to it for as
    /// long.
    /// </summary>
    /// <param name="file">The path of a file that is there for a moment.</param>
    public static bool Answers(string file, int milliseconds)
    {
        return Task.WaitAny([Task.Run(Write)], milliseconds) >= 0;

        void Write()
        {
            try
            {
                using var handle = File.OpenHandle(
                    file,
                    FileMode.Create,
                    FileAccess.Write,
                    FileShare.None,
                    FileOptions.DeleteOnClose
                );
                RandomAccess.Write(handle, [0], fileOffset: 0);
                Flush(handle);
            }
            catch (Exception exception) when (Disk.IsFailure(exception)) { } // an answer, too
        }
    }

    /// <exception cref="IOException">The contents may not have reached the disk.</exception>
    public static void Flush(SafeFileHandle file)
    {
        // On Linux the library's call swallows every error of the disk.
        if (OperatingSystem.IsLinux())
            Synchronise(file);
        else
            RandomAccess.FlushToDisk(file);
    }

    /// <summary>Waits until the names made, replaced or deleted in a folder have reached the disk.</summary>
    public static void FlushFolder(string folder)
    {
        // Windows keeps its folders in a journal of their own and offers no such call.
        if (OperatingSystem.IsWindows())
            return;
        int number = Open(folder, ReadOnly);
        if (number < 0)
            return; // a folder may let us write, but not list it
        using var handle = new SafeFileHandle(number, ownsHandle: true);
        Synchronise(handle);
    }

    private static void Synchronise(SafeFileHandle file)
    {
        int error;
        do error = Sync(file) == 0 ? 0 : Marshal.GetLastPInvokeError();
        while (error == Interrupted);
        if (error is not (0 or NotForThisFileSystem))
            throw new IOException($"Writing to disk failed: {Marshal.GetPInvokeErrorMessage(error)}");
    }

    [LibraryImport("kernel32", EntryPoint = "GetFileAttributesW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial uint Attributes(string path);

    [LibraryImport("kernel32", EntryPoint = "CreateFileW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial SafeFileHandle OpenAny(
        string path,
        uint access,
        FileShare share,
        nint security,
        int mode,
        int flags,
        nint template
    );

    [LibraryImport("kernel32", EntryPoint = "GetFileInformationByHandle")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool Information(SafeFileHandle file, ref byte information);

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int mode);

    [LibraryImport("libc", EntryPoint = "fsync", SetLastError = true)]
    private static partial int Sync(SafeFileHandle file);

    [LibraryImport("libc", EntryPoint = "statx", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Status(int folder, string path, int flags, uint fields, ref byte status);
}
