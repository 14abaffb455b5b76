namespace Ostrevan.Localizer;

/// <summary>All texts of a folder: the English ones, and a folder beside them for each other language.</summary>
sealed class Translations(string folder)
{
    /// <summary>Brings all languages in line with the English texts, and adds what a new language lacks.</summary>
    /// <returns>The files as they are then.</returns>
    public IEnumerable<TextFile> Update()
    {
        var languages = Directory.GetDirectories(folder).Select(path => Path.GetFileName(path)!).Where(name => name != TextFile.English)
            .Order(StringComparer.Ordinal).ToList();
        var sources = Files.Find(folder, TextFile.NameOf("*", TextFile.English)).Select(TextFile.Read).ToList();
        foreach (var language in languages)
        {
            foreach (var source in sources)
            {
                var path = Path.Combine(folder, language, TextFile.NameOf(source.Part, language));
                var file = (File.Exists(path) ? TextFile.Read(path) : new TextFile(source.Part, language, [])).Follow(source);
                file.Write(path);
                yield return file;
            }
            var parts = sources.Select(source => TextFile.NameOf(source.Part, language)).ToHashSet();
            foreach (var path in Files.Find(Path.Combine(folder, language), "*" + TextFile.Extension))
                if (!parts.Contains(Path.GetFileName(path))) File.Delete(path);
        }
    }
}
