using static Ostrevan.MailResource;

namespace Ostrevan.Client;

/// <summary>The player's mailbox: what has come, by its kind, and what is in it.</summary>
public sealed partial class MailMenu : VyrnMenu
{
    const long None = 0;

    /// <summary>Brings what nobody from the story has written.</summary>
    const string Carrier = "TollGoose";

    readonly TWImage place = new(), writer = new();
    readonly ScrollView letter = Kit.Scroll();
    readonly RecipeParser parser = new();
    readonly Dictionary<int, List<MailResource>> sortedMail = [];
    TaskHandle expiry;
    /// <summary>The player wants to see what is on the page. At first the menu opens a letter by itself, be it an old one.</summary>
    bool hasChosen;

    public required TWButton ClaimAllButton { get; init; }
    public required TWButton ClaimMailButton { get; init; }
    public required SceneObject MailSelectedGroup { get; init; }
    public required SceneObject NoMailSelectedGroup { get; init; }
    public required Label NothingReadLabel { get; init; }
    public required ItemList<MailResource> Mails { get; init; }
    public required SceneObject CategoryList { get; init; }
    public required ToggleGroup CategoryGroup { get; init; }
    public required ToggleGroup MailGroup { get; init; }
    public required Label MailTitleLabel { get; init; }
    public required Label MailSenderLabel { get; init; }
    public required Label MailSentTimeLabel { get; init; }
    public required Label MailExpiresLabel { get; init; }
    public required Label MailBodyLabel { get; init; }
    public required ResourceList MailRewardsList { get; init; }

    /// <summary>By the id of their category.</summary>
    public Dictionary<int, MailCategoryToggle> CategoryToggles { get; } = [];
    /// <summary>-1 before the first is shown.</summary>
    public int CurrentMailCategory { get; private set; } = -1;
    /// <summary>0 while none is read.</summary>
    public long CurrentMailResourceId { get; private set; }

    /// <summary>Nobody waits for what has been collected.</summary>
    bool IsEmpty => sortedMail.All(category => category.Key == MAIL_TYPE_COLLECTED || category.Value.Count == 0);

    /// <summary>None while the player is elsewhere, and the menu lies below others.</summary>
    ClientRoom_Mail? CurrentRoom => Owner?.GetCurrentRoomController<MailRoomController>()?.MailRoom;
    ClientRoom_Mail Room => CurrentRoom ?? throw new InvalidOperationException("No mail room?!");
    List<MailResource> CurrentMails => sortedMail.GetValueOrDefault(CurrentMailCategory) ?? [];

    public override void LoadData(MenuData? menuData)
    {
        Mails.View.CellCreated += cell => Bind((MailListEntry)cell);
        SortMail();
        foreach (var category in Room.NetRoomInfo.Categories) AddCategory(category);
        RefreshCounters();
        SelectCategory(FindFirstCategory());
        base.LoadData(menuData);
    }

