using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>
/// Records of one kind, to be read and changed like a table. Every class of this kind is taken into the game. Ids are in the
/// players' saves: new records get new ones, and none is ever given to something else.
/// </summary>
internal interface IRecordTable
{
    IEnumerable<Info> Records { get; }
}
