namespace Ostrevan.Client;

/// <summary>Every step that is still open to a collectable, each a level or an evolution, and how far the player can pay.</summary>
public sealed class UpgradePath(ICollectable collectable, Member member)
{
    readonly bool?[] canPay = new bool?[collectable.CountUpgradeSteps()];

    public int Count => canPay.Length;

    /// <summary>What the collectable is after the step; −1 stands for what it is now.</summary>
    public (int Level, int Rarity) this[int index] =>
        index < 0 ? (collectable.ActualLevel, collectable.RarityIndex) : collectable.GetUpgradeStep(index + 1);

    /// <summary>The step that leads there.</summary>
    public int Find(int level, int rarity) => collectable.CountStepsTo(level, rarity) - 1;

    /// <summary>Whether the step brings the next rarity, not a level.</summary>
    public bool IsEvolution(int index) => this[index].Rarity > this[index - 1].Rarity;

    /// <summary>Whether all up to the step can be had at once.</summary>
    /// <param name="checkPreviousEntries">What lies behind a step that cannot be paid is not reckoned up.</param>
    public bool CanUpgrade(int index, bool checkPreviousEntries)
    {
        if (index < 0 || index >= Count)
            throw new ArgumentOutOfRangeException(nameof(index), $"DataIndex {index} not in range of Upgrade values (Length: {Count})");
        if (canPay[index] is { } known) return known;
        var isBarred = checkPreviousEntries && canPay.AsSpan(0, index).Contains(false);
        var (level, rarity) = this[index];
        return (canPay[index] = !isBarred && collectable.CanUpgrade(member, level, rarity, member.GetDate())).Value;
    }

    /// <summary>The next step, or the furthest before the first that is too much. −1 when there is none left.</summary>
    public int FindFirstChoice(bool goesFurthest)
    {
        var index = 0;
        while (goesFurthest && index < Count && CanUpgrade(index, checkPreviousEntries: false)) index++;
        return Math.Min(Math.Max(index - 1, 0), Count - 1);
    }
}
