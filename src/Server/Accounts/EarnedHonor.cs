namespace Ostrevan.Server.Accounts;

/// <summary>Who serves the kingdom well earns more honour, wherever it is earned.</summary>
static class EarnedHonor
{
    const string Honor = "Honor";

    /// <returns>Those that were given stay as they are: a recipe is for everybody.</returns>
    public static ResourceChange[] AddHonorBonus(this ResourceChange[] changes, Member member)
    {
        if (!Array.Exists(changes, change => change is ChangeIntAdd { ResourceType: Honor })) return changes;
        var factor = 1 + member.GetActiveHeroStats(ignoreSpells: true).HonorBonus / 100;
        return Array.ConvertAll(changes, change =>
        {
            if (change is not ChangeIntAdd { ResourceType: Honor }) return change;
            // Of its own kind: an amount may still have to be drawn.
            var more = (ChangeIntAdd)change.Clone();
            more.Value = MathUtility.Round(more.Value * factor);
            return more;
        });
    }
}
