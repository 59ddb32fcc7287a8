using System.Numerics;

namespace FOZ;

public partial class Tricks
{
    /// <summary>
    /// What tricks and statistics read of a truck. Wheels 0 and 1 are the front ones, 2 and 3 the rear ones; 0 and 3
    /// are on one side, 1 and 2 on the other. Angles are in degrees, angular velocities in radians a second; relative
    /// means in the truck's own axes.
    /// </summary>
    public interface IVehicleTarget : ITrickTarget
    {
        /// <summary>Seconds since a wheel touched the ground or the body touched anything.</summary>
        float GetAirbourneTime();

        /// <summary>Whether a contact of the body went on in this physics step.</summary>
        bool GetChassisColliding();
        bool GetOnGround();

        /// <summary>How steep the ground under a wheel is.</summary>
        float GetGroundSlope(int wheel);
        Vector3 GetPosition();

        /// <summary>As Euler angles, each 0 to 360.</summary>
        Vector3 GetRotation();
        Vector3 GetVelocity();
        Vector3 GetForward();
        Vector3 GetUp();
        Vector3 GetRight();
        Vector3 GetRelativeVelocity();
        Vector3 GetAngularVelocity();
        Vector3 GetRelativeAngularVelocity();

        /// <summary>Seconds since the truck was last placed.</summary>
        float GetRespawnTime();

        /// <summary>How much of the underside is covered in mud, 0 to 1.</summary>
        float GetMudCoverage();
        bool GetInMud();
        bool GetInWater();
        bool GetWheelInMud(int index);

        /// <summary>How many wheels have been lost so far.</summary>
        int GetDidLoseWheel();
        bool GetWheelAttached(int index);

        /// <summary>Whether the body has just begun a new contact.</summary>
        bool GetDidCollide();
        int GetShatteredPieceCount();
        float GetAirbourneTime(int wheel);
        float GetGroundedTime(int wheel);
        bool GetOnGround(int wheel);
        Vector3 GetPosition(int wheel);
        float GetWheelLateralSlip(int wheel);

        /// <summary>Seconds since the driver last stamped on the throttle while the truck was rolling.</summary>
        float GetStampTime();
    }
}
