using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>
/// Records of one kind, to be read and changed like a table. The game takes in every class that implements this. Ids
/// are in the players' saves: new records get new ones, and an id is never given to something else.
/// </summary>
internal interface IRecordTable
{
    IEnumerable<Info> Records { get; }
}
