using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>What a platform's store gives for a payment, as the client hands it on.</summary>
/// <param name="Store">The store's name.</param>
/// <param name="TransactionID">The store's order.</param>
/// <param name="Payload">The store's code of the product.</param>
public sealed record StoreReceipt(string Store, string TransactionID, string Payload)
{
    /// <summary>The store in which nothing costs anything.</summary>
    public const string TestStore = "TestStore";

    public string ToJson() => JsonConvert.SerializeObject(this);

    /// <summary>None for a text that is no receipt.</summary>
    public static StoreReceipt? ParseReceipt(string? receipt)
    {
        try
        {
            return string.IsNullOrEmpty(receipt) ? null : JsonConvert.DeserializeObject<StoreReceipt>(receipt);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
