namespace PlatformIndependent;

/// <param name="ProductId">The store's code.</param>
public sealed record StoreTransaction(string ProductId, string OrderId = "", string Receipt = "");
