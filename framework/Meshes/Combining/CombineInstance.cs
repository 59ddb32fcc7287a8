using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>A copy of a renderer's mesh that is about to become part of a combined one.</summary>
/// <param name="Matrix">From the mesh into the world.</param>
public readonly record struct CombineInstance(Mesh Mesh, Matrix4x4 Matrix, MeshRenderer Source);
