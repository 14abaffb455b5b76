namespace Ostrevan;

internal static partial class ResourceCatalogue
{
    static readonly ResourceTypeRow[] Shared =
    [
        new("Kingdom", typeof(KingdomResource))
        {
            Single = true,
            Ints = """
                AppliedKingdomPatches0 BazaarDeal0 BazaarDeal1 BazaarDeal2 BazaarDeal3 BazaarDeal4 BazaarDeal5
                BazaarDealTier BazaarDealVIP0 BazaarDealVIP1 BazaarPurchaseRewardPurchaseCount
                BazaarPurchaseRewardTier BazaarRecipe0PurchaseCount BazaarRecipe0Tier BazaarRecipe1PurchaseCount
                BazaarRecipe1Tier BazaarRecipe2PurchaseCount BazaarRecipe2Tier BazaarStockAmount
                BazaarTotalDailyPurchases ChapterBackgroundIndex Crests DefenseEnvironmentIndex Ingot IsInviteOnly
                KingdomDefenseHighestTier KingdomPlayStyle KingdomRankGlobalCached KingdomRankSeasonCached
                KingdomSettingsFlags MemberCountCached MinimumCitadelLevelRequirement MinimumHeroLevelRequirement
                WeeklyCrestRequirement
                """,
            Longs = """
                BazaarPurchaseLastRewardDate LastEditedKingdomMessageMemberId LastEditedKingdomNameMemberId
                LastEditedKingdomRankName0_0MemberId LastEditedKingdomRankName0_1MemberId
                LastEditedKingdomRankName1_0MemberId LastEditedKingdomRankName1_1MemberId
                LastEditedKingdomRankName2_0MemberId LastEditedKingdomRankName2_1MemberId
                LastEditedKingdomRankName3_0MemberId LastEditedKingdomRankName3_1MemberId
                LastEditedRecruitMessageMemberId LastEditedTitlesMemberId LastResetDate LeaderMemberId
                LoginMessageDate
                """,
            Strings = """
                BazaarRecipe0 BazaarRecipe1 BazaarRecipe2 KingdomRankName0_0 KingdomRankName0_1 KingdomRankName1_0
                KingdomRankName1_1 KingdomRankName2_0 KingdomRankName2_1 KingdomRankName3_0 KingdomRankName3_1
                LoginMessage LoginMessageAuthor Name RecruitmentMessage TaskId0 TaskId1 TaskId2 TaskId3
                """,
            Children = """
                DailyDeal KingdomActivity KingdomDefenseProgressKingdom KingdomMemberSeasonData KingdomWeeklyData
                TitleMasterOfArms TitleMasterOfCoin TitleMasterOfCrests
                """,
        },
        new("KingdomDefenseProgressKingdom", typeof(KingdomDefenseProgressResourceKingdom))
        {
            Ints = "Active BossCharacterId BossRemainingLife DefenseId SpiritShieldActive TargetLife Tier",
            Longs = "EndDate MvpMemberId PreviousProgressResourceId StartDate",
            Strings = "MvpName",
            Children = "KingdomDefenseProgressMember",
        },
        new("KingdomDefenseProgressMember", typeof(KingdomDefenseProgressResourceMember))
        {
            Ints = "DamageDealt DefenseId Energy",
            Longs = "KingdomDefenseProgressResourceId MemberId",
            Strings = "Name",
        },
        new("KingdomActivity", typeof(KingdomActivityResource))
        {
            Ints = "ActivityType",
            Longs = "Date",
            Strings = "ActivityLogParameters",
        },
        new("KingdomMemberSeasonData", typeof(KingdomMemberSeasonDataResource))
        {
            Ints = "Crests SeasonId",
            Longs = "MemberId",
        },
        new("LiveEventProgress", typeof(LiveEventProgressResource), "LiveEventProgress")
        {
            Ints = """
                Active BattleTier BattlesWon CollectedRewardTier Completed Difficulty Energy EnergyMax Rank
                RemainingLife RewardTier Score ShopPurchaseCount Tier UncollectedRewardTier
                """,
            Longs = "ActiveHeroId JoinDate LastResetDate LiveEventId",
        },
        new("SeasonProgress", typeof(SeasonProgressResource), "SeasonProgress")
        {
            Ints = """
                Active BankToken Coin Completed Energy EnergyMax Food Gem Ore SeasonCurrency SeasonId SkirmishRand
                """,
            Longs = "JoinDate LastResetDate",
            Strings = "FileBase",
            Children = "BattlePass",
        },
        new("HolidayEventProgress", typeof(HolidayEventProgressResource), "HolidayEventProgress")
        {
            Ints = "CollectedDailyFlags0 CollectedFlags0 Completed HolidayEventId",
            Longs = "JoinDate TaskResourceId",
        },
        new("TourneyProgress", typeof(TourneyProgressResource), "TourneyProgress")
        {
            Ints = """
                Active BattlesFought CollectedRewardTier Completed Energy Rank TotalPoints TourneyBestPoints0
                TourneyBestPoints1 TourneyBestPoints2 TourneyBestPoints3 TourneyBestPoints4 TourneyBestPoints5
                TourneyBestPoints6 TourneyBestPoints7 TourneyBestPoints8 TourneyBestPoints9
                TourneyBestPointsResultFlags TourneyLeague TourneyType TrophiesEarned TrophiesInitial WinStreak
                """,
            Longs = "JoinDate LastResetDate OpponentMemberId TourneyId",
            LongArrays = "PossibleOpponentMemberIds",
            Children = "TourneyBattleResultHistory TourneyBattleResultTop TourneyStats",
        },
        new("TourneyBattleResultHistory", typeof(TourneyBattleResultResource), "TourneyBattleResultHistory")
        {
            Ints = """
                HeroPowerLevel IsDefense IsVictory TourneyScore TourneyScoreBase TourneyScoreBonusPercentage
                TrophiesEarned
                """,
            Longs = "Date MemberId TourneyLeaderboardEntryId",
            Strings = "Name",
        },
        new("TourneyBattleResultTop", typeof(TourneyBattleResultResource))
        {
            Ints = """
                HeroPowerLevel IsDefense IsVictory TourneyScore TourneyScoreBase TourneyScoreBonusPercentage
                TrophiesEarned
                """,
            Longs = "Date MemberId TourneyLeaderboardEntryId",
            Strings = "Name",
        },
        new("KingdomWeeklyData", typeof(KingdomWeeklyDataResource))
        {
            Ints = "Crests Tier",
            Longs = "Date",
        },
        new("MemberWeeklyData", typeof(MemberWeeklyDataResource))
        {
            Ints = "BazaarPurchases Crests Ingot IngotRewardFlags KingdomRewardFlags",
            Longs = "Date",
        },
        new("MemberWeeklyRemoteData", typeof(MemberWeeklyRemoteDataResource))
        {
            Ints = "KingdomRewardFlags",
            Longs = "Date",
        },
        new("MemberFourWeeklyData", typeof(MemberFourWeeklyDataResource))
        {
            Ints = "KingdomBazaarRewardFlags",
            Longs = "Date",
        },
        new("InterstitialsViewed", typeof(InterstitialViewedResource))
        {
            Ints = "InterstitialId",
            Longs = "EndDate",
        },
        new("InterstitialsQueued", typeof(InterstitialViewedResource))
        {
            Ints = "InterstitialId",
            Longs = "EndDate",
        },
        new("TourneyStats", typeof(TourneyStatsResource))
        {
            Ints = """
                AttackBattles AttackDefeats AttackTrophies AttackVictories DefenseBattles DefenseDefeats
                DefenseTrophies DefenseVictories TotalPoints
                """,
        },
        new("TourneyStatsElite", typeof(TourneyStatsResource))
        {
            Ints = """
                AttackBattles AttackDefeats AttackTrophies AttackVictories DefenseBattles DefenseDefeats
                DefenseTrophies DefenseVictories TotalPoints
                """,
        },
        new("TourneyStatsOpen", typeof(TourneyStatsResource))
        {
            Ints = """
                AttackBattles AttackDefeats AttackTrophies AttackVictories DefenseBattles DefenseDefeats
                DefenseTrophies DefenseVictories TotalPoints
                """,
        },
        new("TourneyStatsRestricted", typeof(TourneyStatsResource))
        {
            Ints = """
                AttackBattles AttackDefeats AttackTrophies AttackVictories DefenseBattles DefenseDefeats
                DefenseTrophies DefenseVictories TotalPoints
                """,
        },
    ];
}
