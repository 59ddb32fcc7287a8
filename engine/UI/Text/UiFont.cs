using System.Collections.Generic;

namespace EngineLayer;

/// <summary>A font of the table: a face, and others that help out with the characters it lacks.</summary>
public sealed class UiFont : EngineObject
{
    private readonly FontFace[] faces; // the own one first
    private readonly Dictionary<int, FontFace> chosen = [];

    public UiFont(string name, FontFace face, params FontFace[] helpers)
    {
        Name = name;
        faces = [face, .. helpers];
    }

    /// <summary>Distance of two base lines, in ems.</summary>
    public float LineHeight { get; init; } = 1.2f;

    /// <summary>From the middle of a line up to half the height of capitals: lines are centred on their capitals.</summary>
    internal float BaseLineBelowMiddle => faces[0].CapHeight * 0.5f;

    /// <summary>Whether no other face has to help out.</summary>
    public bool HasItself(int character) => FaceFor(character) == faces[0] && faces[0].Has(character);

    internal FontFace FaceFor(int character)
    {
        if (chosen.TryGetValue(character, out var known)) return known;
        foreach (var face in faces)
            if (face.Has(character)) return chosen[character] = face;
        return chosen[character] = faces[0];
    }
}
