using System.Numerics;

namespace Tabletop;

/// <summary>Named values that hold for one renderer, over those of its material. An empty block changes nothing.</summary>
public sealed class PropertyBlock
{
    readonly List<(string Name, Color Value)> values = [];

    public Texture? Texture { get; private set; }
    public bool IsEmpty => values.Count == 0 && Texture == null;

    public void Set(string property, float value) => Set(property, SurfaceValues.Number(value));
    public void Set(string property, Vector4 value) => Set(property, new Color(value.X, value.Y, value.Z, value.W));

    public void Set(string property, Color value)
    {
        var place = Find(property);
        if (place < 0) values.Add((property, value));
        else values[place] = (property, value);
    }

    /// <summary>Only "_MainTex" shows.</summary>
    public void Set(string property, Texture value)
    {
        if (property == SurfaceValues.MainTexture) Texture = value;
    }

    /// <summary>The value, or null when the block leaves it to the material. Numbers stand in the first channel.</summary>
    public Color? Get(string property) => Find(property) is >= 0 and var place ? values[place].Value : null;

    public void Clear()
    {
        values.Clear();
        Texture = null;
    }

    /// <summary>Takes the other block's values in place of the own ones; none leaves the block empty.</summary>
    public void CopyFrom(PropertyBlock? other)
    {
        if (other == this) return;
        Clear();
        if (other == null) return;
        values.AddRange(other.values);
        Texture = other.Texture;
    }

    internal Surface Apply(Surface surface)
    {
        foreach (var (name, value) in values) surface = SurfaceValues.Write(surface, name, value) ?? surface;
        return Texture == null ? surface : surface with { Texture = Texture };
    }

    int Find(string property)
    {
        for (var i = 0; i < values.Count; i++)
            if (values[i].Name == property) return i;
        return -1;
    }
}
