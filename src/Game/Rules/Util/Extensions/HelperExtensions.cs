using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Ostrevan;

// What changes that add or remove a whole resource tell of it.
public static partial class HelperExtensions
{
    public static bool IsChest(this ChangeObjectAdd objAdd) => IsChestHash(objAdd.Hash);

    public static bool IsChest(this ChangeObjectRemove objRemove) => IsChestHash(objRemove.Hash);

    public static bool IsFollower(this ChangeObjectAdd objAdd) => ResourceCache.IsFollowerRoleHash(objAdd.Hash);

    public static bool IsCollectable(this ChangeObjectAdd objAdd) => ResourceCache.IsCollectableHash(objAdd.Hash);

    public static bool IsCollectable(this ChangeObjectRemove objRemove) =>
        ResourceCache.IsCollectableHash(objRemove.Hash);

    /// <summary>−1 when the change adds no chest or does not name its tier.</summary>
    public static int GetChestTier(this ChangeObjectAdd objAdd) =>
        objAdd.IsChest() ? FieldsSet(objAdd).FirstOrDefault(set => set.ResourceType == "Tier")?.Value ?? -1 : -1;

    /// <summary>−1 when the change has not removed a chest.</summary>
    public static int GetChestTier(this ChangeObjectRemove objRemove) =>
        objRemove.GetResource<ChestResource>()?.Tier ?? -1;

    public static void GetChestVariables(this ChangeObjectAdd objAdd, out int chestTier, out int typeIndex) =>
        objAdd.GetChestVariables(out chestTier, out typeIndex, out _, out _);

    public static void GetChestVariables(
        this ChangeObjectAdd objAdd, out int chestTier, out int typeIndex, out int level) =>
        objAdd.GetChestVariables(out chestTier, out typeIndex, out level, out _);

    public static void GetChestVariables(
        this ChangeObjectAdd objAdd, out int chestTier, out int typeIndex, out int level, out int dungeonChapterId)
    {
        chestTier = 0;
        typeIndex = 0;
        level = 1;
        dungeonChapterId = -1;
        if (!objAdd.IsChest()) return;
        foreach (var set in FieldsSet(objAdd))
        {
            switch (set.ResourceType)
            {
                case "Tier": chestTier = set.Value; break;
                case "ChestType": typeIndex = set.Value; break;
                case "Level": level = set.Value; break;
                case "DungeonChapterId": dungeonChapterId = set.Value; break;
            }
        }
    }

    public static void GetChestVariables(this ChangeObjectRemove objRemove, out int chestTier, out int typeIndex) =>
        objRemove.GetChestVariables(out chestTier, out typeIndex, out _);

    public static void GetChestVariables(
        this ChangeObjectRemove objRemove, out int chestTier, out int typeIndex, out int level)
    {
        var chest = objRemove.GetResource<ChestResource>();
        (chestTier, typeIndex, level) = chest == null ? (0, 0, 1) : (chest.Tier, chest.ChestType, chest.Level);
    }

    public static void GetCollectableVariables(
        this ChangeObjectAdd objAdd, out int level, out int rarity, out int element, out int collectableId) =>
        objAdd.GetCollectableVariables(out level, out rarity, out element, out collectableId, out _);

    /// <summary>0 for what is no collectable, or has no level yet.</summary>
    public static int GetCollectableLevel(this ChangeObjectAdd objAdd)
    {
        objAdd.GetCollectableVariables(out var level, out _, out _, out _);
        return Math.Max(0, level);
    }

    /// <summary>Before the change is applied, only a <see cref="ChangeObjectRemoveCollectable"/> can tell.</summary>
    public static void GetCollectableVariables(
        this ChangeObjectRemove objRemove, out int level, out int rarity, out int element, out int collectableId)
    {
        level = 0;
        rarity = 0;
        element = -1;
        collectableId = 0;
        if (!objRemove.IsCollectable()) return;
        if (objRemove.RemovedResource is ICollectable removed)
        {
            level = removed.ActualLevel;
            rarity = removed.RarityIndex;
            element = removed.ElementIndex;
            collectableId = removed.CollectableId;
        }
        else if (objRemove is ChangeObjectRemoveCollectable planned)
        {
            rarity = planned.RarityIndex;
            element = planned.ElementIndex;
            collectableId = planned.CollectableId;
        }
    }

