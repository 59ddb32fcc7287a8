/*
 * Reports a table whose header and data counts differ, putting both counts and both full lists
 * into the message.
 */
using System;
using System.Collections.Generic;

namespace JUXFramework;

public class TableColumnMismatchException(IReadOnlyList<string> headers, IReadOnlyList<string> data)
    : Exception(
        $"Provided table headers and column content counts do not match. Header Count: {headers.Count} | Data {data.Count}\n"
            + $"[{string.Join(", ", headers)}]\n[{string.Join(", ", data)}]"
    );
