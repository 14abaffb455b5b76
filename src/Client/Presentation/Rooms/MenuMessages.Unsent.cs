namespace Ostrevan.Client;

// No menu sends these: where one needs the answer, it asks the room itself, with Ask. Rooms answer them to whoever knows their names.
// Those with a type of a feature's own stand with its other messages.
public static partial class MenuMessages
{
    // The account, settings and news.

    public static readonly MenuMessage<(string Email, string Password, int Language)> RegisterAccount = new("RegisterAccount");
    public static readonly MenuMessage<string> UnregisterAccount = new("UnregisterAccount");
    public static readonly MenuMessage<(string Email, string Password, int Language)> ChangeEmail = new("ChangeEmail");
    public static readonly MenuMessage<(string Wanted, string Current)> ChangePassword = new("ChangePassword");
    public static readonly MenuMessage<string> ResetPassword = new("ResetPassword");
    public static readonly MenuMessage<(string Email, string Password)> FindAccount = new("GetMemberRestoreInfo");
    public static readonly MenuMessage<(long MemberId, string Password)> FindCloudAccount = new(FindAccount.Name);
    public static readonly MenuMessage<(string Email, string Password)> RestoreAccount = new("RestoreAccount");
    public static readonly MenuMessage<(long CloudId, string Token)> RestoreCloudAccount = new(RestoreAccount.Name);
    public static readonly MenuMessage GetRegistration = new("SyncAccountInfo");
    public static readonly MenuMessage DeleteAccount = new("DeleteAccountRequest");
    public static readonly MenuMessage KeepAccount = new("DeleteAccountCancel");
    public static readonly MenuMessage<string> RenameMember = new("ChangeMemberName");
    public static readonly MenuMessage<bool> GetSupportId = new("GetSupportId");
    public static readonly MenuMessage UnlinkPlatform = new("UnlinkConsoleId");
    public static readonly MenuMessage<GameplayType> SetPreferredGameplay = new("SetPreferredGameplay");
    public static readonly MenuMessage<(PhobiaType Phobia, int Level)> ChangePhobiaSetting = new("ChangePhobiaSetting");
    public static readonly MenuMessage<PhobiaTypeFlag> RememberPhobia = new("SetPhobiaFirstEncounterFlag");
    public static readonly MenuMessage<int> GetNewsOf = new("GetNewsData");
    public static readonly MenuMessage GetNews = new(GetNewsOf.Name);
    public static readonly MenuMessage<int> SeeAnnouncement = new("SeenInstitial");

    // Live events.

    public static readonly MenuMessage<int> CollectLiveEventReward = new("LiveEvent_CollectRewards");
    public static readonly MenuMessage<string> BuyLiveEventProduct = new("LiveEvent_PurchaseProduct");

    // For developers, and for platforms that have a store of their own.

    public static readonly MenuMessage GetBenchmarkList = new("GetBenchmarkList");
    public static readonly MenuMessage GetAccountTemplates = new("GetAccountTemplates");
    public static readonly MenuMessage BuyOnSteam = new("StartSteamIAP");
    public static readonly MenuMessage InitGameCoreTokens = new("InitGameCoreTokensIAP");
    public static readonly MenuMessage SetGameCoreTokens = new("SetGameCoreTokensIAP");
    public static readonly MenuMessage CheckPlaystationToken = new("CheckPlaystationAccessToken");
    public static readonly MenuMessage SetPlaystationToken = new("SetPlaystationAccessToken");
    public static readonly MenuMessage CheckSteamContent = new("CheckSteamDLC");
    public static readonly MenuMessage ConfirmEmail = new("ConfirmEmailCheat");

    // The mailbox.

    public static readonly MenuMessage<long> OpenInvite = new("Mail_OpenInvite");
    public static readonly MenuMessage<long> CollectMail = new("Mail_CollectMail");
    public static readonly MenuMessage<(long Mail, ResourceChangeChoice Choice)> CollectMailWithChoice = new(CollectMail.Name);

    /// <summary>Of one type.</summary>
    public static readonly MenuMessage<int> CollectAllMail = new("Mail_CollectAllMail");

    // Parties.

    public static readonly MenuMessage<(int Battle, int Difficulty, bool IsPublic, bool AllowFriends, bool AllowKingdom)> SetPartyBattle =
        new("SetBattle");
    public static readonly MenuMessage SearchForParty = new("SearchForParty");
    public static readonly MenuMessage<long[]> DismissPartyInvites = new("DismissPartyInvites");

    // Seasons.

