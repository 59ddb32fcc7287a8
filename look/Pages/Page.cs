using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;

namespace FOZ.Look;

/// <summary>A page, and the way that leads there: from the hub of the garage, or from the page before.</summary>
/// <param name="Name">The names of the pages that it lies behind, and its own, joined by dashes.</param>
/// <param name="Steps">See <see cref="Visitor.Play"/>.</param>
internal sealed record Page(string Name, string Steps)
{
    /// <summary>
    /// Reads a table with a page in each row: its name, two or more spaces, and the steps that lead there, separated by
    /// semicolons. Without steps, the control with the page's name is chosen. A row that is indented further lies
    /// behind the one above it. A name in brackets gets no picture.
    /// </summary>
    public static IEnumerable<Page> ReadAll(string table)
    {
        var way = new Stack<(int Indent, Page Page)>();
        foreach (string row in table.Split('\n'))
        {
            int indent = row.Length - row.TrimStart().Length;
            while (way.TryPeek(out var last) && last.Indent >= indent)
                way.Pop();
            string[] cells = Regex.Split(row.Trim(), " {2,}");
            string steps = cells is [_, var given] ? given : "choose " + cells[0];
            string name = cells[0].Trim('(', ')').ToLowerInvariant().Replace(' ', '-');
            bool isShown = cells[0][0] != '(';
            var page = way.TryPeek(out var parent)
                ? new Page($"{parent.Page.Name}-{name}", $"{parent.Page.Steps}; {steps}")
                : new Page(name, steps);
            way.Push((indent, page));
            if (isShown)
                yield return page;
        }
    }
}
