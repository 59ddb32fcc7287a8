using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>Shoots scraps of paper across a screen from where it stands.</summary>
public sealed class ConfettiCannon : Component
{
    private const int Count = 70;
    private const float Lifetime = 5f, // seconds
        Gravity = 900f, // units of the screen per second squared
        Drag = 1.7f; // per second: the rate at which pieces lose their speed

    private static readonly Color[] colors = [ThemeColors.Accent, ThemeColors.Cash, ThemeColors.Text, ThemeColors.Good];

    /// <summary>1 shoots to the right, -1 to the left.</summary>
    public float side = 1f;

    private (UiShape Scrap, Vector2 Velocity, float Spin)[] scraps = [];
    private float age = Lifetime;

    /// <summary>Creates a cannon in each lower corner of a screen.</summary>
    public static ConfettiCannon[] Pair(RectPlacement screen)
    {
        return [Cannon(TextAlign.BottomLeft, 1f), Cannon(TextAlign.BottomRight, -1f)];

        ConfettiCannon Cannon(TextAlign corner, float side)
        {
            var cannon = screen.Piece("Confetti").At(corner, 0f, 0f, 0f, 0f).SceneObject.AddComponent<ConfettiCannon>();
            cannon.side = side;
            return cannon;
        }
    }

    /// <summary>Fires them all, to applause.</summary>
    public static void Celebrate(ConfettiCannon[] cannons)
    {
        foreach (var cannon in cannons)
            cannon.Fire();
        Context.Current.Get<IAudio>().PlayOneShot(GameAudio.Clips.Applause2D);
    }

    public void Fire()
    {
        foreach (var (scrap, _, _) in scraps)
            Destroy(scrap.SceneObject);
        scraps = new (UiShape, Vector2, float)[Count];
        var chance = Numbers.Random;
        for (int i = 0; i < Count; i++)
        {
            var scrap = SceneObject
                .Rect!.Shape("Scrap", colors[i % colors.Length])
                .At(TextAlign.Center, 0f, 0f, 18f, chance.Next(22f, 40f));
            var (sin, cos) = MathF.SinCos(chance.Next(0.15f, 0.85f));
            scraps[i] = (scrap, new Vector2(sin * side, cos) * chance.Next(1500f, 3800f), chance.Next(-600f, 600f));
        }
        age = 0f;
    }

    protected override void OnFrame()
    {
        if (age >= Lifetime)
            return;
        float seconds = Clock.Delta;
        age += seconds;
        foreach (ref var flight in scraps.AsSpan())
        {
            flight.Velocity = (flight.Velocity - Vector2.UnitY * (Gravity * seconds)) * MathF.Exp(-Drag * seconds);
            flight.Scrap.Rect.AnchoredPosition += flight.Velocity * seconds;
            flight.Scrap.Rect.LocalEulerAngles = new Vector3(0f, 0f, flight.Spin * age);
            flight.Scrap.Rect.LocalScale = new Vector3(MathF.Cos(flight.Spin * age * 0.03f), 1f, 1f); // it flutters
            flight.Scrap.Alpha = Numbers.Clamp01(Lifetime - age);
        }
    }
}
