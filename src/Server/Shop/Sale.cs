namespace Ostrevan.Server.Shop;

/// <param name="Goods">What the player pays and gets, and is shown.</param>
/// <param name="Records">What the shop remembers of it.</param>
sealed record Sale(IReadOnlyCollection<ResourceChange> Goods, IReadOnlyCollection<ResourceChange> Records);
