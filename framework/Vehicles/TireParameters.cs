/*
 * Holds fixed coefficient arrays for six classes of tyre, with separate arrays for the front and
 * rear axle and for each curve. There is no logic here: an entry has meaning only by its index, so
 * inserting or reordering values changes the curve without any error from the compiler. The fields
 * are readonly, but their elements are not, so a write to an element reaches every user of that
 * array until the program ends.
 */
namespace JUXFramework;

/// <summary>
/// Coefficients of the tyre curves: <c>a</c> sideways, <c>b</c> along, <c>c</c> for the aligning moment, which has no
/// effect. Trucks use the competition set; see <see cref="Wheel"/>.
/// </summary>
public static class TireParameters
{
    // csharpier-ignore-start
    public static readonly float[] aCompetitionFront =
        [ 1.5f,   0, 1600, 2600,   8.7f, 0.014f,  -0.24f, 1, -0.03f,  -0.0013f,   -0.15f, -8.5f, -0.29f, 17.8f, -2.4f];
    /// <summary>
    /// Differs from the front only at index 2 (1800 against 1600) and index 10 (-0.06 against
    /// -0.15).
    /// </summary>
    public static readonly float[] aCompetitionRear =
        [ 1.5f,   0, 1800, 2600,   8.7f, 0.014f,  -0.24f, 1, -0.03f,  -0.0013f,   -0.06f, -8.5f, -0.29f, 17.8f, -2.4f];
    public static readonly float[] bCompetitionFront =
        [ 1.5f, -10, 1950, 23.3f, 390,  0.05f, 0, 0.055f, -0.024f, 0.014f, 0.26f];
    /// <summary>
    /// Differs from the front at indexes 1, 2, 4 and 5, so the two axles need separate tuning along
    /// the road too.
    /// </summary>
    public static readonly float[] bCompetitionRear =
        [ 1.5f, -12, 1700, 23.3f, 370,   0.1f, 0, 0.055f, -0.024f, 0.014f, 0.26f];
    /// <summary>
    /// The c arrays of this set are the only ones with values, 18 each.
    /// </summary>
    public static readonly float[] cCompetitionFront =
        [2.2f, -3.9f, -3.9f, -1.26f, -8.2f, 0.025f, 0, 0.044f, -0.58f,
         0.18f, 0.043f, 0.048f, -0.0035f, -0.18f, 0.14f, -1.029f, 0.27f, -1.1f];
    public static readonly float[] cCompetitionRear =
        [2.2f, -4.1f, -3.9f, -1.36f, -8.1f, 0.025f, 0, 0.044f, -0.58f,
         0.18f, 0.043f, 0.048f, -0.0035f, -0.18f, 0.14f, -1.029f, 0.27f, -1.1f];

    /// <summary>
    /// Equals the competition front array except at index 1, which is -20 instead of 0.
    /// </summary>
    public static readonly float[] aSuperSportFront =
        [ 1.5f, -20, 1600, 2600,   8.7f, 0.014f,  -0.24f, 1, -0.03f,  -0.0013f,   -0.15f, -8.5f, -0.29f, 17.8f, -2.4f];
    public static readonly float[] aSuperSportRear =
        [ 1.5f, -27, 1800, 2600,   8.7f, 0.014f,  -0.24f, 1, -0.03f,  -0.0013f,   -0.06f, -8.5f, -0.29f, 17.8f, -2.4f];
    /// <summary>
    /// Again only index 1 departs from the competition set: -40 against -10 here, -55 against -12
    /// at the rear.
    /// </summary>
    public static readonly float[] bSuperSportFront =
        [ 1.5f, -40, 1950, 23.3f, 390,  0.05f, 0, 0.055f, -0.024f, 0.014f, 0.26f];
    public static readonly float[] bSuperSportRear =
        [ 1.5f, -55, 1700, 23.3f, 370,   0.1f, 0, 0.055f, -0.024f, 0.014f, 0.26f];
    /// <summary>
    /// Empty, not null: Length is 0, and reading index 0 throws an IndexOutOfRangeException.
    /// </summary>
    public static readonly float[] cSuperSportFront = [];
    public static readonly float[] cSuperSportRear = [];

