using Ostrevan.Server.Storage;
using Reltor;
using Tabletop;
using static Ostrevan.Client.AnchorRoomController;
using static Ostrevan.Client.Tests.Server.CollectableVisit;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Every message that any room answers, sent by the hub in the running game.</summary>
public sealed class EveryMessageTests(ServerContentFixture fixture)
{
    const long Nobody = 5;
    const int Piece = 3, Spare = 4, Waste = 5;
    const string Address = "pim@example.org", Password = "a lamp at night";

    /// <summary>Behind these nothing waits for this account.</summary>
    static readonly HashSet<string> silent =
        ["ShowRateUsPopup", "OpenFlashOffer", "OpenMerchantVault", "ShowRestoreAccountMenu", "ShowCheats"];

    /// <summary>For the stores of other platforms.</summary>
    static readonly HashSet<string> elsewhere =
        ["StartSteamIAP", "InitGameCoreTokensIAP", "SetGameCoreTokensIAP", "CheckPlaystationAccessToken", "SetPlaystationAccessToken"];

    /// <summary>With what menus send along. Only "DeleteAccountRequest" is missing: from there no way leads home.</summary>
    static readonly Dictionary<string, Func<Member, object?>> messages = new()
    {
        ["ShowItemDetails"] = account => account.GetItem(FirstItem + Piece)!.GetProgress(1, false),
        ["ShowSpellDetails"] = account => account.GetSpell(FirstSpell + Piece)!.GetProgress(1),
        ["ShowMinionDetails"] = account => account.GetMinion(FirstMinion + Piece)!.GetProgress(1),
        ["ShowSpellMenu"] = _ => (FirstSpell + (long)Piece, 0),
        ["ShowItemUpgradeMenu"] = _ => Upgrade(FirstItem),
        ["ShowSpellUpgradeMenu"] = _ => Upgrade(FirstSpell),
        ["ShowMinionUpgradeMenu"] = _ => Upgrade(FirstMinion),
        ["HideItemUpgradeMenu"] = None,
        ["HideSpellUpgradeMenu"] = None,
        ["HideMinionUpgradeMenu"] = None,
        ["ShowMinionVault"] = _ => true,
        ["ShowGearSetDetails"] = _ => DataManager<ItemData>.Inst!.AllData!.First(item => !string.IsNullOrEmpty(item.GearSet)).GearSet,
        ["ShowSpellSetDetails"] = _ => 1,
        ["SeenItem"] = _ => FirstItem + (long)Piece,
        ["SeenSpell"] = _ => FirstSpell + (long)Piece,
        ["SeenMinion"] = _ => FirstMinion + (long)Piece,
        ["EquipItem"] = account => (FirstItem + (long)Piece, FindSlot(account.GetItem(FirstItem + Piece)!)),
        ["UnequipItem"] = _ => FirstItem + (long)Piece,
        ["EquipSpell"] = _ => (FirstSpell + (long)Piece, "Spell0"),
        ["UnequipSpell"] = _ => FirstSpell + (long)Piece,
        ["EquipMinion"] = _ => (FirstMinion + (long)Piece, "EquippedMinion0"),
        ["UnequipMinion"] = _ => FirstMinion + (long)Piece,
        ["UpgradeItem"] = _ => Upgrade(FirstItem),
        ["UpgradeSpell"] = _ => Upgrade(FirstSpell),
        ["UpgradeMinion"] = _ => Upgrade(FirstMinion),
        ["LockItem"] = _ => (FirstItem + (long)Piece, true),
        ["LockSpell"] = _ => (FirstSpell + (long)Piece, true),
        ["LockMinion"] = _ => (FirstMinion + (long)Piece, true),
        ["SalvageItem"] = _ => FirstItem + (long)Spare,
        ["SalvageSpell"] = _ => FirstSpell + (long)Spare,
        ["SalvageMinion"] = _ => FirstMinion + (long)Spare,
        ["MassSalvageItems"] = _ => new[] { FirstItem + (long)Waste },
        ["MassSalvageSpells"] = _ => new[] { FirstSpell + (long)Waste },
        ["MassSalvageMinions"] = _ => new[] { FirstMinion + (long)Waste },
        ["UnlockChest"] = _ => FirstChest + 0L,
        ["UnlockChestWithGems"] = _ => FirstChest + 1L,
        ["UnlockChestWithKeys"] = _ => FirstChest + 2L,
        ["SendMinionOnMission"] = _ => KeyValuePair.Create(FirstMinion + 0L, FirstChest + 2L),
        ["SalvageChest"] = _ => FirstChest + 1L,
        ["MissionSkip"] = FindMission,
        ["MissionAccept"] = FindMission,
        ["MissionCancel"] = FindMission,
        ["SkipMinionRest"] = _ => FirstMinion + 0L,

        ["SetLoadoutId"] = _ => 1,
        ["SetActiveLoadoutName"] = _ => "Rain",
        ["ChangeHeroSkin"] = account => (account.GetActiveHero()!.ResourceId, account.GetActiveHero()!.SkinId),
        ["ChangePortraitFrame"] = _ => 0,
        ["CreateHero"] = None,
        ["SelectHero"] = None,
        ["ViewMemberDetails"] = account => account.MemberId,
        ["ViewPartyMemberDetails"] = account => account.MemberId,
        ["GetMemberActiveHeroInfo"] = account => (account.MemberId, true),

        ["PurchaseProduct"] = _ => new ProductPurchaseData(FindProduct()),
        ["PurchaseProductIAP"] = _ => new ProductPurchaseData(FindProduct()),
        ["PurchaseConfirmed"] = _ => new ProductPurchaseData(FindProduct()),
        ["CheckIAPProduct"] = _ => new ProductPurchaseData(FindProduct()),
        ["ShowPurchaseConfirmation"] = _ => ShopOffers.CreatePack(FindPack().Id!),
        ["ShowShopUpsellMenu"] = _ => new ChangeIntRemove("Gem", 1_000_000),
        ["OpenShopInterstitialOffer"] = _ => FindPack().Id,
        ["OpenSideBySideOffer"] = _ => new InterstitialOfferData { SideBySideOffers = [FindPack()] },
        ["OpenFlashOffer"] = _ => Nobody,
        ["ShowGains"] = _ => new List<ChangeIntAdd> { new("ShardArmor", 1) },
        ["ShowFlashOffers"] = _ => (default(System.Numerics.Vector3), 0L),
        ["SetProductSeen"] = _ => FindProduct(),
        ["SetProductOfferSeen"] = _ => "offer",
        ["SetOffersSeenDate"] = None,
        ["SetLootBoxVisibility"] = _ => true,
        ["ToggleVIPBadge"] = _ => true,
        ["OpenMerchantVault"] = None,
        ["PurchaseMerchantVault"] = _ => 10,
        ["ResetMerchantVault"] = None,
        ["RefreshStoreLogo"] = _ => true,

        ["InviteToKingdom"] = _ => Nobody,
        ["DismissKingdomInvite"] = _ => Nobody,
        ["ShowKingdomProfileMenu"] = _ => new KingdomInfo(),
        ["SendPartyInvite"] = _ => Nobody,
        ["GetPartyInfo"] = _ => Nobody,
        ["ShowPartyInvite"] = _ => Nobody,
        ["GetPartySessionId"] = _ => Nobody,
        ["SendFriendRequest"] = _ => Nobody,
        ["BlockChatMessages"] = _ => (Nobody, "Old Pim"),
        ["UnblockChatMessages"] = _ => Nobody,
        ["ReportUser"] = _ => (Nobody, ReportReason.ChatSpam, 7L),
        ["ShowReportUserMenu"] = _ => (7, Nobody, "Old Pim"),
        ["JoinSecondaryRoom"] = _ => RoomType.Friend,
        ["LeaveSecondaryRoom"] = _ => RoomType.Friend,
        ["NotificationReceived"] = _ => new ReltorNotification((int)NotificationType.FriendInvite, Nobody, "", ""),

        ["SyncAccountInfo"] = None,
        ["ChangeMemberName"] = _ => "Wick",
        ["GetSupportId"] = _ => false,
        ["UpdatePushNotesSettings"] = _ => (new[] { "Push_Device" }, new[] { 0 }),
        ["ResetPassword"] = _ => Address,
        ["GetMemberRestoreInfo"] = _ => (Address, Password),
        ["RestoreAccount"] = _ => (Address, Password),
        ["RegisterAccount"] = _ => (Address, Password, 0),
        ["ChangeEmail"] = _ => ("old." + Address, Password, 0),
        ["ChangePassword"] = _ => (Password, Password),
        ["UnregisterAccount"] = _ => Password,
        ["UnlinkConsoleId"] = None,
        ["DeleteAccountCancel"] = None,
        ["ShowAccountDetailsMenu"] = None,
        ["ShowAccountSupportMenu"] = None,
        ["ShowChangeMemberNameMenu"] = None,
        ["ShowRegisterAccountMenu"] = None,
        ["ShowUnregisterAccountMenu"] = None,
        ["ShowAccountDeleteRequestedMenu"] = None,
        ["ShowRestoreAccountMenu"] = _ => (7L, "token"),
        ["ShowAccountTemplateMenu"] = _ => true,

        ["SetTutorialComplete"] = _ => Tutorials.Id.Gear,
        ["ShowHelp"] = _ => ("", FindExplained()),
        ["ShowHowToPlay"] = _ => (FindExplained(), AccountFlag.None),
        ["ShowPagedTutorial"] = _ => FindExplained(),
        ["CloseActivePagedTutorial"] = None,
        ["ShowAdventurersGuide"] = None,
        ["ShowStoryMapMenu"] = None,
        ["SetBattleDifficulty"] = _ => 0,
        ["SetPreferredGameplay"] = _ => GameplayType.ActionPoints,
        ["ChangePhobiaSetting"] = _ => (PhobiaType.Arachnophobia, 1),
        ["SetPhobiaFirstEncounterFlag"] = _ => PhobiaTypeFlag.None,
        ["SettingsChangedAnalytics"] = _ => new SettingsDataUtility.SetingsAnalyticsData(),
        ["GetNewsData"] = None,
        ["SeenInstitial"] = _ => 1,
        ["ShowRateUsPopup"] = None,
        ["NeverShowRateUsPopup"] = None,
        ["ConsumeRateUsTrigger"] = _ => 0,
        ["AnalyticsUserRatingSelected"] = _ => ("Victory", 4),
        ["AnalyticsUserRatingStore"] = _ => ("Victory", 4),

        ["RestartGame"] = None,
        ["ReloadRoom"] = None,
        ["UploadBenchmark"] = _ => ("frames", "hub", "txt", "60"),
        ["GetBenchmarkList"] = None,
        ["GetAccountTemplates"] = None,
        ["StartSteamIAP"] = None,
        ["InitGameCoreTokensIAP"] = None,
        ["SetGameCoreTokensIAP"] = None,
        ["CheckPlaystationAccessToken"] = None,
        ["SetPlaystationAccessToken"] = None,

        ["BumperLeft"] = None,
        ["BumperRight"] = None,
        ["ButtonDown"] = None,
        ["ButtonUp"] = None,
        ["CheckSteamDLC"] = None,
        ["ConfirmEmailCheat"] = None,
        ["MinionUpgradeMenuClosed"] = None,
        ["OnPopComplete"] = None,
        ["OnPushComplete"] = None,
        ["SeenChatMessage"] = None,
        ["SelectButton"] = None,
        ["ShowChat"] = None,
        ["ShowChatBattle"] = None,
        ["ShowCheats"] = None,
        ["ShowFriends"] = None,
        ["ShowFriendsBattle"] = None,
        ["ShowHelpCenter"] = None,
        ["ShowMail"] = None,
        ["ShowNews"] = None,
        ["ShowPause"] = None,
        ["ShowSettings"] = None,
        ["StartButton"] = None,
    };

