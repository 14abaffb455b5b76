namespace Ostrevan.Server.Accounts;

/// <summary>Makes changes on a player's account and keeps it.</summary>
/// <param name="capResource">Currencies stop at their limits. What a player has paid for goes beyond them.</param>
delegate ChangeSet AccountChange(IEnumerable<ResourceChange> changes, bool capResource = true);
