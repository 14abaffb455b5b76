using Ostrevan.Localizer;

namespace Ostrevan.Game.Tests.Util;

/// <summary>What the translators' tool does to a folder, and what it leaves alone.</summary>
public sealed class TranslationUpdateTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("translations").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    void Write(string path, string text) => Write(path, System.Text.Encoding.UTF8.GetBytes(text));

    void Write(string path, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(root, path))!);
        File.WriteAllBytes(Path.Combine(root, path), content);
    }

    string[] List() => [.. Directory.GetFiles(root, "*", SearchOption.AllDirectories)
        .Select(path => Path.GetRelativePath(root, path).Replace('\\', '/')).Order(StringComparer.Ordinal)];

    [Fact]
    public void OnlyTranslationsWithoutAnEnglishTextGo()
    {
        string[] others = ["Fonts/OFL.txt", "Fonts/Old_deDE.txt", "deDE/notes.txt", "deDE/Old_frFR.txt", "deDE/more/Old_deDE.txt"];
        foreach (var other in others) Write(other, "not ours");
        Write("enUS/Core_enUS.txt", "[A]\nenUS: Halt!\n");
        Write("deDE/Old_deDE.txt", "[B]\nenUS: Go!\ndeDE: Geh!\n");
        Directory.CreateDirectory(Path.Combine(root, "frFR"));
        var translations = new Translations(root);
        Assert.Equal(["deDE", "frFR"], translations.Update().Select(file => file.Language));
        Assert.Equal([Path.Combine(root, "deDE", "Old_deDE.txt")], translations.Removed);
        Assert.Equal(
            [.. others.Concat(["deDE/Core_deDE.txt", "enUS/Core_enUS.txt", "frFR/Core_frFR.txt"]).Order(StringComparer.Ordinal)], List());
        Assert.All(others, other => Assert.Equal("not ours", File.ReadAllText(Path.Combine(root, other))));
    }

    /// <summary>One folder too high, or one where the English texts are missing.</summary>
    [Theory]
    [InlineData("Localization/enUS/Core_enUS.txt", "Localization/deDE/Core_deDE.txt")]
    [InlineData("enUS/readme.txt", "deDE/Core_deDE.txt")]
    public void AFolderWithoutEnglishTextsIsRefused(params string[] files)
    {
        foreach (var file in files) Write(file, "[A]\nenUS: Halt!\n");
        Assert.Throws<FormatException>(() => new Translations(root).Update());
        Assert.Equal(files.Order(StringComparer.Ordinal), List());
    }

    [Fact]
    public void AllFaultsAreToldAtOnceAndNothingChanges()
    {
        Write("enUS/Core_enUS.txt", "[A]\nenUS: Halt!\n");
        Write("deDE/Core_deDE.txt", "[A]\nenUS: Halt!\ndeDE Halt!\n\n[A]\n");
        // As an old editor writes "Arrêtez".
        Write("frFR/Core_frFR.txt", [.. "[A]\nenUS: Halt!\nfrFR: Arr"u8, 0xEA, .. "tez !\n"u8]);
        var fault = Assert.Throws<FormatException>(() => new Translations(root).Update());
        Assert.Equal(["deDE.txt(3)", "deDE.txt(5)", "frFR.txt(3)"],
            fault.Message.Split('\n').Select(line => line[(line.IndexOf("Core_", StringComparison.Ordinal) + 5)..line.IndexOf(':', 5)]));
        Assert.Equal(3, List().Length);
        Assert.Contains("deDE Halt!", File.ReadAllText(Path.Combine(root, "deDE/Core_deDE.txt")));
    }
}
