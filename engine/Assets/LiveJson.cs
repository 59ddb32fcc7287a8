using System.Collections.Generic;
using System.Globalization;
using Newtonsoft.Json;

namespace EngineLayer;

/// <summary>
/// Shows an object of the running game as JSON and takes changes back, as <see cref="StoredJson"/> does. Here it keeps its references to
/// things without a path too, such as scene objects: they are written as "#" with their number and name.
/// </summary>
public sealed class LiveJson
{
    private readonly References references = new();
    private readonly JsonSerializer serializer;

    public LiveJson() => serializer = StoredJson.MakeSerializer(new StoredContracts(references));

    public string Write(object source)
    {
        references.Forget();
        return StoredJson.Write(serializer, source);
    }

    /// <summary>Writes the values that the text mentions over those of an object. A reference must be one that the object has already.</summary>
    /// <exception cref="JsonException">The text is no JSON object, or a value does not fit its field.</exception>
    public void ReadOver(object target, string json)
    {
        Write(target);
        StoredJson.ReadOver(serializer, target, json);
    }

    /// <summary>What has been written without a path.</summary>
    internal sealed class References
    {
        private const char Mark = '#';

        private readonly Dictionary<string, EngineObject> byNumber = [];

        public void Forget() => byNumber.Clear();

        public string? Keep(EngineObject target)
        {
            if (target.IsRemoved) return null;
            string number = Mark + target.Id.ToString(CultureInfo.InvariantCulture);
            byNumber[number] = target;
            return $"{number} {target.Name}";
        }

        public bool TryFind(string text, out EngineObject? found) => byNumber.TryGetValue(text.Split(' ')[0], out found);
    }
}
