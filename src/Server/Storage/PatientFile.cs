namespace Ostrevan.Server.Storage;

/// <summary>Moves and deletes files on Windows too, where a virus scanner holds for a moment what has just been written.</summary>
public static class PatientFile
{
    const int MostTries = 20, MostTriesToOpen = 400;
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(50);

    /// <summary>Replaces what is there.</summary>
    /// <param name="wait">Between two tries; none for a short pause.</param>
    public static void Move(string from, string to, Action? wait = null) => Insist(() => File.Move(from, to, overwrite: true), wait);

    /// <inheritdoc cref="Move"/>
    public static void Delete(string path, Action? wait = null) => Insist(() => File.Delete(path), wait);

    /// <summary>Returns when nobody else has taken it. A backup may do so for some seconds.</summary>
    public static void Await(string path)
    {
        if (!File.Exists(path)) return;
        Insist(() => File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite).Dispose(), null, MostTriesToOpen);
    }

    static void Insist(Action work, Action? wait, int triesLeft = MostTries)
    {
        for (; ; triesLeft--)
            try
            {
                work();
                return;
            }
            catch (Exception exception) when (triesLeft > 0 && IsHeld(exception))
            {
                if (wait == null) Thread.Sleep(pause);
                else wait();
            }
    }

    static bool IsHeld(Exception exception) =>
        OperatingSystem.IsWindows() && exception is UnauthorizedAccessException || FolderClaim.IsOfAnother(exception);
}
