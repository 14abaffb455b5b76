namespace Ostrevan.Server.Accounts;

/// <summary>All that the disk keeps of a player.</summary>
/// <param name="TokenHash">Recognises the token that opens the account.</param>
/// <param name="LastId">Of all that the account ever held.</param>
/// <param name="LastBattle">For which the player was rewarded.</param>
sealed record StoredAccount(Member Member, byte[] TokenHash, long LastId, long LastBattle)
{
    const int Version = 2, FirstVersion = 1;

    public Blob Pack() => CheckedBlob.Pack(Version, Blob.Of(new Blob(TokenHash, 0, TokenHash.Length), LastId, Member, LastBattle));

    /// <param name="tokenFile">Files of the first version have the token's hash beside them.</param>
    /// <exception cref="InvalidDataException">The file is damaged, of another version or of another account.</exception>
    public static StoredAccount Read(string path, string tokenFile, long memberId)
    {
        try
        {
            var blob = new Blob(path);
            var account = blob.UnpackInt() switch
            {
                Version => ReadChecked(blob),
                FirstVersion => ReadFirst(blob, File.ReadAllBytes(tokenFile)),
                var version => throw new InvalidDataException($"an account file of version {version}"),
            };
            if (account.Member.MemberId != memberId) throw new InvalidDataException($"the file holds account {account.Member.MemberId}");
            account.Member.PostUnpack(null);
            return account;
        }
        catch (Exception exception) when (exception is not (IOException or UnauthorizedAccessException or InvalidDataException))
        {
            throw new InvalidDataException(exception.Message, exception);
        }
    }

    static StoredAccount ReadChecked(Blob blob)
    {
        var content = CheckedBlob.UnpackContent(blob);
        var (hash, lastId) = (content.UnpackBlob(), content.UnpackLong());
        return new StoredAccount(content.UnpackObject<Member>(), hash.GetBuffer()[..hash.GetSize()], lastId, UnpackLongIfAny(content));
    }

    static StoredAccount ReadFirst(Blob blob, byte[] tokenHash) =>
        new(blob.UnpackObject<Member>(), tokenHash, UnpackLongIfAny(blob), LastBattle: 0);

    /// <summary>Older files end earlier.</summary>
    static long UnpackLongIfAny(Blob blob) => blob.GetOffset() < blob.GetSize() ? blob.UnpackLong() : 0;
}
