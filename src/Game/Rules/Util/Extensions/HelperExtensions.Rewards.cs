using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

// What lists of rewards hold, and how they are shown.
public static partial class HelperExtensions
{
    static readonly string[] FullDisplayFlags =
        [ResourceCache.CharacterSkinsOwned, ResourceCache.EmojiPacksOwned, ResourceCache.PortraitFramesOwned];

    public static bool IsChest(this RewardData reward) => Constants.IsRewardTypeAChestType(reward.Type);

    /// <summary>−1 when the reward is no chest.</summary>
    public static int GetChestType(this RewardData reward)
    {
        Constants.IsRewardTypeAChestType(reward.Type, out var chestType);
        return (int)chestType;
    }

    public static bool HasChest(this RewardData[] rewards) => rewards.HasChest(out _);

    public static bool HasChest(this RewardData[] rewards, [NotNullWhen(true)] out RewardData? chestReward) =>
        (chestReward = Array.Find(rewards, IsChest)) != null;

    public static bool HasChest(this IReadOnlyList<ResourceChange> rewards) => rewards.HasChest(out _);

    public static bool HasChest(
        this IReadOnlyList<ResourceChange> rewards, [NotNullWhen(true)] out ChangeObjectAdd? objectAdd)
    {
        var additions = rewards.Select(reward => reward.As<ChangeObjectAdd>());
        objectAdd = additions.FirstOrDefault(addition => addition?.IsChest() == true);
        return objectAdd != null;
    }

    public static bool HasCollectable(this IReadOnlyList<ResourceChange> rewards) =>
        rewards.Any(reward => reward is ChangeObjectAdd add && add.IsCollectable());

    public static bool HasChoice(this IReadOnlyList<ResourceChange> rewards) => rewards.HasChoice(out _);

    public static bool HasChoice(
        this IReadOnlyList<ResourceChange> rewards,
        [NotNullWhen(true)] out IResourceChangeWithChoice? changeWithChoice) =>
        (changeWithChoice = rewards.OfType<IResourceChangeWithChoice>().FirstOrDefault()) != null;

    /// <summary>Whether any of the rewards deserves the whole screen.</summary>
    public static bool PrefersFullRewardDisplay(this IReadOnlyList<ResourceChange> rewards) =>
        rewards.Any(PrefersFullDisplay);

    public static ResourceChange[] CloneResources(this IReadOnlyList<ResourceChange> changes) =>
        [.. changes.Select(change => change.Clone())];

    public static bool IsCoin(this ChangeIntAdd change) => ResourceCache.IsCoinHash(change.Hash);
    public static bool IsCoin(this ChangeIntRemove change) => ResourceCache.IsCoinHash(change.Hash);
    public static bool IsGems(this ChangeIntAdd change) => ResourceCache.IsGemHash(change.Hash);
    public static bool IsGems(this ChangeIntRemove change) => ResourceCache.IsGemHash(change.Hash);
    public static bool IsCrowns(this ChangeIntAdd change) => ResourceCache.IsCrownHash(change.Hash);
    public static bool IsCrowns(this ChangeIntRemove change) => ResourceCache.IsCrownHash(change.Hash);
    public static bool IsExperience(this ChangeLongAdd longAdd) => longAdd.ResourceType == "Experience";

    static bool PrefersFullDisplay(ResourceChange reward)
    {
        if (reward.As<ChangeObjectAdd>() is { } add) return add.IsCollectable() || add.IsChest();
        return reward switch
        {
            ChangeIntAddSeasonCurrency or IResourceChangeWithChoice => true,
            ChangeBitArrayFlagAdd flag => FullDisplayFlags.Any(
                name => flag.ResourceTypeNoIndex.StartsWith(name, StringComparison.Ordinal)),
            _ => false,
        };
    }
}
