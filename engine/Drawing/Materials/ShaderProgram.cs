using System;
using System.Collections.Generic;
using System.IO.Hashing;
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>
/// A compiled shader with its values. It remembers the values that were last sent, so that neighbours in the drawing
/// order send only what differs between them.
/// </summary>
internal sealed class ShaderProgram
{
    private static readonly Dictionary<UInt128, ShaderProgram> known = []; // by the hash of their source

    private readonly Slot[] slots;
    private readonly int objectToWorld,
        lampNumbers,
        lampCount,
        choices;
    private readonly uint handle;

    // The last material that was applied, while no other program has touched the texture units since.
    private static ShaderProgram? current;
    private static Material? currentMaterial;
    private static int currentVersion,
        currentGlobals,
        currentBindings;

    private ShaderProgram(string file, string switches, string vertex, string fragment)
    {
        handle = Link(file, switches, vertex, fragment);
        var gl = GraphicsDevice.Gl;
        uint block = gl.GetUniformBlockIndex(handle, "Frame");
        if (block != uint.MaxValue)
            gl.UniformBlockBinding(handle, block, FrameBlock.Binding);
        objectToWorld = gl.GetUniformLocation(handle, "objectToWorld");
        lampNumbers = gl.GetUniformLocation(handle, "lampNumbers");
        lampCount = gl.GetUniformLocation(handle, "lampCount");
        choices = gl.GetUniformLocation(handle, "choices");
        slots = FindSlots();
        Made++;
        Latest = $"{file} {switches}";
    }

    /// <summary>The number of programs compiled so far.</summary>
    public static int Made { get; private set; }

    /// <summary>The file and the switches of the program that was compiled last.</summary>
    public static string Latest { get; private set; } = "";

    /// <summary>
    /// Returns the program for these switches. Switches that lead to the same source share one, as each takes a
    /// megabyte or two.
    /// </summary>
    public static ShaderProgram Of(ShaderDefinition definition, int keywordBits, ShaderFeatures features)
    {
        var defines = new List<string>(definition.Defines);
        for (int i = 0; i < definition.Keywords.Length; i++)
            if ((keywordBits & 1 << i) != 0)
                defines.Add(definition.Keywords[i]);
        features.AddDefines(defines);

        string vertex = ShaderSource.Assemble(definition.File, "VERTEX", defines),
            fragment = ShaderSource.Assemble(definition.File, "FRAGMENT", defines);
        var texts = XxHash128.HashToUInt128(MemoryMarshal.AsBytes((vertex + fragment).AsSpan()));
        if (!known.TryGetValue(texts, out var program))
            known[texts] = program = new ShaderProgram(definition.File, string.Join(' ', defines), vertex, fragment);
        return program;
    }

    /// <summary>Makes the program current with the values of a surface.</summary>
    /// <param name="under">
    /// The material underneath, which supplies the values that the surface itself doesn't have.
    /// </param>
    public void Use(Material? material, ValueTable? overrides, Material? under = null)
    {
        int version = material is null ? 0 : material.Values.Version;
        bool isShared = overrides is null && under is null && choices < 0;
        if (
            current == this
            && isShared
            && ReferenceEquals(currentMaterial, material)
            && currentVersion == version
            && currentGlobals == Shader.Globals.Version
            && currentBindings == GraphicsDevice.BindingCount
        )
            return;
        GraphicsDevice.UseProgram(handle);
        for (int i = 0; i < slots.Length; i++)
        {
            ref Slot slot = ref slots[i];
            if (overrides is not null && overrides.IndexOf(slot.Id) is >= 0 and var own)
                slot.Apply(overrides.Entries[own]);
            else if (material is not null && material.Values.IndexOf(slot.Id) is >= 0 and var usual)
                slot.Apply(material.Values.Entries[usual]);
            else if (under is not null && under.Values.IndexOf(slot.Id) is >= 0 and var lower)
                slot.Apply(under.Values.Entries[lower]);
            else if (Shader.Globals.IndexOf(slot.Id) is >= 0 and var global)
                slot.Apply(Shader.Globals.Entries[global]);
            else
                slot.ApplyDefault();
        }
        if (choices >= 0 && material is not null)
            GraphicsDevice.Gl.Uniform1(choices, material.Shader.ChoiceBits(material.Keywords));
        // If this surface had values of its own, everything must be sent again for the next one of the same material.
        (current, currentMaterial) = isShared ? (this, material) : (null, null);
        currentVersion = version;
        currentGlobals = Shader.Globals.Version;
        currentBindings = GraphicsDevice.BindingCount;
    }

    public unsafe void Place(in Matrix4x4 matrix)
    {
        fixed (Matrix4x4* m = &matrix)
            GraphicsDevice.Gl.UniformMatrix4(objectToWorld, 1, false, (float*)m);
    }

    /// <summary>Which lamps of the frame shine on the next object: up to eight numbers, a byte each.</summary>
    public void SetLamps(int count, int first, int second)
    {
        if (lampCount < 0)
            return;
        GraphicsDevice.Gl.Uniform1(lampCount, count);
        if (count > 0)
            GraphicsDevice.Gl.Uniform2(lampNumbers, first, second);
    }

    /// <summary>
    /// Call this before each view: textures may have new pixels, which are only sent when all values are applied.
    /// </summary>
    public static void ForgetCurrent() => (current, currentMaterial) = (null, null);

    /// <summary>Call this when the graphics card or the window is gone, and all programs with it.</summary>
    public static void ForgetAll() => known.Clear();

