using System;
using System.Collections.Generic;
using System.IO;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Newtonsoft.Json;

namespace EngineLayer;

/// <summary>
/// A small file that is read once, changed in memory and written as a whole. Content that was not read is never
/// replaced: a damaged or unreadable file is kept under another name, and one that another program holds, or whose disk
/// is away, is read when it can be. Changes made until then are applied to it too. For the main thread.
/// </summary>
/// <param name="isWhole">Checks that nothing is missing in what was read.</param>
public sealed class JsonFile<T>(string path, Func<T> makeEmpty, Func<T, bool> isWhole) : DeferredFile
    where T : class
{
    private const int MillisecondsBetweenTries = 50;

    private readonly List<Action<T>> changesBeforeReading = [];
    private bool isRead;
    private bool isFound; // otherwise it may come back with a disk that is away
    private Exception? failure; // of the last try

    public T Content { get; private set; } = makeEmpty();

    /// <summary>Where the file lies now if it was damaged or unreadable.</summary>
    public string? DamagedCopy { get; private set; }

    /// <summary>
    /// Whether there is a file that can be neither read nor moved, so that changes may end with the game.
    /// </summary>
    public bool IsOutOfReach => !isRead;

    /// <summary>Reads the file, and waits a moment for a program that holds it, such as one that copies it.</summary>
    public void Read()
    {
        for (int tries = 10; !Try(ReadFile) && tries > 1; tries--)
            Thread.Sleep(MillisecondsBetweenTries);
        if (failure is not null && !IsHeld(failure))
            Try(() =>
            {
                KeepAside(failure);
                ReadFile();
            });
    }

    /// <param name="change">The change, which may be made a second time, to what the file holds.</param>
    public void Change(Action<T> change)
    {
        change(Content);
        if (!isFound)
            changesBeforeReading.Add(change);
        MarkChanged();
    }

    protected override Action? PrepareWrite()
    {
        // The write is tried again and again, and each time the other files would have to wait.
        if (failure is not null && !EngineLoop.IsQuitting && HeldFile.IsHeld(path))
            return null;
        if ((!isRead || !isFound && File.Exists(path)) && !Try(ReadFile))
            return null;
        byte[] bytes = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(Content, Formatting.Indented));
        return () =>
        {
            CheckHolder();
            Folders.WriteWhole(path, bytes);
        };
    }

    protected override bool HasSucceeded(Task write)
    {
        if (!Try(write.GetAwaiter().GetResult))
            return false;
        Find();
        return true;
    }

    // Some systems let a file be replaced while another program holds it. One that can't be opened for other reasons
    // has been read before.
    private void CheckHolder()
    {
        if (!File.Exists(path))
            return;
        try
        {
            File.OpenRead(path).Dispose();
        }
        catch (Exception exception) when (Disk.IsFailure(exception) && !IsHeld(exception)) { }
    }

    private static bool IsHeld(Exception exception) => exception is IOException && Disk.IsHeld(exception);

    private void ReadFile()
    {
        if (Directory.Exists(path))
            throw new IOException($"\"{path}\" is a folder.");
        if (File.Exists(path))
        {
            try
            {
                T? read = JsonConvert.DeserializeObject<T>(File.ReadAllText(path));
                if (read is null || !isWhole(read))
                    throw new JsonException("Part of the data is missing.");
                foreach (var change in changesBeforeReading)
                    change(read);
                Content = read;
                Find();
            }
            catch (JsonException exception)
            {
                KeepAside(exception);
            }
        }
        isRead = true;
    }

    private void Find()
    {
        isFound = true;
        changesBeforeReading.Clear();
    }

    private void KeepAside(Exception exception)
    {
        string copy = path + ".damaged";
        for (int i = 2; Path.Exists(copy); i++)
            copy = $"{path}.damaged-{i}";
        HeldFile.Do(path, () => Directory.Move(path, copy)); // works for files too, and never has to read them
        DamagedCopy = copy;
        EngineLog.Warning(
            $"\"{path}\" is damaged or unreadable and will be replaced; the old file is kept as \"{copy}\". ({exception.Message})"
        );
    }

    // The game goes on without the file: what it would hold stays in memory.
    private bool Try(Action action)
    {
        try
        {
            action();
            failure = null;
            return true;
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            if (failure is null)
                EngineLog.Warning($"\"{path}\" can't be read or written at the moment: {exception.Message}");
            failure = exception;
            return false;
        }
    }
}
