using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Server.Social;
using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;
using static Tabletop.DeviceEventKind;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A player and a stranger meet on the screens.</summary>
public sealed class PlayedChatTests(ServerContentFixture fixture)
{
    const int Channel = 77;

    /// <summary>Longer than the chat's window.</summary>
    static ChatMenu ReadLongStory(PlayedGame game, Stranger stranger)
    {
        stranger.GoToChannel(Channel);
        var menu = OpenChat(game);
        for (var i = 0; i < 5; i++) stranger.Say(Channel, string.Concat(Enumerable.Repeat("And then? ", 29)));
        stranger.Wait(() => stranger.Hear(Channel).Length == 5 && menu.Log.Scroller.ScrollLength > 0, "story");
        return menu;
    }

    static ChatMenu OpenChat(PlayedGame game)
    {
        game.WaitForMenu<AnchorBase>(Primary).SendMenuControllerEvent("ShowChat");
        var menu = game.WaitForMenu<ChatMenu>(Primary);
        menu.ChannelSelector.ShowChannel(Channel);
        menu.ChannelSelector.JoinDisconnectButton.Button!.Click();
        game.Step(() => game.Client.ChatClient.GlobalRoomInfo?.ChatRoomId == Channel && game.Engine.Events.AcceptsMouse, "channel");
        return menu;
    }