    /// <summary>Links a bare program, for a caller that manages its values itself.</summary>
    public static uint Link(string file) =>
        Link(file, "", ShaderSource.Assemble(file, "VERTEX", []), ShaderSource.Assemble(file, "FRAGMENT", []));

    private static uint Link(string file, string switches, string vertexText, string fragmentText)
    {
        var gl = GraphicsDevice.Gl;
        uint vertex = Compile(file, ShaderType.VertexShader, switches, vertexText);
        uint fragment = Compile(file, ShaderType.FragmentShader, switches, fragmentText);
        uint program = gl.CreateProgram();
        gl.AttachShader(program, vertex);
        gl.AttachShader(program, fragment);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException(
                $"The shader {file} ({switches}) does not link: {gl.GetProgramInfoLog(program)}"
            );
        foreach (uint part in (ReadOnlySpan<uint>)[vertex, fragment])
        {
            gl.DetachShader(program, part); // or it would stay as long as the program, with everything left over from compiling it
            gl.DeleteShader(part);
        }
        return program;
    }

    private static uint Compile(string file, ShaderType type, string switches, string text)
    {
        var gl = GraphicsDevice.Gl;
        uint part = gl.CreateShader(type);
        gl.ShaderSource(part, text);
        gl.CompileShader(part);
        if (gl.GetShader(part, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException(
                $"The shader {file} ({type}, {switches}) does not compile. "
                    + $"Files: {ShaderSource.Explain(file)}\n{gl.GetShaderInfoLog(part)}"
            );
        return part;
    }

    private unsafe Slot[] FindSlots()
    {
        var gl = GraphicsDevice.Gl;
        GraphicsDevice.UseProgram(handle);
        ForgetCurrent();
        var found = new List<Slot>();
        int unit = 0,
            count = gl.GetProgram(handle, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            string name = gl.GetActiveUniform(handle, i, out _, out UniformType type);
            int location = gl.GetUniformLocation(handle, name);
            if (location < 0)
                continue; // a member of the frame block
            if (type is UniformType.Sampler2D or UniformType.SamplerCube or UniformType.Sampler2DShadow)
            {
                int fixedUnit = FrameTextures.UnitOf(name);
                int ownUnit = fixedUnit >= 0 ? fixedUnit : unit++;
                gl.Uniform1(location, ownUnit);
                if (fixedUnit < 0)
                    found.Add(
                        new Slot
                        {
                            Id = Shader.IdOf(name),
                            Location = location,
                            Unit = ownUnit,
                            Kind = SlotKind.Texture,
                            DefaultTexture = DefaultTextures.For(name),
                        }
                    );
                continue;
            }
            if (!name.StartsWith('_'))
                continue; // set by the renderer itself
            var slot = new Slot { Id = Shader.IdOf(name), Location = location };
            if (type == UniformType.FloatMat4)
                slot.Kind = SlotKind.Matrix;
            else
            {
                slot.Kind = type switch
                {
                    UniformType.Float => SlotKind.Float,
                    UniformType.FloatVec2 => SlotKind.Vector2,
                    UniformType.FloatVec3 => SlotKind.Vector3,
                    UniformType.FloatVec4 => SlotKind.Vector4,
                    _ => throw new InvalidOperationException(
                        $"The shader value \"{name}\" has the type {type}, which materials can't hold."
                    ),
                };
                Vector4 start = default;
                gl.GetUniform(handle, location, (float*)&start); // the initial value written in the source
                slot.Default = slot.Sent = start;
            }
            found.Add(slot);
        }
        return found.ToArray();
    }

    private enum SlotKind : byte
    {
        Float,
        Vector2,
        Vector3,
        Vector4,
        Matrix,
        Texture,
    }

    private struct Slot
    {
        public int Id,
            Location,
            Unit;
        public SlotKind Kind;
        public Vector4 Default,
            Sent;
        public Texture? DefaultTexture;
        private Vector4 source; // before its conversion to linear light
        private bool isColor;

        public void Apply(in ValueTable.Entry entry)
        {
            switch (Kind)
            {
                case SlotKind.Texture:
                    if (entry.Texture.Exists())
                        entry.Texture.Bind(Unit);
                    else
                        DefaultTexture!.Bind(Unit);
                    return;
                case SlotKind.Matrix:
                    SendMatrix(entry.Matrix);
                    return;
            }
            if (entry.Kind != ValueTable.ValueKind.Color)
            {
                isColor = false;
                Send(entry.Value);
            }
            else if (!isColor || source != entry.Value)
            {
                isColor = true;
                source = entry.Value;
                Send(((Color)entry.Value).Linear);
            }
        }

        public void ApplyDefault()
        {
            if (Kind == SlotKind.Texture)
                DefaultTexture!.Bind(Unit);
            else if (Kind != SlotKind.Matrix)
            {
                isColor = false;
                Send(Default);
            }
        }

        private void Send(Vector4 value)
        {
            if (Sent == value)
                return;
            Sent = value;
            var gl = GraphicsDevice.Gl;
            switch (Kind)
            {
                case SlotKind.Float:
                    gl.Uniform1(Location, value.X);
                    break;
                case SlotKind.Vector2:
                    gl.Uniform2(Location, value.X, value.Y);
                    break;
                case SlotKind.Vector3:
                    gl.Uniform3(Location, value.X, value.Y, value.Z);
                    break;
                default:
                    gl.Uniform4(Location, value.X, value.Y, value.Z, value.W);
                    break;
            }
        }

        private readonly unsafe void SendMatrix(in Matrix4x4 matrix)
        {
            fixed (Matrix4x4* m = &matrix)
                GraphicsDevice.Gl.UniformMatrix4(Location, 1, false, (float*)m);
        }
    }
}
