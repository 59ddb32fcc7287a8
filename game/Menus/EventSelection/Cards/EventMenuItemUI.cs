/*
 * Holds the parts of an event card. A card template fills the fields while it builds, which is why
 * they start as null! and must all be set before EventMenuItem reads them through the properties.
 * Transition then changes the look of the card from a single number, where 1 is full size.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class EventMenuItemUI : UI, ITransitionable
{
    public ListEntry button = null!;
    public UiImage awardImage = null!;
    public UiText description = null!,
        title = null!,
        progressText = null!,
        continueText = null!;
    public LevelIconStore levelIcons = null!;
    public SceneObject lockIcon = null!;
    public UiGroup canvasGroup = null!;
    public Sprite firstPlace = null!,
        secondPlace = null!,
        thirdPlace = null!,
        noPlace = null!;
    public RectPlacement progressArea = null!;

    public ListEntry Button => button;
    public UiImage AwardIcon => awardImage;
    public UiText Description => description;
    public UiText Title => title;
    public UiText ProgressText => progressText;
    public UiText ContinueText => continueText;
    public SceneObject LockIcon => lockIcon;
    public UiGroup CanvasGroup => canvasGroup;
    public Sprite FirstPlace => firstPlace;
    public Sprite SecondPlace => secondPlace;
    public Sprite ThirdPlace => thirdPlace;
    public Sprite NoPlace => noPlace;
    public RectPlacement ProgressArea => progressArea;

    /// <summary>
    /// Shrinks and fades the visible part of the card away from the middle of its list. The card's place in the list
    /// stays as wide.
    /// </summary>
    public void Transition(float transitionAmmount)
    {
        // At 1 both scale and alpha are 1; at 0.5 they are 0.825 and 0.75; at 0 they are 0.65 and
        // 0.5.
        float scale = 0.65f + 0.35f * transitionAmmount;
        canvasGroup.Placement.LocalScale = new Vector3(scale, scale, 1f);
        // EventMenuItem.Unlock and the unlock animation write this same alpha, so the last one to
        // write decides what is seen.
        canvasGroup.Alpha = 0.5f + 0.5f * transitionAmmount;
    }
}
