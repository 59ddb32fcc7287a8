using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public partial class Cameras
{
    /// <summary>Everything that the director sets on the engine's camera.</summary>
    public class State(string name) : ICloneable
    {
        private float nearClipPlane = 0.3f;
        private float? aspect;

        public string Name { get; private set; } = name;
        public int CullingMask { get; set; } = LayerTable.AllLayers;
        public float NearClipPlane
        {
            get => nearClipPlane;
            set => nearClipPlane = MathF.Max(0.01f, value);
        }
        public float FarClipPlane { get; set; } = 1000f;

        /// <summary>The vertical field of view, in degrees.</summary>
        public float FieldOfView { get; set; } = 60f;
        public virtual Vector3 Position { get; set; }
        public virtual Quaternion Rotation { get; set; } = Quaternion.Identity;

        /// <summary>Width divided by height. Follows the window until it is set.</summary>
        public float Aspect
        {
            get => aspect ?? (float)Window.Width / Window.Height;
            set => aspect = value;
        }
        public bool EnableHDR { get; set; }

        /// <summary>The distance beyond which each layer is not drawn; 0 for the far plane.</summary>
        public float[] LayerCullDistances { get; set; } = new float[32];
        public float OrthographicSize { get; set; } = 1f;
        public bool Orthographic { get; set; }

        /// <summary>
        /// Has no effect: the engine draws everything in view, even behind other things. Kept for code that reads it.
        /// </summary>
        public bool UseOcclusionCulling { get; set; }

        /// <summary>The aspect that was set, or null while it follows what is drawn into.</summary>
        internal float? FixedAspect
        {
            get => aspect;
            set => aspect = value;
        }

        /// <summary>Copies the values. The copy of a behaviour still moves the same scene object.</summary>
        public virtual object Clone() => MemberwiseClone();

        /// <summary>
        /// Whether this state is as good as equal to another, so that a transition between them has arrived.
        /// </summary>
        public bool Approximately(State other) =>
            Vector3.Distance(Position, other.Position) < 0.01f
            && Vector3.Dot(Rotation.Rotate(Vector3.UnitZ), other.Rotation.Rotate(Vector3.UnitZ)) > 0.99f
            && Numbers.Approximately(FieldOfView, other.FieldOfView);
    }
}
