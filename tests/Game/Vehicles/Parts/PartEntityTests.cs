/*
 * Tests how part entities are made, copied, hidden, painted and moved. Parts come from the Part
 * and Vehicle helpers of PartsTest and mostly go through PartEntity.Create, where a vehicle or the
 * list resolver supplies the name of the model; the tests then read renderers, placements and
 * emitters back. Belts and fans are checked only after EngineLoop has run, because they move in
 * its frames.
 */
using System;
using System.Linq;
using System.Numerics;
using System.Threading;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PartEntityTests : PartsTest
{
    private readonly UIPartNameResolver list = new(null);

    [Fact]
    public void PartsCanStartHiddenAndCopiesShowTheirOwnPieces()
    {
        var shock = PartEntity.Create<SuspensionEntity>(
            list,
            Part<SuspensionFrontData>(1),
            1,
            new SceneObject("Holder"),
            enabled: false
        );
        var copy = shock.SceneObject.Copy().GetComponent<SuspensionEntity>()!;
        // Outside the copy's hierarchy the pins can't be found by a search through its children,
        // so they light up below only if the copy holds a reference to its own pins and not to
        // those of the source.
        copy.pins.SetParent(null);
        copy.Visible = true;

        Assert.False(shock.SceneObject.Active || shock.MeshRenderers.Any(renderer => renderer.Enabled));
        Assert.True(copy.pins.GetComponent<MeshRenderer>()!.Enabled);
        copy.Transparent(true, recursive: true);
        Assert.DoesNotContain(copy.MeshRenderers, renderer => renderer.Enabled);
    }

    [Fact]
    public void MissingPartsGetAPlaceholder()
    {
        // The vehicle has no turbocharger, whose number ends the model name of the piping (_03 for
        // number 3). A part that can't be named, like a part that is null, must give an entity
        // without renderers instead of an exception.
        var vehicle = Vehicle(TruckType.PickUp01, [Part<ChassisData>(1), Part<BlockData>(1)]);
        Assert.Empty(PartEntity.Create<EngineEntity>(vehicle, Part<TurboPipingData>(1), 0, null, true).MeshRenderers);
        Assert.Empty(PartEntity.Create<BodyEntity>(vehicle, null, 0, null, true).MeshRenderers);
        Assert.Empty(PartEntity.Create<BodyEntity>(list, null, 0, null, true).MeshRenderers);

        var axle = PartEntity.Create<AxleEntity>(
            Vehicle(TruckType.PickUp01, []),
            Part<AxleFrontData>(1),
            0,
            null,
            true
        );
        Assert.Equal("ErrorEntity", axle.Name);
        Assert.True(axle.Visible);
    }

    [Fact]
    public void PartsThatFailToLoadLeaveNothingBehind()
    {
        EnterMainThread();
        var holder = new SceneObject("Holder");
        var seat = Part<SeatData>(1);
        Assert.EndsWith(
            "Attempted to load part 'SeatData' id 1",
            Assert.Throws<ArgumentException>(() => PartEntity.Create<SeatEntity>(list, seat, 9, holder, true)).Message
        );
        // The seat's template does load here and only the requested entity type is wrong, so this
        // attempt fails at a later step than the one for level 9.
        Assert.Equal(
            "Part Prefab Seat01_LOD0 is missing the TyreEntity Entity Component.",
            Assert
                .Throws<InvalidOperationException>(() => PartEntity.Create<TyreEntity>(list, seat, 0, holder, true))
                .Message
        );
        using var ending = new CancellationTokenSource();
        var cancelled = PartEntity.CreateAsync<SeatEntity>(list, seat, 0, holder, true, ending.Token);
        ending.Cancel();
        Assert.Null(RunUntilDone(cancelled));
        // Covers all three attempts above, the two that threw and the cancelled one. The same call
        // without a cancellation then succeeds, which shows that the holder was not empty for some
        // other reason.
        Assert.Empty(holder.Placement.Children);
        Assert.Same(
            holder.Placement,
            RunUntilDone(PartEntity.CreateAsync<SeatEntity>(list, seat, 0, holder, true, default))!.Placement.Parent
        );
    }

    [Fact]
    public void PaintAndColoursReachAllButShadowsAndKeepOtherValues()
    {
        var cabin = Part<CabinData>(4);
        cabin.Paint = null;
        var wheel = Part<WheelFrontData>(1);
        wheel.SetColor(2, Color.Red, default);
        PartEntity painted = PartEntity.Create<PartEntity>(list, cabin, 2, null, true),
            coloured = PartEntity.Create<PartEntity>(list, wheel, 2, null, true);
        // One buffer serves both setups and all the reads. The wetness must therefore survive on
        // the cabin's renderer, while the _Color written for the cabin must not leak into the
        // wheel, which has only its third colour set (index 2, _Color3).
        var values = new RendererValues();
        values.SetFloat("_Wetness", 0.7f);
        painted.MeshRenderers[0].SetValues(values);
        painted.MeshRenderers[^1].SceneObject.Layer = LayerTable.Shadow;
        painted.SetupRendererData(cabin, 0.4f, values);
        coloured.SetupRendererData(wheel, 0f, values);

        painted.MeshRenderers[0].GetValues(values);
        Assert.Equal(
            (Color.White, 0.4f, 0.7f),
            (values.GetColor("_Color"), values.GetFloat("_RustStrength"), values.GetFloat("_Wetness"))
        );
        painted.MeshRenderers[^1].GetValues(values);
        Assert.False(values.Has("_RustStrength"));
        coloured.MeshRenderers[0].GetValues(values);
        Assert.Equal((Color.Red, false), (values.GetColor("_Color3"), values.Has("_Color")));
    }

    [Fact]
    public void BeltFlapsAndFansMoveWithTheEngine()
    {
        var supercharger = PartEntity.Create<SuperchargerEntity>(list, Part<SuperchargerData>(2), 0, null, true);
        supercharger.AnimateBelt = true;
        // The order matters, as each step starts from the speed of the one before. The speed is
        // -50 times the rpm, so 0.54 would give -27, but a change of 0.04 is too small to be
        // passed on and -25 stays; 0.6 gives -30.
        foreach (var (rpm, speed) in ((float, float)[])[(0.5f, -25f), (0.54f, -25f), (0.6f, -30f)])
        {
            supercharger.SetEngineInfo(rpm, 1f, 0);
            EngineLoop.Frame(0.01);
            Assert.Equal(
                speed,
                supercharger.Belt!.GetComponent<MeshRenderer>()!.Material!.Values.GetVector("_OffsetUVPerSecond").X,
                0.001f
            );
        }
        Assert.False(
            supercharger.MeshRenderers[0].SharedMaterial!.Values.Has("_OffsetUVPerSecond"),
            "All metal would crawl."
        );

        var scoop = PartEntity.Create<BlowerEntity>(list, Part<BlowerData>(2), 0, null, true);
        var flaps = scoop.ButterflyValve!.GetComponent<MeshRenderer>()!;
        float shut = flaps.Bounds.Size.Y;
        // No frame runs before the check, so the flaps must turn within this call. Once they stand
        // open their bounds are less than half as high as when shut.
        scoop.SetEngineInfo(1f, 1f, 0);
        Assert.True(flaps.Bounds.Size.Y < shut / 2f);

        var radiator = PartEntity.Create<RadiatorEntity>(list, Part<RadiatorData>(2), 0, null, true);
        radiator.animator!.RestsUnseen = false;
        EngineLoop.Advance(0.1f);
        // Up.Y below 0.5 means that a fan has turned more than 60 degrees from upright, and the
        // nearly unchanged Forward shows that it spun about its own axis and did not tumble.
        Assert.All(radiator.Placement.Children, fan => Assert.True(fan.Up.Y < 0.5f && fan.Forward.Z > 0.99f));
    }

    [Fact]
    public void ParticlesReflectWearAndIgnoreInvisibleColourChanges()
    {
        TemplateStore.Register("Test/Worn", root =>
        {
            root.AddComponent<ParticleEmitter>().Speed = new ParticleRange(1f, 2f);
            var entity = root.AddComponent<ParticleWearEntity>();
            (entity.minWearColor, entity.maxWearColor) = (Color.Red, Color.Black);
        });
        var worn = ParticleWearEntity.Create("Test/Worn");
        var emitter = worn.GetComponent<ParticleEmitter>()!;
        EngineLoop.Frame(0.01);
        Assert.Equal((Color.Red, false), (emitter.Color.Max, emitter.IsEmitting));

        (worn.Wear, worn.startSpeed) = (2f, 5f);
        worn.SetEmission(20f);
        worn.SetMaterialColor(new Color(0.5f, 0.5f, 0.5f), includeChildEmiters: true);
        // This colour is 0.05 away from the last one in red and green and has no alpha. The tint
        // must keep its red of 0.5.
        worn.SetMaterialColor(new Color(0.55f, 0.45f, 0.5f, 0f), includeChildEmiters: true);
        // A wear of 2 ends at the colour for full wear, and a start speed of 5 replaces only the
        // upper end of the range, so 1 to 2 becomes 1 to 5.
        Assert.Equal(
            (Color.Black, true, 20f, new Vector2(1f, 5f), 0.5f),
            (
                emitter.Color.Max,
                emitter.IsEmitting,
                emitter.Rate,
                new Vector2(emitter.Speed.Min, emitter.Speed.Max),
                emitter.Tint.r
            )
        );

        Assert.Null(ExhaustParticleEntity.Create("Test/Worn"));
        Assert.Null(ParticleEntity.Create("Test/Nothing"));
        Assert.Throws<ArgumentException>(() => ParticleWearEntity.Create("Test/Nothing"));
        // The one left is worn itself: the three failed attempts must not leave an entity in the
        // scene.
        Assert.Single(SceneObject.FindAll<ParticleEntity>());
    }
}
