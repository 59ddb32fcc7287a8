using System;
using System.IO;

namespace EngineLayer;

/// <summary>How files of one extension become assets of one type.</summary>
/// <param name="Extension">The file extension, including the dot.</param>
/// <param name="Decode">The slow half: turns a file's name and bytes into plain data. Runs on any thread.</param>
/// <param name="Make">Turns the name and that data into the asset, on the main thread.</param>
internal sealed record AssetForm(
    string Extension,
    Type Type,
    Func<string, byte[], object> Decode,
    Func<string, object, EngineObject> Make
)
{
    /// <summary>Reads the data of a packaged file. Safe on any thread.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public object Read(Package package, string file)
    {
        try
        {
            return Decode(file, package.Read(file));
        }
        catch (Exception exception) when (exception is not (ObjectDisposedException or OutOfMemoryException))
        {
            throw new InvalidDataException(
                $"\"{file}\" in the package \"{package.Name}\" can't be read: {exception.Message}",
                exception
            );
        }
    }
}
