using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Server.Accounts;

/// <summary>Stands in for the post: what players would get by e-mail lies as text files beside the accounts.</summary>
sealed class Letters(GameServer server)
{
    /// <summary>Who asks again and again fills no disk.</summary>
    const int MostKept = 100;

    public string Folder { get; } = Path.Combine(server.Database.Folder, "Letters");

    /// <param name="text">A key.</param>
    /// <exception cref="RefusedException">It cannot be written, and the player is told so.</exception>
    public void Send(string address, LanguageType language, string text, params object?[] args)
    {
        var texts = LanguagesAvailable.ElementAtOrDefault((int)language)
            ? new ContentTexts(server.Content, LocalizationCodeShort[(int)language]) : new ContentTexts(server.Content);
        try
        {
            var older = Directory.CreateDirectory(Folder).GetFiles().OrderByDescending(letter => letter.LastWriteTimeUtc);
            foreach (var letter in older.Skip(MostKept - 1)) letter.Delete();
            using var writer = new StreamWriter(Path.Combine(Folder, $"{Utc.GetDate()} {Guid.NewGuid():N}.txt"), CreateOptions());
            writer.WriteLine($"{address}\n\n{texts.GetText(text, args)}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Debug.LogException(exception);
            throw new RefusedException(new DiskException(exception).Message);
        }
    }

    /// <summary>Letters are private.</summary>
    static FileStreamOptions CreateOptions()
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }
}
