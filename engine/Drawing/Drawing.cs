using System;
using System.Numerics;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>Draws immediately, at any point in the frame: pictures and meshes, into textures or the screen.</summary>
public static class Drawing
{
    private static readonly Material copier = new("Hidden/Copy");
    private static uint emptyArray;
    private static int generation;
    private static RenderTexture? target;

    /// <summary>The texture being drawn into; null for the screen.</summary>
    public static RenderTexture? Target => target;

    /// <summary>Draws into a texture until the result is disposed; then the former target returns.</summary>
    public static TargetScope Into(RenderTexture texture)
    {
        var scope = new TargetScope(target);
        SetTarget(texture);
        return scope;
    }

    public static void Clear(Color color, bool depth = true)
    {
        var into = target ?? WindowPicture.Screen;
        into.RememberClear(color);
        if (!GraphicsDevice.IsOpen)
            return;
        SetTarget(target);
        ClearNow(color, depth);
    }

    /// <summary>
    /// Lays a picture over the whole target, as it is or through a material that reads it as "_MainTex".
    /// </summary>
    public static void Picture(Texture source, RenderTexture? into, Material? material = null)
    {
        if (!GraphicsDevice.IsOpen)
            return;
        var former = target;
        SetTarget(into);
        material ??= copier;
        material.Values.SetTexture("_MainTex", source);
        FullScreen(material);
        SetTarget(former);
    }

    /// <summary>Draws a picture into a part of the current target, given in 0..1 from the lower left.</summary>
    public static void Picture(Texture source, Rect area, Material material)
    {
        if (!GraphicsDevice.IsOpen)
            return;
        var into = target ?? WindowPicture.Screen;
        SetTarget(target);
        GraphicsDevice.Gl.Viewport(
            (int)(area.X * into.Width),
            (int)(area.Y * into.Height),
            (uint)(area.Width * into.Width),
            (uint)(area.Height * into.Height)
        );
        material.Values.SetTexture("_MainTex", source);
        FullScreen(material);
        SetTarget(target);
    }

    /// <summary>
    /// Draws a part of the target, 0..1 from the lower left, with a material whose vertices lie in that space.
    /// </summary>
    public static void Quad(Rect area, Material material)
    {
        var place =
            Matrix4x4.CreateTranslation(0.5f, 0.5f, 0f)
            * Matrix4x4.CreateScale(area.Width, area.Height, 1f)
            * Matrix4x4.CreateTranslation(area.X, area.Y, 0f);
        Mesh(
            MeshShapes.Quad,
            place,
            material,
            Matrix4x4.CreateScale(2f, 2f, 1f) * Matrix4x4.CreateTranslation(-1f, -1f, 0f)
        );
    }

    /// <summary>Draws a mesh into the target, without light from the scene.</summary>
    /// <param name="toClip">The transformation from the world to the target, whose corners lie at -1 and 1.</param>
    public static void Mesh(Mesh mesh, in Matrix4x4 toWorld, Material material, in Matrix4x4 toClip)
    {
        if (GraphicsDevice.IsOpen)
            DrawMesh(mesh, toWorld, material, BeginUnlit(toClip), isMirrored: false);
    }

    internal static ShaderFeatures Unlit =>
        ShaderFeatures.For(Quality.Step, ShadowKind.Off, ShaderFeatures.WritesScreenColors);

    internal static ShaderFeatures BeginUnlit(in Matrix4x4 toClip)
    {
        SetTarget(target);
        var frame = new FrameBlock
        {
            ToClip = toClip,
            ToView = Matrix4x4.Identity,
            SkyLight = Vector4.One,
            GroundLight = Vector4.One,
        };
        frame.Picture.X = 1f;
        frame.Send();
        ShaderProgram.ForgetCurrent();
        return Unlit;
    }

    /// <summary>
    /// Draws a mesh laid out by its texture coordinates, for baking into its own texture. The material's shader must
    /// support this, as that of decals does with RENDER_TEXTURE on.
    /// </summary>
    public static void MeshByUv(Mesh mesh, in Matrix4x4 toWorld, Material material) =>
        Mesh(mesh, toWorld, material, Matrix4x4.Identity);

    /// <summary>Reads the finished picture of the frame. Ask for it after <see cref="Wait.EndOfFrame"/>.</summary>
    public static Color32[] ReadScreen() => WindowPicture.Finished.Pixels;

