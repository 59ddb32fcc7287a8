using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The drivable frame that every truck is built on: a chassis body over two axle bodies with four wheels. Parts give it
/// looks and figures; the values here are those of a plain truck.
/// </summary>
public static class MonsterTruckBase
{
    public const string TemplateName = "Monster Truck Base";

    public const float AxleHeight = 0.84f,
        AxleZ = 1.8f,
        WheelX = 1.34f; // metres, from the ground below the middle of the truck

    /// <summary>
    /// High and far back, so that a strong engine lifts the nose and jumps are flown level. Springs are stiffer behind
    /// to match.
    /// </summary>
    public static readonly Vector3 CentreOfMass = new(0f, 1.3f, -0.6f);

    private const float ChassisMass = 3400f,
        FrontAxleMass = 650f,
        RearAxleMass = 550f; // the help for wheelies grows with the front one
    private const float Damper = 9000f;
    private const int SteeringLock = 35; // degrees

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
        chassis.Inertia = new Vector3(8000f, 10500f, 3000f); // whatever body it wears
        chassis.AngularDrag = 0.2f;

        var axles = root.AddComponent<Axles>();
        axles.frontAxle = BuildAxle(root, chassis, "Front", AxleZ, steers: true);
        axles.rearAxle = BuildAxle(root, chassis, "Rear", -AxleZ, steers: false);

        // Below the body there is nothing solid but the axles: without this, the tyres of another truck would hook in
        // there.
        AddGuard(width: 2.6f, length: 2.1f); // between the axles
        AddGuard(width: 1.5f, length: 4.7f); // between the wheels, over both axles
        BuildWaterColliders(root);

        var drivetrain = root.AddComponent<Drivetrain>();
        drivetrain.minRPM = 1500f;
        drivetrain.engageRPM = 2400f;
        drivetrain.disengageRPM = 1500f;
        drivetrain.shiftDownRPM = 3300f; // it shifts up where the engine has most power
        drivetrain.minGearHoldTime = 0.7f; // or wheels that spin in the air would run it up into top gear
        drivetrain.differentialLockCoefficient = 1000f; // with much more, the handbrake would stop the front wheels too
        drivetrain.engineInertia = 0.45f;
        drivetrain.revLimiter = true;
        drivetrain.revLimiterTime = 0f;

        // Sleeps until the truck is complete.
        var dynamics = root.AddComponent<CarDynamics>();
        dynamics.Enabled = false;
        dynamics.frontRearHandBrakeBalance = 0.5f;
        root.AddComponent<TruckBrakeLights>();
        root.AddComponent<VehicleTruck>();

        void AddGuard(float width, float length) =>
            Child(root, "Guard", LayerTable.Guard, Vector3.UnitY * 0.85f).AddComponent<BoxCollider>().Size =
                new Vector3(width, 1f, length);
    }

    private static void BuildWaterColliders(SceneObject root)
    {
        var water = root.AddComponent<TruckWaterColliders>();
        water.audioSpeedCurve = KeyCurve.Straight((0f, 0f), (0.15f, 0.4f), (1f, 1f));
        water.body = Child(root, "Body Box", LayerTable.NoClip, Vector3.Zero).AddComponent<BoxCollider>();
        var waves = new Material("Game/Water/Push");
        water.frontLeft = Pusher(-WheelX, AxleZ);
        water.frontRight = Pusher(WheelX, AxleZ);
        water.rearLeft = Pusher(-WheelX, -AxleZ);
        water.rearRight = Pusher(WheelX, -AxleZ);
        water.hull = Feeler(root).AddComponent<TruckHullPushCollider>();

        TruckWheelPushCollider Pusher(float x, float z)
        {
            var pusher = Feeler(Child(root, "Push Point", LayerTable.Push, new Vector3(x, AxleHeight, z)))
                .AddComponent<TruckWheelPushCollider>();
            pusher.Density = 520f; // for a common tyre, at 36 km/h a pond holds the truck back by half its weight
            return pusher;
        }

        SceneObject Feeler(SceneObject parent)
        {
            var box = Child(parent, "Push", LayerTable.Push, Vector3.Zero);
            box.AddComponent<BoxCollider>().IsTrigger = true;
            var mark = Child(box, "Waves", LayerTable.Push, Vector3.Zero);
            mark.Placement.LocalRotation = Rotations.Euler(90f, 0f, 0f);
            mark.Placement.LocalScale = new Vector3(0.6f, 0.9f, 1f);
            mark.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Quad;
            mark.AddComponent<MeshRenderer>().SharedMaterial = waves;
            return box;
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
        body.Mass = steers ? FrontAxleMass : RearAxleMass;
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
        link.Damper = Damper; // spring, height and travel come with the parts

        var axle = axleObject.AddComponent<Axle>();
        axle.underBodyCollider = housing;
        axle.maxSteeringAngle = steers ? SteeringLock : 0;
        axle.brakeFrictionTorque = 11000f;
        axle.handbrakeFrictionTorque = steers ? 2000f : 70000f; // it locks the rear wheels; the front ones only hold on a slope
        axle.leftWheel = BuildWheel(axleObject, "Wheel Left", -WheelX, steers);
        axle.rightWheel = BuildWheel(axleObject, "Wheel Right", WheelX, steers);

        var mount = new SceneObject("Mount").Placement;
        mount.SetParent(axleObject.Placement, keepWorldPlacement: false);
        if (!steers)
            mount.LocalRotation = Rotations.Euler(0f, 180f, 0f); // the rear axle is the front one, turned round
        axle.mount = mount;
        return axle;
    }

    private static Wheel BuildWheel(SceneObject axle, string name, float x, bool steers)
    {
        var wheelObject = Child(axle, name, LayerTable.Axle, new Vector3(x, 0f, 0f));
        // The wheel's rays push nothing: without this a tyre would pass through whatever stands beside the axle.
        Child(wheelObject, "Tyre", LayerTable.NoGround, Vector3.Zero).AddComponent<SphereCollider>().Radius = 0.55f;
        var wheel = wheelObject.AddComponent<Wheel>();
        wheel.maxSteeringAngle = steers ? SteeringLock : 0;
        wheel.rotationalInertia = 200f;
        return wheel;
    }
}
