using System;
using System.Numerics;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>The graphics card: its functions, what it can do, and the few states that are worth remembering.</summary>
internal static class GraphicsDevice
{
    private static readonly uint[] boundTextures = new uint[32];
    private static uint program,
        vertexArray,
        framebuffer;
    private static int activeUnit,
        trianglesWaiting;
    private static Vector4 missingColor;
    private static float depthOffset;
    private static CullMode cull;
    private static BlendMode blend;
    private static bool depthTest,
        depthWrite,
        clockwise;

    /// <summary>
    /// Increases each time the device is opened. Anything made on an earlier card, or in an earlier window, is gone.
    /// </summary>
    public static int Generation { get; private set; }

    /// <summary>False without a window, when everything works except the drawing itself.</summary>
    public static bool IsOpen { get; private set; }

    public static GL Gl { get; private set; } = null!;

    /// <summary>Whether the processor does the drawing, for lack of a graphics card.</summary>
    public static bool IsSoftware
    {
        get => field && IsOpen;
        private set;
    }

    public static float MaxAnisotropy { get; private set; } = 1f;
    public static int MaxSamples { get; private set; }

    /// <summary>
    /// Binds the functions of the current context. Returns a message for the player if something is missing, otherwise
    /// null.
    /// </summary>
    public static string? Open(Func<string, nint> findFunction)
    {
        Gl = GL.GetApi(findFunction);
        string name = Gl.GetStringS(StringName.Renderer) ?? "";
        int version = Gl.GetInteger(GetPName.MajorVersion) * 10 + Gl.GetInteger(GetPName.MinorVersion);
        if (version < 33)
            return $"This game needs OpenGL 3.3; the driver of \"{name}\" only offers {Gl.GetStringS(StringName.Version)}. A newer driver may help.";
        MaxSamples = Gl.GetInteger((GetPName)GLEnum.MaxSamples);
        IsOpen = true;
        IsSoftware =
            name.Contains("llvmpipe")
            || name.Contains("softpipe")
            || name.Contains("SwiftShader")
            || name.Contains("GDI Generic");
        Gl.Flush(); // The first call of a function looks it up, which makes garbage. This avoids that in a later frame.
        MaxAnisotropy = 1f;
        // The software driver can spend minutes on anisotropic lookups at the horizon.
        if (!IsSoftware && Gl.IsExtensionPresent("GL_EXT_texture_filter_anisotropic"))
            MaxAnisotropy = Gl.GetFloat((GetPName)GLEnum.MaxTextureMaxAnisotropy);
        Gl.Enable(EnableCap.TextureCubeMapSeamless);
        Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        Gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        DeviceInfo.GraphicsName = name;
        // Only some drivers report their memory.
        const int dedicatedMemoryInKilobytes = 0x9047;
        if (Gl.IsExtensionPresent("GL_NVX_gpu_memory_info"))
            DeviceInfo.GraphicsMegabytes = Gl.GetInteger((GetPName)dedicatedMemoryInKilobytes) / 1024;
        Generation++;
        Forget();
        return null;
    }

    /// <summary>
    /// Flushes now and then, since a software driver only paints when told to: its other threads do so while this one
    /// goes on.
    /// </summary>
    public static void CountTriangles(int count)
    {
        const int Batch = 20_000;
        if (!IsSoftware)
            return;
        trianglesWaiting += count;
        if (trianglesWaiting < Batch)
            return;
        trianglesWaiting = 0;
        Gl.Flush();
    }

    public static void Close()
    {
        IsOpen = false;
        DeviceInfo.GraphicsName = "";
        DeviceInfo.GraphicsMegabytes = 0;
    }

