using EngineLayer;

namespace JUXFramework;

/// <summary>A screen, for code that doesn't know which one.</summary>
public interface IMenu
{
    RectPlacement rectTransform { get; }

    /// <summary>The canvas that draws it; null for a part that has not been put on a screen yet.</summary>
    Canvas? canvas { get; }

    bool IsDestroyed { get; }

    void SetActive(bool active);
    void Destroy();
    void SetInteractable(bool interactable);
    void SetAlpha(float alpha);
}
