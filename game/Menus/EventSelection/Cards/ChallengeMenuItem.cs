/*
 * Ties a challenge card to its template path and to the "_description" suffix of its language key.
 */
using EngineLayer;

namespace FOZ;

public sealed class ChallengeMenuItem(EventInfo info, RectPlacement? parent)
    : EventMenuItem<EventMenuItemUI>(info, parent, AssetPath, "_description")
{
    public const string AssetPath = "UI/Challenges/Templates/ChallengeTemplate";
}
