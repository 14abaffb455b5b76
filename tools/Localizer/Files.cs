namespace Ostrevan.Localizer;

static class Files
{
    public static void Write(string path, string text, bool hasMark = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllText(path, text, new System.Text.UTF8Encoding(hasMark));
    }

    /// <summary>In the folder and all below it, in the same order everywhere.</summary>
    public static IEnumerable<string> Find(string folder, string pattern) =>
        Directory.GetFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal);
}
