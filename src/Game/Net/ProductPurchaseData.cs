namespace Ostrevan;

/// <summary>What a player buys, from the button to the server.</summary>
/// <param name="ProductId">Its GUID.</param>
/// <param name="Receipt">Of the store where money was paid, like the transaction, its price and its currency.</param>
/// <param name="Price">In the smallest unit of the currency.</param>
/// <param name="Shown">What one of them costs in the game, as the player has read it.</param>
public readonly record struct ProductPurchaseData(
    string ProductId, PackedChoice Choice = default, string TransactionId = "", string Receipt = "", int Price = 0,
    string CurrencyType = "", int PurchaseCount = 1, ShownPrice Shown = default) : IPlainValues
{
    public string RecipeId => ShopProductDataManager.GetByGuid(ProductId)?.ProductRecipe ?? "";
}

public readonly record struct PurchaseAnswer(string Product, string TransactionId, PurchaseResult Result) : IPlainValues;

/// <summary>What was chosen, after the name of its class. Without a choice the name is empty.</summary>
public readonly record struct PackedChoice(ResourceChangeChoice? Choice) : ISelfPacked<PackedChoice>
{
    static readonly Dictionary<string, Type> kinds = new[]
    {
        typeof(ChangeIntAddWithChoice.ChangeChoice), typeof(ChangeItemObjectAddWithChoice.ChangeChoice),
        typeof(ChangeSkinGroupAddWithChoice.ChangeChoice), typeof(ChangeWithChoice.ChangeChoice),
    }.ToDictionary(kind => kind.FullName!);

    public void Pack(Blob blob)
    {
        blob.Pack(Choice?.GetType().FullName ?? "");
        if (Choice != null) blob.Pack((object)Choice);
    }

    public static PackedChoice Unpack(Blob blob)
    {
        var name = blob.UnpackString();
        if (name == "") return default;
        return kinds.TryGetValue(name, out var kind)
            ? new((ResourceChangeChoice)blob.UnpackObject(kind)) : throw new BlobException("a choice of an unknown kind");
    }
}