    static bool IsChestHash(int hash) =>
        hash == ResourceCache.TypeHash["ChestRegular"] || hash == ResourceCache.TypeHash["ChestStory"];

    static IEnumerable<ChangeIntSet> FieldsSet(ChangeObjectAdd objAdd) =>
        (objAdd.Then ?? []).Select(change => change.As<ChangeIntSet>()).OfType<ChangeIntSet>();

    public static int GetGemValue(this IPuzzleGemInfo gem) => BattleGameUtility.GetGemValue(gem.BigLevel);

    public static int GetGemValue(this IReadOnlyList<MatchData.GemInfo>? gems) => gems.GetGemValue(out _);

    /// <param name="damageMultiplier">The product of the gems' multipliers.</param>
    public static int GetGemValue(this IReadOnlyList<MatchData.GemInfo>? gems, out int damageMultiplier)
    {
        damageMultiplier = 1;
        var value = 0;
        foreach (var gem in gems ?? [])
        {
            damageMultiplier *= gem.DamageMultiplier;
            value += gem.GetGemValue();
        }
        return value;
    }

    /// <summary>The longest duration, −1 without effects, and the stacks of all.</summary>
    public static void GetTurnsRemainingAndStackCount(
        this IReadOnlyList<StatusEffectTracker> effectStacks, out int turnsRemaining, out int stackCount)
    {
        turnsRemaining = effectStacks.GetTurnsRemaining();
        stackCount = effectStacks.GetStackCount();
    }

    public static int GetTurnsRemaining(this IReadOnlyList<StatusEffectTracker> effectStacks) =>
        effectStacks.Select(effect => effect.Duration).Append(-1).Max();

    public static int GetStackCount(this IReadOnlyList<StatusEffectTracker> effectStacks) =>
        effectStacks.Sum(effect => effect.StackValue);

    public static int GetElement(this IReadOnlyList<StatusEffectTracker> effectStacks) =>
        effectStacks.FirstOrDefault()?.ElementIndex ?? -1;

    public static bool CanCleanse(this IReadOnlyList<StatusEffectTracker> effectStacks) =>
        effectStacks.FirstOrDefault()?.CanCleanse ?? true;

    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;

