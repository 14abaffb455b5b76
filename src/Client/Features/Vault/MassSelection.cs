using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Client;

/// <summary>What a player has chosen to take apart. What is worn, locked or busy is never chosen for him, and what has become so since
/// he chose it is let go.</summary>
sealed class MassSelection(Member member)
{
    readonly List<Choice> choices = [];

    /// <summary>In the order in which they were chosen.</summary>
    public long[] Chosen => [.. choices.Select(choice => choice.Id)];

    public bool Has(long resourceId) => choices.Exists(choice => choice.Id == resourceId);
    public void Clear() => choices.Clear();

    public void Toggle(ICollectable collectable)
    {
        if (choices.RemoveAll(choice => choice.Id == collectable.ResourceId) == 0) Add(collectable);
    }

    /// <returns>How many have come in addition.</returns>
    public int AddAll(IEnumerable<ICollectable> shown, int highestRarity)
    {
        var added = shown.Where(collectable => collectable.RarityIndex <= highestRarity && IsFree(collectable) && collectable.CanBeConsumed(out _)).ToArray();
        foreach (var collectable in added) Add(collectable);
        return added.Length;
    }

    public bool HasMore(IEnumerable<ICollectable> shown, int rarity) => shown.Any(collectable => collectable.RarityIndex == rarity && IsFree(collectable));

    /// <summary>Compares the choices with what the account says by now.</summary>
    /// <returns>Whether some had to go.</returns>
    public bool Review() => choices.RemoveAll(HasChanged) > 0;

    void Add(ICollectable collectable) => choices.Add(new Choice(collectable.ResourceId, collectable.IsLocked(), IsWorn(collectable)));

    bool IsFree(ICollectable collectable) => !Has(collectable.ResourceId) && !collectable.IsLocked() && !IsWorn(collectable);

    bool IsWorn(ICollectable collectable) => collectable.IsEquippedInAnyLoadout(member, out _);

    bool HasChanged(Choice choice) =>
        member.GetCollectable(choice.Id) is not { } owned || owned.IsLocked() && !choice.WasLocked || IsWorn(owned) && !choice.WasWorn
        || !owned.CanBeConsumed(out var reason) && reason != CONSUME_ERROR_USER_LOCKED;

    /// <summary>The player knew what was special about it.</summary>
    readonly record struct Choice(long Id, bool WasLocked, bool WasWorn);
}
