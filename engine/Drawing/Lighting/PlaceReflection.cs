using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// The reflection picture for shiny surfaces: the place as seen from its middle, without the trucks. It is drawn when a
/// scene is first seen and whenever the sky changes, or all the time, one side after another, if the quality settings
/// ask for it.
/// </summary>
internal static class PlaceReflection
{
    private const int Size = 256,
        Sides = 6;
    private const float Near = 0.3f,
        Far = 1500f;

    private const int Mask = ~(
        1 << LayerTable.UI
        | 1 << LayerTable.Vehicle
        | 1 << LayerTable.Axle
        | 1 << LayerTable.Underbody
        | 1 << LayerTable.Rim
        | 1 << LayerTable.Piece
        | 1 << LayerTable.IgnoreSelf
        | 1 << LayerTable.Shadow
        | 1 << LayerTable.Decals
        | 1 << LayerTable.Push
        | 1 << LayerTable.ThirdPersonOnly
        | 1 << LayerTable.NoGround
    );

    private static readonly View view = new();
    private static readonly DrawList list = new();
    private static readonly Material backdrop = new("Hidden/Backdrop");
    private static readonly float[] distances = new float[32];

    // The side must look as OpenGL stores it: upside down and with left and right exchanged.
    private static readonly Matrix4x4 projection =
        View.ForOpenGl(Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(MathF.PI / 2f, 1f, Near, Far))
        * Matrix4x4.CreateScale(-1f, 1f, 1f);

    private static CubeTexture? cube;
    private static Scene? sceneDrawn;
    private static int skyDrawn = -1,
        requestDrawn = -1,
        nextSide;
    private static bool isDrawing;

    /// <summary>The picture of the place. While it is null, the sky is mirrored instead.</summary>
    public static CubeTexture? Current =>
        !isDrawing && Quality.ReflectsPlace && cube is { IsUsable: true } && sceneDrawn is not null ? cube : null;

    /// <summary>Brings the picture up to date before a camera draws.</summary>
    public static void Refresh(SceneCamera camera)
    {
        if (!Quality.ReflectsPlace || isDrawing || camera.Target is not null || camera.Clear != CameraClear.Sky)
            return;
        bool isStale =
            sceneDrawn != SceneList.Active
            || skyDrawn != SkyPicture.Version
            || requestDrawn != Surroundings.ReflectionRequest
            || cube is not { IsUsable: true };
        if (!isStale && !Quality.RefreshesReflection)
            return;
        if (cube is not { IsUsable: true })
            cube = new CubeTexture(Size, hasDepth: true);
        Vector3 middle = Surroundings.ReflectionPoint ?? camera.Placement.Position;
        isDrawing = true;
        try
        {
            if (isStale)
                for (int side = 0; side < Sides; side++)
                    DrawSide(side, middle);
            else
            {
                DrawSide(nextSide, middle);
                nextSide = (nextSide + 1) % Sides;
            }
        }
        finally
        {
            isDrawing = false;
        }
        cube.MakeLevels();
        sceneDrawn = SceneList.Active;
        skyDrawn = SkyPicture.Version;
        requestDrawn = Surroundings.ReflectionRequest;
    }

    public static void Release()
    {
        cube?.Dispose();
        cube = null;
        sceneDrawn = null;
    }

    private static void DrawSide(int side, Vector3 middle)
    {
        var (_, up, forward) = CubeTexture.Sides[side];
        view.Set(middle, forward, up, projection);
        list.Collect(view, Mask, distances);
        var features = ViewLight.Prepare(
            view,
            Near,
            Far,
            Mask,
            Size,
            Size,
            Surroundings.HazeDensity > 0f ? ShaderFeatures.HasHaze : 0
        );
        cube!.BeginSide(side);
        Drawing.ClearNow(Color.Black, depth: true);
        list.DrawSolid(features, view.IsMirrored);
        Drawing.FullScreen(backdrop, features.Bits & ShaderFeatures.HasHaze);
    }
}
