using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Dresses a test truck in a finished model: its axles go to those of the physics, and its parts move as it is driven.</summary>
public sealed class RunningGear : Component
{
    private TestTruck truck = null!;
    private AxleEntity frontAxle = null!;
    private SteeringWheelEntity steeringWheel = null!;
    private IEngineAnimated[] animated = [];

    /// <param name="template">A whole truck, put together from its parts.</param>
    public void Dress(TestTruck truck, string template)
    {
        this.truck = truck;
        var model = TemplateStore.Make(template, Placement);
        var mounts = model.GetComponentInChildren<ChassisEntity>()!.Mounts;
        frontAxle = Hang(mounts.Axle_Front, "Front", truck.Wheels[0], truck.Wheels[1]);
        Hang(mounts.Axle_Rear, "Rear", truck.Wheels[3], truck.Wheels[2]); // it is turned round
        steeringWheel = model.GetComponentInChildren<SteeringWheelEntity>()!;
        animated = model.GetComponentsInChildren<IEngineAnimated>();
        model.GetComponentInChildren<SuperchargerEntity>()!.AnimateBelt = true;
    }

    protected override void OnFrame()
    {
        frontAxle.LeftHub.LocalRotation = Rotations.About(Vector3.UnitY, truck.Wheels[0].hubAngle);
        frontAxle.RightHub.LocalRotation = Rotations.About(Vector3.UnitY, truck.Wheels[1].hubAngle);
        steeringWheel.SetWheelRotation(truck.Wheels[0].hubAngle * 3f);
        foreach (var part in animated) part.SetEngineInfo(truck.Revs, Numbers.Clamp01(truck.EngineLoad), 0);
    }

    private AxleEntity Hang(Placement onChassis, string end, Wheel atLeftPoint, Wheel atRightPoint)
    {
        var axle = onChassis.GetComponentInChildren<AxleEntity>()!;
        axle.ParentAndZero(Placement.FindChild(end)!.FindChild("Mount"));
        (atLeftPoint.modelTransform, atRightPoint.modelTransform) = (axle.LeftWheelPoint.Children[0], axle.RightWheelPoint.Children[0]);
        return axle;
    }
}
