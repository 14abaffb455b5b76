using System.Globalization;
using System.Text;

namespace Tabletop;

/// <summary>Reads texts with tags: b, i, s, nobr, br, color, size, align and sprite. Tags may nest and may stay open;
/// what is not one of them is text.</summary>
public sealed class Markup
{
    static readonly Dictionary<string, Color> colorNames = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["red"] = Color.Parse("e4463a"), ["green"] = Color.Parse("4fb548"),
        ["blue"] = Color.Parse("3f9ce8"), ["yellow"] = Color.Parse("f2b632"), ["purple"] = Color.Parse("9a55d6"),
        ["orange"] = Color.Parse("ee8433"), ["grey"] = Color.Parse("9a9a9a"), ["gray"] = Color.Parse("9a9a9a"),
    };

    readonly TextStyle basis;
    readonly List<TextSection> sections = [];
    readonly StringBuilder open = new();
    readonly Stack<Color?> colors = new();
    readonly Stack<float> sizes = new();
    TextSection section = new(null, []);
    TextStyle style;
    int unbroken;

    Markup(TextStyle basis)
    {
        this.basis = basis;
        style = basis;
        sections.Add(section);
    }

    public static List<TextSection> Parse(string markup, TextStyle basis)
    {
        var parser = new Markup(basis);
        parser.Read(markup);
        parser.CloseRun();
        return parser.sections;
    }

    void Read(string markup)
    {
        for (var at = 0; at < markup.Length; at++)
        {
            var letter = markup[at];
            if (letter == '<' && markup.IndexOf('>', at) is var end and > 0 && ApplyTag(markup[(at + 1)..end])) at = end;
            else if (letter == '\\' && at + 1 < markup.Length && markup[at + 1] == 'n')
            {
                open.Append('\n');
                at++;
            }
            else if (letter != '\r') open.Append(unbroken > 0 && letter == ' ' ? '\u00a0' : letter);
        }
    }

    bool ApplyTag(string tag)
    {
        if (tag.StartsWith('#')) return PushColor(tag);
        var split = tag.IndexOfAny(['=', ' ']);
        var name = (split < 0 ? tag : tag[..split]).Trim().ToLowerInvariant();
        var value = split < 0 ? "" : tag[(split + 1)..].Trim();
        switch (name)
        {
            case "b" or "/b": return Change(style with { Bold = name == "b" || basis.Bold });
            case "i" or "/i": return Change(style with { Italic = name == "i" });
            case "s" or "/s": return Change(style with { Strike = name == "s" });
            case "nobr" or "/nobr":
                unbroken = Math.Max(0, unbroken + (name == "nobr" ? 1 : -1));
                return true;
            case "br":
                open.Append('\n');
                return true;
            case "color": return PushColor(Unquote(value));
            case "/color": return Change(style with { Color = colors.TryPop(out var color) ? color : basis.Color });
            case "size": return PushSize(Unquote(value));
            case "/size": return Change(style with { Size = sizes.TryPop(out var size) ? size : basis.Size });
            case "align": return StartSection(Unquote(value));
            case "/align": return StartSection("");
            case "sprite": return AddIcon(tag);
            default: return false;
        }
    }

    bool PushColor(string value)
    {
        if (!colorNames.TryGetValue(value, out var color) && !Color.TryParse(value, out color)) return false;
        colors.Push(style.Color);
        return Change(style with { Color = color });
    }

    bool PushSize(string value)
    {
        var isShare = value.EndsWith('%');
        if (!float.TryParse(value.Trim('#', '%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var size) || size <= 0)
            return false;
        sizes.Push(style.Size);
        return Change(style with { Size = isShare ? basis.Size * size / 100 : size });
    }

    bool StartSection(string alignment)
    {
        CloseRun();
        TextAlignment? wanted = Enum.TryParse<TextAlignment>(alignment, ignoreCase: true, out var parsed) ? parsed : null;
        if (section.Runs.Count == 0) sections.Remove(section);
        section = new TextSection(wanted, []);
        sections.Add(section);
        return true;
    }

    bool AddIcon(string tag)
    {
        var parts = tag.Split('"');
        if (parts.Length < 4) return false;
        CloseRun();
        section.Runs.Add(new TextRun("", style, new TextIcon(parts[1], parts[3], style.Size)));
        return true;
    }

    bool Change(TextStyle next)
    {
        CloseRun();
        style = next;
        return true;
    }

    void CloseRun()
    {
        if (open.Length == 0) return;
        section.Runs.Add(new TextRun(open.ToString(), style));
        open.Clear();
    }

    static string Unquote(string value) => value.Trim('"', '\'');
}
