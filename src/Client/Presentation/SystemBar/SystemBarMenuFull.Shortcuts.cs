using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

// The ways to other screens, and what waits there for the player.
public sealed partial class SystemBarMenuFull
{
    TaskHandle offerRefresh;
    (string Url, Tutorials.Id Tutorial) help = ("", Tutorials.Id.Invalid);

    public BarShortcut Mail { get; private set; } = null!;
    /// <summary>Opens the menu, which holds the other ways and counts on its badge what waits there.</summary>
    public BarShortcut Pause { get; private set; } = null!;
    public BarNotice News { get; private set; }
    public BarNotice Chat { get; private set; }
    public BarNotice Help { get; private set; }
    /// <summary>Whether help opens a page on this screen. The others have the guide.</summary>
    public bool ExplainsScreen => help != ("", Tutorials.Id.Invalid);
    public BarNotice FlashOffers { get; private set; }
    /// <summary>What was said last.</summary>
    public Label ChatBar { get; private set; } = null!;

    public event Action? NoticesChanged;

    public int OfferCount { get; private set; }
    public bool HasOffers => OfferCount > 0 || NetMember is { MerchantVault: not null } member
        && member.IsAccountFlagSet(AccountFlag.MerchantVaultUnlocked);
    public bool ShowsVIP => NetMember is { ShowVIPBadge: true } member && member.IsAccountFlagSet(AccountFlag.DisplayNavigationBar);
    public long OfferSeenDate { get; private set; }

    public void OpenHeroSelector() => Open(LayerType.Popup, Menu_SelectHeroPopup);

    public void OpenWallet()
    {
        if (Open(LayerType.Popup, Menu_Wallet)) Send(MenuMessages.RefreshStoreLogo, false);
    }

    public void ButtonShowVIP()
    {
        if (IsWaiting) return;
        if (Get(LayerType.Primary)!.CurrentMenus.Find(menu => menu.Object.Source?.Name == Menu_VIP) is { } open)
            open.Owner!.BringForward(open);
        else BeginOpenMenu(LayerType.Primary, Menu_VIP);
    }

    public void OpenFlashOffers()
    {
        if (IsWaiting || !CheckStoreIsAccessible(isForMoney: false) || NetMember is not { } member) return;
        var seenBefore = member.LastOfferSeenDate;
        OfferSeenDate = member.GetDate();
        Ask((ClientRoom room) => room.Do_SetOfferSeenDate());
        FlashOffers = FlashOffers with { Count = 0 };
        RefreshPauseMenuNotifications();
        Owner?.GetCurrentRoomController()?.OnControllerEvent(
            this, MenuMessages.ShowFlashOffers.Name, (Pause.Transform.Position, seenBefore));
    }

    /// <summary>What explains this screen, else all there is to read.</summary>
    public void OpenHelp()
    {
        if (ExplainsScreen) ButtonShowHelpCenter();
        else ButtonShowAdventurersGuide();
    }

    public void ButtonShowHelpCenter() => Send(MenuMessages.ShowHelp, help);
    public void ButtonShowAdventurersGuide() => Send(MenuMessages.ShowAdventurersGuide);

    bool Open(LayerType layer, string screen)
    {
        if (IsWaiting) return false;
        BeginOpenMenu(layer, screen);
        return true;
    }

    // Mail, news, invites.

    /// <summary>A lesson is no news: it offers itself where it is needed.</summary>
    public void RefreshPauseMenuNotifications()
    {
        Pause.Notification.SetData(CountFriendInvites() + News.Count + Chat.Count + FlashOffers.Count);
        NoticesChanged?.Invoke();
    }

    /// <summary>Invites count whoever sent them; other mail of blocked players does not.</summary>
    public void RefreshMailNotifications(Member member)
    {
        var now = member.GetDate();
        var count = member.Mails.Count(mail => mail.IsWaiting(now) && (mail.IsInvite || !IsMemberBlocked(mail.MemberId)));
        Mail.Notification.SetData(count > 0 && member.IsAccountFlagSet(AccountFlag.AllowNewsAndMailNotifications), count);
        Mail.SetFocused(count > 0);
    }

    public void SetNotifications(Member? member = null)
    {
        if ((member ?? NetMember) is not { } account) return;
        RefreshMailNotifications(account);
        News = new((account.NewsNew && account.IsAccountFlagSet(AccountFlag.AllowNewsAndMailNotifications)).AsInt(), account.NewsNew);
        SetChatNotifications();
    }

    void OnPlatformBlockedListUpdated()
    {
        if (NetMember is not { } member) return;
        RefreshPauseMenuNotifications();
        RefreshMailNotifications(member);
    }

    public override bool IsMemberBlocked(long memberId) => memberId != NetMember?.MemberId && base.IsMemberBlocked(memberId);

    // What others say.

    /// <summary>Whose words the bar shows.</summary>
    (long Room, long Speaker) lastHeard;

