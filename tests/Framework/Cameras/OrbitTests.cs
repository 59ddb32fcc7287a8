/*
 * Checks the orbiting, focusing and television cameras and the aspect ratio against numbers worked
 * out beforehand. The orbit and focus cameras are driven directly: a drag goes in once through
 * UpdateCameraVelocity, and repeated Update calls let it play out. The aspect and television tests
 * go through a Cameras object and EngineLoop.Frame instead, because there the result must reach
 * the view itself.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class OrbitTests : HeadlessTest
{
    /// <summary>
    /// A drag of 1 is worth 10 degrees, so 2 gives 20; the last row stops at a limit of 30.
    /// </summary>
    [Theory]
    [InlineData(30, 2f, 20f)]
    [InlineData(60, 2f, 20f)]
    [InlineData(144, 2f, 20f)]
    [InlineData(60, 5f, 30f)] // would be 50 degrees without the radius
    public void ADragTurnsTheOrbitEquallyFarAtEveryFrameRate(int rate, float drag, float degrees)
    {
        var orbit = new CameraRestrictedOrbit(
            "Orbit",
            Vector3.Zero,
            -Vector3.UnitZ * 4f,
            Quaternion.Identity,
            30f,
            1f,
            1f,
            1f,
            5f,
            -10f,
            60f,
            true
        );
        orbit.UpdateCameraVelocity(new Vector2(drag, 0f));
        // This is a sixth of a second at each rate: 5, 10 or 24 frames.
        for (int frame = 0; frame < rate / 6; frame++)
            orbit.Update(1f / rate);
        // 0.6513 is 1 - 0.9^10, so a tenth of what is left is covered in each sixtieth of a
        // second. Of 20 degrees that makes 13.03 by now. The row that meets the limit does not
        // follow this curve and is left out.
        if (degrees < 30f)
            Assert.Equal(degrees * 0.6513f, FollowMaths.YawOf(orbit.Forward), 0.05f);
        // Two more seconds leave practically nothing of the glide, so the full angle can be
        // compared.
        for (int frame = 0; frame < rate * 2; frame++)
            orbit.Update(1f / rate);
        Assert.Equal(degrees, FollowMaths.YawOf(orbit.Forward), 0.05f);
        Assert.Equal(4f, orbit.Position.Length(), 0.001f);
    }

    /// <summary>
    /// The box reaches 1 from its centre, and half of the 60 degree view is 30. The near face just
    /// fits at 1 + 1/tan 30° = 2.732, and 4.098 is 1.5 times that. In the second row the farthest
    /// distance of 3 cuts it short.
    /// </summary>
    [Theory]
    [InlineData(100f, 4.098f)]
    [InlineData(3f, 3f)]
    public void TheFocusCameraBacksOffUntilTheBoxFits(float farthest, float distance)
    {
        var camera = new SceneObject().AddComponent<SceneCamera>();
        (camera.FieldOfView, camera.Aspect) = (60f, 1f);
        var box = new Bounds(Vector3.One, new Vector3(2f));
        var focus = new CameraFocusBounds(
            "Focus",
            box,
            Vector3.UnitX,
            Quaternion.Identity,
            camera,
            45f,
            1f,
            1f,
            0.5f,
            farthest,
            0f,
            89f,
            false
        );
        // No Update comes first: the position must be right as soon as the camera is made.
        Assert.Equal(0f, Vector3.Distance(box.Center + Vector3.UnitX * distance, focus.Position), 0.002f);
    }

    /// <summary>
    /// Zoom runs from 0, nearest, to 1, farthest. The wall box has a side of 20, so its face is 10
    /// from the centre, which the narrower view reaches; the wider one has to stop at 9.32.
    /// </summary>
    [Theory]
    [InlineData(1.3333f, 0f, 3.15f)]
    [InlineData(1.3333f, 1f, 10f)]
    [InlineData(2.0556f, 1f, 9.32f)]
    public void TheGarageOrbitStaysBetweenTruckAndWall(float aspect, float zoom, float distance)
    {
        var target = new SceneObject().Placement;
        var orbit = new CameraMenuOrbit("Orbit", target, Box(20f), Box(4f), -Vector3.UnitZ, 1f, 0f, 89f, 1f, 1f, true)
        {
            Aspect = aspect,
        };
        orbit.SetNormalizedDistance(zoom);
        Assert.Equal(-distance, orbit.Position.Z, 0.01f);

        // A drag this large goes far beyond the upper limit of 89 degrees, so the pitch must stop
        // there.
        orbit.UpdateCameraVelocity(new Vector2(0f, -50f));
        for (int frame = 0; frame < 60; frame++)
            orbit.Update(1f / 60f);
        Assert.Equal(89f, Rotations.ToEuler(orbit.Rotation).X, 0.1f);
        // Raises the lower limit from 0 before dragging back, so the pitch must now stop at 12.
        // The sideways 3 turns the yaw by its full 30 degrees meanwhile, untouched by the pitch
        // limit.
        orbit.SetYMinLimit(12f);
        orbit.UpdateCameraVelocity(new Vector2(3f, 50f));
        for (int frame = 0; frame < 60; frame++)
            orbit.Update(1f / 60f);
        Assert.Equal(12f, Rotations.ToEuler(orbit.Rotation).X, 0.1f);
        Assert.Equal(30f, FollowMaths.YawOf(orbit.Forward), 0.2f);

        // Centres a cube on a new object, so its faces lie half a side from the target.
        static Collider Box(float side)
        {
            var box = new SceneObject { Layer = LayerTable.NoClip }.AddComponent<BoxCollider>();
            box.Size = new Vector3(side);
            return box;
        }
    }

    [Fact]
    public void TheCameraAspectFollowsTheWindowUnlessSet()
    {
        var still = new CameraStatic("Still", Vector3.Zero, Quaternion.Identity, 60f);
        var cameras = new Cameras(still);
        // 900 / 300 gives 3, which the view takes up with the next frame. The window keeps this
        // size below, so the later 1 can only come from the camera's own setting.
        Window.SetSize(900, 300);
        EngineLoop.Frame(0.01);
        Assert.Equal(3f, cameras.aspect);
        still.Aspect = 1f;
        EngineLoop.Frame(0.01);
        Assert.Equal(1f, cameras.aspect);
    }

    [Fact]
    public void TheTelevisionCameraKeepsAFastTargetInTheMiddle()
    {
        var truck = new SceneObject().Placement;
        var cameras = new Cameras(new CameraLookAtGroup("TV", truck, 4f, [new SceneObject().Placement]));
        // The truck jumps more than 10 in a single frame, and the view must be on it in that same
        // frame. Its position can serve as the direction because the only camera place is at the
        // origin.
        truck.Position = new Vector3(10f, 0f, -3f);
        EngineLoop.Frame(0.01);
        Assert.Equal(0f, Vectors.Angle(cameras.forward, truck.Position), 0.1f);
    }
}
