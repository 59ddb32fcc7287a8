using JUXFramework;

namespace FOZ;

/// <summary>
/// Tyre marks that last as long as the quality of the effects allows; see <see cref="QualitySettings.SkidmarkCount"/>.
/// </summary>
public sealed class GameSkidmarks(int maxMarks) : Skidmarks(maxMarks), QualitySettings.IChanged
{
    public void OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality, bool shouldSave)
    {
        if (oldQuality.SkidmarkCount != newQuality.SkidmarkCount)
            SetSkidmarkCount(newQuality.SkidmarkCount);
    }
}
