namespace FOZ;

/// <summary>Flying with the nose to the sky. Once begun it lasts until the landing, but only scores its way while the nose is up.</summary>
public class TrickSkyWheelie : DistanceTrick
{
    private bool inWheelie;
    private float currentAngle;
    private int distanceScore;

    public TrickSkyWheelie(Tricks.IVehicleTarget target) : base(target, true, "trick_sky_wheelie")
    {
        Name = "Sky Wheelie";
        Priority = 2;
        TrickCategory = 1;
    }

    private bool IsNoseUp => currentAngle > Config.SkyWheelieMinAngle && currentAngle < Config.SkyWheelieMaxAngle;

    public override bool IsActive()
    {
        currentAngle = Pitch;
        float airborne = Target.GetAirbourneTime();
        return inWheelie = inWheelie ? airborne > 0f : airborne > Config.SkyWheelieDelay && IsNoseUp;
    }

    protected override void OnStart()
    {
        Open(Config.SkyWheelieInitialScore, Config.SkyWheelieInitialDistance);
        distanceScore = 0;
    }

    protected override void Cover(float flat, float whole)
    {
        if (IsNoseUp)
        {
            stat += flat;
            float weight = AngleWeight(currentAngle, Config.SkyWheeliePerfectAngle, Config.SkyWheelieMinAngle, Config.SkyWheelieMaxAngle);
            distanceScore += (int)(weight * Config.SkyWheelieAngleModifier * (AverageSpeed * Config.SkyWheelieScoreModifier));
        }
        PendingScore = Config.SkyWheelieInitialScore + distanceScore + (int)(Elapsed * Config.SkyWheelieScoreModifier);
    }
}
