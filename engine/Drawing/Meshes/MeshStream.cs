namespace EngineLayer;

/// <summary>The parts of a mesh that are replaced, and sent to the graphics card, one by one.</summary>
internal enum MeshStream
{
    Positions,
    Normals,
    Tangents,
    Colors,
    Uvs0,
    Uvs1,
    Uvs2,
    Uvs3,
    BoneWeights,
    Triangles,
    Count,
}
