namespace Ostrevan.Server;

/// <summary>How files keep their content: behind a version, and a checksum that tells damage.</summary>
static class CheckedBlob
{
    public static Blob Pack(int version, Blob content) => Blob.Of(version, ChecksumOf(content), content);

    /// <summary>Reads what follows the version.</summary>
    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public static Blob UnpackContent(Blob blob)
    {
        var checksum = blob.UnpackUint();
        var content = blob.UnpackBlob();
        return checksum == ChecksumOf(content) ? content : throw new InvalidDataException("the checksum does not fit");
    }

    /// <summary>Whether it is packed like this, and not damaged.</summary>
    public static bool IsSound(byte[] packed)
    {
        try
        {
            var blob = new Blob(packed, 0, packed.Length);
            blob.UnpackInt();
            UnpackContent(blob);
            return true;
        }
        catch (Exception exception) when (exception is BlobException or InvalidDataException)
        {
            return false;
        }
    }

    static uint ChecksumOf(Blob content) => Crypto.Crc32(content.GetBuffer().AsSpan(0, content.GetSize()));
}
