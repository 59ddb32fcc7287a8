using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>One spectator, who watches a truck that is near and cheers its tricks.</summary>
public class CrowdControl : Component
{
    /// <summary>The animator's parameter, and its values.</summary>
    public const string AnimState = "AnimState";
    public const int Idle = 0,
        Watching = 1,
        Cheering = 2;

    /// <summary>Metres that the spectator is lowered, such as onto a seat.</summary>
    public float offset;

    private StateAnimator anim = null!;
    private Placement? target;

    public void TruckEnteredView(Placement truck) => Turn(truck, Watching);

    public void TruckExitedView() => Turn(null, Idle);

    public void DoingTruckStunt() => Turn(target, Cheering);

    protected override void OnCreated()
    {
        Placement.Position -= Vector3.UnitY * offset;
        anim = GetComponent<StateAnimator>()!;
        TruckExitedView();
    }

    protected override void OnFrame()
    {
        if (target.Exists())
            Placement.Rotation = Rotations.Look((target.Position - Placement.Position).RemoveY());
    }

    private void Turn(Placement? towards, int mood)
    {
        target = towards;
        anim.SetInteger(AnimState, mood);
    }
}
