using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>A pair of GLSL files of the game's content. Where one is missing or broken, a plain shader stands in, so that there is still
/// something to see.</summary>
sealed class ShaderProgram
{
    const string PlainVertex = """
        #version 330
        uniform mat4 mvp;
        in vec3 vertexPosition;
        in vec2 vertexTexCoord;
        in vec4 vertexColor;
        out vec2 point;
        out vec4 color;
        void main()
        {
            point = vertexTexCoord;
            color = vertexColor;
            gl_Position = mvp * vec4(vertexPosition, 1);
        }
        """;

    const string PlainFragment = """
        #version 330
        uniform sampler2D picture;
        in vec2 point;
        in vec4 color;
        out vec4 shown;
        void main() { shown = texture(picture, point) * color; }
        """;

    readonly Dictionary<string, int> places = [];
    readonly uint id;

    /// <param name="switches">Names that the fragment file asks for with #ifdef. What a program leaves out costs nothing.</param>
    public ShaderProgram(Content content, string vertexFile, string fragmentFile, params ReadOnlySpan<string> switches)
    {
        var vertex = Compile(content, vertexFile, Gl.VertexStage, []);
        var fragment = Compile(content, fragmentFile, Gl.FragmentStage, switches);
        if (vertex != 0 && fragment != 0)
        {
            id = Gl.LinkProgram(vertex, fragment, VertexLayout.Names, out var fault);
            if (id != 0) return;
            Log.Error($"The shaders {vertexFile} and {fragmentFile} do not fit together; what they draw will look plain. {fault}");
        }
        id = Gl.LinkProgram(
            Gl.CompileShader(PlainVertex, Gl.VertexStage, out _), Gl.CompileShader(PlainFragment, Gl.FragmentStage, out _),
            VertexLayout.Names, out _);
    }

    public void Use() => Gl.EnableShader(id);

    public void Set(string name, float value) => Gl.SetUniform(Place(name), value);
    public void Set(string name, Vector2 value) => Gl.SetUniform(Place(name), value);
    public void Set(string name, Vector3 value) => Gl.SetUniform(Place(name), [value]);
    public void Set(string name, Vector4 value) => Gl.SetUniform(Place(name), [value]);
    public void Set(string name, Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));
    public void Set(string name, int value) => Gl.SetUniform(Place(name), value);
    public void Set(string name, ReadOnlySpan<Vector3> values) => Gl.SetUniform(Place(name), values);
    public void Set(string name, ReadOnlySpan<Vector4> values) => Gl.SetUniform(Place(name), values);
    /// <summary>Hands over a matrix that takes row vectors, as the engine's do.</summary>
    public void Set(string name, in Matrix4x4 value) => Gl.SetUniform(Place(name), value);

    int Place(string name)
    {
        if (!places.TryGetValue(name, out var place)) places[name] = place = Gl.FindUniform(id, name);
        return place;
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
        var shader = Gl.CompileShader(source, stage, out var fault);
        if (shader == 0) Log.Error($"The shader {file} is broken; what it draws will look plain. {fault}");
        return shader;
    }
}