    /// <summary>
    /// Lays the finished picture of the frame over a texture. Ask for it after <see cref="Wait.EndOfFrame"/>.
    /// </summary>
    public static void CopyScreen(RenderTexture into) => Picture(WindowPicture.Finished, into);

    /// <summary>
    /// Reads a picture without halting the game; the screen when no texture is given. Yield or await the result.
    /// </summary>
    public static PictureRead ReadLater(RenderTexture? source = null) => new(source ?? WindowPicture.Finished);

    /// <summary>Writes the finished picture of the frame to a file, as PNG or, by its name, as JPEG.</summary>
    public static void SaveScreen(string path) =>
        PictureFile.Save(path, ReadScreen(), WindowPicture.Screen.Width, WindowPicture.Screen.Height);

    /// <summary>
    /// Sends every mesh that may come into view to the graphics card, so that none is read from its file during a
    /// drive.
    /// </summary>
    public static void SendMeshes()
    {
        if (GraphicsDevice.IsOpen)
            DrawnObjects.SendMeshes();
    }

    /// <summary>Returns once the graphics card has drawn everything: for measurements.</summary>
    public static void WaitForCard()
    {
        if (GraphicsDevice.IsOpen)
            GraphicsDevice.Gl.Finish();
    }

    internal static void SetTarget(RenderTexture? texture)
    {
        target = texture;
        if (!GraphicsDevice.IsOpen)
            return;
        var into = texture ?? WindowPicture.Screen;
        GraphicsDevice.BindFramebuffer(into.FramebufferForDrawing);
        GraphicsDevice.Gl.Viewport(0, 0, (uint)into.Width, (uint)into.Height);
    }

    internal static void ClearNow(Color color, bool depth)
    {
        var gl = GraphicsDevice.Gl;
        GraphicsDevice.SetDepth(test: true, write: true);
        gl.ClearColor(color.r, color.g, color.b, color.a);
        gl.Clear(
            depth ? ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit : ClearBufferMask.ColorBufferBit
        );
    }

    /// <param name="lists">One bit for each triangle list to draw.</param>
    /// <param name="under">
    /// A renderer that draws the same mesh below this. The shader sees its values too, such as the mud on it.
    /// </param>
    internal static void DrawMesh(
        Mesh mesh,
        in Matrix4x4 toWorld,
        Material material,
        ShaderFeatures features,
        bool isMirrored,
        int lists = ~0,
        MeshRenderer? under = null
    )
    {
        var definition = material.Shader.Definition;
        GraphicsDevice.SetSurface(definition, hasDepth: target is null || target.HasDepth);
        GraphicsDevice.SetCull(material.CullInUse, toWorld.GetDeterminant() < 0f != isMirrored);
        var program = material.Program(features, null);
        program.Use(material, under?.Overrides, under?.SharedMaterials[BitOperations.TrailingZeroCount(lists)]);
        program.Place(toWorld);
        mesh.Buffers.Bind(mesh, definition);
        for (int list = 0; list < mesh.TriangleListCount; list++)
            if ((lists & 1 << list) != 0)
                mesh.Buffers.Draw(list);
    }

    /// <summary>Covers the present viewport with a material whose shader needs no mesh.</summary>
    internal static void FullScreen(Material material, int flags = 0)
    {
        var definition = material.Shader.Definition;
        GraphicsDevice.SetCull(CullMode.None, isMirrored: false);
        GraphicsDevice.SetBlend(definition.Blend);
        GraphicsDevice.SetDepth(definition.TestsDepth, definition.WritesDepth);
        material.Program(ShaderFeatures.For(Quality.Step, ShadowKind.Off, flags), null).Use(material, null);
        if (generation != GraphicsDevice.Generation)
            (emptyArray, generation) = (GraphicsDevice.Gl.GenVertexArray(), GraphicsDevice.Generation);
        GraphicsDevice.BindVertexArray(emptyArray);
        FrameMeter.CountDrawCall();
        GraphicsDevice.Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public readonly struct TargetScope : IDisposable
    {
        private readonly RenderTexture? former;

        internal TargetScope(RenderTexture? former) => this.former = former;

        public void Dispose() => SetTarget(former);
    }
}
