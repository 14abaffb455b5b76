namespace Ostrevan.Client;

/// <summary>Every step that is still open to a follower, and how far the player can pay.</summary>
sealed class FollowerPath
{
    readonly BuildingResource follower;
    readonly (int Level, int Rarity)[] steps;

    public FollowerPath(BuildingResource follower, Member member)
    {
        this.follower = follower;
        steps = [.. FindSteps(follower)];
        var now = member.GetDate();
        // Who cannot pay for a short way cannot pay for a long one.
        Affordable = steps.TakeWhile(
            step => member.EvaluateChanges(GameVariables.Inst.GetFollowerUpgradeCost(follower, step.Level, step.Rarity), now)).Count();
        Start = (follower.Level, follower.CurrentRarity);
    }

    public int Count => steps.Length;

    /// <summary>How many steps can be had at once.</summary>
    public int Affordable { get; }
    (int Level, int Rarity) Start { get; }

    /// <summary>The follower has grown since.</summary>
    public bool IsTaken => (follower.Level, follower.CurrentRarity) != Start;

    /// <summary>What the follower is after the step.</summary>
    public (int Level, int Rarity) this[int index] => steps[index];

    /// <summary>Whether the step brings the next rarity, not a level.</summary>
    public bool IsEvolution(int index) => steps[index].Rarity > (index == 0 ? Start : steps[index - 1]).Rarity;

    /// <summary>At the top of each rarity the next one opens more levels.</summary>
    static IEnumerable<(int Level, int Rarity)> FindSteps(BuildingResource follower)
    {
        var level = follower.Level;
        var rarity = follower.CurrentRarity;
        while (level < follower.UpgradeLevelCap || rarity < follower.UpgradeRarityCap)
        {
            if (level < GameVariables.Inst.FollowerMaxLevelPerRarity[rarity]) level++;
            else rarity++;
            yield return (level, rarity);
        }
    }
}
