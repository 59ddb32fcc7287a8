/*
 * Keeps the parts and the state of a single box and animates its opening.
 * MysteryBoxMenuTemplate.AddBox assigns the parts right after adding the component, so they must
 * not be used before that. A box opens once, either at once through Open or with flying boards
 * through Burst, and both set IsOpen, which the menu checks.
 */
using System;
using System.Collections;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.MysteryBox;
using JUXFramework;

namespace FOZ;

/// <summary>One box of the crate: boards nailed over a reward, until it is smashed.</summary>
public sealed class MysteryBoxRewardItem : Component
{
    private const float BurstSeconds = 0.75f,
        Gravity = 4200f;

    public ButtonExtended button = null!;
    public RectPlacement lid = null!,
        contents = null!;
    public Sunburst sunburst = null!;
    public UiShape rim = null!;
    public UiImage picture = null!;
    public GameObjectDisplayPanel model = null!;
    public UiText caption = null!;
    public UiShape[] finds = [];

    public bool IsOpen { get; private set; }
    public Tier Tier { get; private set; }

    /// <summary>Shows the box as one that was opened earlier.</summary>
    public void Open()
    {
        IsOpen = true;
        contents.SceneObject.SetActive(true);
        lid.SceneObject.SetActive(false);
    }

    /// <summary>Throws the boards off, and lets what was behind them jump out.</summary>
    public void Burst()
    {
        if (IsOpen)
            return;
        // Set before the flight and not after it, so that a click or a second call during the
        // animation is ignored.
        IsOpen = true;
        contents.SceneObject.SetActive(true);
        StartRoutine(Fly());
    }

    public void SetTier(Tier tier)
    {
        Tier = tier;
        rim.Color = tier.ToColor();
        sunburst.Shine(tier, 440f);
    }

    /// <summary>Shows how often this reward has turned up so far.</summary>
    public void SetFinds(int count)
    {
        // A count above the number of marks simply lights them all. SetTier must have run before,
        // as the colour comes from Tier.
        for (int i = 0; i < finds.Length; i++)
            finds[i].Color = i < count ? Tier.ToColor() : ThemeColors.Edge.WithAlpha(0.5f);
    }

    private IEnumerator Fly()
    {
        // Taken once, so that speeds and spins keep matching their boards by index.
        RectPlacement[] boards = [.. lid.Children.Cast<RectPlacement>()];
        Vector2[] speeds =
        [
            .. boards.Select(board => new Vector2(Spread(900f), 900f + Spread(500f)) + board.LocalPosition.XY() * 4f),
        ];
        float[] spins = [.. boards.Select(_ => Spread(620f))];
        var fade = lid.SceneObject.AddComponent<UiGroup>();
        for (float time = 0f; time < BurstSeconds; time += Clock.UnscaledDelta)
        {
            for (int i = 0; i < boards.Length; i++)
            {
                // Gravity grows with the elapsed time, so a board thrown up at 1400 turns to fall
                // after a third of a second.
                boards[i].AnchoredPosition += (speeds[i] - Vector2.UnitY * Gravity * time) * Clock.UnscaledDelta;
                boards[i].Rotate(0f, 0f, spins[i] * Clock.UnscaledDelta);
            }
            // The bounds are reversed so that alpha falls: 1 at 0.375 seconds, 0 at 0.75.
            fade.Alpha = Numbers.InverseLerp(BurstSeconds, BurstSeconds * 0.5f, time);
            // The contents grow from half size and arrive after 1 / 3.5, or about 0.29 seconds,
            // well before the boards are gone.
            contents.LocalScale = new Vector3(0.5f + 0.5f * Ease.BackOut.Apply(MathF.Min(1f, time * 3.5f)));
            yield return null;
        }
        contents.LocalScale = Vector3.One;
        lid.SceneObject.SetActive(false);

        static float Spread(float most) => most * (2f * Random.Shared.NextSingle() - 1f);
    }
}