    static object? None(Member account) => null;
    static string FindSlot(ItemResource item) => "EquipSlotType" + DataManager<ItemData>.Get(item.ItemId)!.Type.AvailableEquipSlots()[0];
    static object FindMission(Member account) => account.MinionMissions.FirstOrDefault()?.ResourceId ?? Nobody;
    static string FindProduct() => DataManager<ShopProductData>.Inst?.AllData?.FirstOrDefault()?.Id ?? "nothing";

    static ShopProductData FindPack() =>
        DataManager<ShopProductData>.Inst!.AllData!.First(product => ShopOffers.CreatePack(product.Id!) != null);

    static Tutorials.Id FindExplained() =>
        Enum.GetValues<Tutorials.Id>().First(id => Engine.Current.Templates.Exists(AssetAddressUtility.HowToPlayMenu(id)));

    static object Upgrade(long first) => new CollectableUpgradeData(first + Piece, 2, 0, null);

    [Fact]
    public async Task NoneIsUnknownAndNoneFails()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        EnterRich(game);
        var player = new AttentivePlayer(game);
        List<string> faults = [];
        HashSet<string> notYet = [];
        Log.Written += NoteUnknown;
        foreach (var message in messages.Keys)
        {
            var heard = player.Read.Count;
            var seen = player.Seen.Count;
            var errors = game.Errors.Count;
            try
            {
                Send(game, player, message);
            }
            catch (Exception exception)
            {
                faults.Add($"{message}: {exception.Message}");
                game.RestartClient();
                game.EnterHub();
            }
            faults.AddRange(game.Errors.Skip(errors).Select(error => $"{message}: {error}"));
            if (player.Seen.Count == seen && IsForScreen(message) || player.Read.Skip(heard).Any(IsForLater)) notYet.Add(message);
        }
        Log.Written -= NoteUnknown;
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.Equal([], notYet);

