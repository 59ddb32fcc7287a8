using System;

namespace FOZ.Content;

/// <summary>One piece of work of the workshop, which makes some assets of one package.</summary>
/// <param name="Name">What is being made, for progress and errors; no other task of the package has it.</param>
/// <param name="Make">
/// Makes the assets and hands them to the bench. The same code must give the same bytes every time: no clock, no shared
/// random numbers, no order that depends on threads.
/// </param>
/// <param name="Package">The package that takes them, without extension.</param>
public sealed record ContentTask(string Name, Action<Workbench> Make, string Package = "resources");
