using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>Describes one entry of a store's list. It never changes.</summary>
/// <param name="payload">What the entry stands for; handed back when it is chosen.</param>
public abstract class ListItemSettings(
    LanguageKey? displayKey,
    DisplayState state,
    ICompatibilityRestriction? restriction,
    IStoreViewable viewable,
    object? payload
) : IStoreViewable
{
    public static IStoreViewable DefaultViewSettings { get; } = new DefaultViewable();

    public LanguageKey DisplayNameKey { get; } = displayKey ?? "";

    /// <summary>What keeps the item from being fitted, or null.</summary>
    public ICompatibilityRestriction? Restriction => restriction;

    public bool IsOwned => state.HasFlag(DisplayState.Owned);

    public bool IsLocked => state.HasFlag(DisplayState.Locked);

    public bool IsEquipped => state.HasFlag(DisplayState.Equipped);

    public bool IsEmptyPart => state.HasFlag(DisplayState.Empty);

    public Quaternion StoreRotation => viewable.StoreRotation;

    public float StoreScale => viewable.StoreScale;

    public Vector2 StoreOffset => viewable.StoreOffset;

    public float StoreMinWidth => viewable.StoreMinWidth;

    public T? GetPayload<T>() => payload is null ? default : (T)payload;

    private readonly struct DefaultViewable : IStoreViewable
    {
        public Quaternion StoreRotation => Quaternion.Identity;

        public float StoreScale => 1f;

        public Vector2 StoreOffset => Vector2.Zero;

        public float StoreMinWidth => 800f;
    }
}
