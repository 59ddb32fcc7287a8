/*
 * Keeps a texture in step with the pixels of GlyphAtlas, sending as little as it can at each Bind.
 * When neither the atlas nor the device generation has changed, it only binds. A new generation or
 * a changed height sends the whole picture; otherwise only the rows from the last shelf sent up to
 * the highest used one go out.
 */
using System;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>The graphics card's copy of the glyph atlas.</summary>
internal static unsafe class GlyphTexture
{
    private static uint handle;
    /// <summary>
    /// What the texture held after the last upload; Bind compares these with the atlas to choose
    /// what to send.
    /// </summary>
    private static int generation,
        height,
        rowsSent,
        version;

    /// <summary>Binds the atlas and sends the rows that have new glyphs.</summary>
    public static void Bind(int unit)
    {
        var gl = GraphicsDevice.Gl;
        bool isNew = generation != GraphicsDevice.Generation;
        if (isNew)
        {
            handle = gl.GenTexture();
            generation = GraphicsDevice.Generation;
            // No atlas has height 0, so this forces the full upload that gives the new texture its
            // storage.
            height = 0;
        }
        if (!isNew && version == GlyphAtlas.Version && height == GlyphAtlas.Height)
        {
            GraphicsDevice.BindTexture(unit, handle);
            return;
        }
        GraphicsDevice.BindForChange(unit, handle);
        fixed (byte* pixels = GlyphAtlas.Pixels)
        {
            if (height != GlyphAtlas.Height)
            {
                height = GlyphAtlas.Height;
                gl.TexImage2D(
                    TextureTarget.Texture2D,
                    0,
                    InternalFormat.R8,
                    GlyphAtlas.Width,
                    (uint)height,
                    0,
                    PixelFormat.Red,
                    PixelType.UnsignedByte,
                    pixels
                );
            }
            else
            {
                // New glyphs stand on the last shelves.
                int first = Math.Min(rowsSent, GlyphAtlas.LastShelf),
                    rows = GlyphAtlas.UsedHeight - first;
                // The shelf that was last when rows were sent may have gained glyphs since, so
                // sending starts there again. If it began at row 100 and the newest shelf begins
                // at 161 with height 58, rows 100 to 219 are sent.
                gl.TexSubImage2D(
                    TextureTarget.Texture2D,
                    0,
                    0,
                    first,
                    GlyphAtlas.Width,
                    (uint)rows,
                    PixelFormat.Red,
                    PixelType.UnsignedByte,
                    pixels + first * GlyphAtlas.Width
                );
            }
        }
        if (isNew)
        {
            // Filters stay with the texture, so they are set once. The default minifying filter
            // expects mipmaps, which are not made here.
            gl.TexParameter(
                TextureTarget.Texture2D,
                TextureParameterName.TextureMinFilter,
                (int)TextureMinFilter.Linear
            );
            gl.TexParameter(
                TextureTarget.Texture2D,
                TextureParameterName.TextureMagFilter,
                (int)TextureMagFilter.Linear
            );
        }
        (version, rowsSent) = (GlyphAtlas.Version, GlyphAtlas.LastShelf);
    }
}
