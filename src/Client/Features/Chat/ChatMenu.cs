namespace Ostrevan.Client;

/// <summary>What players say to each other: everybody on a numbered channel, a kingdom, a party.</summary>
public sealed partial class ChatMenu : VyrnMenu
{
    const long NoRoom = -1;

    /// <summary>The chapter whose place is seen behind a room, by its type.</summary>
    static readonly int[] places = [1, 3, 2];

    readonly ChatRoomLogs logs;
    readonly TWImage place = new(), speaker = new();
    /// <summary>What the player has said, until the server answers. It does so in the same order.</summary>
    readonly Queue<string> unanswered = [];
    ChatRoomType activeChatRoomType = ChatRoomType.Count;
    long activeChatRoomId = NoRoom;

    /// <summary>By the type of their room, like the panels beside what is said there.</summary>
    public required ChatCategoryToggle[] ChatRoomToggles { get; init; }
    public SceneObject[] SidePanels { get; private set; } = [];
    public required ChatLogView Log { get; init; }
    public required Label NoChatRoomText { get; init; }
    public SceneObject ChatMessagePanel { get; private set; } = null!;
    public required Label ChatDisabledText { get; init; }
    public required VyrnInputField ChatMessageInput { get; init; }
    public required ChatChannelSelector ChannelSelector { get; init; }
    public required ChatEmojiDisplay EmojiPanel { get; init; }
    public required VyrnToggle EmojiPanelToggle { get; init; }
    public required VyrnDropDown FontSizeDropDown { get; init; }
    public required Label KingdomNameText { get; init; }
    public required Label KingdomAnnouncementText { get; init; }

    ChatClient? Chat => NetClient?.ChatClient;

    public ChatMenu() => logs = new ChatRoomLogs(IsMemberBlocked);

    public override void LoadData(MenuData? menuData)
    {
        (Log.GetDate, Log.MessageSelected) = (() => NetMember!.GetDate(), ShowAuthor);
        ChannelSelector.Chosen = JoinOrLeave;
        BuildLogs();
        ShowGlobalRoom(Chat?.GlobalRoomInfo);
        ChannelSelector.ShowChannel(NetMember!.Chat_GlobalChatRoomUniqueId);
        ShowFontSizes();
        LoadEmojis();
        RefreshBadges();
        ChatRoomToggles[(int)FindFirstCategory()].ToggleComponent.IsOn = true;
        base.LoadData(menuData);
    }

    /// <summary>Whoever comes back to answer their party or kingdom would write to strangers elsewhere.</summary>
    ChatRoomType FindFirstCategory() =>
        StructureController.Inst is { LastChat: var last } && ChatRoomTypeUtility.GetChatRoomInfo(last, Chat) != null
            ? last : ChatRoomType.Global;

    public override void OnPush()
    {
        Listen(isOn: false);
        Listen(isOn: true);
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.BroadcastControllerEvent(MenuMessages.ChatOpened.Name);
        base.OnPush();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        // From here one may have looked at a kingdom, and joined it.
        ShowKingdom();
        OnToggleEmojiMenu(false);
        TellSeen();
    }

    public override void Activate(bool initial)
    {
        base.Activate(initial);
        if (initial) BeginToWrite();
    }

    /// <summary>Whoever has a keyboard at hand need not look for the place first.</summary>
    void BeginToWrite()
    {
        if (ChatMessagePanel.ActiveInHierarchy && ControllerManager.GetCurrentInputType() != InputType.Controller) ChatMessageInput.Focus();
    }

    /// <summary>After a press. By keys one may be on the way to another button.</summary>
    void WriteOn()
    {
        if (!Engine.Navigator.IsInUse) BeginToWrite();
    }

    public override void OnPop()
    {
        Listen(isOn: false);
        base.OnPop();
    }

