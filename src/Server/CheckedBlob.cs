namespace Ostrevan.Server;

/// <summary>How files keep their content: behind a version, and a checksum that tells damage.</summary>
static class CheckedBlob
{
    public static Blob Pack(int version, Blob content) => Blob.Of(version, ChecksumOf(content), content);

    /// <summary>Reads what follows the version.</summary>
    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public static Blob UnpackContent(Blob blob)
    {
        var (checksum, content) = (blob.UnpackUint(), blob.UnpackBlob());
        return checksum == ChecksumOf(content) ? content : throw new InvalidDataException("the checksum does not fit");
    }

    static uint ChecksumOf(Blob content) => Crypto.Crc32(content.GetBuffer().AsSpan(0, content.GetSize()));
}
