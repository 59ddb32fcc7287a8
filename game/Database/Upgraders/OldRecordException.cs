using System;

namespace FOZ.DatabaseUpgraders;

/// <summary>An upgrader has met a record that it can't convert. The load fails, and the old saves stay as they are.</summary>
public sealed class OldRecordException(int version) : NotSupportedException($"Records from before version {version} of the saves can't be converted.");
