/*
 * Shows the photos of a run in a grid and passes the player's decision to the listener. The
 * constructor fills the preview slots, sizes the grid through FitFrames and wires the buttons.
 * Clicks on photos and the back button go through Select, which keeps the selected index, the
 * marks, the back button and the share label in step.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// The photos of a run. The player shares one or all of them, or just goes on. The caller still owns the photos.
/// </summary>
public sealed class EventEndPhotoScreen : GameMenu<EventEndPhotoScreenUI>
{
    public const string AssetPath = "UI/PhotoEndScreen";

    private const float Frame = 8f,
        Widest = 1200f,
        Shape = 16f / 9f;

    private readonly bool hasChoice;
    private int? selected;

    public EventEndPhotoScreen(IReadOnlyList<Texture?> photos, IListener listener)
        : base(AssetPath)
    {
        int slots = UI.previews.Length;
        if (photos.Count > slots)
        {
            // The base constructor has already made the menu, so it is removed before the
            // exception leaves.
            Destroy();
            throw new ArgumentException($"Photos array length must be equal to or less than {slots}", nameof(photos));
        }
        foreach (var (index, preview) in UI.previews.Index())
        {
            // A missing photo hides its slot but does not shift the others, so the index given to
            // Upload is the one in the caller's list.
            Texture? photo = photos.ElementAtOrDefault(index);
            preview.SceneObject.SetActive(photo != null);
            if (photo != null)
                preview.Show(photo);
            // A second click on the selected photo clears the selection.
            preview.Clicked += () => Select(selected == index ? null : index);
        }
        int count = photos.Count(static photo => photo != null);
        hasChoice = count > 1;
        UI.note.SceneObject.SetActive(hasChoice);
        FitFrames(count);
        UI.backButton.Clicked += () => Select(null);
        UI.continueButton.Clicked += listener.Continue;
        UI.uploadButton.Clicked += () =>
        {
            // Without a selection this is UploadAll, even for a single photo, where the label says
            // "photos_share_one".
            if (selected is { } index)
                listener.Upload(index);
            else
                listener.UploadAll();
        };
        Select(null);
    }

    public interface IListener
    {
        void UploadAll();
        void Upload(int index);
        void Continue();
    }

    // Makes the frames as large as they can be with all of them in view.
    private void FitFrames(int count)
    {
        int rows =
            count <= 3 ? 1
            : count <= 8 ? 2
            : 3;
        // Rounds up, so 7 photos in 2 rows need 4 columns. The minimum of 1 avoids dividing by
        // zero below when there are no photos.
        UI.frames.Columns = Math.Max(1, (count + rows - 1) / rows);
        // Each row has one gap fewer than it has cells, so a gap is added before dividing and
        // taken off afterwards. With a height of 780, gaps of 36 and 2 rows, a cell may be 816 / 2
        // - 36 = 372 high.
        Vector2 gap = UI.frames.Spacing,
            room = (EventEndPhotoScreenUI.Room + gap) / new Vector2(UI.frames.Columns, rows) - gap;
        // The 16:9 shape applies to the height without Frame, which is added back for the cell:
        // 372 allows a width of about 647.
        float width = MathF.Min(Widest, MathF.Min(room.X, (room.Y - Frame) * Shape));
        UI.frames.CellSize = new Vector2(width, width / Shape + Frame);
    }

    private void Select(int? photo)
    {
        selected = photo;
        foreach (var (index, preview) in UI.previews.Index())
            preview.Mark(index == photo);
        UI.backButton.SceneObject.SetActive(photo is not null);
        SetText(UI.uploadButton, photo is null && hasChoice ? "photos_share_all" : "photos_share_one");
    }
}
