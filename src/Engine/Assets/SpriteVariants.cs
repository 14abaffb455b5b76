using System.Buffers.Binary;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Tabletop;

/// <summary>Pictures that are drawn once for many sprites. The file says for patterns of paths, tried in order, which picture
/// they show and with what in its gaps: "Shapes/rune main=fire sign=flame": {main} becomes that colour, {main+} and {main-} its
/// lighter and darker tone, and {sign} the piece of that name.</summary>
sealed partial class SpriteVariants(Content content)
{
    const string Folder = "Sprites/", File = Folder + "Variants.json";
    const int MostSteps = 4;

    readonly Dictionary<string, (string File, string[] Gaps)?> found = [];
    Book? book;
    (Regex Pattern, string Target)[]? pictures;

    Book Rules => book ??= content.ReadText(File) is { } json ? JsonConvert.DeserializeObject<Book>(json)! : new Book();

    (Regex Pattern, string Target)[] Pictures => pictures ??= [.. Rules.Pictures.Select(static rule =>
        (new Regex($"^(?:{rule.Key})$", RegexOptions.CultureInvariant), rule.Value))];

    public bool Exists(string path) => Find(path) != null;

    /// <summary>Null when nothing stands for the path.</summary>
    public string? Read(string path)
    {
        if (Find(path) is not var (file, gaps)) return null;
        var svg = content.ReadText(file)!;
        foreach (var gap in gaps)
        {
            var (name, value) = gap.Split('=') is [var left, var right]
                ? (left, right) : throw new FormatException($"'{gap}' says nothing");
            if (Rules.Colors.TryGetValue(value, out var code))
            {
                var color = Color.Parse(code);
                svg = svg.Replace($"{{{name}+}}", Hex(Color.Lerp(color, Color.White, 0.55f))).Replace(
                    $"{{{name}-}}", Hex(Color.Lerp(color, dark, 0.6f)));
                value = Hex(color);
            }
            else value = Rules.Pieces.GetValueOrDefault(value, value);
            svg = svg.Replace($"{{{name}}}", value);
        }
        return svg;
    }

    static readonly Color dark = Color.Parse("1a0c14");

    (string File, string[] Gaps)? Find(string path)
    {
        if (found.TryGetValue(path, out var known)) return known;
        return found[path] = Follow(path);
    }

    /// <summary>A rule may lead to a path that another one has to explain.</summary>
    (string File, string[] Gaps)? Follow(string path)
    {
        var at = path[Folder.Length..^".svg".Length];
        var gaps = new List<string>();
        for (var step = 0; step < MostSteps; step++)
        {
            if (Explain(at) is not { } target) return null;
            var words = target.Split(' ');
            at = words[0];
            gaps.AddRange(words.Skip(1));
            if (content.Exists($"{Folder}{at}.svg")) return ($"{Folder}{at}.svg", [.. gaps]);
        }
        return null;
    }

    string? Explain(string path)
    {
        foreach (var (pattern, target) in Pictures)
            if (pattern.Match(path) is { Success: true } match) return match.Result(target);
        return null;
    }

    static string Hex(Color color) => $"#{BinaryPrimitives.ReverseEndianness(color.ToRgba()) >> 8:x6}";

    sealed class Book
    {
        public Dictionary<string, string> Colors { get; set; } = [];
        public Dictionary<string, string> Pieces { get; set; } = [];
        public Dictionary<string, string> Pictures { get; set; } = [];
    }
}
