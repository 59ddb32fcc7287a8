/*
 * Reports two tables whose headers differ, listing the headers of both in order within the
 * message.
 */
using System;
using System.Collections.Generic;

namespace JUXFramework;

public class TableHeaderMismatchException(IReadOnlyList<string> left, IReadOnlyList<string> right)
    : Exception(
        $"Provided table headers do not match. Header Count: Table #1 Headers [{string.Join(", ", left)}] | Table #2 Headers [{string.Join(", ", right)}]"
    );
