namespace Ostrevan;

/// <summary>Every name of the account tree that has a hash, each list in ascending ordinal order. Client and server
/// know types and fields by the hashes of exactly these names, so a renamed one is a new one.</summary>
internal static class ResourceNames
{
    /// <summary>Steps of a path that stand for whatever is active on the account.</summary>
    public static readonly string[] Placeholders = ResourceTypeRow.Names("""
        %ActiveAdventure% %ActiveHero% %ActiveLiveEvent% %ActiveSeason% %ActiveTourney%
        """);

    public static readonly string[] Types = ResourceTypeRow.Names("""
        AdventureEventProgress AdventureNodeStepProgressMerchant AdventureProgress AdventureSeasonProgress BattlePass
        BonusReward DailyBattle DailyDeal Dungeon GoalsBonusStats Hero HolidayEventProgress HotFix InterstitialsQueued
        InterstitialsViewed Item Kingdom KingdomActivity KingdomMemberSeasonData KingdomWeeklyData LiveEventProgress
        Loadout Mail MemberFourWeeklyData MemberWeeklyData MemberWeeklyRemoteData MerchantVaultProgress Minion
        Portrait ProfessionQuestProgress Root SeasonProgress SingleBattle Spell Task TaskIdGroup Timer
        TourneyBattleResultHistory TourneyBattleResultTop TourneyProgress TourneyStats TourneyStatsElite
        TourneyStatsOpen TourneyStatsRestricted
        """);

