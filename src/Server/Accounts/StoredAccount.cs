namespace Ostrevan.Server.Accounts;

/// <summary>A player's account as it is kept.</summary>
/// <param name="LastId">Of all that the account ever held.</param>
/// <param name="LastBattle">For which the player was rewarded.</param>
sealed record StoredAccount(Member Member, long LastId, long LastBattle)
{
    const int Version = 3, VersionWithToken = 2, FirstVersion = 1;

    public Blob Pack() => CheckedBlob.Pack(Version, Blob.Of(LastId, Member, LastBattle));

    /// <exception cref="InvalidDataException">It is damaged, of another version or of another account.</exception>
    public static StoredAccount Unpack(long memberId, Blob packed)
    {
        var account = packed.UnpackInt() switch
        {
            Version => Read(CheckedBlob.UnpackContent(packed)),
            VersionWithToken => ReadWithToken(CheckedBlob.UnpackContent(packed)),
            FirstVersion => new(packed.UnpackObject<Member>(), UnpackLongIfAny(packed), LastBattle: 0),
            var version => throw new InvalidDataException($"it is of version {version}"),
        };
        if (account.Member.MemberId != memberId) throw new InvalidDataException($"it is account {account.Member.MemberId}");
        account.Member.PostUnpack(null);
        return account;
    }

    /// <summary>What recognises the token that opens an account of the second version.</summary>
    public static byte[]? FindTokenHash(Blob packed)
    {
        try
        {
            return packed.UnpackInt() == VersionWithToken && CheckedBlob.UnpackContent(packed).UnpackBlob() is var hash
                ? hash.GetBuffer()[..hash.GetSize()] : null;
        }
        catch (Exception exception) when (exception is BlobException or InvalidDataException)
        {
            return null;
        }
    }

    static StoredAccount ReadWithToken(Blob content)
    {
        content.UnpackBlob();
        return Read(content);
    }

    static StoredAccount Read(Blob content) =>
        new(LastId: content.UnpackLong(), Member: content.UnpackObject<Member>(), LastBattle: UnpackLongIfAny(content));

    /// <summary>Older ones end earlier.</summary>
    static long UnpackLongIfAny(Blob blob) => blob.GetOffset() < blob.GetSize() ? blob.UnpackLong() : 0;
}
