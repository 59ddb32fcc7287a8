/*
 * Stores a sprite sheet as mark, version, number of sprites, three blocks for each sprite (UTF-8
 * name, rectangle, border) and a last block with the encoded picture. `Open` parses all of it for
 * both readers: `Read` decodes the picture and builds the sheet, while `PictureIn` returns the
 * picture's bytes undecoded.
 */
using System.Collections.Generic;
using System.IO;
using System.Text;

namespace EngineLayer;

/// <summary>The storage format of sprite sheets: the list of sprites, then their picture as PNG.</summary>
public static class SpriteSheetForm
{
    private const uint Mark = 0x54494E53; // "SNIT"
    private const int Version = 1;

    public static byte[] Write(IReadOnlyList<SpriteSlice> slices, byte[] picture)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Mark);
        writer.Write(Version);
        writer.Write(slices.Count);
        foreach (var slice in slices)
        {
            MeshForm.WriteBlock<byte>(writer, Encoding.UTF8.GetBytes(slice.Name));
            MeshForm.WriteBlock<float>(writer, [slice.Rect.X, slice.Rect.Y, slice.Rect.Width, slice.Rect.Height]);
            MeshForm.WriteBlock<float>(writer, [slice.Border.X, slice.Border.Y, slice.Border.Z, slice.Border.W]);
        }
        MeshForm.WriteBlock<byte>(writer, picture);
        return stream.ToArray();
    }

    /// <summary>
    /// Reads a sheet whose texture holds only the mipmap levels it shows: <see cref="Texture.ReadAgain"/> must supply
    /// the others.
    /// </summary>
    public static SpriteSheet Read(string name, byte[] bytes)
    {
        var (slices, picture) = Open(name, bytes);
        return new SpriteSheet(PictureFile.DecodeToShow(picture), slices) { Name = name };
    }

    /// <summary>
    /// The picture lies behind names of varying length and no offset to it is stored, so the
    /// sprites have to be read first. Damage among them makes this throw as well.
    /// </summary>
    internal static byte[] PictureIn(string name, byte[] bytes) => Open(name, bytes).Picture;

    private static (SpriteSlice[] Slices, byte[] Picture) Open(string name, byte[] bytes)
    {
        var reader = new BlockReader(name, bytes);
        reader.Expect(Mark, Version);
        // The count is checked before it sizes the array: up to 65536 sprites are accepted.
        var slices = new SpriteSlice[reader.Count(limit: 65536)];
        for (int i = 0; i < slices.Length; i++)
        {
            string sprite = Encoding.UTF8.GetString(reader.Block<byte>());
            // Each pattern demands exactly four floats. The operands run from left to right, so
            // the rectangle is consumed before the border, as `Write` stores them.
            if (
                reader.Block<float>() is not [var x, var y, var width, var height]
                || reader.Block<float>() is not [var left, var bottom, var right, var top]
            )
                throw new InvalidDataException($"\"{name}\" is damaged.");
            slices[i] = new SpriteSlice(sprite, new Rect(x, y, width, height), new(left, bottom, right, top));
        }
        return (slices, reader.Block<byte>());
    }
}
