using System.Collections.Generic;
using System.Linq;

namespace FOZ.Content.Records;

/// <summary>
/// Parts that each have a model of their own. A row holds all of a part: its record, and what its model is made from.
/// </summary>
/// <typeparam name="TModel">
/// A form that tells colours and measures, or a grade from 0, the plainest. The classes in <c>Trucks/Parts</c> say what
/// a grade looks like.
/// </typeparam>
internal interface IPartTable<TInfo, TModel> : IRecordTable
    where TInfo : PartInfo
{
    IEnumerable<(TInfo Part, TModel Model)> Rows { get; }

    IEnumerable<Info> IRecordTable.Records => Rows.Select(row => row.Part);
}