    /// <summary>The party comes before the kingdom; what strangers say only lights the button.</summary>
    public void SetChatNotifications()
    {
        var chat = NetClient?.ChatClient;
        var isParty = chat?.PartyChatRoomInfo is { UnreadMessages: > 0 };
        var isKingdom = chat?.KingdomChatRoomInfo is { UnreadMessages: > 0 };
        var isKnown = isParty || isKingdom;
        Chat = new(isKnown.AsInt(), isKnown || chat?.GlobalRoomInfo is { UnreadMessages: > 0 })
        {
            Icon = isKnown ? $"SA_Chat[chat_icon_{(isParty ? "party" : "kingdom")}]" : "",
        };
        RefreshPauseMenuNotifications();
    }

    void OnMessageRecieved(long roomId, ChatMessageInfo message)
    {
        if (!IsMemberBlocked(message.MemberId) && NetClient?.ChatClient.GetChatRoomInfo(roomId) is { } room)
        {
            lastHeard = (roomId, message.MemberId);
            ChatBar.Text = $"({$"[{ChatRoomTypeUtility.GetChatRoomType(room)}]".ToUpperInvariant().Localize()}) "
                + $"{message.MemberName}: {message.Body}";
        }
        SetChatNotifications();
    }

    void OnChatRoomLeft(long roomId)
    {
        if (roomId == lastHeard.Room) ChatBar.Text = "";
        SetChatNotifications();
    }

    // Offers.

    public void RefreshFlashOffers()
    {
        offerRefresh.Kill();
        if (NetMember is not { } member) return;
        var date = member.GetDate();
        var offers = OfferReminder.GetAll(member, date);
        OfferCount = offers.Length;
        FlashOffers = new(offers.Count(offer => offer.NeedsNotification(OfferSeenDate, date)), OfferCount > 0);
        RefreshPauseMenuNotifications();
        if (OfferReminder.SecondsToNextUpdate(offers, date) is { } seconds)
            offerRefresh = MecUtility.DoActionAtNextDate(this, offerRefresh, [date + (long)seconds], date, RefreshFlashOffers);
    }

    // Help.

    /// <summary>The menu that is shown now decides what the bar offers.</summary>
    public void UpdateAdventurersGuide(VyrnMenu? activeMenu)
    {
        BackButton?.SetActive(activeMenu?.Object.Source?.Name != Menu_AnchorBase);
        if (activeMenu != null)
            SetAdventurersGuideData(
                GameVariablesUtility.GetMenuHelpCenterURL(activeMenu), activeMenu.HelpGuideTutorialId, activeMenu.RelatedAdventurersGuides);
    }

    /// <param name="helpCenterUrl">A screen of the game, or a page in the web, which is in English only.</param>
    public void SetAdventurersGuideData(
        string helpCenterUrl = "", Tutorials.Id tutorialId = Tutorials.Id.Invalid,
        IEnumerable<Tutorials.Id>? relatedAdventurersGuides = null)
    {
        var isReadable = LocalizationManager.Inst is { Language: 0 } || Engine.Templates.Exists(helpCenterUrl);
        help = (isReadable ? helpCenterUrl : "", tutorialId);
        foreach (var guide in relatedAdventurersGuides ?? []) UserPreferences.Menu.SetSeenFeature(guide, true);
        var isNew = tutorialId != Tutorials.Id.Invalid && NetMember?.HasCompletedTutorial(tutorialId) == false;
        Help = new(isNew.AsInt(), isNew || MemberUtility.HasNewAdventurersGuideEntries(NetMember));
        if (tutorialId != Tutorials.Id.Invalid) UserPreferences.Menu.SetSeenFeature(tutorialId, true);
    }

    // Everything that may change all this.

    public void RefreshHeroSummary() => RefreshHeroSummary(NetMember);

    public void RefreshHeroSummary(Member? member)
    {
        if (member != null) HeroSummary?.RefreshSummary(member, NetMember);
    }

    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        SetNotifications();
        RefreshHeroSummary();
        RefreshFlashOffers();
        MemberUtility.UpdateAvailableAdventurersGuides(NetMember);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message != MenuMessages.SeeChatMessage.Name) return base.OnControllerEvent(message, data);
        SetChatNotifications();
        return true;
    }

    void ListenToNews(bool listens)
    {
        ChatClient.OnMessageRecieved -= OnMessageRecieved;
        ChatClient.OnRoomLeft -= OnChatRoomLeft;
        if (!listens)
        {
            offerRefresh.Kill();
            return;
        }
        ChatClient.OnMessageRecieved += OnMessageRecieved;
        ChatClient.OnRoomLeft += OnChatRoomLeft;
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(
            Requests.GetFriends, Requests.RemoveFriend, Requests.InviteFriend, Requests.InviteFriendByCode, Requests.AcceptFriend))
            RefreshPauseMenuNotifications();
        if (sync.Is(Requests.BlockMember) && IsMemberBlocked(lastHeard.Speaker)) ChatBar.Text = "";
        if (sync.Is(Requests.SeeFlashOffer, Requests.BuyProduct, Requests.BuyOffer)) RefreshFlashOffers();
    }
}
