/*
 * Keeps a line of text together with the texture drawn from it by DecalTextPicture.
 * GetDecalTexture compares the current text with the text last drawn, and redraws only when they
 * differ or the texture is gone. The placement owns the texture: a redraw or ReleaseResources
 * destroys it, so callers should ask again rather than hold on to it.
 */
using EngineLayer;
using JUXFramework.Serialization;
using Newtonsoft.Json;

namespace FOZ;

/// <summary>
/// A line of text on a truck. Its picture is made when it is first needed, and again when the text has changed.
/// </summary>
public class DecalTextPlacement : DecalPlacement
{
    private const int TextDecalId = 21001;

    [NotSerialized, JsonIgnore]
    private RenderTexture? decalTexture;
    /// <summary>
    /// The text that decalTexture shows. Text can be set freely without a redraw, as the difference
    /// is noticed at the next request.
    /// </summary>
    private string? drawnText;

    public DecalTextPlacement()
        : this("") { }

    public DecalTextPlacement(string text)
        : base(FOZ.Info.ById<DecalInfo>(TextDecalId)) => Text = text;

    [Saved]
    public string Text { get; set; }

    public override Texture GetDecalTexture()
    {
        if (decalTexture.Exists() && drawnText == Text)
            return decalTexture;
        // Must come before drawnText is set, because it clears that field; it also frees the old
        // texture, which would otherwise lose its last reference here.
        ReleaseResources();
        drawnText = Text;
        return decalTexture = DecalTextPicture.Draw(Text);
    }

    public override Texture GetIconTexture() => GetDecalTexture();

    public override void ReleaseResources()
    {
        // Clearing both fields makes a second call harmless and lets the next GetDecalTexture draw
        // afresh.
        drawnText = null;
        if (decalTexture == null)
            return;
        decalTexture.Release();
        EngineObject.Destroy(decalTexture);
        decalTexture = null;
    }

    public override bool Equals(object? obj) =>
        obj is DecalTextPlacement other && base.Equals(obj) && other.Text == Text;

    /// <summary>
    /// Text is left out, so placements that differ only in text share a hash and are told apart by
    /// Equals, and changing Text doesn't change the hash.
    /// </summary>
    public override int GetHashCode() => base.GetHashCode();
}
