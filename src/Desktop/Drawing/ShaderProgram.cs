using System.Numerics;
using System.Runtime.InteropServices;
using Kind = Raylib_cs.ShaderUniformDataType;

namespace Ostrevan.Desktop.Drawing;

/// <summary>A pair of GLSL files of the game's content. Where one is missing or broken, the window library's plain
/// shader stands in, so that there is still something to see.</summary>
sealed unsafe class ShaderProgram
{
    const int VertexStage = 0x8B31, FragmentStage = 0x8B30;

    readonly Dictionary<string, int> places = [];
    readonly uint id;

    /// <param name="switches">Names that the fragment file asks for with #ifdef. What a program leaves out costs nothing.</param>
    public ShaderProgram(Content content, string vertexFile, string fragmentFile, params ReadOnlySpan<string> switches)
    {
        var vertex = Compile(content, vertexFile, VertexStage, []);
        var fragment = Compile(content, fragmentFile, FragmentStage, switches);
        id = vertex == 0 || fragment == 0 ? 0 : Gl.LoadShaderProgram(vertex, fragment);
        if (id != 0) return;
        if (vertex != 0 && fragment != 0)
            Log.Error(
                $"The shaders {vertexFile} and {fragmentFile} do not fit together; what they draw will look plain. "
                    + $"{RaylibLog.TakeWarnings()}");
        id = Gl.GetShaderIdDefault();
        Use();
        Set("colDiffuse", Vector4.One);
    }

    public void Use() => Gl.EnableShader(id);

    public void Set(string name, float value) => Gl.SetUniform(Place(name), &value, (int)Kind.Float, 1);
    public void Set(string name, Vector2 value) => Gl.SetUniform(Place(name), &value, (int)Kind.Vec2, 1);
    public void Set(string name, Vector3 value) => Gl.SetUniform(Place(name), &value, (int)Kind.Vec3, 1);
    public void Set(string name, Vector4 value) => Gl.SetUniform(Place(name), &value, (int)Kind.Vec4, 1);
    public void Set(string name, Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));
    public void Set(string name, int value) => Gl.SetUniform(Place(name), &value, (int)Kind.Int, 1);

    public void Set(string name, ReadOnlySpan<Vector3> values)
    {
        fixed (Vector3* start = values) Gl.SetUniform(Place(name), start, (int)Kind.Vec3, values.Length);
    }

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* start = values) Gl.SetUniform(Place(name), start, (int)Kind.Vec4, values.Length);
    }

    /// <summary>Hands over a matrix that takes row vectors, as the engine's do.</summary>
    public void Set(string name, in Matrix4x4 value) => Gl.SetUniformMatrix(Place(name), Matrix4x4.Transpose(value));

    int Place(string name)
    {
        if (places.TryGetValue(name, out var place)) return place;
        var text = Marshal.StringToCoTaskMemUTF8(name);
        place = Gl.GetLocationUniform(id, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        return places[name] = place;
    }

    static uint Compile(Content content, string file, int stage, ReadOnlySpan<string> switches)
    {
        if (content.ReadText("Shaders/" + file) is not { } source)
        {
            Log.Error($"The shader {file} is missing; what it draws will look plain.");
            return 0;
        }
        // The version has to stay in the first line.
        foreach (var name in switches) source = source.Insert(source.IndexOf('\n') + 1, $"#define {name}\n");
        RaylibLog.TakeWarnings();
        var text = Marshal.StringToCoTaskMemUTF8(source);
        var shader = Gl.CompileShader((sbyte*)text, stage);
        Marshal.FreeCoTaskMem(text);
        if (shader == 0) Log.Error($"The shader {file} is broken; what it draws will look plain. {RaylibLog.TakeWarnings()}");
        return shader;
    }
}
