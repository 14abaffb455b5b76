namespace Ostrevan.Client;

/// <summary>Colours the sounds of a chest and its rewards by what they are.</summary>
public static class RewardAudio
{
    const string Nothing = "None";

    /// <param name="cacheAddress">Of the chest's template.</param>
    public static void InitCache(string cacheAddress, int rarityIndex, int rewardCount)
    {
        AudioManager.SetState("CacheType", GetCacheName(cacheAddress));
        AudioManager.SetState("CacheRarity", $"CacheRarity_{rarityIndex:00}");
        AudioManager.SetState("RewardCount", $"RewardCount_{rewardCount:00}");
    }

    public static void OpenCache() => AudioManager.PostEvent("OpenCache");

    /// <summary>A reward comes to light.</summary>
    public static void PlayNextDrop(ResourceChange reward, int index)
    {
        if (reward is ChangeObjectAdd added && added.IsCollectable()) AudioManager.PostEvent("rewardLeveledCollectable");
        PlayReveal(reward);
        AudioManager.PostEvent("PlayNextDrop");
    }

    /// <summary>Only how rare it is.</summary>
    public static void PlayDrop(ResourceChange reward)
    {
        SetReward(reward);
        AudioManager.PostEvent("PlayNextDrop");
    }

    /// <summary>Only what kind of thing it is.</summary>
    public static void PlayReveal(ResourceChange reward)
    {
        var key = SetReward(reward);
        if (RewardUtility.GetResourceRevealSound(key) is { Length: > 0 } sound) AudioManager.PostEvent(sound);
    }

    /// <summary>What is heard next is about this reward.</summary>
    /// <returns>What it is, or −1.</returns>
    static int SetReward(ResourceChange reward)
    {
        var (key, element) = Describe(reward);
        AudioManager.SetState("RewardElement", element);
        AudioManager.SetState("RewardRarity", $"RewardRarity_{RewardUtility.GetRevealRarity(reward):00}");
        return key;
    }

    public static string GetCacheName(string address) => address.Contains("cache", StringComparison.Ordinal)
        ? "Cache_S_" + address.Split('/')[0]
        : address[..Math.Max(address.LastIndexOf('_'), 0)].Replace("Chests/PF_Chest", "Cache_", StringComparison.Ordinal);

    static (int Key, string Element) Describe(ResourceChange reward)
    {
        switch (reward)
        {
            case ChangeObjectAdd added when added.IsCollectable():
                added.GetCollectableVariables(out _, out _, out var element, out _);
                return (added.Hash, element < 0 ? Nothing : $"RewardElement_{element:00}");
            case ChangeObjectAdd added:
                return (added.Hash, Nothing);
            case ChangeIntAdd added:
                return (added.Hash, ElementOf(ResourceCache.HashType.GetValueOrDefault(added.Hash, "")));
            case ChangeLongAdd added:
                return (added.Hash, Nothing);
            case ChangeIntSet set:
                return (set.Hash, Nothing);
            default:
                return (-1, Nothing);
        }
    }

    /// <summary>Scrolls and runes have their element in their name, as Rune2_03.</summary>
    static string ElementOf(string type) => type.IndexOf('_') is >= 0 and var at
        && (type.Contains("Scroll", StringComparison.Ordinal) || type.Contains("Rune", StringComparison.Ordinal))
        ? "RewardElement_" + type[(at + 1)..]
        : Nothing;
}
