using System.Collections.Generic;

namespace EngineLayer;

/// <summary>A font of the table: a face, and others that help out with the characters it lacks.</summary>
public sealed class UiFont : EngineObject
{
    private readonly FontFace[] faces; // the font's own comes first
    private readonly Dictionary<int, FontFace> chosen = [];

    public UiFont(string name, FontFace face, params FontFace[] helpers)
    {
        Name = name;
        faces = [face, .. helpers];
    }

    /// <summary>The distance between two base lines, in ems.</summary>
    public float LineHeight { get; init; } = 1.2f;

    /// <summary>
    /// How far the base line lies below the middle of a line, in ems: lines are centred on their capitals.
    /// </summary>
    internal float BaseLineBelowMiddle => faces[0].CapHeight * 0.5f;

    /// <summary>Whether the font's own face has a character, so that no other has to help out.</summary>
    public bool HasItself(int character) => FaceFor(character) == faces[0] && faces[0].Has(character);

    internal FontFace FaceFor(int character)
    {
        if (chosen.TryGetValue(character, out var known))
            return known;
        foreach (var face in faces)
            if (face.Has(character))
                return chosen[character] = face;
        return chosen[character] = faces[0];
    }
}
