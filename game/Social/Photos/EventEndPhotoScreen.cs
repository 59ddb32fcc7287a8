using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace FOZ;

/// <summary>The photos of a run. The player keeps one or all of them, or just goes on. The photos stay the caller's.</summary>
public sealed class EventEndPhotoScreen : GameMenu<EventEndPhotoScreenUI>
{
    public const string AssetPath = "UI/PhotoEndScreen";

    private const float Frame = 8f;

    // Of each photo, by how many there are.
    private static readonly float[] widths = [0f, 1200f, 1130f, 750f];

    private int? selected;

    public EventEndPhotoScreen(IReadOnlyList<Texture?> photos, IListener listener) : base(AssetPath)
    {
        int slots = UI.previews.Length;
        if (photos.Count > slots)
        {
            Destroy();
            throw new ArgumentException($"Photos array length must be equal to or less than {slots}", nameof(photos));
        }
        foreach (var (index, preview) in UI.previews.Index())
        {
            Texture? photo = photos.ElementAtOrDefault(index);
            preview.SceneObject.SetActive(photo != null);
            if (photo != null) preview.Show(photo);
            preview.Clicked += () => Select(selected == index ? null : index);
        }
        FitFrames(photos.Count(static photo => photo != null));
        UI.backButton.Clicked += () => Select(null);
        UI.continueButton.Clicked += listener.Continue;
        UI.uploadButton.Clicked += () =>
        {
            if (selected is { } index) listener.Upload(index);
            else listener.UploadAll();
        };
        Select(null);
    }

    public interface IListener
    {
        void UploadAll();
        void Upload(int index);
        void Continue();
    }

    private void FitFrames(int count)
    {
        foreach (var preview in UI.previews)
        {
            var room = preview.GetComponent<LayoutElement>()!;
            room.PreferredWidth = widths[count];
            room.PreferredHeight = widths[count] * 9f / 16f + Frame;
            room.FlexibleWidth = 0f;
        }
    }

    private void Select(int? photo)
    {
        selected = photo;
        foreach (var (index, preview) in UI.previews.Index()) preview.Mark(index == photo);
        UI.backButton.SceneObject.SetActive(photo is not null);
        SetText(UI.uploadButton, photo is null ? "photos_keep_all" : "photos_keep_one");
    }
}
