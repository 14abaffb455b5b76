namespace Ostrevan;

/// <summary>What a player buys at the kingdom's bazaar.</summary>
/// <param name="Resource">The deal's record, if there is one.</param>
public readonly record struct BazaarPurchase(int Index, int Deal, bool IsVip, int Count, long? Resource = null)
    : ISelfPacked<BazaarPurchase>
{
    public void Pack(Blob blob)
    {
        blob.Pack((Index, Deal, IsVip, Count));
        if (Resource is { } resource) blob.Pack(resource);
    }

    public static BazaarPurchase Unpack(Blob blob) =>
        new(blob.UnpackInt(), blob.UnpackInt(), blob.UnpackBool(), blob.UnpackInt(),
            blob.GetOffset() < blob.GetSize() ? blob.UnpackLong() : null);
}
