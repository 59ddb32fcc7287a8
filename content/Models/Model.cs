using EngineLayer;

namespace FOZ.Content.Models;

/// <summary>A shape ready to be drawn: the mesh, and the sheet that each of its triangle lists is drawn with.</summary>
public sealed record Model(Mesh Mesh, string[] Sheets) { }
