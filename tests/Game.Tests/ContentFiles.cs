namespace Ostrevan.Game.Tests;

/// <summary>The content that the game ships with.</summary>
public static class ContentFiles
{
    public static string Folder { get; } = Path.Combine(Repository(), "content");

    public static string Read(string address) => File.ReadAllText(Path.Combine(Folder, address));

    public static bool Exists(string address) => File.Exists(Path.Combine(Folder, address));

    static string Repository()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Ostrevan.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
