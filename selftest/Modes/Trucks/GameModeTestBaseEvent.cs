/*
 * Loads the scene of a freestyle event as the ground to drive on, and takes the spawn point and
 * the bounds from objects in it. The base class calls LoadLevel first and GetSpawn later.
 */
using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The test truck in the arena of a freestyle event.</summary>
public class GameModeTestBaseEvent(FreestyleEventInfo eventInfo) : GameModeTestBase
{
    /// <summary>
    /// Inside the members this name means the field, not the constructor parameter, which is only
    /// read here.
    /// </summary>
    protected readonly FreestyleEventInfo eventInfo = eventInfo;
    protected Level level = null!;

    /// <summary>Uses the first arena.</summary>
    public GameModeTestBaseEvent()
        : this(Info.ByKey<FreestyleEventInfo>("event_freestyle_venue8_single")) { }

    protected override async Task LoadLevel(IProgressEvent progress)
    {
        var loading = progress.RegisterEvent("Load Level(s)", ProgressWeight.Huge);
        await LoadLevelAsync(loading, [eventInfo.Scene]);
        level = SceneObject.FindFirst<Level>()
            ?? throw new InvalidOperationException($"Loaded level {eventInfo.Scene} does not contain a Level script!");
        Global.Shadows.SetLightFromScene(SceneList.Active);
    }

    protected override Placement GetSpawn() => Entity.First<LevelSpawn>()!.Spawn;

    /// <summary>
    /// Objects without a Surface do not widen these bounds.
    /// </summary>
    protected override Bounds GetBounds() => SceneObject.FindAll<Surface>().GetRendererBounds();
}
