using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Damage;

// Where the skeleton gives way, the sheet is cut out of the panel. It hangs on a hinge until that tears.
public partial class DamageTarget
{
    public const int PIECE_LAYER = LayerTable.IgnoreSelf,
        BROKEN_PIECE_LAYER = LayerTable.Piece;

    private const int MostPieces = 5;
    private const float PieceBoxShare = 0.75f,
        FallenBoxShare = 0.9f;
    private const float ThinnestBox = 0.05f; // metres: a flat piece would have no mass
    private const float PieceDensity = 10f,
        BreakForcePerMass = 750f;
    private const byte PanelTear = 255,
        PieceTear = 230; // a small piece may be all edge, and must not vanish
    private const byte ScratchBesideTear = 150;
    private const float MostBend = 0.14f,
        BendsPerMetre = 3.7f;
    private const float FallenMass = 20f,
        FallenTorque = 5f;

    /// <summary>The renderers of the pieces that are still on the truck.</summary>
    protected readonly List<MeshRenderer> pieceMaterials = [];

    private DamageTargetController.IListener? panelBreakListener;
    private int[] currentTriangles = []; // those that have gone name vertex 0 three times
    private ShadowForm? shadowForm; // of the whole panel: a torn one throws the shadow of what is left
    private Placement? fallOffParent;
    private int piecesMade,
        fallAwayCount,
        layerBeforeFall;
    private bool hingePieces,
        perSideBreak,
        fallen,
        arePiecesShown = true;

    public List<BrokenPiece> BrokenPieces { get; } = [];

    /// <summary>
    /// Lets the panel shed its full number of pieces again. Their objects are made when they are needed, which most
    /// never are.
    /// </summary>
    public void PreparePieces() => piecesMade = 0;

    /// <returns>False when the panel has shed all it can.</returns>
    public bool GetMesh([NotNullWhen(true)] out MeshFilterObject? piece)
    {
        piece =
            piecesMade < MostPieces
                ? new MeshFilterObject($"{Name} DamageQueue {++piecesMade}", Owner.transform.Root)
                : null;
        return piece is not null;
    }

    /// <summary>Breaks off what has given way.</summary>
    /// <param name="sideSign">-1 is left, 1 right; for panels that come off by the side.</param>
    /// <param name="isParentedPiece">
    /// Whether the piece goes with one of the parent panel, and so gets no body of its own.
    /// </param>
    /// <returns>Null when nothing broke, or when a replay finds that the piece was lost since.</returns>
    public SceneObject? ProcessDamagePiece(bool isReplay, float sideSign, bool isParentedPiece)
    {
        bool hasBroken = BreakNodes(
            isParentedPiece || perSideBreak ? sideSign : null,
            isParentedPiece ? null : replayedBreak,
            out List<int>? broken
        );
        if (!isParentedPiece && broken is not null)
            LastBreak = new PanelBreak(Number, broken);
        if (!hasBroken)
            return null;
        List<int> triangles = UpdateTriangleBuffers();
        if (triangles.Count == 0)
            return null;
        TearEdge();

        // Only pieces on hinges have a place in the record: the others were gone at once.
        if (isReplay && !(hingePieces && Replayer.ShouldCreatePiece()))
        {
            piecesMade++;
            if (hingePieces)
                Replayer.OnCreatePiece(isReplayed: true);
            if (perSideBreak)
                childTargets.ForEach(child => child.LoseSide(sideSign));
            return null;
        }

        GetMesh(out MeshFilterObject? made);
        BrokenPiece piece = FillPiece(made!, triangles, sideSign);
        PhysicsBody? body = isParentedPiece ? null : Loosen(piece, made!, isReplay);
        piece.gameObject.SetActive(arePiecesShown);
        if (body != null && perSideBreak)
            childTargets.ForEach(child => child.OnParentPerSideBreak(sideSign, made!.transform, body));
        return piece.gameObject;
    }