    protected override void OnDestroyed()
    {
        Listen(isOn: false);
        base.OnDestroyed();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked) return base.OnControllerEvent(message, data);
        var action = (data as InputActionEvent?)?.Action;
        switch (message)
        {
            case ControllerEvent_BumperLeft or ControllerEvent_BumperRight:
                IncrementChatCategory(message == ControllerEvent_BumperLeft ? -1 : 1);
                break;
            case ControllerEvent_ButtonDown when action == InputAction.NorthButton && EmojiPanelToggle.IsActiveAndEnabled:
                OnToggleEmojiMenu(!EmojiPanel.IsOpen);
                return true;
            case ControllerEvent_ButtonDown when action == InputAction.MouseLeftButton
                && !EmojiPanel.IsHovered && !EmojiPanelToggle.IsHovered:
                OnToggleEmojiMenu(false);
                break;
            case ControllerEvent_Back when EmojiPanel.IsOpen:
                OnToggleEmojiMenu(false);
                BeginToWrite();
                return true;
        }
        return base.OnControllerEvent(message, data);
    }

    /// <summary>The kingdom may have another name, or something new to say.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        base.OnChangeSetApplied(changeSet, sneakyObject);
        ShowKingdom();
    }

    /// <summary>Who has been blocked is not read any more either.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        base.OnRequestDone(sync);
        if (!sync.Is(Requests.BlockMember, Requests.UnblockMember)) return;
        BuildLogs();
        ShowLog();
        ShowKingdom();
    }

    // The rooms.

    void Listen(bool isOn)
    {
        if (isOn)
        {
            ChatClient.OnRoomJoined += OnRoomJoined;
            ChatClient.OnRoomLeft += OnRoomLeft;
            ChatClient.OnMessageRecieved += OnMessageRecieved;
            ChatClient.MessageUnheard += OnMessageUnheard;
            return;
        }
        ChatClient.OnRoomJoined -= OnRoomJoined;
        ChatClient.OnRoomLeft -= OnRoomLeft;
        ChatClient.OnMessageRecieved -= OnMessageRecieved;
        ChatClient.MessageUnheard -= OnMessageUnheard;
    }

    void BuildLogs()
    {
        foreach (var room in Chat?.ChatRoomInfos ?? []) logs.Build(room);
    }

    void OnRoomJoined(long id)
    {
        var room = Chat!.GetChatRoomInfo(id)!;
        var type = ChatRoomTypeUtility.GetChatRoomType(room);
        logs.Build(room).AppendSystemLine($"[CHAT_MESSAGE_{type}_ROOM_ENTERED]".ToUpperInvariant(), room.GetDisplayId());
        if (type == ChatRoomType.Global) ShowGlobalRoom(room);
        if (type == activeChatRoomType) ShowRoom(room);
    }

    void OnRoomLeft(long id)
    {
        logs.Forget(id);
        if (Chat?.GlobalRoomInfo?.ChatRoomId == id) ShowGlobalRoom(null);
        if (id == activeChatRoomId) ShowRoom(null);
        else RefreshBadges();
    }

    void OnMessageRecieved(long id, ChatMessageInfo message)
    {
        var isOwn = message.MemberId == NetMember?.MemberId;
        if (isOwn) unanswered.TryDequeue(out _);
        if (!logs.Add(id, message)) return;
        if (id == activeChatRoomId)
        {
            Log.Refresh(showsEnd: isOwn);
            ShowSpeaker();
            ShowSilence();
            MarkAsRead(Chat?.GetChatRoomInfo(id));
        }
        RefreshBadges();
    }

    /// <summary>What was said too fast can be said again, before anything that has been written since. So can what has followed it: most
    /// likely nobody hears that either.</summary>
    void OnMessageUnheard(long id)
    {
        var unheard = string.Join(' ', unanswered.Distinct());
        unanswered.Clear();
        if (id == activeChatRoomId && unheard != "") PutBefore(ChatMessageInput.Text == "" ? unheard : $"{unheard} ");
        TellOnce(id, "[CHAT_TOO_FAST]", "");
    }

    /// <summary>Whoever is writing goes on where they were.</summary>
    void PutBefore(string text)
    {
        var caret = text.Length + ChatMessageInput.CaretPosition;
        ChatMessageInput.Text = text + ChatMessageInput.Text;
        ChatMessageInput.CaretPosition = caret;
    }

    void TellOnce(long room, string reason, string value)
    {
        logs.TellOnce(room, reason, value);
        if (room == activeChatRoomId) ShowLog();
    }

    public void SelectCategory(ChatRoomType type)
    {
        activeChatRoomType = type;
        StructureController.Inst?.LastChat = type;
        ShowRoom(ChatRoomTypeUtility.GetChatRoomInfo(type, Chat));
        WriteOn();
    }

    public void IncrementChatCategory(int direction)
    {
        var next = ((int)activeChatRoomType + direction + ChatRoomToggles.Length) % ChatRoomToggles.Length;
        ChatRoomToggles[next].ToggleComponent.IsOn = true;
        OnToggleEmojiMenu(false);
    }

    void ShowRoom(ChatRoomInfo? room)
    {
        activeChatRoomId = room?.ChatRoomId ?? NoRoom;
        MarkAsRead(room);
        RefreshBadges();
        for (var i = 0; i < SidePanels.Length; i++)
            SidePanels[i].SetActive(i == (int)activeChatRoomType && (room != null || activeChatRoomType == ChatRoomType.Global));
        place.SetImageAddress(AssetAddressUtility.DungeonBackground(places[(int)activeChatRoomType]));
        ShowLog();
        if (room == null) ShowWhyThereIsNone();
        var hasHero = NetMember?.GetActiveHero() != null;
        ChatMessagePanel.SetActive(hasHero && room != null);
        ChatDisabledText.Object.SetActive(!hasHero);
        if (Engine.Events.Selected == null) BeginToWrite();
    }

    void ShowLog()
    {
        Log.Show(logs.Find(activeChatRoomId));
        ShowSpeaker();
        ShowSilence();
    }

    /// <summary>Whoever has spoken last. Where nobody has, the player is alone, and looks as others are going to see them.</summary>
    void ShowSpeaker()
    {
        var last = logs.Find(activeChatRoomId)?.Rows.LastOrDefault(row => row.Type == ChatLogDataType.Message)?.Data;
        var own = NetMember?.GetMainHero();
        var (character, skin) = last == null ? (own?.CharacterId ?? -1, own?.SkinId ?? -1)
            : (last.GetExtraMemberData().CharacterId, ChatLogEntryUser.FindSkin(last));
        speaker.SetImageAddress(DataManager<CharacterData>.Get(character) is { } hero
            ? AssetAddressUtility.ConversationPortrait(hero.FileBase, skin) : "");
    }

    void ShowSilence()
    {
        var log = logs.Find(activeChatRoomId);
        NoChatRoomText.Object.SetActive(log == null || log.Rows.Count == 0);
        if (log != null) NoChatRoomText.SetLocalizedText("[CHAT_SILENT]");
    }

    void ShowWhyThereIsNone()
    {
        if (NetMember is { } member && member.GetBannedFromChat(member.GetDate()))
            MecUtility.BeginUpdateCountdownLabel(
                NoChatRoomText, member.Chat_BanExpires, member.GetDateOffset(), ShowWhyThereIsNone, "[CHAT_BANNED_UNTIL_N]");
        else NoChatRoomText.SetLocalizedText($"[CHAT_NO_{activeChatRoomType}_CHANNEL]".ToUpperInvariant());
    }

    void ShowGlobalRoom(ChatRoomInfo? room)
    {
        ChannelSelector.JoinedRoom = room;
        ChatRoomToggles[(int)ChatRoomType.Global].CategoryName.SetLocalizedText(
            room == null ? "[GLOBAL_CHAT_TITLE]" : "[GLOBAL_CHAT_TITLE_N]", room?.GetDisplayId());
    }

    void JoinOrLeave(int channel, bool joins) =>
        Ask((ClientRoom_Chat room) => room.Do_UpdateSettings(channel, joins, joinKingdomChat: true));

    // What is unread.

    void MarkAsRead(ChatRoomInfo? room)
    {
        if (room == null) return;
        room.UnreadMessages = 0;
        if (Object.ActiveInHierarchy) TellSeen();
    }

    static void TellSeen() =>
        MenuSystem.Get(MenuSystem.LayerType.Utility)?.BroadcastControllerEvent(MenuMessages.SeeChatMessage.Name);

    void RefreshBadges()
    {
        for (var i = 0; i < ChatRoomToggles.Length; i++)
            ChatRoomToggles[i].Notification.SetData(ChatRoomTypeUtility.GetChatRoomInfo((ChatRoomType)i, Chat)?.UnreadMessages ?? 0);
    }

    // What the player says.

    public void OnSendChatMessage()
    {
        OnToggleEmojiMenu(false);
        var text = ChatTextUtility.Compose(ChatMessageInput.Text, NetMember!);
        // Emojis and what comes back may be added to a full line. The server would not hear it.
        if (ChatMarkup.CountLetters(text) > ChatMarkup.MostLetters)
        {
            TellOnce(activeChatRoomId, "[CHAT_TOO_LONG]", ChatMarkup.MostLetters.Localize());
            return;
        }
        var typed = ChatMessageInput.Text;
        ChatMessageInput.SetTextWithoutNotify("");
        if (string.IsNullOrWhiteSpace(text)) return;
        unanswered.Enqueue(typed);
        Chat?.SendMessage(activeChatRoomId, text, "", MetaData);
    }

    /// <summary>Whom the player wants to reach.</summary>
    static string MetaData => JsonUtility.SerializeObject(new Dictionary<string, string>
    {
        [ChatMessageInfo.CROSS_NETWORK_FILTER_TYPE_KEY] = $"{ChatRoomLogs.Reach}",
    });

    void OnSendButton()
    {
        OnSendChatMessage();
        WriteOn();
    }

    void OnChatMessageSubmitted(string text, bool isCancelled)
    {
        if (isCancelled) return;
        OnSendChatMessage();
        ChatMessageInput.Focus();
    }

    void LoadEmojis()
    {
        var packs = EmojiPackDataManager.GetOwnedEmojiPacks(NetMember!);
        EmojiPanelToggle.Interactable = packs.Length > 0;
        EmojiPanel.LoadData(packs, alias =>
        {
            OnToggleEmojiMenu(false);
            ChatMessageInput.Text += alias;
            ChatMessageInput.Focus();
        });
    }

    void OnEmojiButton(bool isOpen)
    {
        OnToggleEmojiMenu(isOpen);
        WriteOn();
    }

    /// <summary>From what closes, a gamepad's pointer goes back to the button that brings it.</summary>
    void OnToggleEmojiMenu(bool isOpen)
    {
        if (!isOpen && EmojiPanel.IsHovered && Engine.VirtualMouse.IsEnabled)
            ControllerManager.Inst?.LeadPointerTo(EmojiPanelToggle.Rectangle);
        EmojiPanel.SetActive(isOpen);
        EmojiPanelToggle.SetIsOnWithoutNotify(isOpen);
    }

    // What stands beside it.

    void ShowFontSizes()
    {
        FontSizeDropDown.SetOptions(fontSizeOptions.Select((_, size) => $"[TEXT_SIZE_{size:00}]".Localize()));
        var chosen = Math.Clamp(UserPreferences.Settings.ChatFontSizeIndex, 0, fontSizeOptions.Length - 1);
        FontSizeDropDown.SetWithoutNotify(chosen);
        Log.FontSize = fontSizeOptions[chosen];
    }

    void OnSetFontSizeIndex(int size)
    {
        UserPreferences.Settings.ChatFontSizeIndex = size;
        Log.FontSize = fontSizeOptions[size];
    }

    void ShowKingdom()
    {
        if (NetMember is not { IsInKingdom: true } member) return;
        KingdomNameText.PlainText = LocalizationUtility.GetUgcSafeString(member.KingdomNameCachedUgcString, member);
        KingdomAnnouncementText.PlainText = LocalizationUtility.GetUgcSafeString(member.KingdomAnnouncementCachedUgcString, member);
    }

    void OnShowBlocklist() => Owner?.BeginPushChildMenu(AssetAddressConstants.Menu_BlockedMemberList);

    void OnGoToKingdom()
    {
        CloseMenu();
        GameServices.Links.FollowDeepLink(DeepLinkConstants.Kingdom);
    }

    void ShowAuthor(ChatMessageInfo message)
    {
        var author = message.GetExtraMemberData();
        var options = new PlayerOptions(this, message.MemberId, message.MemberName, author.KingdomId);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_QuickOptionsPopupLeftSide, author.IsDeveloper
            ? new QuickOptionsPopupMenu.InitData(
                message.MemberName, options.ViewDetails, options.InviteToParty) { BannerColorCode = "Developer" }
            : new QuickOptionsPopupMenu.InitData(
                message.MemberName, options.ViewDetails, options.InviteToKingdom, options.InviteFriend, options.InviteToParty,
                options.Block, options.ReportChat(message.ChatMessageId)));
    }
}