    /// <summary>What comes while the player reads joins the list. What they read stays open.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        base.OnChangeSetApplied(changeSet, sneakyObject);
        if (CurrentRoom != null && changeSet.Changes.Exists(change =>
            change is ChangeObjectAdd { ResourceType: "Mail" } or ChangeObjectRemove { ResourceType: "Mail" })) RefreshList();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked || message is not (ControllerEvent_BumperLeft or ControllerEvent_BumperRight))
            return base.OnControllerEvent(message, data);
        var step = message == ControllerEvent_BumperLeft ? -1 : 1;
        var count = sortedMail.Count;
        ChooseCategory((CurrentMailCategory + step + count) % count);
        return true;
    }

    /// <summary>Another menu may have been open above this one.</summary>
    public override void OnEnter()
    {
        ListenToPlatform(isOn: true);
        RefreshList();
        base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        ListenToPlatform(isOn: false);
        base.OnExit(willBePoppedOrReplaced);
    }

    protected override void OnDestroyed()
    {
        ListenToPlatform(isOn: false);
        expiry.Kill();
        base.OnDestroyed();
    }

    /// <summary>Invitations from somebody who is blocked there go away.</summary>
    void ListenToPlatform(bool isOn)
    {
        UserManager.Inst?.PlatformBlockedListUpdated -= RefreshList;
        if (isOn) UserManager.Inst?.PlatformBlockedListUpdated += RefreshList;
    }

    // The categories.

    void AddCategory(MailCategory category)
    {
        var toggle = MailCategoryToggle.Create(category.Name, CategoryGroup, () => ChooseCategory(category.CategoryId));
        CategoryToggles.Add(category.CategoryId, toggle);
        CategoryList.Add(toggle.Object);
    }

    /// <summary>What ends first comes first. Of what was taken out it is the last.</summary>
    void SortMail()
    {
        sortedMail.Clear();
        foreach (var category in Room.NetRoomInfo.Categories) sortedMail.Add(category.CategoryId, []);
        foreach (var mail in NetMember!.Mails.Where(mail => mail.IsShown()))
            (sortedMail.GetValueOrDefault(mail.MailType) ?? sortedMail.GetValueOrDefault(MAIL_TYPE_GENERAL))?.Add(mail);
        foreach (var id in sortedMail.Keys)
            sortedMail[id] = [.. sortedMail[id].OrderByDescending(mail => mail.CollectDate).ThenBy(mail => mail.EndDate)
                .ThenBy(mail => mail.Date).ThenBy(mail => mail.LocalizeSender(NetMember), LocalizationManager.Alphabet).ThenBy(
                    mail => mail.LocalizeTitle(), LocalizationManager.Alphabet)];
    }

    int FindFirstCategory() =>
        NetMember!.Mails.Where(mail => mail.IsShown()).Select(mail => mail.MailType).Append(MAIL_TYPE_COLLECTED).Min();

    void RefreshCounters()
    {
        var now = NetMember!.GetDate();
        foreach (var (id, toggle) in CategoryToggles) toggle.SetCount(sortedMail[id].Count(mail => mail.IsWaiting(now)));
    }

    /// <summary>Tabs also tell when the menu has turned the page by itself.</summary>
    void ChooseCategory(int category)
    {
        hasChosen |= category != CurrentMailCategory;
        SelectCategory(category);
    }

    public void SelectCategory(int category)
    {
        if (category == CurrentMailCategory) return;
        CurrentMailCategory = category;
        if (CategoryToggles.TryGetValue(category, out var toggle)) toggle.Toggle.IsOn = true;
        Deselect();
        ShowList();
        Mails.View.Position = 0;
        if (CurrentMails is [var first, ..]) SelectMail(first.ResourceId);
    }

    void RefreshList()
    {
        var wasEmpty = IsEmpty;
        SortMail();
        RefreshCounters();
        if (NetMember!.GetMail(CurrentMailResourceId) is { } read && read.IsShown()) ShowWords(read);
        else Deselect();
        ShowList();
        if (wasEmpty && !IsEmpty && (CurrentMailResourceId == None || !hasChosen)) OpenFirst();
    }

    /// <summary>Whoever looks into an empty box sees what comes.</summary>
    void OpenFirst()
    {
        SelectCategory(FindFirstCategory());
        if (CurrentMailResourceId == None && CurrentMails is [var first, ..]) SelectMail(first.ResourceId);
    }

    void ShowList()
    {
        Mails.View.WhenEmpty!.GetComponent<Label>()!.SetLocalizedText(CurrentMailCategory switch
        {
            MAIL_TYPE_NOTIFICATIONS => "[NO_MAIL_NOTIFICATONS]",
            MAIL_TYPE_INVITATIONS => "[NO_MAIL_INVITES]",
            MAIL_TYPE_COLLECTED => "[NO_MAIL_COLLECTED]",
            _ => "[NO_MAIL]",
        });
        Mails.Items = CurrentMails;
        NothingReadLabel.SetLocalizedText(CurrentMails.Count > 0 ? "[MAIL_CHOOSE_ONE]" : "[MAIL_BLANK_SHEET]");
        var waiting = CurrentMailCategory == MAIL_TYPE_GENERAL
            ? CurrentMails.Count(mail => IsInTime(mail) && FindChoice(mail) == null) : 0;
        ClaimAllButton.SetInteratable(waiting > 0);
        // Elsewhere there is never anything to open.
        ClaimAllButton.Object.SetActive(CurrentMailCategory == MAIL_TYPE_GENERAL);
        // One button is green: this, or that of the mail that is read when it is the only one.
        var isQuickest = waiting > 1 || waiting > 0 && CurrentMailResourceId == None;
        ClaimAllButton.Button!.SetCallToAction(isQuickest);
        ClaimMailButton.Button!.SetCallToAction(!isQuickest);
    }

    bool IsInTime(MailResource mail) => mail.IsInTime(NetMember!.GetDate());

    /// <summary>A mail with a choice waits for its player when all others are opened at once.</summary>
    IResourceChangeWithChoice? FindChoice(MailResource mail) => FindGifts(mail).OfType<IResourceChangeWithChoice>().FirstOrDefault();

    ResourceChange[] FindGifts(MailResource mail) => mail.ResourceChanges == "" ? [] : mail.GetResourceChangeList(parser);

    void Bind(MailListEntry entry)
    {
        entry.EntryToggle.Group = MailGroup;
        entry.GetMember = () => NetMember;
        entry.GetIsSelected = id => id == CurrentMailResourceId;
        entry.OnMailItemSelected = id =>
        {
            hasChosen = true;
            SelectMail(id);
        };
        // It stands below the list, where no way from a list's side leads.
        entry.EntryToggle.SetNeighbour(MoveDirection.Right, ClaimMailButton.Button);
    }

    // The mail that is read.

    void Deselect()
    {
        CurrentMailResourceId = None;
        expiry.Kill();
        ShowWriter(Carrier);
        MailSelectedGroup.SetActive(false);
        NoMailSelectedGroup.SetActive(true);
    }

    /// <exception cref="InvalidOperationException">There is no such mail.</exception>
    public void SelectMail(long id)
    {
        if (id == CurrentMailResourceId) return;
        var mail = NetMember!.GetMail(id) ?? throw new InvalidOperationException($"Unknown mail id {id}");
        CurrentMailResourceId = id;
        MailSelectedGroup.SetActive(true);
        NoMailSelectedGroup.SetActive(false);
        ShowWriter(MailPortrait.FindWriter(mail));
        ShowWords(mail);
        letter.Offset = default;
        ShowRewards(mail);
        ShowExpiry(mail);
        ShowList();
    }

    /// <summary>Its writer may be blocked while it is read.</summary>
    void ShowWords(MailResource mail)
    {
        (MailTitleLabel.Text, MailSenderLabel.Text) = (mail.LocalizeTitle(), mail.LocalizeSender(NetMember));
        (MailBodyLabel.Text, MailSentTimeLabel.Text) = (mail.LocalizeBody(NetMember), MailTexts.DescribeAge(mail, NetMember));
    }

    void ShowWriter(string name)
    {
        var picture = AssetAddressUtility.ConversationPortrait(name);
        writer.SetImageAddress(
            ClientAssetManager.Inst.DoesAssetExist<Sprite>(picture) ? picture : AssetAddressUtility.ConversationPortrait(Carrier));
    }

    void ShowRewards(MailResource mail)
    {
        var rewards = RewardUtility.GetDisplayResourceChanges(FindGifts(mail));
        MailRewardsList.Object.SetActive(rewards.Count > 0);
        MailRewardsList.SetResources(rewards);
        ClaimMailButton.SetText(
            mail.CustomOpenButtonText != "" ? mail.CustomOpenButtonText
            : rewards.Count > 0 ? "[COLLECT_HEADER]" : mail.IsInvite ? "[KINGDOM_INVITE_LOOK]" : "[MAIL_MARK_READ]");
    }

    /// <summary>Gifts wait, whatever their letter has been given. The last mail's countdown must not go on below this one.</summary>
    void ShowExpiry(MailResource mail)
    {
        expiry.Kill();
        ClaimMailButton.Object.SetActive(!mail.Collected && IsInTime(mail));
        ClaimMailButton.SetInteratable(true);
        if (mail.CollectDate > 0)
            MailExpiresLabel.SetLocalizedText(
                "[COLLECTED_N]", LocalizationManager.LocalizeDate(Utc.ConvertToDateTime(mail.CollectDate).ToLocalTime()));
        else if (mail.Collected || mail.EndDate < 1 || FindGifts(mail).Length > 0)
            MailExpiresLabel.SetLocalizedText("[EXPIRES_N]", "[NEVER]".Localize());
        else expiry = MecUtility.BeginUpdateCountdownLabel(
            MailExpiresLabel, mail.EndDate, NetMember!.GetDateOffset(), ShowExpired, "[EXPIRES_N]");
    }

    void ShowExpired()
    {
        MailExpiresLabel.SetLocalizedText("[EXPIRED]");
        ClaimMailButton.SetInteratable(false);
        RefreshCounters();
    }

    // What the player takes out.

    public void ClaimAllMail()
    {
        var type = CurrentMailCategory;
        Ask((ClientRoom_Mail room) => room.Do_CollectMailType(type), ShowGains);
    }

    /// <exception cref="InvalidOperationException">None is selected.</exception>
    public void ClaimSelectedMail()
    {
        var mail = NetMember!.GetMail(CurrentMailResourceId) ?? throw new InvalidOperationException("Mail is null?!");
        if (mail.IsInvite) OpenInvite(mail);
        else if (FindChoice(mail) is { } open) Choose(mail.ResourceId, open);
        else Claim(mail.ResourceId, choice: null);
    }

    void Claim(long mail, ResourceChangeChoice? choice) => Ask((ClientRoom_Mail room) => room.Do_CollectMail(mail, choice), ShowGains);

    /// <summary>Friends and parties have their own places to answer in.</summary>
    void OpenInvite(MailResource mail)
    {
        var id = mail.ResourceId;
        if (mail.InviteType == INVITE_TYPE_KINGDOM)
            Ask((ClientRoom_Mail room) => room.Do_OpenKingdomInvite(id), kingdom =>
                MenuSystem.BeginPushChildMenu(
                    MenuSystem.LayerType.Overlay, AssetAddressConstants.Menu_KingdomProfile, new KingdomProfileMenu.InitData(kingdom, id)));
    }

    /// <summary>Of what a mail can leave open, only gear has a screen to choose from.</summary>
    void Choose(long mail, IResourceChangeWithChoice open)
    {
        if (open is not ChangeItemObjectAddWithChoice item) return;
        var title = "[CHOOSE_ITEM]".Localize($"[{RewardUtility.GetChoiceName(item).ToUpperInvariant()}]".Localize());
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Popup, AssetAddressUtility.ChoiceMenuAddress(item)!,
            new ChooseItemMenu.InitData(title, "", Confirm, item, colorSchemeOverride: ((RarityType)item.Rarity).ToColorScheme()));

        void Confirm(GearType type, ElementType element, string set)
        {
            var choice = new ChangeItemObjectAddWithChoice.ChangeChoice
            {
                ChoiceKey = item.ChoiceKey, GearType = type, Element = element, GearSet = set,
            };
            if (item.ValidateChoiceData(choice)) Claim(mail, choice);
        }
    }

    void ShowGains(List<ResourceChange> rewards)
    {
        if (!this.Exists()) return;
        if (rewards.PrefersFullRewardDisplay())
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay,
                new RewardListData(RewardUtility.GetDisplayResourceChangeRewards(rewards)));
        else StructureController.UpdateDisplayedCurrenciesWithRewards(rewards);
        Deselect();
        RefreshList();
    }
}
