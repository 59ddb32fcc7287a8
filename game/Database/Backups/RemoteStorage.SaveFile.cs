using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// A backup is a zip. Its first entry is the body: every key of the storage with its bytes, as a dictionary in the
// framework's binary format. The second, which older ones lack, has the achievements and best results of that time.
public partial class RemoteStorage
{
    private const string RecordsEntry = "records.json";

    /// <summary>The body of a backup; one that is not zipped is taken as it is.</summary>
    internal static async Task<byte[]> Decompress(byte[] input) =>
        SharpZip.IsZipped(input) ? (await SharpZip.DecompressAsync(input)).Entries[0].bytes.ToArray() : input;

    private static async Task<byte[]> DecompressRecords(byte[] input) =>
        SharpZip.IsZipped(input)
            ?
            [
                .. (await SharpZip.DecompressAsync(input))
                    .Entries.Where(entry => entry.name == RecordsEntry)
                    .SelectMany(entry => entry.bytes),
            ]
            : [];

    /// <exception cref="InvalidDataException">
    /// Among others: something is missing, or a key is no plain path and may lead out of the save folder.
    /// </exception>
    internal static Dictionary<StorageKey, byte[]> ReadBody(byte[] body)
    {
        var reader = new BytesReader(body);
        return reader.ReadDictionary(ReadKey, () =>
            reader.ReadArrayByte() ?? throw new InvalidDataException("A record in the backup is missing.")
        ) ?? throw new InvalidDataException("The backup is empty.");

        StorageKey ReadKey() =>
            reader.ReadStorageKey() is { IsPlain: true } key
                ? key
                : throw new InvalidDataException("A key in the backup is not a plain path.");
    }

    /// <summary>The same saves always give the same bytes.</summary>
    internal static byte[] WriteBody(Dictionary<StorageKey, byte[]> records)
    {
        var writer = new BytesWriter();
        KeyValuePair<StorageKey, byte[]>[] sorted =
        [
            .. records.OrderBy(record => record.Key.ToString(), StringComparer.Ordinal),
        ];
        writer.WriteDictionary(sorted, writer.WriteStorageKey, writer.WriteArrayByte);
        return writer.GetBuffer()[..writer.CurrentBufferOffset];
    }

    /// <summary>One backup in the making.</summary>
    /// <param name="description">The key of a text.</param>
    private sealed class SaveFile(string name, string description) : IDisposable
    {
        private const int PictureHeight = 360,
            Compression = 9;

        private readonly DateTime creationTime = DateTime.UtcNow;
        private Texture? screenshot;
        private byte[] data = [],
            records = [];

        public string Name => name;

        /// <summary>The world as the player sees it, without screens.</summary>
        public void CaptureScreenshot() =>
            SetScreenshot(
                Screenshot.Capture(
                    SceneObject
                        .FindAll<SceneCamera>()
                        .Where(camera =>
                            camera.Enabled && camera.Target is null && (camera.LayerMask & (1 << LayerTable.UI)) == 0
                        ),
                    PictureHeight
                )
            );

        /// <summary>
        /// Takes the saves as they are now. Packing those of a full garage would hold up a frame, so another thread does
        /// it.
        /// </summary>
        public async Task SerializeData(IStorage localStorage)
        {
            var saves = localStorage.Backup();
            records = Records?.Export() ?? [];
            SetData(await Task.Run(() => WriteBody(saves)));
        }

        public async Task<SaveResult> Save(IRemoteStorage remoteStorage, string name)
        {
            var zip = new SharpZip();
            zip.Add(name + ".sav", data, DateTime.UtcNow);
            zip.Add(RecordsEntry, records, DateTime.UtcNow);
            var packed = await zip.CompressAsync(Compression)
                ?? throw new IOException("The backup could not be packed.");
            return await remoteStorage.SaveAsync(name, description, packed.Bytes.ToArray(), creationTime, screenshot);
        }

        public void Dispose() => SetScreenshot(null);

        private void SetData(byte[] data) => this.data = data;

        private void SetScreenshot(Texture? screenshot)
        {
            EngineObject.Destroy(this.screenshot);
            this.screenshot = screenshot;
        }
    }
}