    public static readonly float[] aSportFront =
        [ 1.4f,   0, 1800, 2600, 8.726f,      0, -0.359f, 1,      0, -0.00611f, -0.0322f,     0,      0,     0,     0];
    public static readonly float[] aSportRear =
        [ 1.4f,   0, 1800, 2600, 8.726f,      0, -0.359f, 1,      0, -0.00611f, -0.0322f,     0,      0,     0,     0];
    /// <summary>
    /// This pair has 13 entries where the other b arrays have 11, so a loop over one b array must
    /// not take its bound from another.
    /// </summary>
    public static readonly float[] bSportFront =
        [1.65f, 0, 1690, 0, 229, 0, 0, 0, -1, 0, 0, 0, 0];
    public static readonly float[] bSportRear =
        [1.65f, 0, 1690, 0, 229, 0, 0, 0, -1, 0, 0, 0, 0];
    public static readonly float[] cSportFront = [];
    public static readonly float[] cSportRear = [];

    /// <summary>
    /// Front and rear hold equal values but are separate arrays, so tuning one axle leaves the
    /// other as it is.
    /// </summary>
    public static readonly float[] aTouringFront =
        [1.55f, -27, 1750, 1900,   7.2f, 0.014f,  -0.24f, 1, -0.03f,  -0.0013f,   -0.15f, -8.5f, -0.29f, 17.8f, -2.4f];
    public static readonly float[] aTouringRear =
        [1.55f, -27, 1750, 1900,   7.2f, 0.014f,  -0.24f, 1, -0.03f,  -0.0013f,   -0.15f, -8.5f, -0.29f, 17.8f, -2.4f];
    public static readonly float[] bTouringFront =
        [1.65f, -55, 1800, 23.3f, 410, 0.075f, 0, 0.055f, -0.024f, 0.014f, 0.26f];
    public static readonly float[] bTouringRear =
        [1.65f, -55, 1800, 23.3f, 410, 0.075f, 0, 0.055f, -0.024f, 0.014f, 0.26f];
    public static readonly float[] cTouringFront = [];
    public static readonly float[] cTouringRear = [];

    public static readonly float[] aOffRoadFront =
        [ 1.4f,   0, 1800, 2600,   8.7f, 0.014f,  -0.24f, 1, -0.03f,  -0.0013f,   -0.06f, -8.5f, -0.29f, 17.8f, -2.4f];
    public static readonly float[] aOffRoadRear =
        [ 1.4f,   0, 1800, 2600,   8.7f, 0.014f,  -0.24f, 1, -0.03f,  -0.0013f,   -0.06f, -8.5f, -0.29f, 17.8f, -2.4f];
    /// <summary>
    /// Equals the competition rear array except at index 1, 0 instead of -12.
    /// </summary>
    public static readonly float[] bOffRoadFront =
        [ 1.5f,   0, 1700, 23.3f, 370,   0.1f, 0, 0.055f, -0.024f, 0.014f, 0.26f];
    public static readonly float[] bOffRoadRear =
        [ 1.5f,   0, 1700, 23.3f, 370,   0.1f, 0, 0.055f, -0.024f, 0.014f, 0.26f];
    public static readonly float[] cOffRoadFront = [];
    public static readonly float[] cOffRoadRear = [];

    /// <summary>
    /// Differs from the off-road arrays only at index 2, 2000 instead of 1800.
    /// </summary>
    public static readonly float[] aTruckFront =
        [ 1.4f,   0, 2000, 2600,   8.7f, 0.014f,  -0.24f, 1, -0.03f,  -0.0013f,   -0.06f, -8.5f, -0.29f, 17.8f, -2.4f];
    public static readonly float[] aTruckRear =
        [ 1.4f,   0, 2000, 2600,   8.7f, 0.014f,  -0.24f, 1, -0.03f,  -0.0013f,   -0.06f, -8.5f, -0.29f, 17.8f, -2.4f];
    /// <summary>
    /// Here too only index 2 departs from off-road: 2300 instead of 1700.
    /// </summary>
    public static readonly float[] bTruckFront =
        [ 1.5f,   0, 2300, 23.3f, 370,   0.1f, 0, 0.055f, -0.024f, 0.014f, 0.26f];
    public static readonly float[] bTruckRear =
        [ 1.5f,   0, 2300, 23.3f, 370,   0.1f, 0, 0.055f, -0.024f, 0.014f, 0.26f];
    public static readonly float[] cTruckFront = [];
    public static readonly float[] cTruckRear = [];
    // csharpier-ignore-end
}
