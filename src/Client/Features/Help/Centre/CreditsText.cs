using System.Globalization;
using System.Text;

namespace Ostrevan.Client;

/// <summary>Credits as they are written in a file, a line each: "text | style" in a style that holds until another is named,
/// "#style, size, colour" for a style, "#YSpeed, n" and "#ScrollStartDelaySeconds, n" for the pace, "//" for a note.</summary>
public sealed class CreditsText
{
    const int DefaultFontSize = 26;
    const string DefaultColor = "FFFFFF";

    readonly Dictionary<string, (string Size, string Color)> styles = [];
    readonly StringBuilder text = new();
    (string Size, string Color) style = ($"{DefaultFontSize}", DefaultColor);

    public CreditsText(string file)
    {
        foreach (var line in file.ReplaceLineEndings("\n").Split('\n')) Read(line.Trim());
    }

    public string Text => text.ToString();

    /// <summary>Canvas units a second.</summary>
    public int YSpeed { get; private set; } = 20;
    public float ScrollDelaySeconds { get; private set; } = 2;

    void Read(string line)
    {
        if (line.StartsWith("//", StringComparison.Ordinal)) return;
        if (line.StartsWith('#')) ReadDirective(line[1..].Split(',', StringSplitOptions.TrimEntries));
        else if (line != "") ReadCredit(line.Split('|', StringSplitOptions.TrimEntries));
        else text.Append('\n');
    }

    void ReadDirective(string[] parts)
    {
        switch (parts[0])
        {
            case "YSpeed": YSpeed = int.Parse(parts[1], CultureInfo.InvariantCulture); break;
            case "ScrollStartDelaySeconds": ScrollDelaySeconds = float.Parse(parts[1], CultureInfo.InvariantCulture); break;
            default:
                styles.Add(parts[0], (parts.ElementAtOrDefault(1) ?? $"{DefaultFontSize}", parts.ElementAtOrDefault(2) ?? DefaultColor));
                break;
        }
    }

    void ReadCredit(string[] parts)
    {
        if (parts.Length > 1)
        {
            if (styles.TryGetValue(parts[1], out var named)) style = named;
            else Debug.LogError($"Unknown StyleName: {parts[1]}");
        }
        text.Append("<size=").Append(style.Size).Append("><#").Append(style.Color).Append('>').Append(parts[0].Localize()).Append('\n');
    }
}
