namespace Ostrevan;

/// <summary>What others have changed about a player's kingdom. Each part may lack.</summary>
/// <param name="Members">All of them, when somebody has changed.</param>
/// <param name="NextReward">What the next crests bring.</param>
/// <param name="BossRewards">For a victory over the boss, by rank.</param>
/// <param name="BossFailedRewards">For having tried.</param>
public readonly record struct KingdomNews(
    ChangeSet? Kingdom = null, ChangeSet? Account = null, List<KingdomMemberInfo>? Members = null, ResourceRecipe? NextReward = null,
    ResourceRecipe[]? BossRewards = null, ResourceRecipe[]? BossFailedRewards = null)
    : ISelfPacked<KingdomNews>
{
    public void Pack(Blob blob)
    {
        foreach (var part in new object?[] { Kingdom, Account, Members, NextReward, BossRewards, BossFailedRewards })
        {
            blob.Pack(part != null);
            if (part != null) blob.Pack(part);
        }
    }

    public static KingdomNews Unpack(Blob blob)
    {
        return new(Read<ChangeSet>(), Read<ChangeSet>(), Read<List<KingdomMemberInfo>>(), Read<ResourceRecipe>(),
            Read<ResourceRecipe[]>(), Read<ResourceRecipe[]>());

        T? Read<T>() where T : class => blob.UnpackBool() ? blob.UnpackObject<T>() : null;
    }
}