    public static readonly MenuMessage<long> CollectGoal = new("CompleteGoal");
    public static readonly MenuMessage<(int Battle, int Difficulty, int Energy)> LootSeasonSkirmish = new("Season_LootSkirmish");
    public static readonly MenuMessage<(int Battle, int Difficulty, int Energy)> LootSeasonDungeon = new("Season_LootDungeon");

    /// <summary>The misspelt name is the one that is known.</summary>
    public static readonly MenuMessage<(int Chapter, int Difficulty)> ReplaySeasonChapter = new("Season_ReplayChaper");
    public static readonly MenuMessage CollectSeasonBank = new("Season_CollectBank");
    public static readonly MenuMessage<int> BuySeasonPass = new("Season_PurchasePass");

    // Other players.

    public static readonly MenuMessage<long> InviteFriend = new("SendFriendRequest");
    public static readonly MenuMessage<string> InviteFriendByName = new(InviteFriend.Name);
    public static readonly MenuMessage<(int ChatMessage, long Member, string Name)> ShowReport = new("ShowReportUserMenu");
    public static readonly MenuMessage<RoomType> LeaveSecondaryRoom = new("LeaveSecondaryRoom");
    public static readonly MenuMessage<long> InviteToKingdom = new("InviteToKingdom");
    public static readonly MenuMessage<string> InviteToKingdomByCode = new(InviteToKingdom.Name);
    public static readonly MenuMessage<long> InviteToParty = new("SendPartyInvite");
    public static readonly MenuMessage<long> GetParty = new("GetPartyInfo");
    public static readonly MenuMessage<long> GetPartySession = new("GetPartySessionId");
    public static readonly MenuMessage<(long Member, string Name)> BlockMember = new("BlockChatMessages");
    public static readonly MenuMessage<long> UnblockMember = new("UnblockChatMessages");
    public static readonly MenuMessage<(long Member, ReportReason Reason, long ChatMessage)> ReportMember = new("ReportUser");

    // The title.

    public static readonly MenuMessage<string> ApplyAccountTemplate = new("StartApplyInitialAccountTemplate");

    // Adventures.

    public static readonly MenuMessage<int> ChangeAdventureDifficulty = new("ChangeEventAdventureDifficulty");
    public static readonly MenuMessage<int> CollectAdventureRewards = new("CollectEventAdventureRewards");
    public static readonly MenuMessage<(int Product, int Count)> BuyAdventureProduct = new("PurchaseAdventureProduct");

    // Heroes.

    public static readonly MenuMessage<(long Hero, int Skin)> ChangeHeroSkin = new("ChangeHeroSkin");
    public static readonly MenuMessage<int> ChangePortraitFrame = new("ChangePortraitFrame");
    public static readonly MenuMessage<(long Member, bool IsMainHero)> GetHeroOfMember = new("GetMemberActiveHeroInfo");
    public static readonly MenuMessage BuyHeroSlot = new("AcceptNewHeroSlot");
    public static readonly MenuMessage<long> ActivateHero = new("ActivateHero");
    public static readonly MenuMessage<(long Hero, int Skin)> ActivateHeroWithSkin = new("ActivateHeroWithSkin");
    public static readonly MenuMessage<(long Hero, string Name)> RenameHero = new("RenameHero");
    public static readonly MenuMessage<long> ShowHeroToOthers = new("SetMainHero");

    // Gear, chests and minions.

    public static readonly MenuMessage<int> ChooseLoadout = new("SetLoadoutId");
    public static readonly MenuMessage<string> RenameLoadout = new("SetActiveLoadoutName");
    public static readonly MenuMessage<long> SalvageChest = new("SalvageChest");
    public static readonly MenuMessage<long> OpenChest = new("UnlockChest");
    public static readonly MenuMessage<long> OpenChestWithGems = new("UnlockChestWithGems");
    public static readonly MenuMessage<long> OpenChestWithKeys = new("UnlockChestWithKeys");
    public static readonly MenuMessage<KeyValuePair<long, long>> SendMinion = new("SendMinionOnMission");
    public static readonly MenuMessage<long> EndMission = new("MissionAccept");
    public static readonly MenuMessage<long> CancelMission = new("MissionCancel");
    public static readonly MenuMessage<long> SkipMission = new("MissionSkip");
    public static readonly MenuMessage<long> SkipRest = new("SkipMinionRest");

    // Kingdoms.

    public static readonly MenuMessage DisbandKingdom = new("DisbandKingdom");

    // The quest pass.

