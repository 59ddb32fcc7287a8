/*
 * Draws a developer panel that filters a level's renderers by tag. Each tag button builds a new
 * list and hands it to Show, which stores it and runs Process. Process undoes the previous filter
 * before it applies the next, with wasEnabled as the memory between the two.
 */
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace FOZ;

/// <summary>A panel of the developer overlay that shows a level tag by tag.</summary>
public class TagUtilities : Component
{
    private const float PanelWidth = 210f,
        RowHeight = 30f;

    /// <summary>
    /// Starts with every tag. A change made to the list from outside has no effect until Process
    /// runs.
    /// </summary>
    public List<string> ActiveTags = GetTags();
    private readonly Dictionary<MeshRenderer, bool> wasEnabled = [];
    private bool fullDisplay = true;

    public static List<string> GetTags() => [.. Tags.All];

    public static MeshRenderer[] GetAllRenderers() => SceneObject.FindAll<MeshRenderer>(includeInactive: true);

    /// <summary>Restores what lies below an object with an active tag, and hides everything else.</summary>
    public void Process()
    {
        // This must come before the new recording. Otherwise a renderer hidden by the last filter
        // would be recorded as disabled and would not come back.
        foreach (var (renderer, enabled) in wasEnabled)
            if (renderer != null)
                renderer.Enabled = enabled;

        wasEnabled.Clear();
        foreach (MeshRenderer renderer in GetAllRenderers())
        {
            wasEnabled[renderer] = renderer.Enabled;
            // Combining with the old value means that a renderer which was already off stays off,
            // even below an active tag.
            renderer.Enabled &= renderer
                .GetComponentsInParents<Placement>(includeInactive: true)
                .Any(above => ActiveTags.Contains(above.SceneObject.Tag));
        }
    }

    protected override void OnDevDraw()
    {
        DevOverlay.BeginArea(new Rect(0f, 0f, PanelWidth, Window.Height));
        DevOverlay.BeginRow();
        if (DevOverlay.Button("All"))
            Show(GetTags());
        if (DevOverlay.Button(fullDisplay ? "Hide" : "Show"))
            fullDisplay = !fullDisplay;
        DevOverlay.EndRow();
        if (fullDisplay)
            DrawTags();
        DevOverlay.EndArea();
    }

    private void DrawTags()
    {
        DevOverlay.BeginScroll(nameof(TagUtilities), Window.Height - RowHeight);
        foreach (string tag in GetTags())
        {
            DevOverlay.BeginRow();
            if (DevOverlay.Button(tag))
                Show([tag]);
            // Union leaves out a tag that is already active, so pressing twice adds it once.
            if (DevOverlay.Button("+"))
                Show([.. ActiveTags.Union([tag])]);
            if (DevOverlay.Button("-"))
                Show([.. ActiveTags.Except([tag])]);
            DevOverlay.EndRow();
        }

        DevOverlay.EndScroll();
    }

    private void Show(List<string> tags)
    {
        ActiveTags = tags;
        Process();
    }
}
