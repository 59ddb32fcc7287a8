using System.Collections.Generic;
using System.Globalization;
using System.Threading;
using EngineLayer;

namespace JUXFramework;

public abstract partial class Phase
{
    private static PhaseManager? manager;

    private static PhaseManager Manager => manager == null ? manager = new PhaseManager() : manager;

    /// <summary>Moves the focus between phases, and passes the engine's calls on to the phase that has it.</summary>
    private sealed class PhaseManager : ZorvBehaviour
    {
        public PhaseManager()
            : base("PhaseManager", true)
        {
            AddEventUpdate();
            AddEventFixedUpdate();
            AddEventLateUpdate();
            AddEventOnDrawGizmos();
            AddEventOnApplicationFocus();
            AddEventOnApplicationPause();
            AddEventOnApplicationQuit();
            AddEventOnGUI();
        }

        public Phase? Current { get; private set; }

        // A mode that closes destroys its phase, which keeps the focus until the next mode makes one.
        private Phase? Living => Current is { destroyedState: false } ? Current : null;

        public void SwitchPhase(Phase? newPhase)
        {
            var old = Current;
            if (old is not null)
            {
                old.Cancellation?.Cancel();
                old.Cancellation = null;
                old.StopAllCoroutines();
                if (!old.destroyedState)
                {
                    old.OnHide();
                    old.Companion?.Show(false);
                }
            }
            if (newPhase is not null)
            {
                newPhase.Cancellation = new CancellationTokenSource();
                newPhase.StartTime = Clock.Time;
            }
            Current = newPhase;
            Breadcrumb(old, newPhase);
        }

        public override void Update() => Living?.Update();

        public override void FixedUpdate() => Living?.FixedUpdate();

        public override void LateUpdate() => Living?.LateUpdate();

        public override void OnDrawGizmos() => Living?.OnDrawGizmos();

        public override void OnApplicationFocus(bool hasFocus) => Living?.OnApplicationFocus(hasFocus);

        public override void OnApplicationPause(bool paused) => Living?.OnApplicationPause(paused);

        public override void OnApplicationQuit() => Living?.OnApplicationQuit();

        public override void OnGUI() => Living?.OnGUI();

        private static void Breadcrumb(Phase? old, Phase? @new) =>
            Bug.Breadcrumb(
                "Phase Switch",
                new Dictionary<string, object?>
                {
                    ["old"] = old?.GetType().Name ?? "null",
                    ["new"] = @new?.GetType().Name ?? "null",
                    ["frameCount"] = Clock.FrameCount.ToString(CultureInfo.InvariantCulture),
                },
                Bug.BreadcrumbType.Log
            );
    }
}
