namespace Ostrevan.Server.Storage;

/// <summary>A folder belongs to one server at a time: two would undo each other's saves.</summary>
static class FolderClaim
{
    const int TakenOnWindows = unchecked((int)0x80070020), TakenOnLinux = 11, TakenOnMac = 35;

    /// <summary>Whoever copies the folder while it is in use reads this file too. Elsewhere readers may always do that.</summary>
    static readonly FileShare share = OperatingSystem.IsWindows() ? FileShare.Read : FileShare.None;

    /// <returns>None when another server has it. It is free again when this is closed, or its process has ended.</returns>
    /// <exception cref="DiskException">The folder cannot be written.</exception>
    public static IDisposable? TryTake(string folder)
    {
        try
        {
            var path = Path.Combine(Directory.CreateDirectory(folder).FullName, "server.lock");
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, share);
        }
        catch (IOException exception) when (IsOfAnother(exception))
        {
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            throw new DiskException(exception);
        }
    }

    /// <summary>Whether somebody else has taken the file.</summary>
    public static bool IsOfAnother(Exception exception) => exception.HResult is TakenOnLinux or TakenOnMac or TakenOnWindows;
}
