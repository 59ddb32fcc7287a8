/*
 * Turns the tree below a canvas into quads of four vertices each and into batches that refer to
 * runs of these quads in drawing order. Refresh leads the work: it walks the tree again if that is
 * stale, updates the clip rectangles, asks the graphics for changes, and then writes vertices and
 * remakes the batches if anything differs. What one step finds out for the next, such as clip
 * index, first quad and room, lies in the State of each graphic. Batches, Vertices and TakeChanges
 * hand out the result, while AddTo sums it up in a fingerprint.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace EngineLayer;

// All graphics of a canvas share one list of vertices. A graphic that changes is written over its old place; only when
// it has outgrown that, or the tree has changed, is the list laid out anew.
public sealed partial class Canvas
{
    private readonly List<ClipArea> clips = [];
    private readonly List<UiBatch> batches = new(32);
    private readonly List<Graphic> watched = []; // those whose object has a component that overrides OnBeforeDrawn
    private UiVertex[] vertices = [];

    /// <summary>
    /// Outer is the index in clips of the enclosing area, or -1. Rect is as seen from the canvas
    /// and already cut down to the outer areas.
    /// </summary>
    private record struct ClipArea(RectPlacement Place, int Outer, Rect Rect);

    // What holds for everything below an object.
    private record struct Surroundings(float Alpha, bool LetsPointerBy, int Clip);

    internal List<UiBatch> Batches => batches;
    internal int QuadCount { get; private set; }
    internal ReadOnlySpan<UiVertex> Vertices => vertices.AsSpan(0, QuadCount * 4);

    /// <summary>The quads written since <see cref="TakeChanges"/>.</summary>
    private (int First, int End) changedQuads = (int.MaxValue, 0);

    /// <summary>
    /// Hands over the span of written quads and empties it, so a second call finds nothing. The
    /// span is a single one: writing quads 3 to 5 and 10 to 12 gives (3, 12), with those between.
    /// When nothing was written, First is greater than End.
    /// </summary>
    internal (int First, int End) TakeChanges()
    {
        var result = changedQuads;
        changedQuads = (int.MaxValue, 0);
        return result;
    }

    internal Rect ClipRect(int clip) => clips[clip].Rect;

    /// <summary>Adds everything that the canvas shows on the screen.</summary>
    internal void AddTo(ref Fingerprint print)
    {
        // Added even without batches, so that a canvas that has just become empty still differs
        // from before.
        print.Add(Id, batches.Count);
        if (batches.Count == 0)
            return;
        print.Add(Rect.ToWorld * ScreenProjection);
        // Vertices are not compared. Quads that TakeChanges has not yet fetched make the print
        // differ by the frame number instead, so this must run before they are taken.
        bool isMoving = changedQuads.First < changedQuads.End;
        foreach (ref readonly UiBatch batch in CollectionsMarshal.AsSpan(batches))
        {
            print.Add(batch.FirstQuad, batch.QuadCount);
            if (batch.Clip >= 0)
                print.Add(clips[batch.Clip].Rect);
            var texture = batch.Alone?.Texture ?? batch.Texture;
            if (texture.Exists())
                print.Add(texture.Id, texture.PictureCount);
            if (!batch.Material.Exists())
                continue;
            isMoving |= batch.Material.Shader.Definition.FollowsTime;
            print.Add(batch.Material.Id, batch.Material.Keywords.Version);
            batch.Material.Values.AddTo(ref print);
        }
        if (isMoving)
            print.Add(Clock.FrameCount);
    }

    /// <summary>Whether a graphic is neither transparent nor scrolled out of its window.</summary>
    internal bool IsInSight(Graphic graphic) =>
        graphic.IsVisible && (graphic.State.Clip < 0 || clips[graphic.State.Clip].Rect.Overlaps(graphic.State.Bounds));

    private void Refresh()
    {
        bool isNew = isTreeStale;
        if (isNew)
            CollectTree();
        // The single | matters: RefreshClips must run for a new tree too, whose clips still have
        // empty rectangles.
        bool changed = isNew | RefreshClips(),
            hasOutgrown = isNew;
        for (int i = 0; i < graphics.Count; i++)
        {
            var graphic = graphics[i];
            // Refresh comes first, since it would be skipped for a new tree if isNew stood before
            // it.
            graphic.State.IsChanged = graphic.Refresh() || isNew;
            changed |= graphic.State.IsChanged;
            hasOutgrown |= graphic.Mesh.QuadCount > graphic.State.Room;
        }
        // A clip that has only moved gets past this without any vertices being written; the
        // batches still have to be remade, as other graphics may now be in sight.
        if (!changed)
            return;
        if (hasOutgrown)
            GiveRoom();
        Matrix4x4 toCanvas = Rect.ToLocal;
        for (int i = 0; i < graphics.Count; i++)
            if (hasOutgrown || graphics[i].State.IsChanged)
                Write(graphics[i], toCanvas);
        MakeBatches();
    }

    private void TellBeforeDrawn()
    {
        for (int i = 0; i < watched.Count; i++)
            if (watched[i].ActiveAndEnabled && IsInSight(watched[i]))
                // A flat canvas has no camera, and passes null.
                watched[i]
                    .SceneObject.Tell(CallKinds.BeforeDrawn, static component =>
                        component.OnBeforeDrawn(RootAbove(component.Placement)!.ViewCamera!)
                    );
    }

    private void CollectTree()
    {
        isTreeStale = false;
        // Graphics that have left the tree keep -1; Collect numbers the others anew.
        foreach (var graphic in graphics)
            graphic.Depth = -1;
        graphics.Clear();
        clips.Clear();
        watched.Clear();
        Collect(Rect, new Surroundings(1f, false, -1));
    }

    /// <summary>
    /// Goes depth first, parents before children, which sets the drawing order. The surroundings
    /// are passed by value, so a group or clip affects its own object and those below, but not its
    /// siblings. Groups multiply: 0.5 within 0.5 gives an alpha of 0.25.
    /// </summary>
    private void Collect(Placement place, Surroundings around)
    {
        var owner = place.Owner;
        if (!owner.ActiveInTree || owner.IsMarked)
            return;
        var components = owner.Components;
        // A pass of its own, before the graphics are collected, so that a group or clip also holds
        // for a graphic that precedes it on the same object.
        for (int i = 0; i < components.Count; i++)
            switch (components[i])
            {
                case Canvas { Enabled: false }:
                    return;
                case UiGroup { ActiveAndEnabled: true } group:
                    around.Alpha *= group.Alpha;
                    around.LetsPointerBy |= !group.BlocksPointer;
                    break;
                case UiClip { ActiveAndEnabled: true }:
                    clips.Add(new ClipArea((RectPlacement)place, around.Clip, default));
                    around.Clip = clips.Count - 1;
                    break;
            }
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not Graphic { ActiveAndEnabled: true } graphic)
                continue;
            graphic.Depth = graphics.Count;
            graphic.State.Alpha = around.Alpha;
            graphic.State.LetsPointerBy = around.LetsPointerBy;
            graphic.State.Clip = around.Clip;
            graphics.Add(graphic);
            for (int other = 0; other < components.Count; other++)
                if ((components[other].Type.Calls & CallKinds.BeforeDrawn) != 0 && !watched.Contains(graphic))
                    watched.Add(graphic);
        }
        for (int i = 0; i < place.ChildList.Count; i++)
            Collect(place.ChildList[i], around);
    }

    private bool RefreshClips()
    {
        bool changed = false;
        for (int i = 0; i < clips.Count; i++)
        {
            ClipArea clip = clips[i];
            Rect rect = clip.Place.RectSeenFrom(Rect);
            // An outer clip is always collected before those inside it, so its rectangle is
            // already up to date here and one pass is enough.
            if (clip.Outer >= 0)
                rect = rect.Intersection(clips[clip.Outer].Rect);
            if (rect == clip.Rect)
                continue;
            clips[i] = clip with { Rect = rect };
            changed = true;
        }
        return changed;
    }

    private void GiveRoom()
    {
        int quads = 0;
        foreach (var graphic in graphics)
        {
            // Texts that have changed once will change again, often to a longer one.
            int needed = graphic.Mesh.QuadCount;
            // A graphic with room for 4 quads that needs 10 gets 15, while a new one gets just 10.
            // One that shrinks from 8 to 3 keeps its 8.
            int room =
                needed > graphic.State.Room && graphic.State.Room > 0
                    ? needed + needed / 2
                    : Math.Max(needed, graphic.State.Room);
            (graphic.State.FirstQuad, graphic.State.Room) = (quads, room);
            quads += room;
        }
        QuadCount = quads;
        // A quarter is spare: 100 quads get 500 vertices, enough for 125. The old content is not
        // copied, because Refresh writes all graphics after this.
        if (vertices.Length < quads * 4)
            vertices = new UiVertex[quads * 4 + quads];
    }

    private void Write(Graphic graphic, in Matrix4x4 toCanvas)
    {
        ref GraphicState state = ref graphic.State;
        graphic.WriteTo(vertices.AsSpan(state.FirstQuad * 4, state.Room * 4), toCanvas); // an empty one too: it notes the place it was seen at
        if (state.Room == 0)
            return;
        // Judged by the first quad alone, which exists since the room is not 0. Once set, the mark
        // is not checked again here.
        if (graphic.Texture is { IsShownLarge: false } picture)
            picture.IsShownLarge = IsLarge(vertices.AsSpan(state.FirstQuad * 4, 4), picture);
        changedQuads = (
            Math.Min(changedQuads.First, state.FirstQuad),
            Math.Max(changedQuads.End, state.FirstQuad + state.Room)
        );
    }

    /// <summary>Whether a picture is drawn so large that half its pixels, or a quarter, would not be enough.</summary>
    private bool IsLarge(ReadOnlySpan<UiVertex> quad, Texture picture)
    {
        Vector2 pixels = quad[2].Uv - quad[0].Uv;
        if (quad[0].Kind != UiVertexKind.Picture)
            pixels *= new Vector2(picture.Width, picture.Height);
        // Compares the diagonals on the screen and in the picture. With at most one dropped level
        // the factor is 2, so a part of 300 by 400 pixels, with a diagonal of 500, counts as large
        // from just over 250.
        float size = Vector3.Distance(quad[0].Position, quad[2].Position) * scaleFactor;
        return size * (1 << Math.Max(Texture.DroppedMipLevels, 1)) > pixels.Length();
    }

    private void MakeBatches()
    {
        batches.Clear();
        var batch = new UiBatch();
        for (int i = 0; i < graphics.Count; i++)
        {
            var graphic = graphics[i];
            ref GraphicState state = ref graphic.State;
            bool isInSight = IsInSight(graphic);
            // Graphics out of sight are told as well, before they are left out.
            graphic.TellSeen(isInSight);
            if (!isInSight)
                continue;
            var next = new UiBatch
            {
                FirstQuad = state.FirstQuad,
                QuadCount = state.Room,
                Texture = graphic.Texture,
                Material = graphic.Material,
                Clip = state.Clip,
                Alone = graphic.DrawsAlone ? graphic : null,
            };
            // Only neighbours in drawing order are joined, so what overlaps keeps its order.
            if (batch.TryTake(next))
                continue;
            // Leaves out the blank batch from the start and graphics without quads, unless they
            // draw alone.
            if (batch.QuadCount > 0 || batch.Alone is not null)
                batches.Add(batch);
            batch = next;
        }
        if (batch.QuadCount > 0 || batch.Alone is not null)
            batches.Add(batch);
    }
}
