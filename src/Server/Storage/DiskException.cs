using Microsoft.Data.Sqlite;

namespace Ostrevan.Server.Storage;

/// <summary>The disk does not take or give what the game has to keep; the message is the key of the text that tells the player
/// why.</summary>
public sealed class DiskException(string message, Exception? cause = null) : IOException(message, cause)
{
    const int NoSpaceOnUnix = 28, QuotaOnLinux = 122, NoSpaceOnWindows = unchecked((int)0x80070070);
    const int SqliteDamaged = 11, SqliteFull = 13, SqliteIsNoDatabase = 26, SqliteFindsNoRoomBesideFile = 4874;

    public DiskException(Exception cause) : this(Explain(cause), cause) { }

    public bool IsDamage { get; } = cause is SqliteException { SqliteErrorCode: SqliteDamaged or SqliteIsNoDatabase };

    static string Explain(Exception cause) => cause switch
    {
        SqliteException { SqliteErrorCode: SqliteFull } or SqliteException { SqliteExtendedErrorCode: SqliteFindsNoRoomBesideFile } =>
            "[DISK_FULL]",
        SqliteException { SqliteErrorCode: SqliteDamaged or SqliteIsNoDatabase } => "[DATABASE_DAMAGED]",
        { HResult: NoSpaceOnUnix or QuotaOnLinux or NoSpaceOnWindows } => "[DISK_FULL]",
        _ => "[FOLDER_NOT_WRITABLE]",
    };
}
