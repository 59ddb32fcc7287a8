using System;
using System.Collections.Generic;
using System.IO;
using System.IO.MemoryMappedFiles;
using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace EngineLayer;

/// <summary>
/// The glyphs of one font file, read when a text first needs them. Several fonts of the table may share a face. Faces
/// live as long as the program: their glyphs stay in the atlas.
/// </summary>
/// <param name="path">
/// The path of the file, which stays open. East Asian fonts have megabytes, and only the pages that are read take
/// memory.
/// </param>
public sealed class FontFace(string path)
{
    /// <summary>Pixels to the em at which outlines are taken.</summary>
    internal const float OutlineSize = 48f;

    private static readonly Buffer buffer = new();

    private MemoryMappedViewAccessor? data;
    private Font shaper = null!;
    private SKFont outlines = null!;
    private float unit; // one font unit, in ems
    private GlyphPlace[] places = [];

    /// <summary>
    /// How far texts with letters of this face rise, in ems. For scripts that reach further below the base line than
    /// capitals do.
    /// </summary>
    public float Rise { get; init; }

    /// <summary>Height of a capital, in ems.</summary>
    internal float CapHeight
    {
        get
        {
            Load();
            return field;
        }
        private set;
    }

    internal bool Has(int character)
    {
        Load();
        return shaper.TryGetGlyph(character, out _);
    }

    /// <summary>
    /// Turns characters into glyphs in reading order: ligatures, kerning, and marks put onto their letters.
    /// </summary>
    /// <param name="text">The whole text, since the neighbours of a piece can change its shapes.</param>
    internal void Shape(
        ReadOnlySpan<char> text,
        int start,
        int length,
        bool rightToLeft,
        List<Glyph> into,
        in Glyph model
    )
    {
        Load();
        buffer.ClearContents();
        buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.AddUtf16(text, start, length);
        buffer.GuessSegmentProperties();
        shaper.Shape(buffer);
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        int needed = into.Count + infos.Length;
        if (into.Capacity < needed)
            into.Capacity = needed + needed / 2; // a text that changes is often a little longer the next time
        for (int n = 0; n < infos.Length; n++)
        {
            int i = rightToLeft ? infos.Length - 1 - n : n; // the shaper gives them from left to right
            Glyph glyph = model;
            glyph.Face = this;
            glyph.Id = (ushort)infos[i].Codepoint;
            glyph.Character = (int)infos[i].Cluster;
            glyph.Advance = positions[i].XAdvance * unit * model.Size;
            glyph.OffsetX = positions[i].XOffset * unit * model.Size;
            glyph.OffsetY = positions[i].YOffset * unit * model.Size;
            into.Add(glyph);
        }
    }

    /// <summary>The inked rectangle of a glyph in ems, seen from its origin on the base line.</summary>
    internal Rect InkOf(ushort glyph) =>
        shaper.TryGetGlyphExtents(glyph, out var extents)
            ? new Rect(
                extents.XBearing * unit,
                (extents.YBearing + extents.Height) * unit,
                extents.Width * unit,
                -extents.Height * unit
            )
            : default;

    /// <summary>Where the glyph lies in the atlas; drawn there when first asked for.</summary>
    internal ref readonly GlyphPlace PlaceOf(ushort glyph)
    {
        ref GlyphPlace place = ref places[glyph];
        if (!place.IsKnown)
        {
            using var path = outlines.GetGlyphPath(glyph);
            place = GlyphAtlas.Add(path);
        }
        return ref place;
    }

    private unsafe void Load()
    {
        if (data is not null)
            return;
        int length = (int)new FileInfo(path).Length;
        using (var file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read))
            data = file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
        byte* start = null;
        data.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
        using (var blob = new Blob((nint)start, length, MemoryMode.ReadOnly))
        using (var face = new Face(blob, 0))
        {
            shaper = new Font(face);
            shaper.SetScale(face.UnitsPerEm, face.UnitsPerEm);
            shaper.SetFunctionsOpenType();
            unit = 1f / face.UnitsPerEm;
            places = new GlyphPlace[face.GlyphCount];
        }
        using var shared = SKData.Create((nint)start, length);
        var typeface = SKTypeface.FromData(shared) ?? throw new InvalidDataException($"\"{path}\" is not a font file.");
        outlines = new SKFont(typeface, OutlineSize)
        {
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
        };
        CapHeight = shaper.TryGetGlyph('H', out uint capital) ? InkOf((ushort)capital).Height : 0.7f;
    }
}
