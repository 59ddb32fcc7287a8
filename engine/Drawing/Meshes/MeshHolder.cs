namespace EngineLayer;

/// <summary>Says which mesh an object has.</summary>
public sealed class MeshHolder : Component
{
    [Stored]
    private Mesh? shared;
    private Mesh? own;

    internal override bool IsForDisplay => true;

    /// <summary>The mesh, which other objects may use as well. Setting it gives up the object's own copy.</summary>
    public Mesh? SharedMesh
    {
        get => own ?? shared;
        set
        {
            if (own != value)
                FreeOwn();
            shared = value;
        }
    }

    /// <summary>
    /// A mesh of this object alone: a copy of the shared one, made when first asked for and freed with the object.
    /// </summary>
    public Mesh? Mesh
    {
        get
        {
            if (own is null && shared.Exists())
                own = shared.Clone();
            return own;
        }
        set
        {
            if (own == value)
                return;
            FreeOwn();
            own = value;
        }
    }

    private protected override void WhenRemoved() => FreeOwn();

    private void FreeOwn()
    {
        Destroy(own);
        own = null;
    }
}