    public static readonly MenuMessage<BattlePassResource> CollectAllPassRewards = new("CollectAllBattlePassRewards");
    public static readonly MenuMessage<(BattlePassResource Pass, int Level, bool IsPremium)> CollectPassReward =
        new("CollectBattlePassReward");

    // The story, the hub and battles.

    public static readonly MenuMessage<(int Choice, int Hunt, int Difficulty)> BeginHunt = new("BeginHunt");
    public static readonly MenuMessage<(long Quest, int ExpectedQuest)> CollectQuestRewards = new("CollectCurrentQuestRewards");
    public static readonly MenuMessage<(int Adventure, int Difficulty)> StartAdventure = new("StartAdventure");
    public static readonly MenuMessage SeeLoginRewards = new("DailyLoginRewardsSetSeen");
    public static readonly MenuMessage SeeHolidayGift = new("DailyHolidayGiveawaySetSeen");
    public static readonly MenuMessage<int> CollectFreebie = new("CollectFreebieReward");
    public static readonly MenuMessage<(long Event, int Reward)> CollectEventReward = new("CollectHolidayEventReward");
    public static readonly MenuMessage<(long Event, int Day)> CollectDailyEventReward = new("CollectHolidayEventDailyReward");
    public static readonly MenuMessage<(BattleRuleSetData Rules, int Difficulty)> StartRuleSetBattle = new("StartRuleSetBattle");
    public static readonly MenuMessage<int> GetDungeonRewards = new("RequestPossibleDungeonRewards");
    public static readonly MenuMessage<(int Chapter, int Difficulty)> LootDungeon = new("LootDungeon");
    public static readonly MenuMessage<(int Chapter, int Difficulty)> LootSkirmish = new("LootSkirmish");
    public static readonly MenuMessage<(int Slot, BattleData.Type Type)> CollectChallengeReward = new("CollectChallengeRewards");
    public static readonly MenuMessage<HuntProgressResource> AbandonHunt = new("AbandonHunt");
    public static readonly MenuMessage<HuntProgressResource> CollectHuntRewards = new("CollectHuntRewards");
    public static readonly MenuMessage<int> SetFavouriteBattleMode = new("SetFavouriteBattleMode");
    public static readonly MenuMessage<long> JoinTourney = new("JoinTourney");
    public static readonly MenuMessage<long> GetTourney = new("RequestTourneyInfo");
    public static readonly MenuMessage<int> BuySeasonAccess = new("PurchaseSeasonAccess");
    public static readonly MenuMessage<MessageDialog.Result> Revive = new("MessageRevivePlayer");
    public static readonly MenuMessage<DungeonAltarType> ChooseAltar = new("MessageDungeonAltarChoosen");
    public static readonly MenuMessage<LiveEventData.ConsumableType[]> ChoosePotions = new("MessagePotionsChoosen");

    // The shop.

    public static readonly MenuMessage<bool> ShowLootBoxes = new("SetLootBoxVisibility");
    public static readonly MenuMessage CollectDailyRewards = new("CollectDailyRewards");
    public static readonly MenuMessage<ProductPurchaseData> ConfirmPurchase = new("PurchaseConfirmed");
    public static readonly MenuMessage<ProductPurchaseData> BuyStoreProduct = new("PurchaseProductIAP");
    public static readonly MenuMessage SeeOffers = new("SetOffersSeenDate");
    public static readonly MenuMessage<int> BuyMerchantVault = new("PurchaseMerchantVault");
    public static readonly MenuMessage ResetMerchantVault = new("ResetMerchantVault");

    // The citadel.

    public static readonly MenuMessage HideBuilding = new("HideBuilding");
    public static readonly MenuMessage HideSideQuest = new("HideSideQuestMenu");
    public static readonly MenuMessage HideCrafting = new("HideFollowerCraftingMenu");
    public static readonly MenuMessage HideCraftingChoice = new("HideFollowerChoiceMenu");
    public static readonly MenuMessage HideCraftingSlots = new("HideFollowerCraftingSlotsMenu");
    public static readonly MenuMessage HideTrade = new("HideTradeMenu");
    public static readonly MenuMessage HideFollowerShop = new("HideFollowerPurchaseMenu");
    public static readonly MenuMessage ShowAchievements = new("ShowAchievements");
    public static readonly MenuMessage HideGoals = new("HideGoals");

    // Tourneys.

    public static readonly MenuMessage<int> ChooseOpponent = new("SelectOpponentIndex");
    public static readonly MenuMessage<long> GetRematchOpponent = new("TourneyRequestRematch");
    public static readonly MenuMessage CollectTourneyRewards = new("CollectTierRewards");
}
