/*
 * Waits on a hinged piece until the engine reports its joint torn, or until other code calls Tear,
 * then tells the listener and cuts the piece loose. Register must come first, because Tear uses
 * the fields that it fills.
 */
using EngineLayer;

namespace FOZ;

/// <summary>Sets a piece free when its hinge tears.</summary>
public class PieceJointChecker : Component
{
    private HingeLink joint = null!;
    private IListener listener = null!;
    private MeshRenderer renderer = null!;
    private int replayIndex,
        brokenLayer;

    public interface IListener
    {
        /// <param name="replayIndex">The piece's place in the damage record.</param>
        void OnHingeBreak(MeshRenderer renderer, int replayIndex);
    }

    public void Register(HingeLink joint, IListener listener, int replayIndex, MeshRenderer renderer, int brokenLayer)
    {
        this.joint = joint;
        this.listener = listener;
        this.replayIndex = replayIndex;
        this.renderer = renderer;
        this.brokenLayer = brokenLayer;
    }

    public void Tear()
    {
        // The listener is told first, while the piece still has its parent, its old layer and its
        // joint.
        listener.OnHingeBreak(renderer, replayIndex);
        SceneObject.Layer = brokenLayer;
        Placement.SetParent(null);
        Destroy(joint);
        Destroy(this);
    }

    protected override void OnJointTorn(float force) => Tear();
}
