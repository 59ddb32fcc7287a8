using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>All that stands in a level, as it lies in the package: what is drawn, what is solid, and named places.</summary>
public sealed class LevelPlan : DataAsset
{
    public List<Piece> Pieces = [];
    public List<Block> Blocks = [];

    /// <summary>Something that is drawn.</summary>
    public sealed class Piece
    {
        public string Mesh = "";

        /// <summary>Simpler meshes for weak machines, from near to far.</summary>
        public List<string> Coarser = [];

        public string Material = "";
        public int Layer;
        public bool CastsShadows = true;
        public Vector3 Position;
        public Quaternion Rotation = Quaternion.Identity;

        /// <summary>Kilograms; 0 stands fast. Loose pieces are solid as their mesh is.</summary>
        public float Mass;

        /// <summary>Solid as its mesh is, without being loose.</summary>
        public bool IsSolid;

        /// <summary>Degrees a second about its forward axis.</summary>
        public float Spin;
    }

    /// <summary>A solid box that is not drawn itself.</summary>
    public sealed class Block
    {
        public Vector3 Position, Size;
        public Quaternion Rotation = Quaternion.Identity;
        public int Layer;
    }
}
