namespace Ostrevan;

internal static partial class ResourceCatalogue
{
    static readonly ResourceTypeRow[] Root =
    [
        new("Root", typeof(RootResource))
        {
            Single = true,
            Ints = """
                AccountFlags AccountFlags0 AccountFlags1 AncientCoin AncientCoinDaily AppliedAccountPatches
                AppliedAccountPatches0 AppliedAccountPatches1 BazaarDeal0PurchaseCount BazaarDeal1PurchaseCount
                BazaarDeal2PurchaseCount BazaarDeal3PurchaseCount BazaarDeal4PurchaseCount BazaarDeal5PurchaseCount
                BazaarDealVIP0PurchaseCount BazaarDealVIP1PurchaseCount BazaarPurchases BountyToken
                Chat_GlobalChatRoomUniqueId Chat_JoinGlobalChat Chat_JoinKingdomChat ChestKey0 ChestKey1 ChestKey2
                ChestKey3 ChestKey4 Coin CollectedFreebies0 CompletedTaskContext_Goals_Battle0
                CompletedTaskContext_Goals_Battle1 CompletedTaskContext_Goals_Collection0
                CompletedTaskContext_Goals_Collection1 CompletedTaskContext_Goals_Heroes0
                CompletedTaskContext_Goals_Heroes1 CompletedTaskContext_Goals_Heroes2
                CompletedTaskContext_Goals_Progress0 CompletedTaskContext_Goals_Progress1 CompletedTutorials0
                CompletedTutorials1 CompletedTutorials2 CompletedTutorials3 CompletedTutorials4 Crests Crown
                CrownAmazon CrownApple CrownGoogle CrownMicrosoft CrownNintendo CrownSony CrownSubscriptionDays
                CrownValve Crystal_Armorer Crystal_Artisan Crystal_Bard Crystal_Dragon Crystal_Fae Crystal_Farmer
                Crystal_Guard Crystal_Hunter Crystal_Locksmith Crystal_Mage Crystal_Merchant Crystal_Miner
                Crystal_Runesmith Crystal_Seneschal Crystal_Stablemaster Crystal_Weaponsmith DailyBountyPurchaseCount
                DailyDeal0 DailyDeal1 DailyDeal2 DailyDeal3 DailyDeal4 DailyDeal5 DailyDealPurchasedFlags
                DailyDealRefreshCount DailyDealVIP0 DailyDealVIP1 DailyDealVIP2 DailyLoginBrokenStreak
                DailyLoginRewardDayIndex DailyLoginRewardWeekIndex DailyLoginStreak DailyLoginStreakBest DateOffset
                Difficulty DifficultyChallenges DifficultyMaxCompletedSkirmish DungeonMark0 DungeonMark1 DungeonMark2
                DungeonMark3 DungeonMark4 EmojiPacksOwned0 EnemiesDefeated0 EnemiesDefeated1 EnemiesDefeated2
                EnemiesDefeated3 EnemiesDefeated4 EnemiesDefeated5 EnemiesDefeated6 EnemiesDefeated7 EnemiesDefeated8
                EnemiesDefeated9 EssenceDark EssenceFire EssenceIce EssenceLight EssencePoison FluxEpic FluxLegendary
                FluxRare Food Gem Glyph GlyphAccessory GlyphArmor GlyphMinion GlyphSpell GlyphWeapon HeroSlots
                HighestCitadelLevel HighestHeroLevel Honor KingdomFlags KingdomNotificationFlags KingdomRank
                KingdomRankNameType KingdomRewardFlags LastSeenDevicePlatform LastSeenLanguage LootTicketDungeon
                LootTicketSkirmish Mark0 Mark1 Mark2 Mark3 Mark4 MedalDungeon MedalKingdomRaid MedalSiege NewsNew Ore
                PhobiaFirstEncounterFlags PhobiaFirstEncounterFlags0 PortraitFrameIndex PortraitFramesOwned0
                PortraitId PotionHealth PreferredGameplayType PrologueStepIndex Push_Device Push_Device_Adventure
                Push_Device_DailyOffer Push_Device_Events Push_Device_Follower Push_Device_InGameMail
                Push_Device_Inactivity Push_Device_Kingdom Push_Device_KingdomChat Push_Device_Minion
                Push_Device_QuestPass Push_Device_Season Push_Device_Social Push_Device_SpecialOffer
                Push_Device_Tourney Push_Email Push_Email_Adventure Push_Email_DailyOffer Push_Email_Events
                Push_Email_Follower Push_Email_InGameMail Push_Email_Inactivity Push_Email_Kingdom
                Push_Email_KingdomChat Push_Email_Minion Push_Email_QuestPass Push_Email_Season Push_Email_Social
                Push_Email_SpecialOffer Push_Email_Tourney RateUsFlags0 RateUsTriggerCount Relic0 Relic1 Relic2
                Relic3_01 Relic3_02 Relic3_03 Relic3_04 Relic3_05 Relic3_06 Relic3_07 Relic3_08 Relic3_09 Relic3_10
                Relic3_11 Relic3_12 Relic3_13 Relic3_14 Relic3_15 Relic3_16 Relic3_17 Relic3_18 Relic3_19 Relic3_20
                Relic3_21 Relic3_22 Relic3_23 Relic3_24 Relic3_25 Relic_01_00 Relic_01_01 Relic_01_02 Relic_01_03
                Relic_02_00 Relic_02_01 Relic_02_02 Relic_02_03 Relic_03_00 Relic_03_01 Relic_03_02 Relic_03_03
                Relic_04_00 Relic_04_01 Relic_04_02 Relic_04_03 Relic_05_00 Relic_05_01 Relic_05_02 Relic_05_03
                Relic_06_00 Relic_06_01 Relic_06_02 Relic_06_03 Relic_07_00 Relic_07_01 Relic_07_02 Relic_07_03
                Relic_08_00 Relic_08_01 Relic_08_02 Relic_08_03 Relic_09_00 Relic_09_01 Relic_09_02 Relic_09_03
                Relic_10_00 Relic_10_01 Relic_10_02 Relic_10_03 Relic_11_00 Relic_11_01 Relic_11_02 Relic_11_03
                Relic_12_00 Relic_12_01 Relic_12_02 Relic_12_03 Relic_13_00 Relic_13_01 Relic_13_02 Relic_13_03
                Relic_14_00 Relic_14_01 Relic_14_02 Relic_14_03 Relic_15_00 Relic_15_01 Relic_15_02 Relic_15_03
                Relic_16_00 Relic_16_01 Relic_16_02 Relic_16_03 Relic_17_00 Relic_17_01 Relic_17_02 Relic_17_03
                Relic_18_00 Relic_18_01 Relic_18_02 Relic_18_03 Rune0 Rune1 Rune2_00 Rune2_01 Rune2_02 Rune2_03
                Rune2_04 Rune3_00 Rune3_01 Rune3_02 Rune3_03 Rune3_04 Rune4_00 Rune4_01 Rune4_02 Rune4_03 Rune4_04
                Scroll0 Scroll1 Scroll2_00 Scroll2_01 Scroll2_02 Scroll2_03 Scroll2_04 Scroll3_00 Scroll3_01
                Scroll3_02 Scroll3_03 Scroll3_04 Scroll4_00 Scroll4_01 Scroll4_02 Scroll4_03 Scroll4_04
                SeasonPassOwned0 SeasonPassOwned1 ShardAccessory ShardAccessory0 ShardAccessory1 ShardAccessory2 ShardAccessory3
                ShardAccessory4 ShardArmor ShardArmor0 ShardArmor1 ShardArmor2 ShardArmor3 ShardArmor4 ShardMinion
                ShardMinion0 ShardMinion1 ShardMinion2 ShardMinion3 ShardMinion4 ShardSpell ShardSpell0 ShardSpell1
                ShardSpell2 ShardSpell3 ShardSpell4 ShardWeapon ShardWeapon0 ShardWeapon1 ShardWeapon2 ShardWeapon3
                ShardWeapon4 ShowLootBoxes ShowVipBadge SkinsOwned_Assassin_Female0 SkinsOwned_Assassin_Male0
                SkinsOwned_Berserker_Female0 SkinsOwned_Berserker_Male0 SkinsOwned_Inquisitor_Golem0
                SkinsOwned_Inquisitor_Male0 SkinsOwned_Mercenary_Female0 SkinsOwned_Mercenary_Male0
                SkinsOwned_Necromancer_Female0 SkinsOwned_Necromancer_Male0 SkinsOwned_Paladin_Female0
                SkinsOwned_Paladin_Male0 SkinsOwned_Shaman_Female0 SkinsOwned_Shaman_Male0 SkinsOwned_Warlock_Female0
                SkinsOwned_Warlock_Male0 SkinsOwned_Witch_Female0 SkinsOwned_Witch_Male0 UniqueItemSeen0
                UniqueItemSeen1 UniqueItemSeen2 UniqueItemSeen3 UniqueItemSeen4 UniqueItemSeen5 UniqueItemSeen6
                UniqueItemSeen7 UniqueMinionSeen0 UniqueMinionSeen1 UniqueMinionSeen2 UniqueMinionSeen3
                UniqueSpellSeen0 UniqueSpellSeen1 UniqueSpellSeen10 UniqueSpellSeen11 UniqueSpellSeen12
                UniqueSpellSeen13 UniqueSpellSeen14 UniqueSpellSeen15 UniqueSpellSeen2 UniqueSpellSeen3
                UniqueSpellSeen4 UniqueSpellSeen5 UniqueSpellSeen6 UniqueSpellSeen7 UniqueSpellSeen8 UniqueSpellSeen9
                UnlockedDifficulty VaultCapacityGearType VaultCapacityMinion VaultCapacitySpell VersusBattleCount
                VersusBattleVictories VersusBestRank VersusEliteTourneyCount VersusEliteTourneyPoints
                VersusEliteTourneyTrophies VersusOpenTourneyCount VersusOpenTourneyPoints VersusOpenTourneyTrophies
                VersusRestrictedTourneyCount VersusRestrictedTourneyPoints VersusRestrictedTourneyTrophies VipDay
                VipExperience VipGracePeriod VipRewardsCollectedDay VipTotalDays
                """,
            IntArrays = "PhobiaSettings",
            Longs = """
                AccountDeletionDate BanExpires Chat_BanExpires CitadelResetDate CreateDate DailyBountyId0
                DailyBountyId1 DailyBountyId2 DailyBountyId3 DailyLoginFreezeDate DailyLoginStreakDate KingdomId
                KingdomJoinDate LastNameChangeDate LastResetDate LastSeenDate LastSeenDate_Android LastSeenDate_PC
                LastSeenDate_PS4 LastSeenDate_PS5 LastSeenDate_Switch LastSeenDate_XboxOne LastSeenDate_XboxSeries
                LastSeenDate_iOS MainHeroId NewsChecksum OfferSeenDate RateUsLastDate
                """,
            Strings = """
                AnalyticsId AnalyticsSessionId BanPublicReason Chat_BanPublicReason DailyLoginRewardCached
                KingdomAnnouncementCached KingdomNameCached LastSeenVersion MemberName NameCode PlatformUserId
                PlatformUserName
                """,
            Children = """
                AdventureEventProgress AdventureProgress AdventureSeasonProgress Armorer Artisan Bard BattlePass
                BlockedMember ChestRegular Citadel DailyBattle DailyDeal Dragon Dungeon Fae Farmer GoalsBonusStats
                Guard Hero HolidayEventProgress HotFix Hunter InterstitialsQueued InterstitialsViewed Item
                LiveEventProgress Locksmith Mage Mail MemberFourWeeklyData MemberWeeklyData MemberWeeklyRemoteData
                Merchant MerchantVaultProgress Miner Minion MinionMission Mission Offer PlatformBlockedByMember
                PlatformBlockedMember Portrait ProfessionQuestProgress Runesmith SeasonProgress SeasonQuestProgress
                Seneschal ShopProduct ShopProductChoice Spell Stablemaster Task TaskIdGroup TourneyProgress
                TourneyStatsElite TourneyStatsOpen TourneyStatsRestricted Weaponsmith
                """,
        },
    ];
}
