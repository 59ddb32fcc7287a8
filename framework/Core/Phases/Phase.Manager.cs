using System.Collections.Generic;
using System.Globalization;
using System.Threading;
using EngineLayer;

namespace JUXFramework;

public abstract partial class Phase
{
    private static PhaseManager? manager;

    private static PhaseManager Manager => manager == null ? manager = new PhaseManager() : manager;

    /// <summary>Moves the focus, and hands the calls of the engine to the phase that has it.</summary>
    private sealed class PhaseManager : ZorvBehaviour
    {
        public PhaseManager() : base("PhaseManager", true)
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

        public void SwitchPhase(Phase? newPhase)
        {
            var old = Current;
            if (old is not null)
            {
                old.Cancellation?.Cancel();
                old.Cancellation = null;
                old.StopAllCoroutines();
                if (!old.destroyedState) old.OnHide();
            }
            if (newPhase is not null)
            {
                newPhase.Cancellation = new CancellationTokenSource();
                newPhase.StartTime = Clock.Time;
            }
            Current = newPhase;
            Breadcrumb(old, newPhase);
        }

        public override void Update() => Current?.Update();
        public override void FixedUpdate() => Current?.FixedUpdate();
        public override void LateUpdate() => Current?.LateUpdate();
        public override void OnDrawGizmos() => Current?.OnDrawGizmos();
        public override void OnApplicationFocus(bool hasFocus) => Current?.OnApplicationFocus(hasFocus);
        public override void OnApplicationPause(bool paused) => Current?.OnApplicationPause(paused);
        public override void OnApplicationQuit() => Current?.OnApplicationQuit();
        public override void OnGUI() => Current?.OnGUI();

        private static void Breadcrumb(Phase? old, Phase? @new) => Bug.Breadcrumb("Phase Switch", new Dictionary<string, object?>
        {
            ["old"] = old?.GetType().Name ?? "null",
            ["new"] = @new?.GetType().Name ?? "null",
            ["frameCount"] = Clock.FrameCount.ToString(CultureInfo.InvariantCulture),
        }, Bug.BreadcrumbType.Log);
    }
}
