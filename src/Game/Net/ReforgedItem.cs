namespace Ostrevan;

/// <summary>An item as a follower has reforged it, and what that has cost.</summary>
/// <param name="Attributes">All of them by name, also those that are as before.</param>
/// <param name="Element">−1 for none.</param>
public readonly record struct ReforgedItem(long Item, string[] Attributes, int Element, ChangeSet Changes) : IPlainValues;