    static PlayedGame Enter(PlayedGame game)
    {
        game.EnterHub();
        game.ReturnWith(new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SocialTabUnlocked));
        return game;
    }

    static ChatLogEntryMessage[] Read(ChatMenu menu) =>
        [.. menu.Object.GetComponentsInChildren<ChatLogEntryMessage>().Where(row => row.IsShown && Stranger.IsFromPlayer(row.Row!.Data!))];

    static void Choose(PlayedGame game, string option)
    {
        var popup = game.WaitForMenu<QuickOptionsPopupMenu>(Primary);
        var buttons = popup.ButtonListParent.Object.GetComponentsInChildren<Button>();
        buttons.ElementAt(Array.FindIndex(popup.MenuOptions, offered => offered.LabelText == option)).Click();
    }

    /// <summary>An answer to friends would go to strangers.</summary>
    [Fact]
    public async Task WhoOpensTheChatAgainGoesOnWithThoseToWhomTheyHaveTalked()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        Enter(game).ReturnWith(new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Party));
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(Primary, AssetAddressConstants.Menu_Party);
        var party = game.WaitForMenu<PartyMenu>(Primary);
        party.ButtonCreateParty();
        game.WaitForMenu<CreatePartyMenu>(Popup).ButtonCreateParty();
        game.Step(() => game.Client.ChatClient.PartyChatRoomInfo != null, "party");
        Assert.Equal(ChatRoomType.Global, TalkTo(ChatRoomType.Party));
        Assert.Equal(ChatRoomType.Party, TalkTo(ChatRoomType.Party));

        party.ButtonLeaveParty();
        game.AcceptLoss();
        game.Step(() => game.Client.ChatClient.PartyChatRoomInfo == null, "end of the party");
        Assert.Equal(ChatRoomType.Global, TalkTo(ChatRoomType.Global));

        ChatRoomType TalkTo(ChatRoomType room)
        {
            game.WaitForMenu<PartyMenu>(Primary).SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowChatMenu);
            var chat = game.WaitForMenu<ChatMenu>(Primary);
            var first = Array.FindIndex(chat.ChatRoomToggles, tab => tab.ToggleComponent.IsOn);
            chat.ChatRoomToggles[(int)room].ToggleComponent.IsOn = true;
            chat.CloseMenu();
            return (ChatRoomType)first;
        }
    }

    /// <summary>Others don't see whom the player plays just now. The hero whom they see keeps the clothes on.</summary>
    [Fact]
    public async Task WhoeverSpeaksIsTheSameHeroAsInSilence()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        const long MainHero = 77_000;
        const int Skin = 2;
        var played = Enter(game).Client.Member!.GetActiveHero()!.CharacterId;
        var shown = DataManager<CharacterData>.Inst!.AllData!.First(
            character => CharacterData.IsInPlayerCharacterIdRange(character.Id) && character.Id != played);
        game.ReturnWith(new ChangeLongSet("MainHeroId", MainHero), new ChangeObjectAdd("Hero",
            [new ChangeStringSet("Name", "Odo"), new ChangeIntSet("CharacterId", shown.Id), new ChangeIntSet("Level", 1),
                new ChangeIntSet("SkinId", Skin)])
            { ResourceId = MainHero });
        var menu = OpenChat(game);
        menu.ChatMessageInput.Text = "Soup?";
        menu.OnSendChatMessage();
        game.Step(() => Read(menu).Length == 1, "own words");
        Assert.True(IsSeen());
        Assert.Contains(menu.Object.GetComponentsInChildren<TWImage>(),
            picture => picture.IsSetAddress(AssetAddressUtility.ChatPortraitImage(shown.FileBase, Skin)));
        menu.SelectCategory(ChatRoomType.Party);
        Assert.True(IsSeen());

        bool IsSeen() => menu.Object.GetComponentsInChildren<TWImage>().Any(
            picture => picture.IsSetAddress(AssetAddressUtility.ConversationPortrait(shown.FileBase, Skin)));
    }

    /// <summary>Enter would answer somebody else.</summary>
    [Fact]
    public async Task KeysStayAtTheirMessageWhenAnotherComesIn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var stranger = new Stranger(Enter(game), "Wat");
        stranger.GoToChannel(Channel);
        var menu = OpenChat(game);
        Hear("One", "Two", "Three");
        var player = new DevicePlayer(game, InputType.Touch);
        player.Wake();
        player.GoTo(Read(menu)[1].Object.GetComponent<Button>()!);
        Hear("Four");
        player.Settle();
        Assert.Equal("Two", player.Current!.Object.GetComponent<ChatLogEntryMessage>()?.MessageText.Text);

        void Hear(params string[] lines)
        {
            var count = Read(menu).Length + lines.Length;
            foreach (var line in lines) stranger.Say(Channel, line);
            stranger.Wait(() => Read(menu).Length == count, "messages");
        }
    }

    [Fact]
    public async Task TwoPlayersTalkUntilOneHasHadEnough()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var stranger = new Stranger(Enter(game), "Wat");
        stranger.GoToChannel(Channel);
        var menu = OpenChat(game);

        // By keys alone: who comes here can write at once.
        foreach (var letter in "Hello :goose: <size=90>[b]you[b] ")
            game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.Text, Code: letter));
        game.Step(() => menu.ChatMessageInput.Text.EndsWith("you[b] ", StringComparison.Ordinal), "text");
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.Enter));
        stranger.Wait(() => stranger.Hear(Channel).Length == 1, "message");
        Assert.Equal(["Hello <sprite=\"ChatEmojisEmojiData\" name=\"icon_goose\"> <b>you</b>"], stranger.Hear(Channel));
        Assert.Equal("", menu.ChatMessageInput.Text);
        Assert.True(menu.ChatMessageInput.IsEditing);
        var last = game.WaitForMenu<SystemBarMenuFull>(MenuSystem.LayerType.Utility).ChatBar;
        game.Step(() => last.Text.StartsWith($"({"[GLOBAL]".Localize()})", StringComparison.Ordinal), "line in the bar");
        Assert.True(last.IsActiveAndEnabled);

        string[] said = ["<size=900>X</size>", new string('W', 100), "\\n\\n\\n", "<sprite=\"XEmojiData\" name=\"none\">?"];
        foreach (var text in said) stranger.Say(Channel, text);
        stranger.Wait(() => Read(menu).Length == 1 + said.Length, "answers");
        Assert.DoesNotContain(Read(menu).Select(row => row.MessageText.Text),
            text => text.Contains("<size") || text.Contains("\\n") || text.Contains("XEmoji"));

        Read(menu)[^1].Object.GetComponent<Button>()!.Click();
        Choose(game, "[BLOCK_CHAT_MESSAGES]");
        game.WaitForMenu<ChatMenu>(Primary);
        stranger.Wait(() => Read(menu).Length == 1, "silence");
        Assert.Equal("", last.Text);

        // What emojis have made too long.
        menu.ChatMessageInput.Text = new string('W', 301);
        menu.OnSendChatMessage();
        game.Step(() => HasReason("[CHAT_TOO_LONG]".Localize(300)), "reason why it stays");
        Assert.Equal(301, menu.ChatMessageInput.Text.Length);

        // What emojis have made long, but not too long.
        menu.ChatMessageInput.Text = string.Concat(Enumerable.Repeat("<3", 150));
        menu.OnSendChatMessage();
        stranger.Wait(() => stranger.Hear(Channel)[^1].Contains("icon_heart"), "line full of hearts");

        // Only what could be a tag is taken for one.
        menu.ChatMessageInput.Text = "<3 geese >_<";
        menu.OnSendChatMessage();
        stranger.Wait(() => stranger.Hear(Channel)[^1].EndsWith("> geese >_<", StringComparison.Ordinal), "words behind a heart");

        for (var i = 0; i < 9; i++)
        {
            menu.ChatMessageInput.Text = "Hello?";
            menu.OnSendChatMessage();
        }
        game.Step(() => HasReason("[CHAT_TOO_FAST]".Localize()), "reason for the silence");
        Assert.Equal(("Hello?", "Hello?".Length), (menu.ChatMessageInput.Text, menu.ChatMessageInput.CaretPosition));
        Assert.Empty(game.Errors);

        bool HasReason(string text) =>
            menu.Object.GetComponentsInChildren<ChatLogEntrySystemMessage>().Any(row => row.IsShown && row.MessageText.Text == text);
    }

    /// <summary>They are told so only when they have gone on.</summary>
    [Fact]
    public async Task WhoTalksTooFastGetsBackAllThatNobodyHasHeard()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        Enter(game);
        var menu = OpenChat(game);
        game.Distance = 60;
        foreach (var text in new[] { "Eggs", "ham", "toast", "jam", "tea", "and more toast", "and more jam" })
        {
            menu.ChatMessageInput.Text = text;
            menu.OnSendChatMessage();
        }
        menu.ChatMessageInput.Text = "please";
        game.Step(() => menu.ChatMessageInput.Text != "please", "what was not heard");
        Assert.Equal("and more toast and more jam please", menu.ChatMessageInput.Text);
        Assert.Equal("tea", Read(menu)[^1].MessageText.Text);
    }

    [Fact]
    public async Task WhatWasSaidWhereOneHasLeftIsNoNews()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var stranger = new Stranger(Enter(game), "Wat");
        stranger.GoToChannel(Channel);
        var menu = OpenChat(game);
        menu.IncrementChatCategory(1);
        stranger.Say(Channel, "Hello?");
        var badge = menu.ChatRoomToggles[(int)ChatRoomType.Global].Notification.Object;
        stranger.Wait(() => badge.ActiveSelf, "badge");
        var last = game.WaitForMenu<SystemBarMenuFull>(MenuSystem.LayerType.Utility).ChatBar;
        Assert.EndsWith("Hello?", last.Text);
        game.Client.ChatClient.ChatRoom!.Do_UpdateSettings(Channel, joinGlobalChat: false, joinKingdomChat: true);
        game.Step(() => game.Client.ChatClient.GlobalRoomInfo == null, "way out");
        Assert.Equal((false, ""), (badge.ActiveSelf, last.Text));
        Assert.Empty(game.Errors);
    }

    /// <summary>Where there is nobody to write to, the list is higher.</summary>
    [Fact]
    public async Task WhoComesBackToARoomReadsTheLatest()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var stranger = new Stranger(Enter(game), "Wat");
        var menu = ReadLongStory(game, stranger);
        foreach (var direction in new[] { -1, 1 })
        {
            var frames = 0;
            menu.IncrementChatCategory(direction);
            game.Step(() => ++frames > 5, "room");
        }
        Assert.InRange(menu.Log.Scroller.ScrollLength - menu.Log.Scroller.Position, -1, 1);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoPointsAtARoomOrSendsCanWriteAtOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = OpenChat(Enter(game));
        menu.IncrementChatCategory(1);
        game.Step(() => !menu.ChatMessagePanel.ActiveInHierarchy, "room without anybody");
        Press(menu.ChatRoomToggles[(int)ChatRoomType.Global].ToggleComponent);
        game.Step(() => menu.ChatMessagePanel.ActiveInHierarchy, "room");
        Write('A');
        Press(menu.ChatMessagePanel.GetComponentsInChildren<Button>().Last());
        game.Step(() => menu.ChatMessageInput.Text == "", "way to the others");
        Write('B');
        Assert.Empty(game.Errors);

        void Press(Selectable control)
        {
            foreach (var kind in (DeviceEventKind[])[PointerMove, PointerDown, PointerUp])
                Pointer.Post(game.Engine, kind, Pointer.PlaceOf(control));
        }

        void Write(char letter)
        {
            game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.Text, Code: letter));
            game.Step(() => menu.ChatMessageInput.Text == $"{letter}", "letter");
        }
    }

    /// <summary>The emojis lie over what others have said, and go once one is chosen.</summary>
    [Fact]
    public async Task ADoubleClickOnAnEmojiOpensNobodysOptions()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var stranger = new Stranger(Enter(game), "Wat");
        var menu = ReadLongStory(game, stranger);
        menu.EmojiPanelToggle.IsOn = true;
        game.Step(() => menu.EmojiPanel.Group.Alpha == 1 && FindEmoji() != null && game.Engine.Events.AcceptsMouse, "emojis");
        var place = Pointer.PlaceOf(FindEmoji()!.Button);
        foreach (var kind in (DeviceEventKind[])[PointerMove, PointerDown, PointerUp, PointerDown, PointerUp])
        {
            Pointer.Post(game.Engine, kind, place);
            var frame = game.Engine.Clock.Frame;
            game.Step(() => game.Engine.Clock.Frame > frame + 1, "hand");
        }
        Assert.Equal(":lantern:", menu.ChatMessageInput.Text);
        game.Step(() => !menu.EmojiPanel.Object.ActiveSelf, "end of the emojis");
        Assert.True(menu.ChatMessageInput.IsEditing);
        Assert.Same(menu, MenuSystem.Get(Primary)!.CurrentMenu);
        Assert.Empty(game.Errors);

        ChatEmojiButton? FindEmoji() => menu.EmojiPanel.Object.GetComponentsInChildren<ChatEmojiRowCellView>()
            .FirstOrDefault()?.EmojiCellViews.FirstOrDefault(emoji => emoji.ClickCallback != null);
    }

    /// <summary>There is no button for them either.</summary>
    [Fact]
    public async Task WhereNobodyListensAGamepadBringsNoEmojis()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = OpenChat(Enter(game));
        var player = new DevicePlayer(game, InputType.Controller);
        player.Wake();
        player.Press(GamepadButton.North, default);
        Assert.True(menu.EmojiPanel.IsOpen);
        player.Press(GamepadButton.RightBumper, default);
        game.Step(() => !menu.ChatMessagePanel.ActiveInHierarchy, "room without anybody");
        player.Press(GamepadButton.North, default);
        Assert.False(menu.EmojiPanel.IsOpen);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoeverOpensTheEmojisOrPutsThemAwayWritesOn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = OpenChat(Enter(game));
        OpenEmojis();
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.Text, Code: 'A'));
        game.Step(() => menu.ChatMessageInput.Text == "A" && !menu.EmojiPanel.Object.ActiveSelf, "letter in place of the emojis");
        OpenEmojis();
        game.Engine.Devices.Post(new DeviceEvent(KeyDown, Code: (int)Key.Escape));
        game.Step(() => !menu.EmojiPanel.Object.ActiveSelf, "end of the emojis");
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.Text, Code: 'B'));
        game.Step(() => menu.ChatMessageInput.Text == "AB", "next letter");
        OpenEmojis();
        game.Engine.Devices.Post(new DeviceEvent(KeyDown, Code: (int)Key.Enter));
        game.Step(() => menu.ChatMessageInput.Text == "", "way to the others");
        Assert.False(menu.EmojiPanel.IsOpen);
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.Text, Code: 'C'));
        game.Step(() => menu.ChatMessageInput.Text == "C", "another line");
        OpenEmojis();
        Press(menu.ChatMessagePanel.GetComponentsInChildren<Button>().Last());
        game.Step(() => menu.ChatMessageInput.Text == "", "way to the others");
        Assert.False(menu.EmojiPanel.IsOpen);
        Assert.Same(menu, MenuSystem.Get(Primary)!.CurrentMenu);
        Assert.Empty(game.Errors);

        void OpenEmojis()
        {
            Press(menu.EmojiPanelToggle);
            game.Step(() => menu.EmojiPanel.IsOpen, "emojis");
        }

        void Press(Selectable control)
        {
            foreach (var kind in (DeviceEventKind[])[PointerMove, PointerDown, PointerUp])
                Pointer.Post(game.Engine, kind, Pointer.PlaceOf(control));
        }
    }

    [Fact]
    public async Task WhomTheGamePlaysSpeakTheLanguageOfTheChannel()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var stranger = new Stranger(Enter(game), "Wat");
        foreach (var (channel, letters) in new[] { (500, @"\p{IsCyrillic}"), (600, @"\p{IsCJKUnifiedIdeographs}") })
        {
            stranger.GoToChannel(channel);
            stranger.Wait(() => stranger.ReltorChatClient.GetChatRoomInfo(channel)?.ChatMessages.Count > 0, "talk");
            Assert.Matches(letters, string.Concat(
                stranger.ReltorChatClient.GetChatRoomInfo(channel)!.ChatMessages.Select(message => message.Body)));
        }
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AFightWaitsWhileItsPlayerTalks()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        Enter(game).WaitForMenu<AnchorBase>(Primary);
        var battle = BattleOnScreen.BeginStory(game);
        battle.MakeStep();
        Visit<ChatMenu>("ShowChatBattle");
        Visit<FriendsMenu>("ShowFriendsBattle");
        Assert.IsType<ClientRoom_Instance>(game.Client.PrimaryRoom, exactMatch: false);
        Assert.Empty(game.Errors);

        void Visit<T>(string message) where T : VyrnMenu
        {
            game.Step(() => !Lessons.Follow() && battle.IsOnTurn, "next move");
            battle.Controller.SendMenuControllerEvent(message);
            game.WaitForMenu<T>(Primary).CloseMenu();
        }
    }

    [Fact]
    public async Task AStrangerBecomesAFriendAndGoesAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var stranger = new Stranger(Enter(game), "Wat");
        var citadel = game.Server!.Accounts.Load(stranger.Id).RootResource.GetResource(Constants.Followers.CitadelHash)!.ResourceId;
        game.Server.ChangeOther(stranger.Id, new ChangeNavigate(citadel, new ChangeIntSet("Level", 4)));
        game.WaitForMenu<AnchorBase>(Primary).SendMenuControllerEvent("ShowFriends");
        var menu = game.WaitForMenu<FriendsMenu>(Primary);
        Assert.Empty(menu.FriendsList.Items);

        // The list is open when the request comes.
        stranger.Ask(Requests.InviteFriend, game.Client.Member!.MemberId);
        stranger.Wait(() => menu.FriendsList.View.GetCellAt(0) != null, "request");
        Assert.Equal((stranger.Id, FriendStatusType.InboundRequest), (Entry().Item.Info.MemberId, Entry().Item.Status));
        // In the same words as in a kingdom.
        Assert.Contains(Entry().Object.GetComponentsInChildren<Label>(), label => label.Text == "[LV_N_N]".Localize(1, 4));
        Entry().AcceptRequestButton.Click();
        Wait(friend => friend.Status == FriendStatusType.Friend);
        Entry().FavouriteButton.Click();
        Wait(friend => friend.Info.Favorite);
        Entry().Object.GetComponent<Button>()!.Click();
        Choose(game, "[UNFRIEND]");
        game.AcceptLoss();
        game.Step(() => menu.FriendsList.Items.Count == 0 && !menu.InputBlocked, "end");
        Assert.Empty(game.Server!.Friends.ListOf(stranger.Id));

        menu.OpenInvite();
        var invitation = game.WaitForMenu<SendFriendInviteMenu>(Popup);
        invitation.NameCodeField.Text = game.Server.Accounts.Load(stranger.Id).NameCode;
        invitation.ButtonInvite();
        game.Step(() => !invitation.Exists() && menu.FriendsList.View.GetCellAt(0) != null, "invitation");
        Assert.Equal(FriendStatusType.OutboundRequest, Entry().Item.Status);

        menu.CloseMenu();
        game.WaitForMenu<AnchorBase>(Primary);
        game.Step(() => game.Client.GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend) == null, "way out of the room");
        Assert.Empty(game.Errors);

        FriendsListEntry Entry() => menu.FriendsList.View.GetCellAt(0)!.Object.GetComponent<FriendsListEntry>()!;
        void Wait(Predicate<ListedFriend> isDone) => game.Step(() => isDone(Entry().Item) && !menu.InputBlocked, "friend");
    }

    /// <summary>Somebody else may ask meanwhile, and move all friends down by a row.</summary>
    [Fact]
    public async Task OnlyTheFriendWhoseNameStandsAboveTheOptionsGoes()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var stranger = new Stranger(Enter(game), "Wat");
        var own = game.Client.Member!.MemberId;
        game.Server!.Friends.Save(new Friendship(own, game.Server.Accounts.Create().Member.MemberId, IsAccepted: true));
        game.WaitForMenu<AnchorBase>(Primary).SendMenuControllerEvent("ShowFriends");
        var menu = game.WaitForMenu<FriendsMenu>(Primary);
        game.Step(() => menu.FriendsList.View.GetCellAt(0) != null, "friend");
        menu.FriendsList.View.GetCellAt(0)!.Object.GetComponent<Button>()!.Click();
        game.WaitForMenu<QuickOptionsPopupMenu>(Primary);

        stranger.Ask(Requests.InviteFriend, own);
        stranger.Wait(() => menu.FriendsList.View.GetCellAt(1) != null, "request");
        Choose(game, "[UNFRIEND]");
        game.AcceptLoss();
        game.Step(() => menu.FriendsList.Items.Count == 1 && !menu.InputBlocked, "end");
        Assert.Equal(stranger.Id, menu.FriendsList.Items[0].Info.MemberId);
        Assert.Empty(game.Errors);
    }
}
