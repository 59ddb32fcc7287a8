using System;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Emit;

namespace JUXFramework;

/// <summary>
/// Compiles C# against the running program, on any thread. Only this class knows the compiler's library, which is
/// therefore not loaded before the first script comes.
/// </summary>
internal static class ScriptCompiler
{
    private const string ModuleName = "1";

    private const string Prelude = """
        global using System;
        global using System.Collections.Generic;
        global using System.Linq;
        global using System.Numerics;
        global using System.Threading.Tasks;
        global using EngineLayer;
        global using JUXFramework;
        """;

    // The runtime recognises this attribute by its name alone, so code that uses it must declare it.
    private const string AccessAttribute = """
        namespace System.Runtime.CompilerServices
        {
            [AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
            internal sealed class IgnoresAccessChecksToAttribute : Attribute { public IgnoresAccessChecksToAttribute(string name) { } }
        }
        """;

    private static readonly string[] libraries =
    [
        .. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!)
            .Split(IOPath.PathSeparator)
            .Where(path => !IOPath.GetFileName(path).StartsWith("Microsoft.", StringComparison.Ordinal)),
    ];

    private static MetadataReference[]? references;

    /// <param name="isProgram">Whether the source is statements to run, or only classes.</param>
    public static Script Compile(string source, bool isProgram)
    {
        references ??= [.. libraries.Select(path => AssemblyMetadata.CreateFromFile(path).GetReference())];
        SyntaxTree tree = CSharpSyntaxTree.ParseText(source, path: ModuleName, encoding: Encoding.UTF8);
        SyntaxTree prelude = CSharpSyntaxTree.ParseText(
            Prelude + AccessGrants() + AccessAttribute,
            encoding: Encoding.UTF8
        );
        var compilation = CSharpCompilation.Create(
            $"Script{Guid.NewGuid():N}",
            [tree, prelude],
            references,
            Options(isProgram)
        );

        using MemoryStream code = new(),
            symbols = new();
        EmitResult result = compilation.Emit(
            code,
            symbols,
            options: new EmitOptions(debugInformationFormat: DebugInformationFormat.PortablePdb)
        );
        if (result.Success)
            return new Script(Assembly.Load(code.ToArray(), symbols.ToArray()), []);
        return new Script(
            null,
            [
                .. result
                    .Diagnostics.Where(found => found.Severity == DiagnosticSeverity.Error)
                    .Select(found => new ScriptError(
                        found.GetMessage(CultureInfo.InvariantCulture),
                        found.Location.SourceTree == tree ? found.Location.GetLineSpan().StartLinePosition.Line : -1
                    )),
            ]
        );
    }

    private static string AccessGrants() =>
        string.Concat(
            libraries
                .Where(path => path.StartsWith(AppContext.BaseDirectory, StringComparison.Ordinal))
                .Select(path =>
                    $"[assembly: System.Runtime.CompilerServices.IgnoresAccessChecksTo(\"{IOPath.GetFileNameWithoutExtension(path)}\")]\n"
                )
        );

    // Scripts reach protected and private members too. The compiler keeps that switch for debuggers, so it has no
    // public name.
    private static CSharpCompilationOptions Options(bool isProgram)
    {
        var options = new CSharpCompilationOptions(
            isProgram ? OutputKind.ConsoleApplication : OutputKind.DynamicallyLinkedLibrary,
            concurrentBuild: false,
            metadataImportOptions: MetadataImportOptions.All
        );
        PropertyInfo flags = typeof(CSharpCompilationOptions).GetProperty(
            "TopLevelBinderFlags",
            BindingFlags.Instance | BindingFlags.NonPublic
        )!;
        flags.SetValue(options, Enum.Parse(flags.PropertyType, "IgnoreAccessibility"));
        return options;
    }
}
