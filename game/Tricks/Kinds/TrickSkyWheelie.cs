/*
 * Reads the pitch and the time in the air in IsActive, then scores in Cover from that stored
 * pitch, so IsActive has to run first in a tick.
 */
namespace FOZ;

/// <summary>
/// Flying with the nose to the sky. Once begun it lasts until the landing, but only scores its way while the nose is
/// up.
/// </summary>
public class TrickSkyWheelie(Tricks.IVehicleTarget target) : DistanceTrick(target, true, "trick_sky_wheelie")
{
    private bool inWheelie;
    private float currentAngle;
    private int distanceScore;

    protected override float OpeningDistance => Config.SkyWheelieInitialDistance;

    private bool IsNoseUp => currentAngle > Config.SkyWheelieMinAngle && currentAngle < Config.SkyWheelieMaxAngle;

    public override bool IsActive()
    {
        currentAngle = Pitch;
        float airborne = Target.GetAirbourneTime();
        // Delay and angle matter only for the start: 0.4 in the air at 60 degrees begins it, and
        // 20 degrees later on doesn't end it.
        return inWheelie = inWheelie ? airborne > 0f : airborne > Config.SkyWheelieDelay && IsNoseUp;
    }

    protected override void OnStart()
    {
        base.OnStart();
        distanceScore = 0;
    }

    protected override void Cover(float flat, float whole)
    {
        if (IsNoseUp)
        {
            stat += flat;
            float weight = AngleWeight(
                currentAngle,
                Config.SkyWheeliePerfectAngle,
                Config.SkyWheelieMinAngle,
                Config.SkyWheelieMaxAngle
            );
            distanceScore += (int)(
                weight * Config.SkyWheelieAngleModifier * (AverageSpeed * Config.SkyWheelieScoreModifier)
            );
        }
        // Rebuilt from its parts rather than added to: 500 to open, a distanceScore of 120 and an
        // Elapsed of 2 give 500 + 120 + 20 = 640.
        PendingScore = OpeningPoints + distanceScore + (int)(Elapsed * Config.SkyWheelieScoreModifier);
    }
}
