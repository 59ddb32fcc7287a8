using System;

namespace EngineLayer;

/// <summary>How files of one extension become assets of one type.</summary>
/// <param name="Extension">With its dot.</param>
/// <param name="Decode">The slow half: from a name and the file's bytes to plain data, on any thread.</param>
/// <param name="Make">From the name and that data to the asset, on the main thread.</param>
internal sealed record AssetForm(string Extension, Type Type, Func<string, byte[], object> Decode, Func<string, object, EngineObject> Make);