    /// <summary>Takes the triangles whose corners have all broken away out of the panel.</summary>
    /// <returns>Their corners, three by three.</returns>
    public List<int> UpdateTriangleBuffers()
    {
        var taken = new List<int>();
        for (int slot = 0; slot < currentTriangles.Length; slot += 3)
        {
            Span<int> corners = currentTriangles.AsSpan(slot, 3);
            if (corners[0] == corners[1] || !HasGone(corners[0]) || !HasGone(corners[1]) || !HasGone(corners[2]))
                continue;
            taken.AddRange(corners);
            corners.Clear();
        }

        if (taken.Count > 0)
            mesh.Triangles = currentTriangles;
        return taken;
    }

    /// <summary>Bends the sheet along what has broken away, and leaves it to the shader to fray it there.</summary>
    private void TearEdge()
    {
        for (int slot = 0; slot < currentTriangles.Length; slot += 3)
        {
            ReadOnlySpan<int> corners = currentTriangles.AsSpan(slot, 3);
            if (corners[0] == corners[1] || !HasGone(corners[0]) && !HasGone(corners[1]) && !HasGone(corners[2]))
                continue;
            foreach (int vertex in corners)
            {
                ref VertexBufferInfo state = ref vertexBuffers[vertex];
                colors[vertex].g = Math.Max(colors[vertex].g, state.destroyed ? PanelTear : ScratchBesideTear);
                if (!state.destroyed || state.torn)
                    continue;
                state.torn = true;
                Push(vertex, BendAt(originalVertices[vertex]), amount: 0f);
            }
        }
        animating = swapColours = true;
        panelBreakListener?.OnPanelTorn(meshRenderer, isTorn: true);
    }

    // The bend depends on the place alone, because the sheet's back and the far side of each seam must go the same way.
    private static Vector3 BendAt(Vector3 place)
    {
        Vector3 spot = place * BendsPerMetre;
        return MostBend
            * new Vector3(
                GradientNoise.Sample(spot.Z, spot.Y),
                GradientNoise.Sample(spot.X + 7.3f, spot.Z),
                GradientNoise.Sample(spot.Y + 3.1f, spot.X)
            );
    }

    private bool HasGone(int vertex) => vertexBuffers[vertex].destroyed;

    /// <summary>Called when one side of the parent panel has come loose. Windows and lamps go with it.</summary>
    public void OnParentPerSideBreak(float sideSign, Placement pieceParent, PhysicsBody pieceBody)
    {
        if (ProcessDamagePiece(isReplay: false, sideSign, isParentedPiece: true) is { } piece)
            piece.Placement.SetParent(pieceParent);
        foreach (BrokenPiece own in BrokenPieces)
        {
            if (own.side != sideSign || own.hingeJoint == null)
                continue;
            own.gameObject.Placement.SetParent(pieceParent);
            own.hingeJoint.ConnectedBody = pieceBody;
        }
    }

    public void OnHingeBreak(MeshRenderer renderer, int replayIndex)
    {
        pieceMaterials.Remove(renderer);
        if (replayIndex < Replayer.PiecesAttached.Count)
            Replayer.OnPieceBreak(replayIndex); // a repair clears the record before the panel
    }

    /// <summary>Shows or hides the pieces on the truck. The panel itself is shown by its part.</summary>
    public void SetVisibility(bool visible)
    {
        foreach (MeshRenderer renderer in pieceMaterials)
            if (renderer != null)
                renderer.Enabled = visible;
    }

    public void TransparentPieces(bool showPieces)
    {
        arePiecesShown = showPieces;
        ActivatePieces(showPieces && ActiveAndEnabled);
        SetVisibility(meshRenderer.Enabled);
    }

    public void ResetAllMissing()
    {
        for (int slot = 0; slot < currentTriangles.Length; slot++)
            currentTriangles[slot] = originalTrianglesShort[slot];
        mesh.Triangles = currentTriangles;
        mesh.ShadowForm = shadowForm;
        panelBreakListener?.OnPanelTorn(meshRenderer, isTorn: false);
    }

