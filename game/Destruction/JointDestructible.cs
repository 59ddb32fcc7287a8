using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Bodies below it that are held together by fixed links, each with a <see cref="JointBreakListener"/>.
/// </summary>
public class JointDestructible : Destructable
{
    /// <summary>Raised once, when enough of it has come apart, with the place where the last link tore.</summary>
    public static readonly GlobalEventHandler<Destructable, Vector3> OnJointBreak = new();

    public bool sleepOnAwake;

    /// <summary>
    /// Whether its links only tear once something has run into it, so that it can't fall apart under its own weight.
    /// </summary>
    public bool unbreakableOnAwake;

    /// <summary>The percentage of links that must tear for it to count as broken.</summary>
    public int jointScoreThreshold = 25;

    public string audioClipGroup = GameAudio.Clips.CaravanSmash;
    public float minSoundInterval = 0.25f;
    public float breakForce = 2500f,
        breakTorque = float.PositiveInfinity;

    private FixedLink[] joints = [];
    private bool isDestroyed,
        jointsWeakened;
    private int brokenJointCount;
    private float nextSoundTime;

    protected override void OnCreated()
    {
        if (sleepOnAwake)
            foreach (var piece in GetComponentsInChildren<PhysicsBody>())
                piece.Sleep();
        joints = GetComponentsInChildren<FixedLink>();
        SetJoints(isWeak: !unbreakableOnAwake);
    }

    public void JointCollision(Contact collision)
    {
        if (jointsWeakened || !collision.OtherBody.Exists() || collision.Other.SceneObject.Layer == GameLayers.T4mLayer)
            return;
        if (collision.Other.GetComponentInParents<JointDestructible>() != this)
            SetJoints(isWeak: true);
    }

    public void BreakJoint(Vector3 location)
    {
        if (audio is not null && audioClipGroup.Length > 0 && Clock.Time >= nextSoundTime)
        {
            audio.PlayOneShotAtLocation(audioClipGroup, location);
            nextSoundTime = Clock.Time + minSoundInterval;
        }
        brokenJointCount++;
        if (!isDestroyed && joints.Length * jointScoreThreshold / 100f <= brokenJointCount)
        {
            OnJointBreak.Invoke(this, location);
            isDestroyed = true;
            foreach (var piece in GetComponentsInChildren<Collider>())
                piece.Friction = LooseFriction;
        }
        MarkAsDebris();
    }

    private void SetJoints(bool isWeak)
    {
        foreach (var joint in joints)
            (joint.BreakForce, joint.BreakTorque) = isWeak
                ? (breakForce, breakTorque)
                : (float.PositiveInfinity, float.PositiveInfinity);
        jointsWeakened = isWeak && joints.Length > 0;
    }
}
