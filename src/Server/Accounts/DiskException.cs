namespace Ostrevan.Server.Accounts;

/// <summary>The disk does not take what the game has to keep; the message is the key of the text that tells the player why.</summary>
public sealed class DiskException(Exception cause) : IOException(Explain(cause), cause)
{
    const int NoSpaceOnUnix = 28, QuotaOnLinux = 122, NoSpaceOnWindows = unchecked((int)0x80070070);

    static string Explain(Exception cause) =>
        cause.HResult is NoSpaceOnUnix or QuotaOnLinux or NoSpaceOnWindows ? "[DISK_FULL]" : "[FOLDER_NOT_WRITABLE]";
}
