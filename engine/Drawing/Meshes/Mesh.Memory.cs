using System;
using System.Numerics;

namespace EngineLayer;

// Where a mesh lies: in memory, on the graphics card, or in its file alone.
public sealed partial class Mesh
{
    private Streams? streams; // none while they are only on the graphics card, or in their file
    private (Vector3[] Positions, ShadowForm Form)? shadow; // what is left of them then
    private int vertexCountAway, listCountAway;
    private MeshBuffers? buffers;

    /// <summary>Where the streams can be had anew. With it they are let go once they are on the card.</summary>
    internal Func<Mesh>? ReadAgain { get; set; }

    /// <summary>Whether its shadow form stays in memory for plain settings.</summary>
    internal bool ThrowsShadows { get; set; }

    /// <summary>Its shadow form with the positions that this refers to, also where everything else is on the card alone.</summary>
    internal (Vector3[] Positions, ShadowForm Form) Shadow
    {
        get
        {
            // It will soon be seen as well. Sent now, it is read only once.
            if (streams is null && shadow is null) Buffers.Bind(this);
            return streams is { } own ? (own.Positions, own.Shadow) : shadow ??= ReadAgain!().ShadowAlone;
        }
    }

    /// <summary>The mesh on the graphics card, made when it is first drawn.</summary>
    internal MeshBuffers Buffers
    {
        get
        {
            if (buffers is null || buffers.Generation != GraphicsDevice.Generation) buffers = new MeshBuffers();
            return buffers;
        }
    }

    private Streams Data => streams ??= ReadAgain!().Data;

    private Streams ToLookAt => streams ?? ReadAgain!().Data;

    // Whoever is given a stream may change it, or ask again.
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

    /// <summary>The card has all streams now.</summary>
    /// <param name="readAgain">As it was before they were asked for.</param>
    internal void LetGo(Func<Mesh>? readAgain)
    {
        if (readAgain is null) return;
        (vertexCountAway, listCountAway) = (VertexCount, TriangleListCount);
        shadow = ThrowsShadows && Quality.Step == 0 ? ShadowAlone : null;
        (streams, ReadAgain) = (null, readAgain);
    }

    /// <summary>Takes it off the card if it could be had anew and has not been drawn since that frame.</summary>
    internal void LeaveCard(int frame)
    {
        if (streams is not null || buffers is null || buffers.DrawnInFrame >= frame) return;
        buffers.Dispose();
        buffers = null;
    }

    private protected override void WhenRemoved() => buffers?.Dispose();
}