    /// <summary>Counts from the start of year 1, not from 1970.</summary>
    public static long Milliseconds(this DateTime dateTime) => dateTime.Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>A date without a mark counts as local time.</summary>
    public static long ToUnixTime(this DateTime dateTime) =>
        (dateTime.ToUniversalTime() - UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    public const int KingdomSettingsFlag_None = 0;
    public const int KingdomSettingsFlag_InviteOnly = 1;
    public const int KingdomSettingsFlag_PvP = 2;
    public const int KingdomSettingsFlag_PvE = 4;
    public const int KingdomSettingsFlag_Casual = 8;
    public const int KingdomSettingsFlag_NewbieFriendly = 16;
    public const int KingdomSettingsFlag_Leveling = 32;

    public static int AsInt(this Kingdom.KingdomSettingsFlag flag) => (int)flag;

    /// <summary>Whether every bit of the flag is set.</summary>
    public static bool HasFlag(this int flags, int flag) => (flags & flag) == flag;

    const BindingFlags PublicFields =
        BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    /// <summary>A shallow copy of the public fields; what stands behind properties is not copied.</summary>
    public static object Clone(object objectToClone, Type objectType)
    {
        var clone = Activator.CreateInstance(objectType)!;
        CopyTo(objectToClone, clone, objectType);
        return clone;
    }

    /// <inheritdoc cref="Clone(object, Type)"/>
    public static T Clone<T>(T objectToClone) where T : notnull => (T)Clone(objectToClone, typeof(T));

    public static void CopyTo(object objectToCopy, object recepientObject, Type objectType)
    {
        foreach (var field in objectType.GetFields(PublicFields))
        {
            if (!field.IsLiteral && !field.IsInitOnly) field.SetValue(recepientObject, field.GetValue(objectToCopy));
        }
    }

    public static void CopyTo<T>(T objectToCopy, T recepientObject) where T : class =>
        CopyTo(objectToCopy, recepientObject, typeof(T));

    /// <summary>The JSON value of a stored file. The bytes cannot name the type that is created.</summary>
    public static object? Deserialize(byte[]? bytes) =>
        bytes == null
            ? null
            : JsonUtility.DeserializeObject<object>(Encoding.UTF8.GetString(bytes.StripByteOrderMark()));

    // What lists of rewards hold, and how they are shown.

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

    static readonly (int Value, string Symbol)[] RomanSymbols =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"),
        (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>Empty for 0.</summary>
    public static string ToRoman(this int value)
    {
        if (value is < 0 or > 3999) return "Value must be between 1 and 3999";
        var numeral = new StringBuilder();
        foreach (var (symbolValue, symbol) in RomanSymbols)
        {
            for (; value >= symbolValue; value -= symbolValue) numeral.Append(symbol);
        }
        return numeral.ToString();
    }

    public static bool ContainsCaseInsenitive(
        this string text, string value,
        StringComparison stringComparison = StringComparison.CurrentCultureIgnoreCase) =>
        text.Contains(value, stringComparison);

    /// <summary>For players who search: nobody has to type capitals and accents, and blanks around don't matter. What their language
    /// counts as another letter stays one.</summary>
    public static bool Mentions(this string text, string words, CultureInfo language) =>
        language.CompareInfo.IndexOf(text, words.Trim(), CompareOptions.IgnoreCase | CompareOptions.IgnoreNonSpace) >= 0;

    /// <param name="n">Counts from 1.</param>
    public static int NthIndexOf(this string text, char value, int n)
    {
        if (n < 1) return -1;
        var index = text.IndexOf(value);
        for (; n > 1 && index >= 0; n--) index = text.IndexOf(value, index + 1);
        return index;
    }

    [return: NotNullIfNotNull(nameof(pByteArray))]
    public static byte[]? StripByteOrderMark(this byte[]? pByteArray) =>
        pByteArray is [0xEF, 0xBB, 0xBF, _, ..] ? pByteArray[3..] : pByteArray;

    public static T GetRandomEntryData<T>(this IReadOnlyList<WeightedData<T>>? collection, RNGoddess RNG) =>
        collection.GetRandomEntryData(RNG, out _);

    /// <summary>Draws once. When rounding leaves the draw above every weight, the first entry is taken
    /// and <paramref name="chosenIndex"/> is −1.</summary>
    public static T GetRandomEntryData<T>(
        this IReadOnlyList<WeightedData<T>>? collection, RNGoddess RNG, out int chosenIndex)
    {
        if (collection.IsNullOrEmpty()) throw new InvalidOperationException("No Data for weighted data collection!");
        return collection.GetEntryData(collection.GetTotalWeight() * RNG.rand(), out chosenIndex);
    }

    /// <summary>The entry in whose share the value lies; for a value above all shares the first one, with
    /// <paramref name="chosenIndex"/> −1.</summary>
    public static T GetEntryData<T>(
        this IReadOnlyList<WeightedData<T>> collection, float value, out int chosenIndex)
    {
        for (chosenIndex = 0; chosenIndex < collection.Count; chosenIndex++)
        {
            if (value <= collection[chosenIndex].Weight) return collection[chosenIndex].Data;
            value -= collection[chosenIndex].Weight;
        }
        chosenIndex = -1;
        return collection[0].Data;
    }

    public static float GetTotalWeight<T>(this IReadOnlyList<WeightedData<T>> collection)
    {
        var total = 0f;
        foreach (var entry in collection) total += entry.Weight;
        return total;
    }

    /// <summary>How often the entry is drawn, 0 to 100.</summary>
    public static float GetPercentage<T>(this IReadOnlyList<WeightedData<T>> collection, WeightedData<T> entry) =>
        collection.GetTotalWeight() is > 0 and var total ? entry.Weight / total * 100 : 0;
}
