namespace Tabletop;

/// <summary>Colours along a way from 0 to 1, in order of their places.</summary>
public sealed class ColorGradient(params (float At, Color Color)[] keys)
{
    readonly (float At, Color Color)[] keys = keys.Length > 0 ? keys : [(0, Color.White)];

    public Color At(float share)
    {
        var next = 0;
        while (next < keys.Length && keys[next].At <= share) next++;
        if (next == 0) return keys[0].Color;
        if (next == keys.Length) return keys[^1].Color;
        var from = keys[next - 1];
        var to = keys[next];
        return Color.Lerp(from.Color, to.Color, (share - from.At) / (to.At - from.At));
    }
}

/// <summary>Numbers along a way from 0 to 1, in order of their places, with straight lines between.</summary>
public sealed class NumberCurve(params (float At, float Value)[] keys)
{
    readonly (float At, float Value)[] keys = keys.Length > 0 ? keys : [(0, 1)];

    public float At(float share)
    {
        var next = 0;
        while (next < keys.Length && keys[next].At <= share) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;
        var from = keys[next - 1];
        var to = keys[next];
        return from.Value + (to.Value - from.Value) * (share - from.At) / (to.At - from.At);
    }
}
