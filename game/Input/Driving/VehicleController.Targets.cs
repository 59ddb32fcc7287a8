namespace FOZ;

public abstract partial class VehicleController
{
    /// <summary>
    /// What is driven. Pedals, clutch and handbrake go from 0 to 1, steering from -1 (left) to 1 (right).
    /// </summary>
    public interface IVehicleTarget : IGameTarget
    {
        float Accelerator { get; set; }
        float Brake { get; set; }
        float Steering { get; set; }
        float Clutch { get; set; }
        float Handbrake { get; set; }

        /// <summary>Engages a gear at once.</summary>
        void ForceGear(int gear);
    }

    public interface IRespawnTarget
    {
        /// <summary>Puts the player's vehicle back on its wheels, once.</summary>
        void Respawn();

        /// <summary>Seconds that must pass after one respawn before the next.</summary>
        float RespawnTimeout { get; }
    }

    /// <summary>A vehicle that also respawns itself.</summary>
    public interface ITarget : IVehicleTarget, IRespawnTarget;

    public interface ISettings
    {
        /// <summary>0 steers slowest, 1 fastest.</summary>
        float SteeringSensitivity { get; }
    }
}
