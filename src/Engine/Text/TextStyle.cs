namespace Tabletop;

/// <summary>How a stretch of text looks. Sizes are in canvas units.</summary>
public readonly record struct TextStyle(float Size, bool Bold = false, bool Italic = false, bool Strike = false, Color? Color = null);

/// <summary>A stretch of text in one style, or a picture that stands in the text like a letter.</summary>
public readonly record struct TextRun(string Text, TextStyle Style, TextIcon? Icon = null);

/// <param name="Height">In canvas units; the width follows the picture.</param>
public sealed record TextIcon(string Atlas, string Name, float Height)
{
    public string Address { get; } = $"{Atlas}[{Name}]";
}

public enum TextAlignment { Left, Center, Right }

/// <summary>Lines that share an alignment.</summary>
public sealed record TextSection(TextAlignment? Alignment, List<TextRun> Runs);
