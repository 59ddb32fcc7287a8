using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The drivable frame that every truck is built on: a chassis body over two axle bodies with four wheels. Parts give it looks and
/// figures; the values here are those of a plain truck.
/// </summary>
public static class MonsterTruckBase
{
    public const string TemplateName = "Monster Truck Base";

    public const float AxleHeight = 0.84f, AxleZ = 1.8f, WheelX = 1.34f; // metres, from the ground below the middle of the truck

    private const float ChassisMass = 4000f, AxleMass = 550f;
    private const float Spring = 120000f, Damper = 13000f;

    /// <summary>How far the springs give under the standing truck.</summary>
    private const float Sag = ChassisMass * 9.81f / 2f / Spring;

    [StartUpStep]
    public static void Register() => TemplateStore.Register(TemplateName, Build);

    private static void Build(SceneObject root)
    {
        root.Layer = LayerTable.Vehicle;
        root.Tag = "Truck";
        var chassis = root.AddComponent<PhysicsBody>();
        chassis.Mass = ChassisMass;
        chassis.MaySleep = false;
        chassis.IsKinematic = true; // it stays in shape while its parts are loaded
        chassis.Inertia = new Vector3(9500f, 10500f, 3000f); // whatever body it wears

        var axles = root.AddComponent<Axles>();
        axles.frontAxle = BuildAxle(root, chassis, "Front", AxleZ, steers: true);
        axles.rearAxle = BuildAxle(root, chassis, "Rear", -AxleZ, steers: false);

        BuildWaterColliders(root);

        var drivetrain = root.AddComponent<Drivetrain>();
        (drivetrain.minRPM, drivetrain.engageRPM, drivetrain.disengageRPM) = (1500f, 2000f, 1500f);
        drivetrain.shiftDownRPM = 3000f; // up it goes where the engine has most power
        drivetrain.engineInertia = 0.6f;
        (drivetrain.revLimiter, drivetrain.revLimiterTime) = (true, 0f);

        // Sleeps until the truck is complete.
        root.AddComponent<CarDynamics>().Enabled = false;
        root.AddComponent<TruckBrakeLights>();
        root.AddComponent<VehicleTruck>();
    }

    private static void BuildWaterColliders(SceneObject root)
    {
        var water = root.AddComponent<TruckWaterColliders>();
        water.audioSpeedCurve = KeyCurve.Straight((0f, 0f), (0.15f, 0.4f), (1f, 1f));
        water.body = Child(root, "Body Box", LayerTable.NoClip, Vector3.Zero).AddComponent<BoxCollider>();
        var waves = new Material("Game/Water/Push");
        (water.frontLeft, water.frontRight) = (Pusher(-WheelX, AxleZ), Pusher(WheelX, AxleZ));
        (water.rearLeft, water.rearRight) = (Pusher(-WheelX, -AxleZ), Pusher(WheelX, -AxleZ));

        TruckWheelPushCollider Pusher(float x, float z)
        {
            var box = Child(Child(root, "Push Point", LayerTable.Push, new Vector3(x, AxleHeight, z)), "Push", LayerTable.Push, Vector3.Zero);
            box.AddComponent<BoxCollider>().IsTrigger = true;
            var mark = Child(box, "Waves", LayerTable.Push, Vector3.Zero);
            (mark.Placement.LocalRotation, mark.Placement.LocalScale) = (Rotations.Euler(90f, 0f, 0f), new Vector3(0.6f, 0.9f, 1f));
            mark.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Quad;
            mark.AddComponent<MeshRenderer>().SharedMaterial = waves;
            var pusher = box.AddComponent<TruckWheelPushCollider>();
            pusher.Density = 50f; // at 50 km/h a pond holds the truck back by a fifth of its weight
            return pusher;
        }
    }

    private static SceneObject Child(SceneObject parent, string name, int layer, Vector3 position)
    {
        var child = new SceneObject(name) { Layer = layer };
        child.Placement.SetParent(parent.Placement, keepWorldPlacement: false);
        child.Placement.LocalPosition = position;
        return child;
    }

    private static Axle BuildAxle(SceneObject root, PhysicsBody chassis, string name, float z, bool steers)
    {
        var axleObject = Child(root, name, LayerTable.Axle, new Vector3(0f, AxleHeight, z));
        var body = axleObject.AddComponent<PhysicsBody>();
        body.Mass = AxleMass;
        body.MaySleep = false;
        body.IsKinematic = true;
        var housingObject = Child(axleObject, "Housing", LayerTable.Axle, Vector3.Zero);
        housingObject.Placement.LocalRotation = Rotations.Euler(0f, 0f, 90f); // capsules stand upright by themselves
        var housing = housingObject.AddComponent<CapsuleCollider>();
        (housing.Radius, housing.Height) = (0.24f, 1.5f);
        body.Inertia = new Vector3(60f, 450f, 450f); // with its wheels, which have no bodies

        var link = axleObject.AddComponent<AxleLink>();
        link.ConnectedBody = chassis;
        link.ConnectedAnchor = axleObject.Placement.LocalPosition;
        (link.Spring, link.Damper, link.Limit) = (Spring, Damper, 0.4f);
        link.TargetPosition = new Vector3(0f, Sag, 0f);

        var axle = axleObject.AddComponent<Axle>();
        axle.underBodyCollider = housing;
        axle.maxSteeringAngle = steers ? 33f : 0f;
        axle.brakeFrictionTorque = 11000f;
        axle.handbrakeFrictionTorque = 15000f;
        axle.leftWheel = BuildWheel(axleObject, "Wheel Left", -WheelX, steers);
        axle.rightWheel = BuildWheel(axleObject, "Wheel Right", WheelX, steers);

        var mount = new SceneObject("Mount").Placement;
        mount.SetParent(axleObject.Placement, keepWorldPlacement: false);
        if (!steers) mount.LocalRotation = Rotations.Euler(0f, 180f, 0f); // the rear axle is the front one, turned round
        axle.mount = mount;
        return axle;
    }

    private static Wheel BuildWheel(SceneObject axle, string name, float x, bool steers)
    {
        var wheelObject = Child(axle, name, LayerTable.Axle, new Vector3(x, 0f, 0f));
        // The wheel's rays push nothing: without this a tyre would pass through whatever stands beside the axle.
        Child(wheelObject, "Tyre", LayerTable.NoGround, Vector3.Zero).AddComponent<SphereCollider>().Radius = 0.55f;
        var wheel = wheelObject.AddComponent<Wheel>();
        wheel.maxSteeringAngle = steers ? 33 : 0;
        wheel.rotationalInertia = 200f;
        return wheel;
    }
}
