using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// Base of tests on whole trucks, which stand on level ground. Whatever they do, nothing may be logged as an error.
/// </summary>
public abstract class VehicleTest : GameTest
{
    protected VehicleTest()
    {
        ProvingGround.Make();
        EngineLog.MessageLogged += Note;
    }

    protected List<string> Errors { get; } = [];

    public override void Dispose()
    {
        EngineLog.MessageLogged -= Note;
        base.Dispose();
        Assert.Empty(Errors);
        GC.SuppressFinalize(this);
    }

    /// <summary>The first model, new and with all its panels.</summary>
    protected static Truck NewTruck() =>
        TruckGenerator.MakeNewTruck(Info.ByType<TruckInfo>().First(), addDefaultPanels: true);

    protected static VehicleTruck Make(Truck truck, VehicleOptions options = VehicleOptions.Event) =>
        TestTrucks.Make(truck, Vector3.Zero, options: options);

    protected static PartEntity Shown<T>(Vehicle vehicle)
        where T : PartData => vehicle.GetPartEntities(typeof(T), includeInherited: false).First();

    /// <summary>Asks for another part, with a rebuild that rests after every part.</summary>
    protected static Task<bool> Show<T>(Vehicle vehicle, T? part, CancellationToken token = default)
        where T : PartData =>
        vehicle.SetPartData(typeof(T), part, shouldRebuild: true, token, Async.Priority.Background);

    protected static int CountComponents()
    {
        EngineLoop.Frame(0.0); // removes what was destroyed
        return SceneObject.FindAll<Component>(includeInactive: true).Length;
    }

    protected static RendererValues ValuesOf(MeshRenderer renderer)
    {
        var values = new RendererValues();
        renderer.GetValues(values);
        return values;
    }

    private void Note(LogKind kind, string message, string stack)
    {
        if (kind >= LogKind.Assert)
            Errors.Add(message + "\n" + stack);
    }
}
