using System.Text;

namespace Ostrevan.Localizer;

static class Files
{
    /// <summary>In one step: a game that runs meanwhile reads the old text or the new one, never a part.</summary>
    public static void Write(string path, string text, bool hasMark = false)
    {
        if (File.Exists(path) && File.ReadAllText(path) == text)
        {
            // The build goes by its date.
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
            return;
        }
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var whole = $"{path}.{Environment.ProcessId}";
        File.WriteAllText(whole, text, new UTF8Encoding(hasMark));
        File.Move(whole, path, overwrite: true);
    }

    /// <summary>In the folder and all below it, in the same order everywhere.</summary>
    public static IEnumerable<string> Find(string folder, string pattern) =>
        Directory.GetFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal);
}