    protected override void OnEnabled() => ActivatePieces(arePiecesShown);

    protected override void OnDisabled() => ActivatePieces(false);

    /// <param name="side">The side whose nodes all break, or null for those that the hit has weakened.</param>
    /// <param name="known">A break known from the record, which replaces both.</param>
    /// <returns>Whether any vertices have broken away.</returns>
    private bool BreakNodes(float? side, PanelBreak? known, out List<int>? broken)
    {
        bool hasBroken = false;
        broken = null;
        for (int i = 0; i < nodeBuffers.Length; i++)
        {
            ref NodeBufferInfo node = ref nodeBuffers[i];
            float limit = side is null ? maxDamage / 2f : maxDamage;
            bool givesWay = known?.Nodes.Contains(i)
                ?? (Numbers.Sign(skeleton[i].Position.X) == side || node.damagedThisCollision && node.damage > limit);
            if (node.destroyed || !givesWay)
                continue;

            (broken ??= []).Add(i);
            node.destroyed = true;
            node.damage = maxDamage;
            if (piecesMade >= MostPieces)
                continue; // it stays on the panel

            destroyCount += 1 + skeleton[i].Count;
            foreach (ushort vertex in skeleton[i].Values)
            {
                sumOfDamage += 1f - vertexBuffers[vertex].totalDamage;
                vertexBuffers[vertex].totalDamage = 1f;
                vertexBuffers[vertex].destroyed = hasBroken = true;
            }
        }

        return hasBroken;
    }

    private BrokenPiece FillPiece(MeshFilterObject made, List<int> triangles, float sideSign)
    {
        if (normalsDirty)
            UpdateNormals();
        int[] corners = [.. triangles.Distinct()];
        Dictionary<int, int> newIndex = corners.Index().ToDictionary(corner => corner.Item, corner => corner.Index);
        T[] Cut<T>(T[] stream) => stream.Length == 0 ? [] : Array.ConvertAll(corners, vertex => stream[vertex]);

        Mesh cut = made.createMesh;
        cut.Positions = Cut(vertices);
        cut.Normals = Cut(normals);
        cut.Tangents = Cut(mesh.Tangents);
        cut.Colors = Array.ConvertAll(corners, vertex =>
            colors[vertex] with
            {
                g = vertexBuffers[vertex].torn ? PieceTear : Math.Min(colors[vertex].g, BareMetal),
            }
        );
        cut.Uvs = Cut(mesh.Uvs);
        cut.SetUvs(1, Cut(mesh.GetUvs(1)));
        cut.Triangles = [.. triangles.Select(vertex => newIndex[vertex])];
        cut.RecalculateBounds();

        made.transform.SetPose(Placement.Position, Placement.Rotation);
        made.renderer.SharedMaterial = meshRenderer.SharedMaterial;
        made.renderer.Enabled = meshRenderer.Enabled;
        meshRenderer.GetValues(propertyBlock);
        made.renderer.SetValues(propertyBlock);
        pieceMaterials.Add(made.renderer);
        panelBreakListener?.OnPanelBreak(made);

        made.gameObject.Layer = BROKEN_PIECE_LAYER;
        AddBox(made.gameObject, PieceBoxShare);
        var piece = new BrokenPiece(made.gameObject) { side = sideSign };
        BrokenPieces.Add(piece);
        return piece;
    }