        void NoteUnknown(LogLevel level, string text, Exception? cause)
        {
            if (text.StartsWith("Unknown message", StringComparison.Ordinal)) faults.Add(text);
        }
    }

    /// <summary>With as many chests as there is room for.</summary>
    static void EnterRich(PlayedGame game)
    {
        game.Server!.MakesDevelopers = true;
        game.EnterHub();
        var account = game.Server.Sessions.Single(session => session.Member != null).Member!;
        var pieces = Enumerable.Range(0, 8).SelectMany(CreatePieces);
        account.ApplyChangeSet(ChangeSet.Of(0, [.. pieces.Where(piece => piece is not ChangeObjectAdd { ResourceId: > FirstChest + 2 })]));
        game.Server.Accounts.Save(account);
        game.RestartClient();
        game.EnterHub();
    }

    /// <summary>From the hub, to which there is a way back from whatever comes of it.</summary>
    static void Send(PlayedGame game, AttentivePlayer player, string message)
    {
        player.GoHome();
        var hub = MenuSystem.Get(MenuSystem.LayerType.Primary)!.GetMenu<AnchorBase>();
        try
        {
            hub.SendMenuControllerEvent(message, messages[message](game.Client.Member!));
        }
        catch (PlatformNotSupportedException) when (elsewhere.Contains(message))
        {
        }
        player.Wait(frames: 5);
        player.GoHome();
    }

    /// <summary>The platform's question is none of the game's screens.</summary>
    static bool IsForScreen(string message) => !silent.Contains(message)
        && (message.StartsWith("Show", StringComparison.Ordinal) || message.StartsWith("Open", StringComparison.Ordinal));

    static bool IsForLater(string text) => text == "[SCREEN_LATER]".Localize() || text == "[FEATURE_OPENS_LATER]".Localize();
}
