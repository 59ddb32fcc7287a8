using EngineLayer;

namespace FOZ;

public class CategoryMenuListItemUI : MenuListItemUI
{
    public UiText label = null!,
        subLabel = null!;
    public OnWillRenderListener renderChecker = null!;

    /// <summary>Brings up the note at the top of the tile. The model moves out of its way.</summary>
    /// <param name="lines">The number of lines that the note may take.</param>
    public void ShowNote(int lines)
    {
        subLabel.SceneObject.SetActive(true);
        DisplayPanel.Fill(left: 24f, right: 24f, top: 6f + 38f * lines, bottom: 20f);
    }
}
