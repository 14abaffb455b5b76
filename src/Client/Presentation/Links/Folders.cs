namespace Ostrevan.Client;

/// <summary>Opens folders of the player's computer.</summary>
static class Folders
{
    /// <summary>Where nothing opens them, the player reads where it is, and can copy that.</summary>
    public static void Open(string path)
    {
        var host = Engine.Current.Host;
        if (host.OpenFolder(path)) return;
        MessageDialog.ShowMessage("[OPEN_FOLDER]", path, "[OKAY]", "[COPY_LINK]", answer =>
        {
            if (answer == MessageDialog.Result.Accept) host.Clipboard = path;
        });
    }
}
