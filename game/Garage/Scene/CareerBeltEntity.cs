using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The place on the wall for one championship: a belt in the metal of the best finish, or a dull placeholder.
/// </summary>
public class CareerBeltEntity : Entity
{
    public static readonly int SHADER_PROP_OUTLINE = Shader.IdOf("_Outline"),
        SHADER_PROP_COLOR = Shader.IdOf("_Color"),
        SHADER_PROP_OUTLINE_COLOR = Shader.IdOf("_OutlineColor");

    public Placement lockedBelt = null!,
        bronzeBelt = null!,
        silverBelt = null!,
        goldBelt = null!;
    public int careerId;

    /// <summary>In metres.</summary>
    public float OutlineSize;
    public Color OutlineColor = Color.White;
    private int unlockLevel;

    public int CareerId => careerId;

    /// <param name="highestPosition">0 for a win. Only the first three get a belt.</param>
    public void SetUnlockLevel(int highestPosition)
    {
        unlockLevel = highestPosition;
        lockedBelt.SceneObject.SetActive(false);
        goldBelt.SceneObject.SetActive(highestPosition == 0);
        silverBelt.SceneObject.SetActive(highestPosition == 1);
        bronzeBelt.SceneObject.SetActive(highestPosition == 2);
    }

    public void ShowPlaceholder(bool show)
    {
        if (unlockLevel is < 0 or > 2)
            lockedBelt.SceneObject.SetActive(show);
    }

    /// <param name="propertyBlock">Scratch space, shared by all belts.</param>
    public void Highlight(bool highlight, RendererValues propertyBlock)
    {
        Placement belt = Array.Find([goldBelt, silverBelt, bronzeBelt, lockedBelt], variant =>
            variant.SceneObject.Active
        ) ?? throw new InvalidOperationException("No active belts found on CareerBeltEntity");
        var renderer = belt.GetComponent<MeshRenderer>()!;
        renderer.GetValues(propertyBlock);
        propertyBlock.SetFloat(SHADER_PROP_OUTLINE, highlight ? OutlineSize : 0f);
        if (belt == lockedBelt)
            propertyBlock.SetColor(
                SHADER_PROP_OUTLINE_COLOR,
                highlight ? OutlineColor : propertyBlock.GetColor(SHADER_PROP_COLOR)
            );
        renderer.SetValues(propertyBlock);
    }
}
