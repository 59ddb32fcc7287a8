/*
 * Records when a session began and how long it lasted, as a value to save, compare and copy.
 */
using System;
using System.Globalization;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>One stretch of play.</summary>
public class PlaySession : ICloneable
{
    public PlaySession() { }

    public PlaySession(DateTime loginTime, float sessionLength) =>
        (LoginTime, SessionLength) = (loginTime, sessionLength);

    /// <summary>In UTC.</summary>
    [Saved]
    public DateTime LoginTime { get; set; }

    /// <summary>In seconds.</summary>
    [Saved]
    public float SessionLength { get; set; }

    /// <summary>
    /// Lengths may differ by about a millionth: 0.0036 s for an hour. The tiny minimum lets two
    /// lengths of 0 be equal, since the comparison is strict.
    /// </summary>
    public override bool Equals(object? obj) =>
        obj is PlaySession other
        && other.LoginTime == LoginTime
        && MathF.Abs(other.SessionLength - SessionLength)
            < MathF.Max(1e-6f * MathF.Abs(MathF.MaxMagnitude(SessionLength, other.SessionLength)), 8f * float.Epsilon);

    /// <summary>
    /// Leaves out the length, because equal sessions may differ slightly in it and must still share
    /// a hash.
    /// </summary>
    public override int GetHashCode() => LoginTime.GetHashCode();

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"Date: {LoginTime:dd/MM/yyyy}, Session Length: {SessionLength}");

    public virtual object Clone() => MemberwiseClone();
}
