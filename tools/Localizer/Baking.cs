using System.Text.Encodings.Web;
using System.Text.Json;

namespace Ostrevan.Localizer;

/// <summary>Makes the files that the game reads: one JSON object for each part of the game and language, of texts by their keys.</summary>
/// <param name="Languages">Others are left out.</param>
/// <param name="InputPattern">Which files of the folder; what its star stands for ends the name of the output.</param>
/// <param name="OutputBase">Folder and beginning of the name.</param>
sealed record Baking(string[] Languages, string InputPattern, string OutputBase, string OutputExt, string Folder, bool WriteBOM)
{
    static readonly JsonSerializerOptions Json = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <param name="arguments">"Name=value", and the folder of the texts among them.</param>
    /// <exception cref="FormatException">Something is missing or unknown.</exception>
    public static Baking Parse(IEnumerable<string> arguments)
    {
        var values = new Dictionary<string, string>();
        var folder = "";
        foreach (var argument in arguments)
        {
            if (argument.IndexOf('=') is > 0 and var split) values[argument[..split]] = argument[(split + 1)..];
            else folder = argument;
        }
        if (folder == "") throw new FormatException("The folder of the texts is missing.");
        var decorator = Take("OutputDecoratorIsLocale", "true");
        if (!bool.Parse(decorator)) throw new FormatException("Each language needs a file of its own: OutputDecoratorIsLocale=true.");
        var baking = new Baking(
            Take("Lang").Split(','), Take("InputPattern"), Take("OutputBase"), Take("OutputExt", "json"), folder,
            bool.Parse(Take("WriteBOM", "false")));
        if (!baking.InputPattern.Contains('*')) throw new FormatException("InputPattern needs a star where the language stands.");
        return values.Count == 0 ? baking : throw new FormatException($"Nobody knows {string.Join(", ", values.Keys)}.");

        string Take(string name, string? otherwise = null) =>
            values.Remove(name, out var value) ? value : otherwise ?? throw new FormatException($"{name} is missing.");
    }

    /// <summary>Translations lie over the English texts: what is not translated yet need not stand in their files.</summary>
    /// <returns>What translators still have to do, a line for each file; none when all is done.</returns>
    public IEnumerable<string> Run()
    {
        var beginning = InputPattern[..InputPattern.IndexOf('*')];
        var files = TextFile.ReadAll(Files.Find(Folder, InputPattern));
        foreach (var file in from source in files
            where source.Language == TextFile.English
            from language in Languages
            let own = files.Find(file => (file.Part, file.Language) == (source.Part, language))
                ?? new TextFile(source.Part, language, [])
            select own.Follow(source))
        {
            var texts = file.Entries.ToDictionary(entry => entry.Key, entry => entry.IsMissing ? entry.English : entry.Own);
            var end = $"{file.Part}_{file.Language}"[beginning.Length..];
            Files.Write($"{OutputBase}{end}.{OutputExt}", JsonSerializer.Serialize(texts, Json) + "\n", WriteBOM);
            if (Report.Of(file) is { } report) yield return report;
        }
    }
}
