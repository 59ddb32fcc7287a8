/*
 * Compares before writing, so that a material is left untouched when nothing would change. Each
 * property can be given by name or by number: the texture scale and offset overloads end in the
 * name version, the float and texture ones in the number version, so a change to the check belongs
 * there.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Each method sets a value only if the material has it and it differs, and returns whether it did.</summary>
public static class MaterialExtensions
{
    /// <summary>
    /// Scale and offset are written together, so the current offset is read and passed back
    /// unchanged.
    /// </summary>
    public static bool SetTextureScaleIfDifferent(this Material source, string name, Vector2 value)
    {
        if (!source.Values.Has(name) || source.GetTextureScale(name).Equals(value))
            return false;
        source.SetTextureTransform(name, value, source.GetTextureOffset(name));
        return true;
    }

    /// <summary>
    /// The mirror image of the scale method: here the scale is carried over.
    /// </summary>
    public static bool SetTextureOffsetIfDifferent(this Material source, string name, Vector2 value)
    {
        if (!source.Values.Has(name) || source.GetTextureOffset(name).Equals(value))
            return false;
        source.SetTextureTransform(name, source.GetTextureScale(name), value);
        return true;
    }

    public static bool SetTextureScaleIfDifferent(this Material source, int nameID, Vector2 value) =>
        source.SetTextureScaleIfDifferent(Shader.NameOf(nameID), value);

    public static bool SetTextureOffsetIfDifferent(this Material source, int nameID, Vector2 value) =>
        source.SetTextureOffsetIfDifferent(Shader.NameOf(nameID), value);

    public static bool SetFloatIfDifferent(this Material source, string name, float value) =>
        source.SetFloatIfDifferent(Shader.IdOf(name), value);

    public static bool SetFloatIfDifferent(this Material source, int nameID, float value)
    {
        // Equals, unlike ==, treats NaN as equal to NaN, so a stored NaN isn't written again on
        // each call.
        if (!source.Values.Has(nameID) || source.Values.GetFloat(nameID).Equals(value))
            return false;
        source.Values.SetFloat(nameID, value);
        return true;
    }

    public static bool SetTextureIfDifferent(this Material source, string name, Texture? value) =>
        source.SetTextureIfDifferent(Shader.IdOf(name), value);

    /// <summary>
    /// Null is compared like any other value: if the property exists and holds null already,
    /// nothing is written and the result is false.
    /// </summary>
    public static bool SetTextureIfDifferent(this Material source, int nameID, Texture? value)
    {
        if (!source.Values.Has(nameID) || source.Values.GetTexture(nameID) == value)
            return false;
        source.Values.SetTexture(nameID, value);
        return true;
    }
}
