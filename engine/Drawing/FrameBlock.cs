using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>
/// The values that all surfaces of a view share. frame.glsl declares the same fields in the same order.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
internal struct FrameBlock
{
    public const uint Binding = 0;
    public const int MostLamps = 32;

    public Matrix4x4 ToClip,
        ToView,
        FromClip;
    public Matrix4x4 SunShadowNear,
        SunShadowFar,
        BodyShade;
    public Vector4 CameraPosition; // w: game time
    public Vector4 CameraForward; // w: far plane
    public Vector4 SunDirection; // towards the sun
    public Vector4 SunLight; // w: strength of its shadows
    public Vector4 SkyLight,
        GroundLight;
    public Vector4 HazeColor; // w: density
    public Vector4 HazeSunColor; // w: 1 / height in which it thins out
    public Vector4 ShadowInfo; // x: size of a texel in the near map, y: in the far one, in metres; z: 1 / pixels; w: distance
    public Vector4 ScreenSize; // pixels, then 1 / pixels
    public Vector4 Picture; // x: exposure, y: levels of the reflection picture, z: near plane
    public Vector4 RoomLow; // lowest corner of the room that is mirrored; w: 1 if there is one
    public Vector4 RoomHigh;
    public Vector4 MirrorPoint; // from where the reflection picture was taken
    public LampRows Lamps;
    public LampMatrices LampShadows;

    private static uint buffer;
    private static int generation;

    public readonly unsafe void Send()
    {
        var gl = GraphicsDevice.Gl;
        if (generation != GraphicsDevice.Generation)
            (buffer, generation) = (gl.GenBuffer(), GraphicsDevice.Generation);
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, Binding, buffer);
        fixed (FrameBlock* data = &this)
            gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(FrameBlock), data, BufferUsageARB.StreamDraw);
    }

    public struct Lamp
    {
        public Vector4 Position; // w: 1 / range
        public Vector4 Light; // w: number of its shadow map, or -1
        public Vector4 Direction; // w: cosine of half the cone; -1 shines all round
    }

    [InlineArray(MostLamps)]
    public struct LampRows
    {
        private Lamp first;
    }

    [InlineArray(4)]
    public struct LampMatrices
    {
        private Matrix4x4 first;
    }
}
