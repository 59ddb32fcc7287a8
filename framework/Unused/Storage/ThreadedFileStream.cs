using System.IO;
using System.Threading;

namespace JUXFramework;

/// <summary>
/// A file whose parts are made by several workers at once. Each part is written as soon as all before it have ended.
/// </summary>
public class ThreadedFileStream : FileStream
{
    private readonly BytesWriter[] writers;
    private readonly bool[] completedThreads;
    private readonly int threads;
    private readonly Lock ending = new();
    private int earliestCompletedThread; // the first part that is not in the file yet

    public ThreadedFileStream(string path, FileMode mode, FileAccess access, FileShare share, int threads)
        : base(path, mode, access, share)
    {
        this.threads = threads;
        writers = new BytesWriter[threads];
        completedThreads = new bool[threads];
    }

    public bool Completed => earliestCompletedThread == threads;
    public float Progress => threads == 0 ? 1f : (float)earliestCompletedThread / threads;

    public void BeginThread(int index) => writers[index] = new BytesWriter();

    /// <summary>Appends the whole array with its length; offset and count are not used.</summary>
    public void Write(byte[] array, int offset, int count, int index) => writers[index].WriteArrayByte(array);

    public void WriteByte(byte value, int index) => writers[index].WriteByte(value);

    public void EndThread(int index)
    {
        lock (ending)
        {
            completedThreads[index] = true;
            for (
                ;
                earliestCompletedThread < threads && completedThreads[earliestCompletedThread];
                earliestCompletedThread++
            )
            {
                BytesWriter part = writers[earliestCompletedThread];
                Write(part.GetBuffer(), 0, part.CurrentBufferOffset);
            }
        }
    }
}
