namespace Ostrevan;

/// <summary>What a player buys.</summary>
/// <param name="Receipt">Of the store where money was paid, like the transaction, its price and its currency.</param>
/// <param name="Shown">Of one of them, where it is paid for in the game.</param>
public readonly record struct Purchase(
    string Product, PackedChoice Choice, string TransactionId, string Receipt, int Price, string Currency, int Count,
    ShownPrice Shown = default) : IPlainValues;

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