    public static readonly string[] Fields = ResourceTypeRow.Names("""
        AbilityLuaAddress Accessory0 Accessory1 Accessory2 Accessory3 Accessory4 AccountDeletionDate AccountFlags
        AccountFlags0 AccountFlags1 Active ActiveDifficulty ActiveHeroId ActiveLoadoutId ActivityLogParameters
        ActivityType AdventureCurrency AdventureCurrency0 AdventureCurrency1 AdventureCurrency2 AdventureId
        AnalyticsId AnalyticsSessionId AncientCoin AncientCoinDaily AppliedAccountPatches AppliedAccountPatches0
        AppliedAccountPatches1 AppliedKingdomPatches0 Armor0 Armor1 Armor2 Armor3 Armor4 Armorer Artisan AttackBattles
        AttackDefeats AttackTrophies AttackVictories Attribute0 Attribute1 Attribute2 Attribute3

        BackgroundAddress BanExpires BanPublicReason BankToken Bard BattleId BattleIndex BattlePass BattlePassType
        BattleTier BattleType BattlesFought BattlesWon BazaarDeal0 BazaarDeal0PurchaseCount BazaarDeal1
        BazaarDeal1PurchaseCount BazaarDeal2 BazaarDeal2PurchaseCount BazaarDeal3 BazaarDeal3PurchaseCount BazaarDeal4
        BazaarDeal4PurchaseCount BazaarDeal5 BazaarDeal5PurchaseCount BazaarDealTier BazaarDealVIP0
        BazaarDealVIP0PurchaseCount BazaarDealVIP1 BazaarDealVIP1PurchaseCount BazaarPurchaseLastRewardDate
        BazaarPurchaseRewardPurchaseCount BazaarPurchaseRewardTier BazaarPurchases BazaarRecipe0
        BazaarRecipe0PurchaseCount BazaarRecipe0Tier BazaarRecipe1 BazaarRecipe1PurchaseCount BazaarRecipe1Tier
        BazaarRecipe2 BazaarRecipe2PurchaseCount BazaarRecipe2Tier BazaarStockAmount BazaarTotalDailyPurchases
        BlockedMember BlockedMemberName Body BodyValues BodyValuesArray BonusResourceChanges BossCharacterId
        BossRemainingLife BountyToken

        Capacity ChapterBackgroundIndex ChapterHighestCompleted ChapterHighestUnlocked ChapterId CharacterId
        Chat_BanExpires Chat_BanPublicReason Chat_GlobalChatRoomUniqueId Chat_JoinGlobalChat Chat_JoinKingdomChat
        ChestKey0 ChestKey1 ChestKey2 ChestKey3 ChestKey4 ChestRegular ChestResourceId ChestStory ChestType ChooseItem
        Citadel CitadelResetDate Coin CoinBonus CollectDate CollectableResourceId CollectableSpell0 CollectableSpell1
        CollectableSpell2 CollectableSpell3 CollectableSpell4 Collected CollectedDailyFlags CollectedDailyFlags0
        CollectedDailyRewards CollectedFlags CollectedFlags0 CollectedFlags1 CollectedFlagsDoubled0
        CollectedFlagsDoubled1 CollectedFlagsPremium CollectedFlagsPremium0 CollectedFlagsPremium1
        CollectedFlagsPremiumDoubled0 CollectedFlagsPremiumDoubled1 CollectedFreebies0 CollectedRewardTier Companion
        Completed CompletedNodes0 CompletedNodes1 CompletedTaskContext_Goals_Battle0
        CompletedTaskContext_Goals_Battle1 CompletedTaskContext_Goals_Collection0
        CompletedTaskContext_Goals_Collection1 CompletedTaskContext_Goals_Heroes0 CompletedTaskContext_Goals_Heroes1
        CompletedTaskContext_Goals_Heroes2 CompletedTaskContext_Goals_Progress0 CompletedTaskContext_Goals_Progress1
        CompletedTutorials0 CompletedTutorials1 CompletedTutorials2 CompletedTutorials3 CompletedTutorials4 Context
        CostAmount CostResource Count CreateDate Crests Crown CrownAmazon CrownApple CrownGoogle CrownMicrosoft
        CrownNintendo CrownSony CrownSubscriptionDays CrownValve Crystal_Armorer Crystal_Artisan Crystal_Bard
        Crystal_Dragon Crystal_Fae Crystal_Farmer Crystal_Follower Crystal_Guard Crystal_Hunter Crystal_Locksmith
        Crystal_Mage Crystal_Merchant Crystal_Miner Crystal_Runesmith Crystal_Seneschal Crystal_Stablemaster
        Crystal_Weaponsmith CurrentNodeId CurrentRarity CurrentStepIndex

        DailyBattle DailyBattleId DailyBattleSlotIndex DailyBattleState DailyBountyId0 DailyBountyId1 DailyBountyId2
        DailyBountyId3 DailyBountyPurchaseCount DailyDeal0 DailyDeal1 DailyDeal2 DailyDeal3 DailyDeal4 DailyDeal5
        DailyDealId DailyDealIndex DailyDealPurchasedFlags DailyDealRefreshCount DailyDealVIP0 DailyDealVIP1
        DailyDealVIP2 DailyLoginBrokenStreak DailyLoginFreezeDate DailyLoginRewardCached DailyLoginRewardDayIndex
        DailyLoginRewardWeekIndex DailyLoginStreak DailyLoginStreakBest DailyLoginStreakDate DamageDealt DarkSkill0
        DarkSkill1 DarkSkill2 Date DateOffset DefenseBattles DefenseDefeats DefenseEnvironmentIndex DefenseId
        DefenseSkill0 DefenseSkill1 DefenseSkill2 DefenseTrophies DefenseVictories Difficulty DifficultyChallenges
        DifficultyHighestCompleted DifficultyHighestUnlocked DifficultyMaxCompletedSkirmish DisplayCharacterAddress
        DisplaysRemaining DisplaysTotal Dragon DrawnAttribute0 DrawnAttribute1 DrawnAttribute2 DrawnAttribute3 DrawnElement
        Dungeon DungeonChapterId DungeonMark0 DungeonMark1 DungeonMark2 DungeonMark3 DungeonMark4

        Element Element_00 Element_01 Element_02 Element_03 Element_04 EmojiPacksOwned EmojiPacksOwned0 EndDate
        EnemiesDefeated0 EnemiesDefeated1 EnemiesDefeated2 EnemiesDefeated3 EnemiesDefeated4 EnemiesDefeated5
        EnemiesDefeated6 EnemiesDefeated7 EnemiesDefeated8 EnemiesDefeated9 EnemyId Energy EnergyMax EnvironmentId
        EquipSlotTypeArtefact1 EquipSlotTypeArtefact2 EquipSlotTypeArtefact3 EquipSlotTypeBelt EquipSlotTypeBoots
        EquipSlotTypeChestpiece EquipSlotTypeGloves EquipSlotTypeHelm EquipSlotTypeNecklace EquipSlotTypePants
        EquipSlotTypeRing1 EquipSlotTypeRing2 EquipSlotTypeShield EquipSlotTypeShoulderplates EquipSlotTypeWeapon
        EquippedMinion0 EquippedMinion1 EssenceDark EssenceFire EssenceIce EssenceLight EssencePoison EventId
        EventScoreDungeon EventScoreKingdomRaid EventScoreSiege Experience

        Fae FaeGreaterGift FaeLesserGift FaeMajorGift FaeMinorGift FaeSuperiorGift Farmer FavouriteBattleMode FileBase
        FireSkill0 FireSkill1 FireSkill2 Flags FluxEpic FluxLegendary FluxRare FollowerId Food FoundLevel

        Gem Gender GivenFrom GivenRarities GivenTo GlobalId GlobalMailId Glyph GlyphAccessory GlyphArmor GlyphMinion GlyphSpell
        GlyphWeapon Guard

        HeroPowerLevel HeroSlots HighestCitadelLevel HighestHeroLevel HolidayEventId Honor Horns HotFixId HuntId
        HuntProgress HuntRand0 HuntRand1 Hunter

        IceSkill0 IceSkill1 IceSkill2 Ingot IngotRewardFlags InterstitialId InviteId InviteType IsDefense IsEmpowered
        IsInviteOnly IsVictory IsVip ItemId

        JoinDate

        KingdomAnnouncementCached KingdomBazaarRewardFlags KingdomDefenseHighestTier KingdomDefenseProgressKingdom
        KingdomDefenseProgressMember KingdomDefenseProgressResourceId KingdomDefense_Gold KingdomDefense_Silver
        KingdomFlags KingdomId KingdomJoinDate KingdomNameCached KingdomNotificationFlags KingdomPlayStyle KingdomRank
        KingdomRankGlobalCached KingdomRankName0_0 KingdomRankName0_1 KingdomRankName1_0 KingdomRankName1_1
        KingdomRankName2_0 KingdomRankName2_1 KingdomRankName3_0 KingdomRankName3_1 KingdomRankNameType
        KingdomRankSeasonCached KingdomRewardFlags KingdomSettingsFlags

        LastEditedKingdomMessageMemberId LastEditedKingdomNameMemberId LastEditedKingdomRankName0_0MemberId
        LastEditedKingdomRankName0_1MemberId LastEditedKingdomRankName1_0MemberId LastEditedKingdomRankName1_1MemberId
        LastEditedKingdomRankName2_0MemberId LastEditedKingdomRankName2_1MemberId LastEditedKingdomRankName3_0MemberId
        LastEditedKingdomRankName3_1MemberId LastEditedRecruitMessageMemberId LastEditedTitlesMemberId
        LastNameChangeDate LastResetDate LastSeenDate LastSeenDate_Android LastSeenDate_PC LastSeenDate_PS4
        LastSeenDate_PS5 LastSeenDate_Switch LastSeenDate_XboxOne LastSeenDate_XboxSeries LastSeenDate_iOS
        LastSeenDevicePlatform LastSeenLanguage LastSeenVersion LeaderMemberId Level LightSkill0 LightSkill1 LightSkill2
        LiveEventId LocalizationCode Locksmith LoginMessage LoginMessageAuthor LoginMessageDate LootTicketDungeon
        LootTicketSkirmish

        Mage MailType MainHeroId Mark0 Mark1 Mark2 Mark3 Mark4 MarkId Masteries MedalDungeon MedalKingdomRaid
        MedalSiege MemberCountCached MemberId MemberName Merchant MerchantVaultProgress Miner
        MinimumCitadelLevelRequirement MinimumHeroLevelRequirement Minion0 Minion1 Minion2 Minion3 Minion4 MinionId
        MinionMission MinionResourceId MinionResourceIds Mission Modifier Modifiers ModifiersPermanent MvpMemberId
        MvpName

        Name NameCode NewsChecksum NewsNew NextDisplayDate NodeId NpcStanding

        OffenseSkill0 OffenseSkill1 OffenseSkill2 Offer OfferId OfferSeenDate OpenButtonText OpponentMemberId Ore

        PartIndex PhobiaFirstEncounterFlags PhobiaFirstEncounterFlags0 PhobiaSettings Platform PlatformBlockedByMember
        PlatformBlockedMember PlatformUserId PlatformUserName PoisonSkill0 PoisonSkill1 PoisonSkill2 PopupInterval
        PortraitFrameIndex PortraitFramesOwned PortraitFramesOwned0 PortraitId PossibleOpponentMemberIds PotionHealth
        Power PreferredGameplayType PreviousProgressResourceId Priority ProductGuid Profession ProfessionQuestProgress
        ProgressFlags ProgressFlagsHighestCompleted PrologueStepIndex PurchaseCount PurchaseDate Push_Device
        Push_Device_Adventure Push_Device_DailyOffer Push_Device_Events Push_Device_Follower Push_Device_InGameMail
        Push_Device_Inactivity Push_Device_Kingdom Push_Device_KingdomChat Push_Device_Minion Push_Device_QuestPass
        Push_Device_Season Push_Device_Social Push_Device_SpecialOffer Push_Device_Tourney Push_Email
        Push_Email_Adventure Push_Email_DailyOffer Push_Email_Events Push_Email_Follower Push_Email_InGameMail
        Push_Email_Inactivity Push_Email_Kingdom Push_Email_KingdomChat Push_Email_Minion Push_Email_QuestPass
        Push_Email_Season Push_Email_Social Push_Email_SpecialOffer Push_Email_Tourney

        QuestId QuestProgress

        Rank Rarity RateUsFlags0 RateUsLastDate RateUsTriggerCount RecipeName RecruitmentMessage Relic0 Relic1 Relic2
        Relic3 Relic3_01 Relic3_02 Relic3_03 Relic3_04 Relic3_05 Relic3_06 Relic3_07 Relic3_08 Relic3_09 Relic3_10
        Relic3_11 Relic3_12 Relic3_13 Relic3_14 Relic3_15 Relic3_16 Relic3_17 Relic3_18 Relic3_19 Relic3_20 Relic3_21
        Relic3_22 Relic3_23 Relic3_24 Relic3_25 Relic_01_00 Relic_01_01 Relic_01_02 Relic_01_03 Relic_02_00
        Relic_02_01 Relic_02_02 Relic_02_03 Relic_03_00 Relic_03_01 Relic_03_02 Relic_03_03 Relic_04_00 Relic_04_01
        Relic_04_02 Relic_04_03 Relic_05_00 Relic_05_01 Relic_05_02 Relic_05_03 Relic_06_00 Relic_06_01 Relic_06_02
        Relic_06_03 Relic_07_00 Relic_07_01 Relic_07_02 Relic_07_03 Relic_08_00 Relic_08_01 Relic_08_02 Relic_08_03
        Relic_09_00 Relic_09_01 Relic_09_02 Relic_09_03 Relic_10_00 Relic_10_01 Relic_10_02 Relic_10_03 Relic_11_00
        Relic_11_01 Relic_11_02 Relic_11_03 Relic_12_00 Relic_12_01 Relic_12_02 Relic_12_03 Relic_13_00 Relic_13_01
        Relic_13_02 Relic_13_03 Relic_14_00 Relic_14_01 Relic_14_02 Relic_14_03 Relic_15_00 Relic_15_01 Relic_15_02
        Relic_15_03 Relic_16_00 Relic_16_01 Relic_16_02 Relic_16_03 Relic_17_00 Relic_17_01 Relic_17_02 Relic_17_03
        Relic_18_00 Relic_18_01 Relic_18_02 Relic_18_03 RemainingLife RemainingPurchases RequiredElements
        RequiredStats RequiresAttention ResourceChanges RestrictedPlatforms Reward RewardAmount RewardCollected
        RewardHash RewardResource RewardTier RewardType RewardedNodes0 RewardedNodes1 Rune0 Rune1 Rune2 Rune2_00
        Rune2_01 Rune2_02 Rune2_03 Rune2_04 Rune3 Rune3_00 Rune3_01 Rune3_02 Rune3_03 Rune3_04 Rune4 Rune4_00 Rune4_01
        Rune4_02 Rune4_03 Rune4_04 RuneItem RuneMinion RuneSpell Runesmith

        Score Scroll0 Scroll1 Scroll2 Scroll2_00 Scroll2_01 Scroll2_02 Scroll2_03 Scroll2_04 Scroll3 Scroll3_00
        Scroll3_01 Scroll3_02 Scroll3_03 Scroll3_04 Scroll4 Scroll4_00 Scroll4_01 Scroll4_02 Scroll4_03 Scroll4_04
        SeasonBooster SeasonCurrency SeasonId SeasonPassOwned0 SeasonPassOwned1 SeasonQuestProgress Sender Seneschal
        Shard Shard0 Shard1 Shard2 Shard3 Shard4 ShardAccessory ShardAccessory0 ShardAccessory1 ShardAccessory2 ShardAccessory3
        ShardAccessory4 ShardArmor ShardArmor0 ShardArmor1 ShardArmor2 ShardArmor3 ShardArmor4 ShardMinion
        ShardMinion0 ShardMinion1 ShardMinion2 ShardMinion3 ShardMinion4 ShardSpell ShardSpell0 ShardSpell1
        ShardSpell2 ShardSpell3 ShardSpell4 ShardWeapon ShardWeapon0 ShardWeapon1 ShardWeapon2 ShardWeapon3
        ShardWeapon4 ShopOfferEndDate ShopOfferId ShopOfferStartDate ShopProduct ShopProductChoice ShopPurchaseCount
        ShowLootBoxes ShowVipBadge SideQuestProgress SingleBattle SkinGroup SkinId SkinsOwned_Assassin_Female
        SkinsOwned_Assassin_Female0 SkinsOwned_Assassin_Male SkinsOwned_Assassin_Male0 SkinsOwned_Berserker_Female
        SkinsOwned_Berserker_Female0 SkinsOwned_Berserker_Male SkinsOwned_Berserker_Male0 SkinsOwned_Inquisitor_Golem
        SkinsOwned_Inquisitor_Golem0 SkinsOwned_Inquisitor_Male SkinsOwned_Inquisitor_Male0
        SkinsOwned_Mercenary_Female SkinsOwned_Mercenary_Female0 SkinsOwned_Mercenary_Male SkinsOwned_Mercenary_Male0
        SkinsOwned_Necromancer_Female SkinsOwned_Necromancer_Female0 SkinsOwned_Necromancer_Male
        SkinsOwned_Necromancer_Male0 SkinsOwned_Paladin_Female SkinsOwned_Paladin_Female0 SkinsOwned_Paladin_Male
        SkinsOwned_Paladin_Male0 SkinsOwned_Shaman_Female SkinsOwned_Shaman_Female0 SkinsOwned_Shaman_Male
        SkinsOwned_Shaman_Male0 SkinsOwned_Warlock_Female SkinsOwned_Warlock_Female0 SkinsOwned_Warlock_Male
        SkinsOwned_Warlock_Male0 SkinsOwned_Witch_Female SkinsOwned_Witch_Female0 SkinsOwned_Witch_Male
        SkinsOwned_Witch_Male0 SkirmishDifficulty SkirmishMaxDifficulty SkirmishRand SlotIndex Speed Spell0 Spell1
        Spell2 Spell3 SpellId SpellUltimate SpiritShieldActive Stablemaster StartDate StartPopupDelayTime Status
        StepIndex

        TargetLife TaskId TaskId0 TaskId1 TaskId2 TaskId3 TaskResourceId Tier Timer TimesCraftedGearSlots
        TimesCraftedMinionSlots TimesCraftedSpellSlots Title TitleMasterOfArms TitleMasterOfCoin TitleMasterOfCrests
        TitleValues TotalPoints TourneyBestPoints0 TourneyBestPoints1 TourneyBestPoints2 TourneyBestPoints3
        TourneyBestPoints4 TourneyBestPoints5 TourneyBestPoints6 TourneyBestPoints7 TourneyBestPoints8
        TourneyBestPoints9 TourneyBestPointsResultFlags TourneyId TourneyLeaderboardEntryId TourneyLeague TourneyScore
        TourneyScoreBase TourneyScoreBonusPercentage TourneyScoreRecorded TourneyType TrophiesEarned TrophiesInitial

        UncollectedRewardTier UniqueItemSeen0 UniqueItemSeen1 UniqueItemSeen2 UniqueItemSeen3 UniqueItemSeen4
        UniqueItemSeen5 UniqueItemSeen6 UniqueItemSeen7 UniqueMinionSeen0 UniqueMinionSeen1 UniqueMinionSeen2
        UniqueMinionSeen3 UniqueSpellSeen0 UniqueSpellSeen1 UniqueSpellSeen10 UniqueSpellSeen11 UniqueSpellSeen12
        UniqueSpellSeen13 UniqueSpellSeen14 UniqueSpellSeen15 UniqueSpellSeen2 UniqueSpellSeen3 UniqueSpellSeen4
        UniqueSpellSeen5 UniqueSpellSeen6 UniqueSpellSeen7 UniqueSpellSeen8 UniqueSpellSeen9 UnlimitedEnergy
        UnlockedDifficulty

        Value VaultCapacityGearType VaultCapacityMinion VaultCapacitySpell VersusBattleCount VersusBattleVictories
        VersusBestRank VersusEliteTourneyCount VersusEliteTourneyPoints VersusEliteTourneyTrophies
        VersusOpenTourneyCount VersusOpenTourneyPoints VersusOpenTourneyTrophies VersusRestrictedTourneyCount
        VersusRestrictedTourneyPoints VersusRestrictedTourneyTrophies VipDay VipExperience VipGracePeriod
        VipRewardsCollectedDay VipTotalDays Vitality

        Weapon0 Weapon1 Weapon2 Weapon3 Weapon4 Weaponsmith WeeklyCrestRequirement WinStreak
        """);
}
