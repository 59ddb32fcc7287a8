using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PaintInViewTests : GarageTest
{
    private const float Distance = 8f; // from the camera to the truck

    [Fact]
    public void EveryTruckHasRoomForADecalOnEitherSide()
    {
        List<string> cutOff = [];
        foreach (TruckInfo model in Info.ByType<TruckInfo>())
        {
            VehicleTruck vehicle = Park(TruckGenerator.MakeNewTruck(model, addDefaultPanels: true));
            MeshCollider shell = vehicle.CreateDecalBlanket(model.DecalCollider);
            MeshHolder[] panels = vehicle.GetTruckBodyMeshFilters();
            Collider[] paint = [.. panels.Select(Paint)];
            foreach (float side in (float[])[35f, 90f, 145f, 215f, 270f, 325f]) // 0 is the front
            foreach (Vector2 halfSize in (Vector2[])[new(0.45f), new(0.9f, 0.15f)])
            {
                Quaternion view = Rotations.Euler(10f, side + 180f, 0f);
                Vector3 forward = view.Rotate(Vector3.UnitZ),
                    eye = vehicle.DecalAnchor.Position - forward * Distance;
                var (room, _) = new PaintInView(vehicle, shell, eye, view).FindRoom(halfSize, degrees: 0f);
                int seen = 0;
                for (int i = 0; i < 25; i++)
                {
                    Vector2 corner = (new Vector2(i % 5, i / 5) / 2f - Vector2.One) * halfSize;
                    var ray = new Ray(eye + view.Rotate(new Vector3(room + 0.9f * corner, 0f)), forward);
                    if (shell.Raycast(ray, 2f * Distance, out RayHit hit))
                        seen += paint.Any(sheet => sheet.Raycast(ray, hit.Distance + 0.3f, out _)) ? 1 : 0;
                }
                if (seen < 15)
                    cutOff.Add($"{model.Name} from {side}: {seen}");
            }
        }
        Assert.Empty(cutOff);
    }

    /// <summary>
    /// The garage opens with a view from the front right, which shows the nose a little more squarely than the doors. The
    /// doors have more room, to the left of the middle. They must count in full, or a text shrinks to fit on the nose.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0.3f, 42.4f)] // the picture of a text of three letters
    [InlineData(0.6f, 0.3f, 42.4f)]
    [InlineData(0.65f, 0.16f, 42.4f)] // a long text, made smaller
    [InlineData(0.48f, 0.12f, 35f)] // even smaller, after a small turn towards the front
    public void ATextBeginsOnADoorRatherThanOnTheNose(float halfWidth, float halfHeight, float degreesFromFront)
    {
        List<string> elsewhere = [];
        foreach (TruckInfo model in Info.ByType<TruckInfo>().Where(static model => model.Customizable))
        {
            VehicleTruck vehicle = Park(TruckGenerator.MakeNewTruck(model, addDefaultPanels: true));
            MeshCollider shell = vehicle.CreateDecalBlanket(model.DecalCollider);
            Quaternion view = vehicle.DecalAnchor.Rotation * Rotations.Euler(2f, 180f + degreesFromFront, 0f);
            Vector3 eye = vehicle.DecalAnchor.Position - view.Rotate(Vector3.UnitZ) * Distance;
            var paint = new PaintInView(vehicle, shell, eye, view);
            var (room, rating) = paint.FindRoom(new(halfWidth, halfHeight), degrees: 0f);
            if (room.X >= 0f || rating < 0.8f)
                elsewhere.Add($"{model.Name}: {room}, {rating}");
        }
        Assert.Empty(elsewhere);
    }

    /// <summary>What of a panel takes decals: neither its glass nor its bare inside, which has no place in the texture.</summary>
    private static MeshCollider Paint(MeshHolder panel)
    {
        Mesh mesh = panel.SharedMesh!;
        int lists = panel.GetComponent<MeshRenderer>()!.PaintedLists;
        var sheet = new SceneObject("Paint") { Layer = LayerTable.NoClip };
        sheet.Placement.SetPose(panel.Placement.Position, panel.Placement.Rotation);
        var collider = sheet.AddComponent<MeshCollider>();
        collider.Mesh = new Mesh
        {
            Positions = mesh.Positions,
            Triangles =
            [
                .. Enumerable
                    .Range(0, mesh.TriangleListCount)
                    .Where(list => (lists & 1 << list) != 0)
                    .SelectMany(list => mesh.GetTriangles(list).Chunk(3))
                    .Where(corners => mesh.Uvs[corners[0]] != mesh.Uvs[corners[1]])
                    .SelectMany(corners => corners),
            ],
        };
        return collider;
    }
}
