using System;
using EngineLayer;

namespace JUXFramework;

// The engine's torque at each speed, and what keeps it running.
public sealed partial class Drivetrain
{
    public void StartEngine() => engineAngularVelo = minRPM * RPM2angularVelo * 1.5f;

    /// <summary>
    /// The torque of the engine: two parabolas that meet at the torque peak, the second of which passes through the
    /// power peak.
    /// </summary>
    public float CalcEngineTorque(float factor, float speed)
    {
        if (speed < 0f)
            return 0f;
        float result;
        if (speed < maxTorqueRPM)
        {
            float below = speed / maxTorqueRPM - 1f;
            result = maxTorque * (1f - below * below);
        }
        else
        {
            float atPower = maxPower * CV2KW * 1000f / maxPowerAngVel;
            float beyond = (speed - maxTorqueRPM) / (maxPowerRPM - maxTorqueRPM);
            result = maxTorque - (maxTorque - atPower) * beyond * beyond;
        }
        return MathF.Max(0f, result) * factor;
    }

    public float CalcEngineFrictionTorque(float factor, float speed)
    {
        float share = speed < minRPM ? 1f - 0.9f * speed / minRPM : 0.1f;
        return maxPowerEngineTorque * factor * engineFrictionFactor * (share + (1f - share) * speed / maxRPM);
    }

    public float CalcEnginePower(float speed, bool total, float factor) =>
        (CalcEngineTorque(factor, speed) - (total ? CalcEngineFrictionTorque(factor, speed) : 0f))
        * speed
        * RPM2angularVelo
        * 0.001f
        * KW2CV;

    /// <param name="externalFactor">Has no effect.</param>
    /// <param name="setMaxPower">Whether to also take the peaks of torque and power from the curves.</param>
    public void CalcValues(float externalFactor, bool setMaxPower)
    {
        maxPowerAngVel = maxPowerRPM * RPM2angularVelo;
        maxPowerEngineTorque = CalcEngineTorque(1f, maxPowerRPM);
        (maxNetTorque, maxNetTorqueRPM) = FindPeak(
            speed => CalcEngineTorque(1f, speed) - CalcEngineFrictionTorque(1f, speed),
            maxNetTorque,
            maxNetTorqueRPM
        );
        if (!setMaxPower)
            return;
        var torquePeak = FindPeak(speed => CalcEngineTorque(1f, speed), maxTorque, maxTorqueRPM);
        var powerPeak = FindPeak(speed => CalcEnginePower(speed, false, 1f), maxPower, maxPowerRPM);
        (maxTorque, maxTorqueRPM) = torquePeak;
        (maxPower, maxPowerRPM) = powerPeak;
    }

    /// <summary>Calculates the torque of the starter.</summary>
    public void CalcIdleThrottle() =>
        idleNetTorque = CalcEngineTorque(powerMultiplier, minRPM) - CalcEngineFrictionTorque(powerMultiplier, minRPM);

    // Keeps the engine at idle, and turns it over in short pulses when it has stopped.
    private void WorkStarter()
    {
        startTorque = startThrottle = 0f;
        if (rpm < minRPM)
            startThrottle = 1f - rpm / minRPM;
        if (!startEngine || rpm >= minRPM || Clock.Time <= nextStartImpulse)
        {
            duration = 0f;
            return;
        }
        if (duration == 0f)
            duration = Clock.Time + 0.1f;
        if (Clock.Time > duration)
            nextStartImpulse = Clock.Time + 0.2f;
        startThrottle = 1f;
        startTorque = idleNetTorque;
    }

    private void LimitEngineSpeed()
    {
        float highest = maxRPM * RPM2angularVelo,
            idle = minRPM * RPM2angularVelo;
        if (engineAngularVelo >= highest)
        {
            if (revLimiter && revLimiterTime == 0f)
                engineAngularVelo = highest;
            else
                revLimiterTriggered = true;
        }
        else if (engineAngularVelo <= idle && !canStall)
            engineAngularVelo = idle;
        engineAngularVelo = MathF.Max(0f, engineAngularVelo);
    }

    private void RunRevLimiter(float dt)
    {
        revLimiterReleased = false;
        if (!revLimiter)
            revLimiterTriggered = false;
        if (!revLimiterTriggered)
            return;
        timer += dt;
        if (timer < revLimiterTime)
            return;
        timer = 0f;
        (revLimiterTriggered, revLimiterReleased) = (false, true);
    }

    // The last rise counts, since curves with several peaks are tuned for the top end.
    private (float Value, float Rpm) FindPeak(Func<float, float> curve, float value, float at)
    {
        for (float speed = minRPM; speed + 1f < maxRPM; speed++)
        {
            float next = curve(speed + 1f);
            if (next > curve(speed))
                (value, at) = (next, speed + 1f);
        }
        return (value, at);
    }
}
