using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// Maps, the citadel, kingdoms, events, tutorials and chat.
public static partial class AssetAddressUtility
{
    public static string EnvironmentScene(int environmentId) => $"SCN_ENV_{environmentId:0000}";
    public static string EnvironmentPreview(int environmentId) => $"EnvironmentPreview_{environmentId:0000}";
    public static string EnvironmentRenders(int environmentId) => EnvironmentRenderBackground(environmentId);
    public static string DungeonBackground(int chapterIndex) => AssetAddressConstants.DungeonBackground(chapterIndex);
    public static string SeasonBackground(string seasonFileBase) => AssetAddressConstants.SeasonBackground(seasonFileBase);
    public static string SeasonPassBackground(BattlePassType battlePassType) => $"Seasons/season_pass_bg_{(int)battlePassType:00}";
    public static string MapLitter(string? fileBase) => "PF_MapLitter_" + fileBase;
    public static string MapLitterIcon(string? fileBase) => "MapLitterPreview/" + fileBase;
    public static string WorldMapStepIcon(string? fileBase) => AtlasedSpriteAddress(SA_WorldMap, "node_step_" + Lower(fileBase));

    public static string ChallengeCustomIcon(BattleData.Type battleType) =>
        AtlasedSpriteAddress(SA_QuestMap, Lower(battleType) + "_custom");
    public static string ChallengeSkirmishIcon(int skirmishIndex) => AtlasedSpriteAddress(SA_QuestMap, $"skirmish_{skirmishIndex + 1}");
    public static string FavouritePlatformFriend() => ChallengeSkirmishIcon(1);
    public static string NodeChapterIcon(int chapterNumber) => AtlasedSpriteAddress(SA_QuestMap, $"mapicon_chapter_{chapterNumber}");
    public static string GetSkimishIcon() => AtlasedSpriteAddress(SA_QuestMap, "icon_skirmish");

    public static string GoalGroupIcon(string? fileBase) => LocalAtlasedSpriteAddress(SA_CitadelMenu, "icon_goalgroup_" + Lower(fileBase));
    public static string CitadelStatIcon(int skillGroup, int skillIndex) => CitadelStatIcon((CitadelSkillGroup)skillGroup, skillIndex);
    public static string CitadelStatIcon(CitadelSkillGroup skillGroup, int skillIndex) =>
        LocalAtlasedSpriteAddress(SA_CitadelMenu, $"icon_stat_{Lower(skillGroup)}_{skillIndex:00}");
    public static string CitadelFollowerPortrait(string? fileBase) => AtlasedSpriteAddress(SA_CitadelFollowers, Lower(fileBase));
    public static string CitadelFollowerPortraitFull(string? fileBase) =>
        AtlasedSpriteAddress(SA_CitadelFollowers, Lower(fileBase) + "_full");

    /// <summary>False when there is no such picture, so that the caller shows another one.</summary>
    public static bool CitadelFollowerReward(int followerHash, int data, out string iconAddress)
    {
        iconAddress = AtlasedSpriteAddress(SA_CitadelFollowersRewards, RewardUtility.GetIconName(followerHash, data) + "_small");
        return ClientAssetManager.Inst.DoesAssetExist<Sprite>(iconAddress);
    }

    public static string BuildingPanelPrefab(string? fileBase) => "Tavern/PF_Panel_Building_" + fileBase;
    public static string BuildingTradingMenu(string followerRole) => "Tavern/PF_Menu_FollowerTrading_" + followerRole;
    public static string BuildingCraftingMenu(string followerRole) => "Tavern/PF_Menu_FollowerCrafting_" + followerRole;
    public static string BuildingShopMenu(string followerRole) => "Tavern/PF_Menu_FollowerShop_" + followerRole;
    public static string TradeRecipeIcon(string followerType, string tradeRecipeName) =>
        AtlasedSpriteAddress("SA_Trading" + followerType, tradeRecipeName);

    public static string KingdomQualitySetting(string qualityBase, bool enabled) =>
        Kingdom($"quality_{qualityBase}{(enabled ? "" : "_disabled")}");
    public static string KingdomActivityIcon(int activityType) => KingdomActivityIcon((KingdomActivityType)activityType);
    public static string KingdomActivityIcon(KingdomActivityType activityType) => Kingdom("icon_activity_" + Lower(activityType));
    public static string KingdomRankIcon(int rank) => Kingdom($"icon_royalty_{rank}");
    public static string KingdomRankBadgeIcon(int rank) => Kingdom($"kingdom_rank_{rank}");
    public static string KingdomTreasuryIcons(string? fileBase) => Kingdom("icon_" + fileBase);
    public static string KingdomIcons(string? fileBase) => Kingdom(fileBase);

