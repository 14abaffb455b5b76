using Ostrevan.Server.Social;
using static Ostrevan.Kingdom;

namespace Ostrevan.Server.Samples;

/// <summary>The kingdom of the sample account, as its room tells of it.</summary>
public static class SampleKingdom
{
    const int FirstMember = 1_001, Heroes = 18;

    static readonly string[] names =
    [
        "Old Pim", "Maud", "Cobb", "Orla", "Olwen", "Rook", "Peg", "Hester", "Wat", "Marigold", "Odo", "Tib", "Nettle", "Mungo", "Kelda",
        "Larkin", "Fitch", "Gudrun", "Iver", "Knut", "Linnet", "Lovage", "Nib", "Oswin", "Parsnip", "Bix", "Brindle", "Burdock", "Cress",
    ];

    /// <param name="count">Members, the player included. Up to 30.</param>
    public static KingdomRoomInfo DescribeRoom(ServerContent content, Member member, int count = 12)
    {
        var (recipes, now, kingdom) = (new Recipes(content), member.GetDate(), SampleAccounts.CreateKingdom(content));
        kingdom.ApplyChangeSet(ChangeSet.Of(now,
            [new ChangeIntSet("MemberCountCached", count), new ChangeLongSet("LastResetDate", GameVariables.GetLastDailyReset(now))]));
        var tier = kingdom.GetActiveKingdomDefenseProgress()!.Tier;
        return new KingdomRoomInfo
        {
            Kingdom = kingdom, CurrentAllTimeRank = 211, CurrentSeasonRank = 38,
            MemberInfos = [new KingdomMemberInfo(member, now), .. names.Take(count - 1).Select((name, place) => Meet(name, place, now))],
            BazaarTierRewardRecipes =
            [
                .. Enumerable.Range(0, GameVariables.Inst.GetMaxBazaarPurchaseTier())
                    .Select(step => recipes.ChangesOf(GameVariables.Inst.GetBazaarDailyPurchaseRewardRecipeName(step))[0]),
            ],
            NextCrestRewardRecipe = recipes.ByName[KingdomCrests.RewardOf(kingdom.GetWeeklyKingdomCrestRewardTier(kingdom.LastResetDate))],
            KingdomDefenseRewardRecipes = FindRewards(isWon: true), KingdomDefenseFailedRewardRecipes = FindRewards(isWon: false),
        };

        ResourceRecipe[] FindRewards(bool isWon) =>
            [.. Enumerable.Range(0, (int)DefenseRank.Count).Select(rank => recipes.ByName[KingdomDefenses.RewardOf(tier, (DefenseRank)rank, isWon)])];
    }

    /// <summary>Nobody has been there for as long as the last ones.</summary>
    static KingdomMemberInfo Meet(string name, int place, long now) => new()
    {
        MemberId = FirstMember + place, Name = name, HeroCharacterId = place * 5 % Heroes, HeroSkinId = -1, HeroLevel = 40 - place,
        KingdomRank = place switch { 0 => 3, 1 => 2, < 5 => 1, _ => 0 }, CitadelLevel = 20 - place / 2, CrestsWeekly = place * 37 % 160,
        IngotsWeekly = place % 4 * 5, LastSeenDate = now - (place % 9 == 8 ? 40 * 86_400 : place * 3_600),
    };
}
