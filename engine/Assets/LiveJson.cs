using System.Collections.Generic;
using System.Globalization;
using Newtonsoft.Json;

namespace EngineLayer;

/// <summary>
/// Writes an object of the running game as JSON and reads changes back, as <see cref="StoredJson"/> does. Unlike there,
/// references to objects without a path, such as scene objects, are kept: they are written as "#" with their number and
/// name.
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

    /// <summary>
    /// Overwrites the object's values that the text mentions. A reference must be one that the object already has.
    /// </summary>
    /// <exception cref="JsonException">The text is not a JSON object, or a value does not fit its field.</exception>
    public void ReadOver(object target, string json)
    {
        Write(target);
        StoredJson.ReadOver(serializer, target, json);
    }

    /// <summary>The objects that were written as references without a path.</summary>
    internal sealed class References
    {
        private const char Mark = '#';

        private readonly Dictionary<string, EngineObject> byNumber = [];

        public void Forget() => byNumber.Clear();

        public string? Keep(EngineObject target)
        {
            if (target.IsRemoved)
                return null;
            string number = Mark + target.Id.ToString(CultureInfo.InvariantCulture);
            byNumber[number] = target;
            return $"{number} {target.Name}";
        }

        public bool TryFind(string text, out EngineObject? found) =>
            byNumber.TryGetValue(text.Split(' ')[0], out found);
    }
}