    public static string AchievementIcon(string? iconFileBase) => AtlasedSpriteAddress(SA_Achievements, iconFileBase);
    public static string AchievementIcon(int achievementIndex) => AchievementIcon($"achievement_{achievementIndex:000}");
    public static string AchievementIcon(AchievementID achievement) => AchievementIcon((int)achievement);
    public static string BountyFrame(int bountyTier) => BountyIcon($"bounty_{bountyTier}_edge");
    public static string BountyMedal(int bountyTier) => BountyIcon($"bounty_{bountyTier}_medal");
    public static string BountyIconFrame(int bountyTier) => BountyIcon($"bounty_{bountyTier}_frame");
    public static string BountyIcon(string? iconFileBase) => AtlasedSpriteAddress(SA_Bounties, iconFileBase);
    public static string BattlePassIcon(int tier) => AtlasedSpriteAddress(SA_BattlePass, $"icon_battlepass_{tier:00}");

    public static string PvPLeagueIcon(int leagueIndex) => Versus($"pvp_shield_{leagueIndex:00}");
    public static string PvPTourneyIcon(PvPTourneyData.TourneyType tourneyType) => Versus($"pvp_{Lower(tourneyType)}_tourney");
    public static string PvPTourneyTrophy(PvPTourneyData.TourneyType tourneyType, bool useLarge) =>
        Versus($"trophy_{Lower(tourneyType)}{(useLarge ? "_large" : "")}");
    public static string PvPTourneyBattleResult(bool victory) => Versus(victory ? "battle_victory" : "battle_defeat");
    public static string PvPTourneyBattleType(bool isDefence) => Versus(isDefence ? "battle_defense" : "battle_attack");

    public static string ChestKeyComboImage(int chestTier) => AtlasedSpriteAddress(SA_LiveEvents, $"chest{chestTier}_and_key");
    public static string LiveEventLoot(string lootBase) => AtlasedSpriteAddress(SA_LiveEvents, "icon_loottype_" + Lower(lootBase));
    public static string LiveEventLootFrame(int elementIndex) =>
        AtlasedSpriteAddress(SA_LiveEvents, $"icon_loottype_color{elementIndex + 1}");
    public static string LiveEventHowToPlay(LiveEventType liveEventType) => $"PF_Menu_LiveEvent_HowToPlay_{liveEventType}";

    public static string AdventurersGuideButton(Tutorials.Id tutorial) =>
        AtlasedSpriteAddress(SA_AdventurersGuide, "icon_" + Lower(tutorial));
    public static string HowToPlayMenu(Tutorials.Id tutorial) => $"PF_Menu_HowToPlay_{tutorial}";
    public static string PageTutorialInterstitial(Tutorials.Id tutorial) => $"Tutorial/PF_Menu_PagedTutorial_{tutorial}";

    /// <inheritdoc cref="HeroPortrait"/>
    public static string ChatPortraitImage(string? fileBase, int skinId = -1) =>
        AtlasedSpriteAddress(SA_Chat, "chat_" + Lower(Dress(fileBase, skinId)));
    public static string EmojiIcon(string? fileBase) => AtlasedSpriteAddress(SA_ChatEmojis, "icon_" + Lower(fileBase));
    public static string EmojiIcon(EmojiPackData.EmojiData emoji) => EmojiIcon(emoji.FileBase);
    public static string EmojiPackIcon(int packId) => AtlasedSpriteAddress(SA_ChatEmojiPacksOwned, $"emojipacksowned{packId:00}");
    public static string EmojiPackIcon(EmojiPackData pack) => EmojiPackIcon(pack.Id);
    public static string ReportIcon(ReportReason reason) => AtlasedSpriteAddress(SA_ButtonIcons, "report_" + Lower(reason));

    static string Kingdom(string? icon) => AtlasedSpriteAddress(SA_KingdomMenu, icon);
    static string Versus(string icon) => AtlasedSpriteAddress(SA_PvPMenu, icon);
}
