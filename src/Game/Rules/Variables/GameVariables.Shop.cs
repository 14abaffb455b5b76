/*
 * Sets what the shop offers and for how much: daily deals and their reset prices, starter and
 * chapter packs, and the layout of categories. The static lookups for packs, reset prices and
 * chest levels go through Inst, so variables must have been made current before they are called;
 * the instance methods read the object they are called on. Pack lookups run both ways between a
 * GUID and its position in an array, which makes the order of those arrays part of the data.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    public string[] DailyDealCurrencySortOrder = ["Coin", "Food", "Ore", "Honor", "Gem", "Crown"];

    public Dictionary<string, int> DailyDealRarityColorIndex = new()
    {
        ["Coin"] = 0,
        ["Food"] = 0,
        ["Ore"] = 0,
        ["Honor"] = 0,
        ["Gem"] = 2,
        ["Crown"] = 4,
        ["Vip"] = 5,
    };

    public Dictionary<string, string[]> ShopSideBySideOffers = new()
    {
        [ShopOfferIds.VIP] = ["d037bd60-6f07-4855-8eb3-09ea154ddaee", "2e82a4ff-962d-4a59-a1fa-7956b5922ccd"],
        [ShopOfferIds.CrownSubscription] = ["fa96cfe2-4bff-461f-abae-6f561fb968c7"],
    };

    /// <summary>The pack offered for each story chapter.</summary>
    public string?[] ChapterPackGuids =
    [
        null,
        "dae85698-799b-4dda-a673-1cfc7493f307",
        "145ec44d-1686-4ec5-83bf-dbac14693ad3",
        "e672dda1-81ce-4e63-b893-6d89d1b3f202",
        "a6a43bff-55ba-4094-92ec-65b7ff3fe286",
        "005344e5-04bd-4aa8-91a7-f52327d08322",
        "92087f20-95a0-4d05-9c15-75476aed1f04",
        "861b6334-95bc-4cea-a7cf-0eecb2b0fc16",
        "e0712cb4-c9a7-47b3-a910-6132d5d67382",
        "ffa81b58-a432-444c-aa2e-c40a6ace413c",
        "349afc63-dd54-48d2-805e-7bcc98565f0d",
        "c5842625-d758-42d6-b53a-8a5e99816fc7",
        "8a7e78aa-ac2e-4f0d-965e-d0773b0d0c80",
        "018013f8-a26e-411f-a602-dfebe79a1009",
        "22c7eb1c-bad2-4c3d-9706-df5971afba14",
        "15475d6e-9b4e-434c-a7e8-6f65fd9a0b42",
    ];

    /// <summary>
    /// The position is the index that GetStarterPackGuid takes and GetStarterPackIndexForGuid
    /// returns, so inserting a pack in front shifts the later ones.
    /// </summary>
    public StarterPackUnlocks[] StarterPacks =
        [new("165a9694-d101-4249-b454-59354becd4ba", 4), new("380a977b-4e3d-41d5-bf36-086d2c442012", 7)];

    public string FreeDailyOfferGuid = "3d081dc1-8426-49ce-b8d1-04693bc69189";
    public int DailyDealCount = 6;
    public int VIPDailyDealCount = 2;
    public int CrownSubscriptionDailyCrowns = 35;
    public int dailyDealResetGemCost = 75;
    public int[] DailyDealResetGemCosts { get; private set; } = [20, 40, 60, 80, 100];
    public int FirstTimeCrownBonusMultiplier = 2;
    public bool DisableIAPsSteam;
    public long RestoreUnredeemedPurchasesInterval = 60; // seconds

    /// <summary>The minor categories of each <see cref="ShopMajorCategory"/>.</summary>
    public ShopMinorCategory[][] ShopSubCategory =
    [
        [ShopMinorCategory.Crowns, ShopMinorCategory.Gems, ShopMinorCategory.Gold],
        [ShopMinorCategory.Keys, ShopMinorCategory.Shards, ShopMinorCategory.Evolution, ShopMinorCategory.OtherBundles],
        [ShopMinorCategory.DailyDeals],
        [ShopMinorCategory.Honor, ShopMinorCategory.DungeonMarks, ShopMinorCategory.OtherRewards],
        [ShopMinorCategory.Season],
        [ShopMinorCategory.KingdomBazaarDeals],
    ];

    public SkinVariables Skins { get; private set; } = new();
    /// <summary>
    /// 6048000 seconds are 70 days of 86400 seconds.
    /// </summary>
    public int CharacterUnlockLookAheadDate { get; private set; } = 6048000; // seconds
    public CharacterStatVariables CharacterStats = new();
    public TutorialVariables Tutorial { get; private set; } = new();
    public UserGeneratedContentVariables UgcSettings { get; } = new();
    public GameVariablesChat Chat { get; private set; } = new();

    /// <summary>The bit of a deal among the member's purchased deals.</summary>
    public static int GetDailyDealFlagIndex(int dealIndex, bool isVip) => isVip ? dealIndex + 16 : dealIndex;

    /// <summary>
    /// The price is listed as a positive number and negated here, because ChangeIntRemove is given
    /// negative amounts: a refresh count of 0 yields a change of -20 gems, a count of 2 yields -60.
    /// </summary>
    public static ResourceChange GetDailyDealResetCost(int refreshCount) =>
        new ChangeIntRemove("Gem", -Inst.DailyDealResetGemCosts.SafeGet(refreshCount));

    /// <summary>
    /// An index outside the list, negative ones included, returns null and sets unlockLevel to -1
    /// instead of throwing. With the defaults, index 1 sets 7 and index 2 already ends in null.
    /// </summary>
    public static string? GetStarterPackGuid(int index, out int unlockLevel)
    {
        var pack = Inst.StarterPacks.ElementAtOrDefault(index);
        unlockLevel = pack?.UnlockLevel ?? -1;
        return pack?.Guid;
    }

    public static int GetStarterPackIndexForGuid(string guid) =>
        Array.FindIndex(Inst.StarterPacks, pack => pack.Guid == guid);

    /// <summary>
    /// Null has two meanings here: the chapter lies outside the array, or its entry holds no pack,
    /// as for chapter 0.
    /// </summary>
    public static string? GetChapterPackGuid(int chapter) => Inst.ChapterPackGuids.ElementAtOrDefault(chapter);

    /// <summary>
    /// Returns -1 for an unknown GUID. A null GUID equals the empty first entry and so returns 0.
    /// </summary>
    public static int GetChapterIndexForPackGuid(string? guid) => Array.IndexOf(Inst.ChapterPackGuids, guid);

    /// <summary>
    /// Index 0 counts as found, since the first starter pack sits there.
    /// </summary>
    public static bool IsUnlockableShopProductBundle(string guid) =>
        GetStarterPackIndexForGuid(guid) >= 0 || GetChapterIndexForPackGuid(guid) >= 0;

    /// <summary>The hero's level; with the highest hero also what the difficulties add.</summary>
    public static int GetShopChestLevel(Member member)
    {
        var level = member.GetHighestHeroLevel(false);
        // Below the maximum hero level the difficulties play no part.
        if (level < Inst.MaxHeroLevel) return level;

        // Appending the skirmish difficulty gives Max an element even for a member without
        // dungeons.
        var difficulty = member.Dungeons
            .Select(dungeon => dungeon.GetDungeonLootDifficulty())
            .Append(member.GetSkirmishLootDifficulty())
            .Max();
        return level + GetBattleDifficultyLevelModifier(difficulty);
    }

    /// <summary>The level of something that is made for a hero, as far as its rarity allows.</summary>
    public static int LimitLevel(int heroLevel, int rarity) => Math.Clamp(heroLevel, 1, Inst.CollectableMaxLevelPerRarity[rarity]);

    /// <returns><see cref="ShopMajorCategory.Count"/> when the shop does not list the category.</returns>
    public ShopMajorCategory GetMajorCategoryForMinorCategory(ShopMinorCategory minor)
    {
        // The row's position is cast to the major category, so the rows of ShopSubCategory must
        // keep the order of that enum: DailyDeals is found in row 2 and becomes the category with
        // value 2. A minor category listed in two rows would resolve to the first.
        var major = Array.FindIndex(ShopSubCategory, minors => minors.Contains(minor));
        return major < 0 ? ShopMajorCategory.Count : (ShopMajorCategory)major;
    }

    /// <summary>
    /// The flag counts on the PC platform only; elsewhere the result is false whatever its value.
    /// </summary>
    public bool AreIAPsDisabled() => GameServices.Platform.Type == PlatformType.PC && DisableIAPsSteam;
}
