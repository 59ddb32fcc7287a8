using System;
using System.Numerics;

namespace EngineLayer;

// Where a mesh is held: in memory, on the graphics card, or only in its file.
public sealed partial class Mesh
{
    private Streams? streams; // null while they are only on the graphics card, or in their file
    private (Vector3[] Positions, ShadowForm Form)? shadow; // what remains in memory in that case
    private int vertexCountAway,
        listCountAway;
    private MeshBuffers? buffers;

    /// <summary>Reads the mesh again. If set, the streams leave memory once they are on the graphics card.</summary>
    internal Func<Mesh>? ReadAgain { get; set; }

    /// <summary>Whether its shadow form stays in memory for the lowest quality.</summary>
    internal bool ThrowsShadows { get; set; }

    /// <summary>
    /// The shadow form and the positions it refers to, available even if everything else is only on the graphics card.
    /// </summary>
    internal (Vector3[] Positions, ShadowForm Form) Shadow
    {
        get
        {
            // The mesh will soon be drawn as well. Sent now, it is read only once.
            if (streams is null && shadow is null)
                Buffers.Bind(this);
            return streams is { } own ? (own.Positions, own.Shadow) : shadow ??= ReadAgain!().ShadowAlone;
        }
    }

    /// <summary>The mesh on the graphics card, made when it is first drawn.</summary>
    internal MeshBuffers Buffers
    {
        get
        {
            if (buffers is null || buffers.Generation != GraphicsDevice.Generation)
                buffers = new MeshBuffers();
            return buffers;
        }
    }

    private Streams Data => streams ??= ReadAgain!().Data;

    private Streams ToLookAt => streams ?? ReadAgain!().Data;

    // The caller may change the stream, or ask again, so the streams must stay in memory from now on.
    private Streams ToGive
    {
        get
        {
            var given = Data;
            ReadAgain = null;
            return given;
        }
    }

    private (Vector3[] Positions, ShadowForm Form) ShadowAlone => Data.Shadow.Without(Data.Positions);

    /// <summary>Removes the streams from memory, now that the graphics card has them all.</summary>
    /// <param name="readAgain">The value of <see cref="ReadAgain"/> from before the streams were asked for.</param>
    internal void LetGo(Func<Mesh>? readAgain)
    {
        if (readAgain is null)
            return;
        (vertexCountAway, listCountAway) = (VertexCount, TriangleListCount);
        shadow = ThrowsShadows && Quality.Step == 0 ? ShadowAlone : null;
        streams = null;
        ReadAgain = readAgain;
    }

    /// <summary>
    /// Removes the mesh from the graphics card if it can be read again and has not been drawn since the given frame.
    /// </summary>
    internal void LeaveCard(int frame)
    {
        if (streams is not null || buffers is null || buffers.DrawnInFrame >= frame)
            return;
        buffers.Dispose();
        buffers = null;
    }

    private protected override void WhenRemoved() => buffers?.Dispose();
}
