/*
 * Draws a quad with each shader, first plain and then with each of its keywords switched on alone.
 * Compile gathers invalid-operation exceptions and Note gathers log entries in one shared list.
 * The list is checked only at the end, so a single run names all the shaders that broke.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ShaderTests : WindowedTest
{
    /// <summary>A typing mistake in a shader shows only when it is compiled, and some are seldom drawn.</summary>
    [Fact]
    public void EveryShaderCompilesWithEachOfItsSwitches()
    {
        var broken = new List<string>();
        EngineLog.MessageLogged += Note;
        try
        {
            foreach (string name in Shader.Names)
            {
                Quality.ShaderLevel = 250;
                Compile(name, "");
                Quality.ShaderLevel = 1000;
                foreach (string keyword in Shader.Find(name).Keywords)
                    Compile(name, keyword);
            }
        }
        finally
        {
            // The event outlives this test, so the handler must come off even when a draw throws
            // something Compile does not catch.
            EngineLog.MessageLogged -= Note;
        }
        Assert.True(broken.Count == 0, string.Join("\n\n", broken));

        void Compile(string name, string keyword)
        {
            var material = new Material(name);
            if (keyword.Length > 0)
                material.Keywords.Set(keyword, true);
            try
            {
                EngineLayer.Drawing.Mesh(MeshShapes.Quad, Matrix4x4.Identity, material, Matrix4x4.Identity);
            }
            catch (System.InvalidOperationException error)
            {
                broken.Add(error.Message);
            }
        }

        void Note(LogKind kind, string message, string trace)
        {
            // Warnings count as failures too, as does every other kind except a plain log entry.
            if (kind != LogKind.Log)
                broken.Add(message);
        }
    }
}
