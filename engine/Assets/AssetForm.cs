using System;
using System.IO;

namespace EngineLayer;

/// <summary>How files of one extension become assets of one type.</summary>
/// <param name="Extension">With its dot.</param>
/// <param name="Decode">The slow half: from a name and the file's bytes to plain data, on any thread.</param>
/// <param name="Make">From the name and that data to the asset, on the main thread.</param>
internal sealed record AssetForm(string Extension, Type Type, Func<string, byte[], object> Decode, Func<string, object, EngineObject> Make)
{
    /// <summary>The data of a packaged file. Any thread.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public object Read(Package package, string file)
    {
        try { return Decode(file, package.Read(file)); }
        catch (Exception exception) when (exception is not (ObjectDisposedException or OutOfMemoryException))
        {
            throw new InvalidDataException($"\"{file}\" in the package \"{package.Name}\" can't be read: {exception.Message}", exception);
        }
    }
}
