using System.Text.RegularExpressions;

namespace Ostrevan.Localizer;

/// <summary>All texts of a folder: the English ones, and a folder beside them for each other language.</summary>
sealed partial class Translations(string folder)
{
    /// <summary>What had no English text any more.</summary>
    public List<string> Removed { get; } = [];

    /// <summary>Brings all languages in line with the English texts, and adds what a new language lacks.</summary>
    /// <returns>The files as they are then.</returns>
    /// <exception cref="FormatException">There are no English texts, or some lines can't be read. Nothing has changed.</exception>
    public IReadOnlyList<TextFile> Update()
    {
        var sources = TextFile.ReadAll(FindOwn(TextFile.English));
        if (sources.Count == 0) throw new FormatException($"There are no texts in {Path.Combine(folder, TextFile.English)}.");
        string[] languages = [.. Directory.GetDirectories(folder).Select(path => Path.GetFileName(path)!)
            .Where(name => name != TextFile.English && Code().IsMatch(name)).Order(StringComparer.Ordinal)];
        var known = TextFile.ReadAll(languages.SelectMany(FindOwn)).ToDictionary(file => (file.Part, file.Language));
        TextFile[] updated = [.. from language in languages
            from source in sources
            select (known.GetValueOrDefault((source.Part, language)) ?? new TextFile(source.Part, language, [])).Follow(source)];
        foreach (var file in updated) file.Write(PathOf(file));
        foreach (var file in known.Values.Where(file => !sources.Exists(source => source.Part == file.Part)))
        {
            File.Delete(PathOf(file));
            Removed.Add(PathOf(file));
        }
        return updated;
    }

    string PathOf(TextFile file) => Path.Combine(folder, file.Language, TextFile.NameOf(file.Part, file.Language));

    /// <summary>Whatever else lies there is somebody else's.</summary>
    IEnumerable<string> FindOwn(string language) => Path.Combine(folder, language) is var own && Directory.Exists(own)
        ? Directory.GetFiles(own, TextFile.NameOf("*", language)).Order(StringComparer.Ordinal) : [];

    /// <summary>As in "deDE".</summary>
    [GeneratedRegex(@"\A[a-z]{2}[A-Z]{2}\z")]
    private static partial Regex Code();
}
