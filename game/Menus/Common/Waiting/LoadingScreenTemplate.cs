using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class LoadingScreenTemplate() : ScreenTemplate<LoadingScreenUI>(LoadingScreen.AssetPath, ScreenKind.Hud)
{
    protected override int Order => ScreenOrder.Loading;

    protected override void Fill(LoadingScreenUI ui)
    {
        var tip = Info.ByType<TipInfo>().First();
        ui.tipText.Says("menu_tip");
        ui.tip.Says(tip.LanguageKey);
        ui.backgroundImage.Picture = Assets.Load<Sprite>(tip.ImageSource)?.Texture;
        ui.loadingBar.Progress = 0.6f;
    }

    protected override void Build(RectPlacement screen, LoadingScreenUI ui)
    {
        screen.Backdrop();
        ui.backgroundImage = screen.Picture("Picture");
        var fitter = ui.backgroundImage.SceneObject.AddComponent<AspectFitter>();
        fitter.Aspect = 16f / 9f;
        fitter.Mode = AspectMode.AroundParent;
        // The truck is at the lower right of every picture, so windows of other shapes cut off the left or the sky.
        ui.backgroundImage.Rect.Pivot = new Vector2(1f, 0f);
        screen.Shade(TextAlign.Bottom, 800f);
        screen.Logo().At(TextAlign.TopLeft, Theme.Margin, 80f, 480f, 270f);

        // Narrow enough to stay beside the truck, which is at the right of every picture.
        var words = screen.Column("Words", 4f).At(TextAlign.BottomLeft, Theme.Margin, 190f, 1100f, 0f).Fitted();
        ui.tipText = words.Heading("", 80f, color: ThemeColors.Accent);
        ui.tip = words.Label("", 64f);
        ui.loadingBar = screen.Progress().Along(TextAlign.Bottom, 22f, inset: 110f, ends: Theme.Margin);
        screen.Tyre().At(TextAlign.BottomRight, Theme.Margin, 180f, 130f, 130f).Rect.SetPivot(new Vector2(0.5f));
    }
}