    /// <summary>Gives a piece its body, and hangs it on the truck or lets it fly.</summary>
    private PhysicsBody Loosen(BrokenPiece piece, MeshFilterObject made, bool isReplay)
    {
        Vector3 size = piece.gameObject.GetComponent<BoxCollider>()!.Size;
        Bounds box = made.createMesh.Bounds;
        PhysicsBody body = AddBody(piece.gameObject, size.X * size.Y * size.Z * PieceDensity, box.Center);
        if (!hingePieces)
        {
            pieceMaterials.Remove(made.renderer);
            made.transform.SetParent(null);
            return body;
        }

        piece.gameObject.Layer = PIECE_LAYER;
        HingeLink hinge = piece.hingeJoint = piece.gameObject.AddComponent<HingeLink>();
        hinge.ConnectedBody = rbody;
        hinge.Anchor = box.Center + settings.hingeAnchor * box.Extents;
        hinge.Axis = settings.hingeAxis;
        hinge.BreakForce = isDisplayTruck ? float.PositiveInfinity : body.Mass * BreakForcePerMass;
        hinge.Limits = isDisplayTruck ? (0f, 0f) : (-25f, 10f);
        hinge.Bounce = isDisplayTruck ? 0f : 0.25f;
        piece
            .gameObject.AddComponent<PieceJointChecker>()
            .Register(hinge, this, Replayer.OnCreatePiece(isReplay), made.renderer, BROKEN_PIECE_LAYER);
        return body;
    }

    /// <summary>Removes one side, after a replay has found that side of the parent panel torn off.</summary>
    private void LoseSide(float sideSign)
    {
        if (BreakNodes(sideSign, null, out _) && UpdateTriangleBuffers().Count > 0)
        {
            TearEdge();
            piecesMade++;
        }
        foreach (BrokenPiece piece in BrokenPieces.Where(piece => piece.side == sideSign))
            Destroy(piece.gameObject);
        BrokenPieces.RemoveAll(piece => piece.side == sideSign);
    }

    private void FallAway(Vector3 velocity, bool isReplay)
    {
        fallen = true;
        LastBreak = new PanelBreak(Number);
        fallOffParent = Placement.Parent;
        layerBeforeFall = SceneObject.Layer;
        if (isReplay)
        {
            SceneObject.SetActive(false);
            return;
        }

        // The pieces have nothing left to hang on.
        foreach (BrokenPiece piece in BrokenPieces)
            if (piece.hingeJoint != null)
                piece.gameObject.GetComponent<PieceJointChecker>()?.Tear();

        Placement.SetParent(null);
        SceneObject.Layer = BROKEN_PIECE_LAYER;
        mesh.RecalculateBounds();
        AddBox(SceneObject, FallenBoxShare);
        AddBody(SceneObject, FallenMass, mesh.Bounds.Center).AddTorque(velocity * FallenTorque);
    }

    private static void AddBox(SceneObject piece, float share)
    {
        var box = piece.AddComponent<BoxCollider>();
        box.FitToMesh();
        box.Size = Vector3.Max(box.Size * share, new Vector3(ThinnestBox));
    }

    // The body begins with the truck's own motion at that place: at rest on a moving truck, it would tear its hinge in
    // the first step.
    private PhysicsBody AddBody(SceneObject piece, float mass, Vector3 centre)
    {
        var body = piece.GetOrAddComponent<PhysicsBody>();
        body.Mass = mass;
        body.Interpolate = true;
        if (rbody != null)
            (body.Velocity, body.AngularVelocity) = (
                rbody.VelocityAt(piece.Placement.Point(centre)),
                rbody.AngularVelocity
            );
        return body;
    }

    private void ActivatePieces(bool active)
    {
        foreach (BrokenPiece piece in BrokenPieces)
            if (piece.gameObject != null)
                piece.gameObject.SetActive(active);
    }

    private void DestroyPieces()
    {
        foreach (BrokenPiece piece in BrokenPieces)
            Destroy(piece.gameObject);
        BrokenPieces.Clear();
        pieceMaterials.Clear();
    }

    private void RemovePieces()
    {
        DestroyPieces();
        PreparePieces();
        if (!fallen)
            return;

        fallen = false;
        DestroyNow(GetComponent<BoxCollider>());
        DestroyNow(GetComponent<PhysicsBody>());
        SceneObject.Layer = layerBeforeFall;
        SceneObject.AffixTo(fallOffParent!);
        SceneObject.SetActive(true);
    }
}
