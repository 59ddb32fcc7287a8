/*
 * Replaces the random AutoId of the inherited step with 1.
 */
namespace FOZ.Tests;

public abstract class SerializationTests_DataInfo<T> : SerializationTests_DatabaseIndexes<T>
    where T : DataInfo, new()
{
    protected override void PopulateTestData(T data) => data.AutoId = 1;
}
