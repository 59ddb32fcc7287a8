/*
 * Sends single records, written in the format of an old version, through the chain of storage
 * upgraders and checks what comes out. Upgrade is the common path: it stores the bytes as the one
 * row of an old storage, runs the chain and hands back the upgraded row's record. Where a whole
 * record is compared, AssertSame turns both sides into text with Describe, which leaves out
 * members that HasStored says the version didn't have, and FindLoss names the member to blame.
 * Other tests damage, cut or forge the bytes and expect an UpgradeException or a usable record.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Text;
using FOZ.DatabaseUpgraders;
using FOZ.DatabaseUpgraders.LegacyComponents;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.Serialization;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Single records of the old formats on their way through the upgraders.</summary>
public sealed class OldRecordTests : GameTest
{
    private static readonly Type[] rowTypes =
    [
        typeof(ProfileData),
        typeof(TruckData),
        typeof(DecalCollectionData),
        typeof(CareerData),
        typeof(HighscoreData),
        typeof(StatisticsData),
        typeof(AudioSettingsData),
        typeof(ControlsSettingsData),
        typeof(GeneralSettingsData),
        typeof(QualitySettingsData),
        typeof(DeveloperSettingsData),
        typeof(MudDamageReplayData),
        typeof(ChassisData),
        typeof(HoodData),
        typeof(TyreFrontData),
        typeof(AxleRearData),
        typeof(SuspensionRearData),
        typeof(DecalTextPlacement),
        typeof(PearlescentPaintData),
    ];

    public static TheoryData<int> Versions => new(OldSaves.Versions);

    [Fact]
    public void KeyedRecordsMatchTheOldLayoutByteForByte()
    {
        // The four bytes after the first zero are the length of the name that follows, lowest byte
        // first: 4 for "Data".
        byte[] entry = [0x02, 0x80, 0x20, 0xFF, 0, 4, 0, 0, 0, .. "Data"u8];
        Assert.Equal([.. entry, 0, 0, 0], OldSaves.Write(null, 10));
        // Version 8 puts ten bytes of its own where the later entry has its first four, and fills
        // up with zeros: 10 + 9 + 109 = 128 bytes.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, .. entry[4..], .. new byte[109]], OldSaves.Write(null, 8));

        byte[] type = Encoding.UTF8.GetBytes(TypeRegistry.ShortName(typeof(int)));
        byte[] seven = [.. entry, 1, 0, (byte)type.Length, 0, 0, 0, .. type, 7, 0, 0, 0];
        Assert.Equal(seven, OldSaves.Write(7, 10)[..seven.Length]);
        // The 9 in front is skipped by the start offset of 1, so a reader that ignores the offset
        // fails here.
        Assert.Equal(7, new StructuredBytesSerializer().Deserialize([9, .. seven], 1, seven.Length));
    }

    // The record isn't written with the field lists, and its type has the name that it had then.
    [Fact]
    public void TheFieldsOfAFlatRecordAreReadInOrder()
    {
        var flat = FlatObject("AudioSettingsData, Scripts");
        flat.WriteInt32(3);
        flat.WriteInt64(40);
        flat.WriteSingle(0.25f);
        flat.WriteSingle(0.75f);
        flat.WriteBool(true);

        var audio = Assert.IsType<AudioSettingsData>(Upgrade(flat.CopyBuffer(), 5));
        Assert.Equal(
            (3, 40L, 0.25f, 0.75f, true),
            (audio.AutoId, audio.ProfileID, audio.MusicVolume, audio.SfxVolume, audio.Mute)
        );
    }

    [Theory]
    [MemberData(nameof(Versions))]
    public void EveryStoredMemberSurvivesTheUpgrade(int version)
    {
        // One RecordSample makes all these records, since the method group is bound to a single
        // instance.
        foreach (object record in rowTypes.Select(new RecordSample().MakeRecord))
            AssertSame(record, Upgrade(OldSaves.Write(record, version), version), version);
    }

    // The other tests write with the lists of fields that they read with, and so would not notice two members that have
    // changed places. These bytes come from elsewhere; in each version's folder lie the same records.
    [Theory]
    [InlineData(5)]
    [InlineData(7)]
    [InlineData(8)]
    [InlineData(11)]
    public void ArchivedRecordsOfEachOldVersionAreRead(int version)
    {
        using var records = new ZipArchive(
            typeof(OldRecordTests).Assembly.GetManifestResourceStream("old-records.zip")!
        );
        // The names come from folder 13 alone, so a record missing from an older folder fails in
        // Read instead of being passed over.
        string[] names =
        [
            .. records
                .Entries.Where(entry => entry.FullName.StartsWith("13/", StringComparison.Ordinal))
                .Select(entry => entry.Name),
        ];
        Assert.NotEmpty(names);
        foreach (string name in names)
            AssertSame(Read(13, name), Read(version, name), version);

        object? Read(int from, string name)
        {
            using var entry = records.GetEntry($"{from}/{name}")!.Open();
            using var bytes = new MemoryStream();
            entry.CopyTo(bytes);
            return Upgrade(bytes.ToArray(), from);
        }
    }

    [Theory]
    [MemberData(nameof(Versions))]
    public void NamesKeepTheirAccents(int version)
    {
        // The name has 13 characters but 18 bytes in UTF-8, so a length counted in characters
        // would cut it or shift what follows.
        var truck = new TruckData { TruckName = "Señor Größe 怪" };
        Assert.Equal(
            truck.TruckName,
            Assert.IsType<TruckData>(Upgrade(OldSaves.Write(truck, version), version)).TruckName
        );
    }

    [Theory]
    [InlineData(6, LevelUnlockPassData.UnlockMethod.Purchase)]
    [InlineData(7, LevelUnlockPassData.UnlockMethod.Playing)]
    public void OldUnlockPassesWithoutAMethodCountAsPurchased(int version, LevelUnlockPassData.UnlockMethod expected)
    {
        // The pass starts as Playing in both cases; version 6 has no room for the method, so it
        // comes back as Purchase, while version 7 keeps it.
        var pass = new LevelUnlockPassData(
            Info.ByType<LevelUnlockPassInfo>().First(),
            LevelUnlockPassData.UnlockMethod.Playing
        );
        var profile = (ProfileData)new RecordSample().MakeRecord(typeof(ProfileData));
        profile.LevelUnlockPasses = [pass];
        profile = (ProfileData)Upgrade(OldSaves.Write(profile, version), version)!;
        Assert.Equal(expected, profile.LevelUnlockPasses![0].Method);
    }

    [Theory]
    [InlineData(8)]
    [InlineData(10)]
    public void OnlyAnEmptyRecordIsReadAsNull(int version)
    {
        // No bytes mean no record. Bytes that hold no entry must raise an error, or a damaged row
        // would pass for a missing one.
        Assert.Null(Upgrade([], version));
        Assert.Throws<UpgradeException>(() => Upgrade([.. "no entry here"u8], version));
    }

    [Theory]
    [InlineData(5)]
    [InlineData(7)]
    public void AFlatRecordWithExtraBytesIsRejected(int version)
    {
        byte[] record = OldSaves.Write(new RecordSample().MakeRecord(typeof(ProfileData)), version);
        Assert.Throws<UpgradeException>(() => Upgrade([.. record, .. new byte[20]], version));
    }

    // Entries begin on block boundaries, and so does what is left of a file when the disk loses its end.
    [Theory]
    [InlineData(8, BlockLayout.OldBlock)]
    [InlineData(10, BlockLayout.Block)]
    [InlineData(11, BlockLayout.Block)]
    public void ARecordCutShortIsNotTakenForAnOlderOne(int version, int block)
    {
        var profile = (ProfileData)new RecordSample().MakeRecord(typeof(ProfileData));
        var decals = (DecalCollectionData)new RecordSample().MakeRecord(typeof(DecalCollectionData));
        decals.Decals =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(_ => (DecalPlacement)new RecordSample().MakeRecord(typeof(DecalPlacement))),
        ];
        int older = 0;
        foreach (object whole in (object[])[profile, decals])
        {
            byte[] record = OldSaves.Write(whole, version);
            for (int end = block; end < record.Length; end += block)
            {
                object? read;
                try
                {
                    read = Upgrade(record[..end], version);
                }
                catch (UpgradeException)
                {
                    continue;
                }
                // A cut that still reads must be the profile with its cash and truck slots intact,
                // the last slot included. The decal collection fails this type check, so it has to
                // be refused at every cut.
                var left = Assert.IsType<ProfileData>(read);
                Assert.Equal((profile.Cash, profile.TruckSlots!.Length), (left.Cash, left.TruckSlots!.Length));
                Assert.Equal(profile.TruckSlots[^1]!.TruckID, left.TruckSlots[^1]!.TruckID);
                older++;
            }
        }
        Assert.InRange(older, 10, 1000); // members have been added over time
    }

    // Records from before their last members were added.
    [Theory]
    [InlineData(typeof(QualitySettingsData), "RemoteConfigVersion")]
    [InlineData(typeof(QualitySettingsData), "ScreenResolution")]
    [InlineData(typeof(GeneralSettingsData), "DoesCloudSave")]
    [InlineData(typeof(TruckData), "Equipped")]
    public void MembersMissingFromOldRecordsGetDefaultValues(Type type, string member)
    {
        object record = new RecordSample().MakeRecord(type);
        byte[] whole = OldSaves.Write(record, 11),
            path = Encoding.UTF8.GetBytes($"{BlockLayout.RecordKey}.{member}");
        // Steps back from the member's path to the start of its entry, over the length of the
        // path, one byte and the header. Cutting there drops this member and all that were written
        // after it. A path that isn't found gives a negative end, and the slice throws.
        int entry = whole.AsSpan().IndexOf(path) - sizeof(int) - 1 - BlockLayout.Header.Length;
        object read = Upgrade(whole[..entry], 11)!;
        object? value = type.GetProperty(member)!.GetValue(read);
        if (value is ICollection elements)
            Assert.Empty(elements);
        else
            Assert.True(
                value is null
                    || value.Equals(value.GetType().IsValueType ? Activator.CreateInstance(value.GetType()) : "")
            );
        // ProfileID lies before the cut, so its value shows that the old record was read and not
        // replaced by a new one.
        Assert.Equal(type.GetProperty("ProfileID")!.GetValue(record), type.GetProperty("ProfileID")!.GetValue(read));
    }

    /// <summary>
    /// Namespaces, assemblies and, with caseSensitive off, letter case don't matter; a name without
    /// a type gives null, not an exception.
    /// </summary>
    [Theory]
    [InlineData("ScreenshotCollectionData", typeof(ScreenshotCollectionData))]
    [InlineData("NUQStatisticsData", typeof(StatisticsData))]
    [InlineData("FOZ.HoodData", typeof(HoodData))]
    [InlineData("hooddata", typeof(HoodData))]
    [InlineData("Seed", typeof(Seed))] // the framework's
    [InlineData("LevelUnlockPassData+UnlockMethod", typeof(LevelUnlockPassData.UnlockMethod))]
    [InlineData("Some.Engine.Vector2[]", typeof(Vector2[]))]
    [InlineData("System.Collections.Generic.List`1[[DecalData, Scripts, Version=0.0.0.0]]", typeof(List<DecalData>))]
    [InlineData("SnorkelData", null)]
    public void OldTypeNamesResolveToTodaysTypes(string name, Type? type) =>
        Assert.Equal(type, LegacyTypeResolver.ResolveType(null, name, caseSensitive: false));

    /// <summary>
    /// A save names the types to create, so both a platform class and the game's own GameDatabase
    /// must be refused, in the flat format as in the keyed one.
    /// </summary>
    [Theory]
    [InlineData("System.IO.FileInfo, System.Private.CoreLib")]
    [InlineData("FOZ.GameDatabase, FOZ")]
    public void SavesCannotInstantiateArbitraryTypes(string name)
    {
        Assert.Throws<UpgradeException>(() => Upgrade(FlatObject(name).CopyBuffer(), 7));

        byte[] keyed =
        [
            0x02,
            0x80,
            0x20,
            0xFF,
            0,
            4,
            0,
            0,
            0,
            .. "Data"u8,
            1,
            0,
            (byte)name.Length,
            0,
            0,
            0,
            .. Encoding.UTF8.GetBytes(name),
        ];
        Assert.Throws<UpgradeException>(() => Upgrade(keyed, 11));
    }

    [Theory]
    [InlineData(5)]
    [InlineData(8)]
    [InlineData(10)]
    public void DamagedRecordsAreReadOrRejectedCleanly(int version)
    {
        const long mostBytesForOneRecord = 40_000_000;
        // The version is the seed, so a failing run can be repeated with the same damage.
        var random = new Random(version);
        byte[][] whole = [.. rowTypes.Select(type => OldSaves.Write(new RecordSample().MakeRecord(type), version))];
        StorageUpgrader[] chain = OldSaves.Chain();
        int refused = 0;
        for (int round = 0; round < 1500; round++)
        {
            byte[] damaged = Damage(whole[round % whole.Length], random);
            // Bounds the memory that one bad record can take: a damaged length of some 536 million
            // or more must be refused before a buffer of that size is made. The counter covers the
            // whole process, so other threads' allocations count too.
            long before = GC.GetTotalAllocatedBytes();
            try
            {
                Upgrade(damaged, version, chain);
            }
            catch (UpgradeException)
            {
                refused++;
            }
            Assert.InRange(GC.GetTotalAllocatedBytes() - before, 0, mostBytesForOneRecord);
        }
        // At least 100 refusals, and at least one damaged record that could still be read.
        Assert.InRange(refused, 100, 1499);
    }

    private static void AssertSame(object? record, object? upgraded, int version)
    {
        if (Describe(record, version) == Describe(upgraded, version))
            return;
        string lost = FindLoss(record, upgraded, version) ?? "The record";
        int today = OldSaves.Chain().Max(upgrader => upgrader.Version);
        Assert.Fail(
            $"{lost} doesn't come out of saves of version {version} as it was. If it is new, they never had it: declare it with "
                + $"[Saved(since: {today})]. If it isn't, the upgraders lose it."
        );
    }

    /// <summary>The innermost member that differs.</summary>
    private static string? FindLoss(object? record, object? upgraded, int version)
    {
        // Null means that the difference can't be traced further down: one side is missing, the
        // types differ or nothing differs. The caller then names its own member.
        if (
            record is null
            || upgraded is null
            || record.GetType() != upgraded.GetType()
            || Describe(record, version) == Describe(upgraded, version)
        )
            return null;
        // Zip stops at the shorter side, so a list that lost its last element gives null here and
        // is itself reported, as the member that holds it. A DecalCollectionData can be enumerated
        // too, but is compared member by member.
        if (record is IEnumerable elements and not DecalCollectionData)
        {
            var pairs = elements.Cast<object?>().Zip(((IEnumerable)upgraded).Cast<object?>());
            return pairs
                .Select(pair => FindLoss(pair.First, pair.Second, version))
                .FirstOrDefault(loss => loss is not null);
        }
        foreach (PropertyInfo member in RecordSample.Members(record.GetType()))
        {
            if (!HasStored(version, record.GetType(), member.Name))
                continue;
            object? one = member.GetValue(record),
                other = member.GetValue(upgraded);
            if (Describe(one, version) != Describe(other, version))
                return FindLoss(one, other, version) ?? $"{member.DeclaringType!.Name}.{member.Name}";
        }
        return null;
    }

    /// <summary>Describes as much of a record as a version has stored.</summary>
    private static string Describe(object? record, int version) =>
        RecordSample.Tell(record, (owner, member) => HasStored(version, owner, member));

    private static bool HasStored(int version, Type owner, string member)
    {
        // These two had no row number of their own at first.
        if (member == nameof(DataInfo.AutoId) && (owner.Is<DecalPlacement>() || owner.Is<HighScore>()))
            return version >= 8;
        // A member without a SavedAttribute counts as stored since version 0, thus in each
        // version. One marked since 8 is left out for version 7 and compared from 8 on.
        PropertyInfo property = owner.GetProperty(member)!;
        return version
            >= (property.DeclaringType!.GetProperty(member)!.GetCustomAttribute<SavedAttribute>()?.Since ?? 0);
    }

    /// <summary>
    /// Ends after the type name, so that the caller can append the fields in their stored order or
    /// leave them out.
    /// </summary>
    private static BytesWriter FlatObject(string typeName)
    {
        var flat = new BytesWriter();
        flat.WriteBool(true); // the object is there
        flat.WriteBool(true); // and so is its type
        flat.WriteString(typeName);
        return flat;
    }

    private static byte[] Damage(byte[] record, Random random)
    {
        byte[] damaged = [.. record];
        // Leaves room for a four-byte overwrite: in a record of 100 bytes the position is 1 to 95.
        // The first byte is never hit, and a cut keeps at least one byte, as an empty record would
        // read as null. Needs five bytes or more, or Next throws.
        int at = random.Next(1, record.Length - 4);
        switch (random.Next(3))
        {
            case 0:
                return damaged[..at];
            case 1:
                damaged[at] ^= (byte)random.Next(1, 256);
                break;
            default:
                // A huge positive number, which matters most where a length or count was.
                BitConverter.GetBytes(random.Next(int.MaxValue / 4, int.MaxValue)).CopyTo(damaged, at);
                break;
        }
        return damaged;
    }

    private static object? Upgrade(byte[] record, int version, StorageUpgrader[]? chain = null)
    {
        var old = OldSaves.Of(version);
        // The record goes under the same key whatever its type, so the upgraders have to tell what
        // it is from the record itself.
        old.Write(OldSaves.Key("Parts"), record);
        EnterMainThread();
        return OldSaves
            .Rows(RunUntilDone(StorageUpgrader.Upgrade(old, chain ?? OldSaves.Chain()))!)
            .SingleOrDefault()
            .Record;
    }
}
