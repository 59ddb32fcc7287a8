/*
 * Turns the bytes of one pixel into a Color32, with a stateless reader for each supported format.
 * SetFormat picks the reader, and the texture multiplies a pixel's number by Channels to get the
 * index, so Channels must equal the bytes that a pixel takes up. Coordinates are clamped before
 * that, not here.
 */
using System;
using EngineLayer;

namespace JUXFramework;

public partial class RawTexture
{
    /// <summary>Reads the pixels of one <see cref="TextureFormat"/>.</summary>
    public abstract class RawTextureFormatter
    {
        /// <summary>Bytes per pixel.</summary>
        public abstract int Channels { get; }

        /// <param name="index">The index of the pixel's first byte.</param>
        public abstract Color32 GetColor32(ReadOnlySpan<byte> bytes, int index);
    }

    /// <summary>
    /// Alpha is stored first but passed last: bytes 255, 10, 20, 30 give red 10 and alpha 255.
    /// </summary>
    public sealed class ARGBRawTextureFormatter : RawTextureFormatter
    {
        public override int Channels => 4;

        public override Color32 GetColor32(ReadOnlySpan<byte> bytes, int index) =>
            new(bytes[index + 1], bytes[index + 2], bytes[index + 3], bytes[index]);
    }

    /// <summary>
    /// Also reads Color32 arrays viewed as bytes, so it relies on their memory order.
    /// </summary>
    public sealed class RGBARawTextureFormatter : RawTextureFormatter
    {
        public override int Channels => 4;

        public override Color32 GetColor32(ReadOnlySpan<byte> bytes, int index) =>
            new(bytes[index], bytes[index + 1], bytes[index + 2], bytes[index + 3]);
    }

    public sealed class RGBRawTextureFormatter : RawTextureFormatter
    {
        public override int Channels => 3;

        /// <summary>
        /// No alpha is stored, so each pixel is opaque.
        /// </summary>
        public override Color32 GetColor32(ReadOnlySpan<byte> bytes, int index) =>
            new(bytes[index], bytes[index + 1], bytes[index + 2], 255);
    }

    public sealed class Alpha8RawTextureFormatter : RawTextureFormatter
    {
        public override int Channels => 1;

        public override Color32 GetColor32(ReadOnlySpan<byte> bytes, int index) =>
            new(bytes[index], bytes[index], bytes[index], bytes[index]);
    }
}
