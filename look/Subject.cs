using System;

namespace FOZ.Look;

/// <summary>Something to look at.</summary>
/// <param name="Name">Its name. If that ends in a slash, it is a folder: what follows says what to show.</param>
/// <param name="Draw">Draws it into the file. Returns false if that wasn't possible, after telling why.</param>
internal sealed record Subject(string Name, Func<bool> Draw)
{
    public (int Width, int Height) Size { get; init; } = (Sheet.TileWidth, Sheet.TileHeight);

    /// <summary>Whether it needs a window here. Sounds need none, and the pages of the game have their own.</summary>
    public bool HasWindow { get; init; } = true;

    /// <summary>Whether it is drawn as finely as possible, and not as the game would.</summary>
    public bool IsFine { get; init; }

    public bool IsCalled(string name) =>
        Name.EndsWith('/')
            ? name.StartsWith(Name, StringComparison.OrdinalIgnoreCase)
            : name.Equals(Name, StringComparison.OrdinalIgnoreCase);
}
