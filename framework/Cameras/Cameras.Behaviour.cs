/*
 * Gives a camera state a scene object of its own and the hooks through which the director drives
 * it. The pose exists twice, in the state and in the object's placement, and the setters write
 * both. Methods that let the placement do the calculation first realign it with ComeBack, then
 * copy the result back into the state. The director calls OnSelect, Update, OnTransitionEnd and
 * OnDeselect while it runs, and Destroy releases the scene object and any coroutines.
 */
using System.Collections;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>The axes that a rotation refers to.</summary>
public enum Space
{
    World,
    Self,
}

public partial class Cameras
{
    public interface IBehaviour;

    /// <summary>
    /// A camera that moves itself. Its scene object is at the same pose, so that it can be turned and moved like any
    /// other; the camera on that object never draws.
    /// </summary>
    public abstract class Behaviour : State, IBehaviour
    {
        private readonly Placement transform;
        private readonly SceneCamera camera;
        /// <summary>
        /// Null until the first StartCoroutine, so a camera without routines makes no helper for
        /// them.
        /// </summary>
        private Coroutiner? coroutiner;

        protected Behaviour(string name)
            : base(name)
        {
            var own = new SceneObject(name);
            transform = own.Placement;
            camera = own.AddComponent<SceneCamera>();
            camera.LayerMask = CullingMask;
            // This camera serves only for calculations in ScreenToWorldPoint; the director's own
            // camera does the drawing.
            camera.Enabled = false;
        }

        public override Vector3 Position
        {
            get => base.Position;
            set
            {
                transform.Position = value;
                base.Position = value;
            }
        }

        public override Quaternion Rotation
        {
            get => base.Rotation;
            set
            {
                transform.Rotation = value;
                base.Rotation = value;
            }
        }

        public Vector3 Forward => Rotation.Rotate(Vector3.UnitZ);
        public Vector3 Backward => -Forward;
        public Vector3 Left => -Right;
        public Vector3 Right => Rotation.Rotate(Vector3.UnitX);
        public Vector3 Up => Rotation.Rotate(Vector3.UnitY);
        public Vector3 Down => -Up;

        public virtual void OnSelect() { }

        public virtual void OnDeselect() { }

        public virtual void OnTransitionEnd() { }

        public virtual void Update(float timeDeltaTime) { }

        public virtual void OnDestroy() { }

        public Vector3 TransformVector(Vector3 vector) => Rotation.Rotate(vector);

        public void LookAt(Vector3 position) => LookAt(position, Vector3.UnitY);

        public void LookAt(Vector3 position, Vector3 up)
        {
            // LookAt turns the placement from where it stands, so a stale position would give a
            // wrong direction.
            ComeBack();
            transform.LookAt(position, up);
            // Written to the base property because the placement already has this rotation.
            base.Rotation = transform.Rotation;
        }

        public void LookAt(Placement? target) => LookAt(target, Vector3.UnitY);

        public void LookAt(Placement? target, Vector3 up)
        {
            // A target that is null or destroyed leaves the camera's rotation as it is.
            if (target.Exists())
                LookAt(target.Position, up);
        }

        public void Rotate(Vector3 eulerAngles, Space space)
        {
            var turn = Rotations.Euler(eulerAngles);
            // In a quaternion product the right factor acts first. Putting the turn on the left
            // therefore turns about the world's axes, and putting it on the right turns about the
            // camera's own.
            Rotation = space == Space.World ? turn * Rotation : Rotation * turn;
        }

        public void RotateAround(Vector3 point, Vector3 axis, float angle)
        {
            ComeBack();
            transform.RotateAround(point, axis, angle);
            base.Position = transform.Position;
            base.Rotation = transform.Rotation;
        }

        /// <summary>
        /// Only the axis is converted from the camera's space; the point is a world position in
        /// both cases.
        /// </summary>
        public void RotateAround(Vector3 point, Vector3 axis, float angle, Space space) =>
            RotateAround(point, space == Space.Self ? Rotation.Rotate(axis) : axis, angle);

        public void Move(Vector3 position, Quaternion rotation) => (Position, Rotation) = (position, rotation);

        public void Move(Placement place) => Move(place.Position, place.Rotation);

        /// <param name="position">x and y in shares of the view, z the distance from the camera.</param>
        public Vector3 ScreenToWorldPoint(Vector3 position)
        {
            // Brings the idle camera up to date with the pose, lens and clip planes, which may
            // have changed since the last call.
            CopyParameters(camera, this);
            return camera.ViewportToWorld(position);
        }

        public void Destroy()
        {
            // Routines stop before the object goes. The object may already have gone with its
            // scene, but OnDestroy is called even then.
            coroutiner?.Destroy();
            if (transform.Exists())
                EngineObject.Destroy(transform.SceneObject);
            OnDestroy();
        }

        protected static float ClampAngle(float angle, float min, float max)
        {
            // Corrects by one turn at most before clamping: -370 becomes -10, while 725 becomes
            // 365 and then ends at max if that is lower.
            if (angle < -360f)
                angle += 360f;
            if (angle > 360f)
                angle -= 360f;
            return Numbers.Clamp(angle, min, max);
        }

        protected Routine? StartCoroutine(IEnumerator routine) =>
            (coroutiner ??= new Coroutiner("Camera_" + transform.Name)).StartCoroutine(routine);

        // A transition from this behaviour works on copies of its state, which move the same scene object and leave it
        // elsewhere.
        private void ComeBack() => transform.SetPose(Position, Rotation);
    }
}
