using EngineLayer;

namespace JUXFramework;

/// <summary>A screen, for those who don't know which one.</summary>
public interface IMenu
{
    RectPlacement rectTransform { get; }

    /// <summary>The one that draws it; none for a piece that has not been put on a screen yet.</summary>
    Canvas? canvas { get; }

    bool IsDestroyed { get; }

    void SetActive(bool active);
    void Destroy();
    void SetInteractable(bool interactable);
    void SetAlpha(float alpha);
}
