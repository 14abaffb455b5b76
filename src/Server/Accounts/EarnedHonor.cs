namespace Ostrevan.Server.Accounts;

/// <summary>Who serves the kingdom well earns more honour, wherever it is earned.</summary>
static class EarnedHonor
{
    /// <returns>With copies of what has changed: a recipe is for everybody.</returns>
    public static ResourceChange[] AddHonorBonus(this ResourceChange[] changes, Member member)
    {
        if (!Array.Exists(changes, IsHonor)) return changes;
        var factor = 1 + member.GetActiveHeroStats(ignoreSpells: true).HonorBonus / 100;
        return Array.ConvertAll(changes, change => IsHonor(change) ? Multiply((ChangeIntAdd)change.Clone(), factor) : change);
    }

    static bool IsHonor(ResourceChange change) => change is ChangeIntAdd { ResourceType: "Honor" };

    static ChangeIntAdd Multiply(ChangeIntAdd honor, float factor)
    {
        honor.Value = MathUtility.Round(honor.Value * factor);
        return honor;
    }
}
