using System.Text;

namespace Ostrevan.Localizer;

/// <summary>
/// The texts of one part of the game in one language, named like "Core_deDE.txt". Each begins with its key; then follow the remark, the
/// English and the translation, a line each:
/// <code>
/// [TOLL_GREETING]
/// # Tusk the Loud, shouting
/// enUS: Halt!
/// deDE: Halt!
/// </code>
/// </summary>
sealed record TextFile(string Part, string Language, IReadOnlyList<Entry> Entries)
{
    public const string Extension = ".txt", English = "enUS";
    const string Was = "was";

    public static string NameOf(string part, string language) => $"{part}_{language}{Extension}";

    /// <exception cref="FormatException">Names each line that can't be read, in all of the files.</exception>
    public static List<TextFile> ReadAll(IEnumerable<string> paths)
    {
        var files = new List<TextFile>();
        var faults = new List<string>();
        foreach (var path in paths)
            try
            {
                files.Add(Read(path));
            }
            catch (FormatException fault)
            {
                faults.Add(fault.Message);
            }
        return faults.Count == 0 ? files : throw new FormatException(string.Join('\n', faults));
    }

    /// <exception cref="FormatException">Names the file and each line that can't be read.</exception>
    public static TextFile Read(string path)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        var split = name.LastIndexOf('_');
        if (split < 0) throw new FormatException($"{path}: the name should end in a language, such as _{English}.");
        var part = name[..split];
        var language = name[(split + 1)..];
        var entries = new List<Entry>();
        var keys = new HashSet<string>();
        var faults = new List<string>();
        var number = 0;
        foreach (var line in File.ReadLines(path))
        {
            number++;
            if (line.Length > 0 && Take(line) is { } fault) faults.Add($"{path}({number}): {fault}");
        }
        return faults.Count == 0 ? new TextFile(part, language, entries) : throw new FormatException(string.Join('\n', faults));

        string? Take(string line)
        {
            if (line.Contains(Unreadable)) return "this is not written in UTF-8.";
            if (line[0] == '[' && line[^1] == ']')
            {
                entries.Add(new Entry(line, "", "", ""));
                return keys.Add(line) ? null : $"{line} stands twice.";
            }
            if (entries.Count == 0) return "a text needs its key first, in square brackets.";
            if (Complete(entries[^1], line, language) is not { } entry) return $"expected '#', '{English}:', '{language}:' or a key.";
            entries[^1] = entry;
            return null;
        }
    }

    /// <summary>What stands in the place of bytes that are no letters.</summary>
    const char Unreadable = '\uFFFD';

    /// <returns>None when nobody knows what the line is.</returns>
    static Entry? Complete(Entry entry, string line, string language)
    {
        return line[0] == '#' ? entry with { Remark = line[1..].Trim() }
            : After(Was) is { } was ? entry with { Was = was }
            : After(language) is { } own ? entry with { Own = own, English = language == English ? own : entry.English }
            : After(English) is { } english ? entry with { English = english } : null;

        string? After(string label) =>
            line.StartsWith(label + ":", StringComparison.Ordinal) ? Plain(line[(label.Length + 1)..].Trim()) : null;
    }

    public void Write(string path)
    {
        var text = new StringBuilder();
        foreach (var entry in Entries)
        {
            text.Append(entry.Key).Append('\n');
            if (entry.Remark != "") text.Append("# ").Append(entry.Remark).Append('\n');
            if (entry.Was != "") Line(Was, entry.Was);
            if (Language != English) Line(English, entry.English);
            Line(Language, entry.Own);
            text.Append('\n');
        }
        text.Length = Math.Max(0, text.Length - 1);
        Files.Write(path, text.ToString());

        void Line(string label, string value) => text.Append(label).Append(value == "" ? ":" : ": ").Append(OneLine(value)).Append('\n');
    }

    // A new line is written as \n, and a blank at an end, which editors would take away, as \s.

    static string Plain(string line) => line.Replace("\\n", "\n").Replace("\\s", " ");

    public static string OneLine(string text)
    {
        var line = text.Replace("\n", "\\n");
        if (line.StartsWith(' ')) line = "\\s" + line[1..];
        return line.EndsWith(' ') ? line[..^1] + "\\s" : line;
    }

    /// <summary>This translation, in the order of the English texts: new ones are empty, what has changed shows what it was.</summary>
    public TextFile Follow(TextFile english)
    {
        var own = Entries.ToDictionary(entry => entry.Key);
        return this with
        {
            Entries = [.. english.Entries.Select(source => own.TryGetValue(source.Key, out var entry)
                ? entry with { Remark = source.Remark, English = source.Own, Was = WasOf(entry, source.Own) }
                : new Entry(source.Key, source.Remark, source.Own, ""))],
        };
    }

    static string WasOf(Entry entry, string english) =>
        entry.IsMissing || entry.Was == english ? "" : entry.Was != "" ? entry.Was : entry.English == english ? "" : entry.English;
}
