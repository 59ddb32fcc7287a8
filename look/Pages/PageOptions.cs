namespace FOZ.Look;

/// <summary>How the pages are shown.</summary>
internal sealed record PageOptions((int Width, int Height) Size, string Quality);
