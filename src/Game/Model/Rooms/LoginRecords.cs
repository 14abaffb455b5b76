namespace Ostrevan;

/// <summary>What a client learns before it logs in.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Login+RoomInfo")]
public sealed class LoginRoomInfo
{
    [BlobPack] public string? AssetManifestFileName;
    [BlobPack] public bool UseLocalAssets;
}

/// <summary>Who has logged in. The id and the token are the credentials of the next login.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Login+LoginResult")]
public sealed class LoginResult
{
    /// <summary>The answer to a login whose account can no longer be read. Only the player may give it up.</summary>
    public const string AccountDamaged = "[ACCOUNT_DAMAGED]";

    /// <summary>As above, to an account of which a damaged disk has left nothing, if it was ever there.</summary>
    public const string AccountMissing = "[ACCOUNT_MISSING]";

    /// <summary>In place of an id: the server knows no such account, or its player has had it deleted.</summary>
    public const long Unknown = -1, Deleted = -2;

    [BlobPack] public long CloudId;
    [BlobPack] public string? CloudToken;
    [BlobPack] public long MemberId;
    [BlobPack] public string? Token;
}

/// <summary>An account that could be restored, as its player would know it again.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Login+RestoreInfo")]
public sealed class RestoreInfo
{
    [BlobPack] public int CitadelLevel;
    [BlobPack] public int HeroCount;
    [BlobPack] public long MemberId;
    [BlobPack] public string? MemberName;
    [BlobPack] public string? NameCode;
}
