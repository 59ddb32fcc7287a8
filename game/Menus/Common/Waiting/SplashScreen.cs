/*
 * Shows the first logo at once and then swaps in the other two, each between a fade out and a fade
 * in. The constructor starts ShowLogos and keeps its task, which WaitForTitleScreen hands out. The
 * task ends when the title logo has faded in, or earlier if the screen is destroyed.
 */
using System;
using System.Numerics;
using System.Threading.Tasks;
using AsyncTweens;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Three logos, one after the other, while the game starts. The last one stays.</summary>
public class SplashScreen : Menu<SplashScreenUI>
{
    public const string AssetPath = "UI/SplashScreenMenu";
    public const string MakerLogo = "UITextures/makerLogo",
        PartnerLogo = "UITextures/partnerLogo",
        TitleLogo = "UITextures/titleLogo";

    private const int HoldMilliseconds = 2000;
    private const float FadeSeconds = 0.3f;

    private static readonly Tweener<float, UiImage> imageAlpha = new(
        static image => image.Alpha,
        static (image, alpha) => image.Alpha = alpha
    );

    private readonly Task animationTask;

    public SplashScreen()
        : base(AssetPath)
    {
        // Must come before ShowLogos, which begins by holding the logo that is already there.
        SetSprite(MakerLogo, 0.5f);
        animationTask = ShowLogos();
        DontDestroyOnLoad();
    }

    /// <summary>
    /// Takes about 5.2 seconds from the start: two rounds of 2 seconds of holding and two fades of
    /// 0.3. If a logo is missing, the exception comes out here.
    /// </summary>
    public Task WaitForTitleScreen() => animationTask;

    /// <param name="scale">1 fills the screen.</param>
    public void SetSprite(string path, float scale)
    {
        var sprite = UI.logoGraphic.Sprite = Assets.Load<Sprite>(path)
            ?? throw new InvalidOperationException($"There is no logo \"{path}\".");
        UI.logoAspectFilter.Placement.LocalScale = new Vector3(scale);
        // Each logo has its own shape, so the aspect must change with the sprite or the picture
        // would be distorted.
        UI.logoAspectFilter.Aspect = sprite.Aspect;
    }

    private async Task ShowLogos()
    {
        var logo = UI.logoGraphic;
        logo.Color = Color.White;
        foreach (var (path, scale) in new[] { (PartnerLogo, 0.6f), (TitleLogo, 0.65f) })
        {
            await MainThread.Delay(HoldMilliseconds);
            await Tween.To(imageAlpha, logo, 0f, FadeSeconds);
            // The screen may have gone during the wait or the fade, and then there is no UI left
            // to change. The swap itself happens at alpha 0, where nobody sees it.
            if (IsDestroyed)
                return;
            SetSprite(path, scale);
            await Tween.To(imageAlpha, logo, 1f, FadeSeconds);
        }
    }
}
