using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Newtonsoft.Json;

namespace EngineLayer;

/// <summary>Many sprites on one texture, so that a screen full of icons is drawn at once.</summary>
public sealed class SpriteSheet : EngineObject
{
    private readonly Dictionary<string, Sprite> byName;

    public SpriteSheet(string name, IEnumerable<Sprite> sprites)
    {
        Name = name;
        Sprites = sprites.ToArray();
        byName = Sprites.ToDictionary(sprite => sprite.Name, StringComparer.OrdinalIgnoreCase);
    }

    public IReadOnlyList<Sprite> Sprites { get; }

    public Sprite? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>How a sheet is written in its file: the path of the texture, and where each sprite lies on it.</summary>
    public sealed class Form
    {
        public string Texture = "";
        public Item[] Sprites = [];

        public sealed class Item
        {
            public string Name = "";
            public float X, Y, Width, Height;             // in pixels, from the lower left corner
            public float Left, Bottom, Right, Top;        // widths of the border that is never stretched
        }

        public static Form Read(byte[] file) =>
            JsonConvert.DeserializeObject<Form>(System.Text.Encoding.UTF8.GetString(file)) ?? throw new FormatException("The sprite sheet is empty.");

        public SpriteSheet Make(string name)
        {
            var texture = AssetStore.Load<Texture>(Texture) ?? throw new KeyNotFoundException($"The texture \"{Texture}\" of the sprite sheet \"{name}\" is missing.");
            return new SpriteSheet(name, Sprites.Select(item => new Sprite(item.Name, texture, new Rect(item.X, item.Y, item.Width, item.Height))
            {
                Border = new Vector4(item.Left, item.Bottom, item.Right, item.Top),
            }));
        }
    }
}
