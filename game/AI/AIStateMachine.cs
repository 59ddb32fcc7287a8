using EngineLayer;

namespace FOZ.AI;

/// <summary>
/// Lets the state drive that scores highest. It is chosen anew in every step, and of equal ones the earlier one drives.
/// </summary>
public class AIStateMachine(AIVehicleState[] states)
{
    /// <summary>Null when no state has scored.</summary>
    public AIVehicleState? CurrentState { get; private set; }

    /// <summary>Asks every state, even when one has won already, because scoring also runs their timers.</summary>
    public AIVehicleState? GetCurrentState()
    {
        AIVehicleState? chosen = null;
        float best = float.MinValue;
        foreach (var state in states)
        {
            float score = state.GetScore();
            if (score > best)
                (chosen, best) = (state, score);
        }
        return best == 0f ? null : chosen;
    }

    public virtual void GetOutputs(
        out float accelerator,
        out float brake,
        out float steering,
        out float handbrake,
        out bool respawn
    )
    {
        AIVehicleState? chosen = GetCurrentState();
        if (chosen != CurrentState)
        {
            CurrentState = chosen;
            chosen?.EnterState();
        }
        accelerator = brake = steering = handbrake = 0f;
        respawn = false;
        chosen?.GetOutputs(out accelerator, out brake, out steering, out handbrake, out respawn);
    }

    /// <summary>Shows the name of the state beside the quick overlay.</summary>
    public void OnDebugGUI()
    {
        if (CurrentState is null)
            return;
        DevOverlay.BeginArea(new Rect(540f, Window.Height - 64f, 360f, 54f));
        DevOverlay.Label(CurrentState.GetType().Name);
        DevOverlay.EndArea();
    }
}
