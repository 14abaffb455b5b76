using System.Globalization;
using System.Runtime.InteropServices;

namespace Tabletop;

/// <summary>A colour of four channels from 0 to 1, not premultiplied.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    /// <summary>The bytes red, green, blue, alpha from the lowest up; channels round halves to even.</summary>
    public uint ToRgba() => Channel(R) | Channel(G) << 8 | Channel(B) << 16 | Channel(A) << 24;

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA", with or without the sign.</summary>
    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is not a colour such as #3f9ce8.");

    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        if (text.StartsWith("#")) text = text[1..];
        if (text.Length is not (6 or 8)) return false;
        if (!uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
        if (text.Length == 6) value = value << 8 | 0xff;
        color = new Color((value >> 24) / 255f, (value >> 16 & 0xff) / 255f, (value >> 8 & 0xff) / 255f, (value & 0xff) / 255f);
        return true;
    }

    static uint Channel(float value) => (uint)MathF.Round(Math.Clamp(value, 0, 1) * 255, MidpointRounding.ToEven);
}
