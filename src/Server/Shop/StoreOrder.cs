namespace Ostrevan.Server.Shop;

/// <summary>Something that a player has paid for in the platform's store, and got.</summary>
public sealed record StoreOrder(string OrderId, long MemberId, string ProductId, string Receipt, long Date);
