/*
 * Lays out the achievements screen and makes its rows. Build creates the fixed parts with an empty
 * list; AchievementsMenu then calls AddRow once for each achievement, in the order in which the
 * rows shall stand.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class AchievementsMenuTemplate() : ScreenTemplate<AchievementsMenuUI>(AchievementsMenu.AssetPath)
{
    protected override int Order => ScreenOrder.Popup - 1;

    /// <summary>
    /// Made-up progress that yields all kinds of row. An Id of 32 is won, 18 is part of the way at
    /// 0.45, and 5 hasn't begun. Multiples of 9 above 40 come out over 1 and so count as won.
    /// </summary>
    public override IMenu Sample() =>
        new AchievementsMenu(info =>
            info.Id % 16 == 0 ? 1f
            : info.Id % 9 == 0 ? info.Id / 40f
            : 0f
        );

    /// <summary>
    /// Progress of 1 or more counts as won and gets a check mark. Anything between 0 and 1 gets a
    /// bar and a percentage, and 0 gets neither.
    /// </summary>
    public static void AddRow(RectPlacement list, AchievementInfo info, float progress)
    {
        bool isWon = progress >= 1f;
        RectPlacement row = list.Tile<Selectable>(info.AchievementCode).Rect.Sized(0f, 140f);
        row.GetComponent<ButtonLook>()!.Swell = 1.01f; // on a wide screen the list would cut off more
        row.Icon(Icon.Trophy, color: isWon ? ThemeColors.Cash : ThemeColors.Edge).At(TextAlign.Left, 36f, 0f, 88f, 88f);
        row.Heading("", 60f, color: isWon ? ThemeColors.Cash : null).Fill(160f, 480f, 8f, 58f).Says(info.Key);
        // Each achievement therefore needs two texts, one under its key and one under the key with
        // this ending.
        row.Label("", 38f, color: ThemeColors.Quiet).Fill(160f, 480f, 78f, 12f).Says(info.Key + "_description");
        if (isWon)
            row.Icon(Icon.Check, color: ThemeColors.Good).At(TextAlign.Right, 48f, 0f, 72f, 72f);
        if (isWon || progress <= 0f)
            return;
        row.Progress().At(TextAlign.Right, 170f, 0f, 280f, 22f).Progress = progress;
        // Rounded to a whole number, so 0.454 reads as 45.
        row.Heading("", 52f, TextAlign.Right)
            .At(TextAlign.Right, 40f, 0f, 120f, 80f)
            .Says(new LanguageKey("number_percentage", MathF.Round(progress * 100f)));
    }

    protected override void Build(RectPlacement screen, AchievementsMenuUI ui)
    {
        screen.Backdrop();
        screen.Header("achievements_title").Note.Says("records_local");
        ui.count = screen
            .Heading("", 96f, TextAlign.Right, ThemeColors.Cash)
            .At(TextAlign.TopRight, Theme.Margin, 100f, 480f, 120f);
        ui.list = screen.List("Achievements").Fill(Theme.Margin - 28f, Theme.Margin - 28f, 320f, 180f).Content!;
        ui.backButton = screen.Footer().Back();
    }
}