    /// <summary>Brings the card into a known state, whatever was done to it outside this class.</summary>
    public static void Forget()
    {
        Array.Clear(boundTextures);
        program = vertexArray = framebuffer = 0;
        activeUnit = 0;
        Gl.ActiveTexture(TextureUnit.Texture0);
        Gl.UseProgram(0);
        Gl.BindVertexArray(0);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        cull = CullMode.Back;
        blend = BlendMode.None;
        depthTest = true;
        depthWrite = true;
        clockwise = true;
        missingColor = new Vector4(float.NaN);
        depthOffset = 0f;
        Gl.Disable(EnableCap.PolygonOffsetFill);
        Gl.Enable(EnableCap.CullFace);
        Gl.CullFace(TriangleFace.Back);
        Gl.FrontFace(FrontFaceDirection.CW);
        Gl.Disable(EnableCap.Blend);
        Gl.BlendColor(0f, 0f, 0f, 0.5f); // for BlendMode.Mirroring
        Gl.Enable(EnableCap.DepthTest);
        Gl.DepthFunc(DepthFunction.Lequal);
        Gl.DepthMask(true);
    }

    /// <summary>Increases whenever a texture unit gets another texture.</summary>
    public static int BindingCount { get; private set; }

    public static void UseProgram(uint handle)
    {
        if (program == handle)
            return;
        program = handle;
        Gl.UseProgram(handle);
    }

    public static void BindVertexArray(uint handle)
    {
        if (vertexArray == handle)
            return;
        vertexArray = handle;
        Gl.BindVertexArray(handle);
    }

