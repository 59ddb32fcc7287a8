using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public partial class ChassisEntity
{
    /// <summary>A rod that lies along z, and the eyes at its two ends.</summary>
    public class LinkRodParts
    {
        public Placement anchorConnector = null!,
            rod = null!,
            targetConnector = null!;
    }

    /// <summary>Something long that stretches from the chassis to a point on an axle.</summary>
    private abstract class Rod(Placement rod, Placement? target)
    {
        protected readonly Placement rod = rod;

        // Trucks are put together before they are switched on, so what is inactive counts too.
        protected readonly float rodMeshLength = rod.GetComponentsInChildren<MeshHolder>(includeInactive: true)
            .Where(holder => holder.SceneObject.Layer != GameLayers.ShadowLayer)
            .Select(holder => holder.SharedMesh)
            .GetBounds()
            .Size.Z;

        private bool broken;

        public Placement? Target { get; } = target;

        public void Break() => broken = true;

        /// <param name="up">
        /// The up direction of the chassis, so that the eyes stay in their brackets when the truck rolls.
        /// </param>
        public void Update(Vector3 up)
        {
            if (!broken && Target != null)
                Reach(Target.Position, up);
        }

        protected abstract void Reach(Vector3 end, Vector3 up);
    }

    private sealed class LinkRod : Rod
    {
        private const float ROD_CONNECTOR_LENGTH = 0.03f;

        private readonly Placement anchorConnector,
            targetConnector;

        public LinkRod(LinkRodParts parts, Placement? target)
            : base(parts.rod, target)
        {
            (anchorConnector, targetConnector) = (parts.anchorConnector, parts.targetConnector);
            targetConnector.SetParent(anchorConnector);
            rod.SetParent(anchorConnector);
            targetConnector.Rotation = Rotations.Look(-anchorConnector.Forward, anchorConnector.Up);
        }

        protected override void Reach(Vector3 end, Vector3 up)
        {
            anchorConnector.LookAt(end, up);
            targetConnector.Position = end;
            float stretch = (Vector3.Distance(rod.Position, end) - 2f * ROD_CONNECTOR_LENGTH) / rodMeshLength;
            rod.LocalScale = new Vector3(1f, 1f, stretch);
            // The gap that the rod's model leaves for its eye has been stretched too.
            if (stretch > 1f)
                rod.LocalPosition = new Vector3(0f, 0f, 2f * ROD_CONNECTOR_LENGTH * (1f - stretch));
        }
    }

    private sealed class DrivetrainRod(Placement rod, Placement? target) : Rod(rod, target)
    {
        protected override void Reach(Vector3 end, Vector3 up)
        {
            rod.LookAt(end, up);
            rod.LocalScale = new Vector3(1f, 1f, Vector3.Distance(rod.Position, end) / rodMeshLength);
        }
    }
}
