namespace Tabletop;

/// <summary>How surfaces look. Renderers share a material until one of them wants its own.</summary>
public sealed class Material(string name, Surface surface = default) : EngineObject
{
    /// <summary>White paint, for renderers that are given nothing else.</summary>
    internal static readonly Material Plain = new("");

    Dictionary<string, Color>? values;
    HashSet<string>? keywords;

    public string Name { get; set; } = name;
    public string ShaderName { get; set; } = "Painted";
    public Surface Surface { get; set; } = surface == default ? new Surface(Color.White) : surface;

    /// <summary>A value by the name that data gives it; numbers stand in the first channel.</summary>
    public Color this[string property]
    {
        get => SurfaceValues.Read(Surface, property) ?? values?.GetValueOrDefault(property) ?? default;
        set
        {
            if (SurfaceValues.Write(Surface, property, value) is { } changed) Surface = changed;
            else (values ??= [])[property] = value;
        }
    }

    public bool IsKeywordOn(string keyword) => keywords?.Contains(keyword) == true;

    public void SetKeyword(string keyword, bool on)
    {
        if (on) (keywords ??= []).Add(keyword);
        else keywords?.Remove(keyword);
    }

    public Material Copy() => new(Name, Surface)
    {
        ShaderName = ShaderName, values = values == null ? null : new(values), keywords = keywords == null ? null : new(keywords),
    };
}