    public static void BindFramebuffer(uint handle)
    {
        if (framebuffer == handle)
            return;
        framebuffer = handle;
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, handle);
    }

    /// <summary>
    /// Binds a texture. Its handle is all there is to compare, as each unit serves only one kind of texture.
    /// </summary>
    public static void BindTexture(int unit, uint handle, TextureTarget target = TextureTarget.Texture2D)
    {
        if (boundTextures[unit] != handle)
            BindForChange(unit, handle, target);
    }

    /// <summary>
    /// Also makes the unit the active one, so that calls which change the bound texture reach this one.
    /// </summary>
    public static void BindForChange(int unit, uint handle, TextureTarget target = TextureTarget.Texture2D)
    {
        boundTextures[unit] = handle;
        BindingCount++;
        if (activeUnit != unit)
        {
            activeUnit = unit;
            Gl.ActiveTexture(TextureUnit.Texture0 + unit);
        }
        Gl.BindTexture(target, handle);
    }

    /// <summary>Call this after binding a framebuffer by other means than <see cref="BindFramebuffer"/>.</summary>
    public static void ForgetFramebuffer()
    {
        framebuffer = 0;
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    public static void CheckFramebuffer(Texture owner)
    {
        var status = Gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (status != GLEnum.FramebufferComplete)
            throw new InvalidOperationException(
                $"The graphics card can't draw into \"{owner.Name}\" ({owner.Width} x {owner.Height}): {status}."
            );
    }

    // The handles of deleted objects are reused, so a remembered one would hide the new object.

    public static void DeleteTexture(uint handle)
    {
        for (int i = 0; i < boundTextures.Length; i++)
            if (boundTextures[i] == handle)
                boundTextures[i] = 0;
        Gl.DeleteTexture(handle);
    }

    public static void DeleteVertexArray(uint handle)
    {
        if (vertexArray == handle)
            BindVertexArray(0);
        Gl.DeleteVertexArray(handle);
    }

    public static void DeleteFramebuffer(uint handle)
    {
        if (framebuffer == handle)
            BindFramebuffer(0);
        Gl.DeleteFramebuffer(handle);
    }

    public static void SetCull(CullMode mode, bool isMirrored)
    {
        if (cull != mode)
        {
            if (mode == CullMode.None)
                Gl.Disable(EnableCap.CullFace);
            else
            {
                if (cull == CullMode.None)
                    Gl.Enable(EnableCap.CullFace);
                Gl.CullFace(mode == CullMode.Back ? TriangleFace.Back : TriangleFace.Front);
            }
            cull = mode;
        }
        if (clockwise != isMirrored)
            return;
        clockwise = !isMirrored;
        Gl.FrontFace(clockwise ? FrontFaceDirection.CW : FrontFaceDirection.Ccw);
    }

    /// <summary>Sets blending and depth testing as the shader of a surface requires.</summary>
    /// <param name="hasDepth">Whether the target has depths to compare with.</param>
    public static void SetSurface(ShaderDefinition definition, bool hasDepth = true)
    {
        SetBlend(definition.Blend);
        SetDepth(definition.TestsDepth && hasDepth, definition.WritesDepth);
        SetDepthOffset(definition.DepthOffset);
    }

    public static void SetBlend(BlendMode mode)
    {
        if (blend == mode)
            return;
        if (mode == BlendMode.None)
            Gl.Disable(EnableCap.Blend);
        else
        {
            if (blend == BlendMode.None)
                Gl.Enable(EnableCap.Blend);
            // The alpha of the target stays a measure of what has been covered.
            (BlendingFactor from, BlendingFactor to, BlendingFactor alphaFrom, BlendingFactor alphaTo) = mode switch
            {
                BlendMode.Alpha => (
                    BlendingFactor.SrcAlpha,
                    BlendingFactor.OneMinusSrcAlpha,
                    BlendingFactor.One,
                    BlendingFactor.OneMinusSrcAlpha
                ),
                BlendMode.Premultiplied => (
                    BlendingFactor.One,
                    BlendingFactor.OneMinusSrcAlpha,
                    BlendingFactor.One,
                    BlendingFactor.OneMinusSrcAlpha
                ),
                BlendMode.Multiply => (
                    BlendingFactor.DstColor,
                    BlendingFactor.Zero,
                    BlendingFactor.Zero,
                    BlendingFactor.One
                ),
                BlendMode.OnlyAlpha => (
                    BlendingFactor.Zero,
                    BlendingFactor.One,
                    BlendingFactor.One,
                    BlendingFactor.Zero
                ),
                BlendMode.Mirroring => (
                    BlendingFactor.SrcAlpha,
                    BlendingFactor.OneMinusSrcAlpha,
                    BlendingFactor.ConstantAlpha,
                    BlendingFactor.OneMinusSrcAlpha
                ),
                BlendMode.Beneath => (
                    BlendingFactor.OneMinusDstAlpha,
                    BlendingFactor.One,
                    BlendingFactor.OneMinusDstAlpha,
                    BlendingFactor.One
                ),
                _ => (BlendingFactor.One, BlendingFactor.One, BlendingFactor.One, BlendingFactor.One),
            };
            Gl.BlendFuncSeparate(from, to, alphaFrom, alphaTo);
        }
        blend = mode;
    }

    /// <summary>Sets the vertex colour of meshes that have none.</summary>
    public static void SetMissingColor(Vector4 value)
    {
        if (missingColor == value)
            return;
        missingColor = value;
        Gl.VertexAttrib4(3, value.X, value.Y, value.Z, value.W);
    }

    /// <summary>Negative values bring surfaces nearer to the camera.</summary>
    public static void SetDepthOffset(float steps)
    {
        if (depthOffset == steps)
            return;
        if (steps == 0f)
            Gl.Disable(EnableCap.PolygonOffsetFill);
        else
        {
            if (depthOffset == 0f)
                Gl.Enable(EnableCap.PolygonOffsetFill);
            Gl.PolygonOffset(steps * 0.75f, steps);
        }
        depthOffset = steps;
    }

    public static void SetDepth(bool test, bool write)
    {
        if (depthTest != test)
        {
            depthTest = test;
            if (test)
                Gl.Enable(EnableCap.DepthTest);
            else
                Gl.Disable(EnableCap.DepthTest);
        }
        if (depthWrite == write)
            return;
        depthWrite = write;
        Gl.DepthMask(write);
    }
}
