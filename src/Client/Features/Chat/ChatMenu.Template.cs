using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class ChatMenu
{
    const float ListMargin = 16, BarRoom = 28, LogShare = 2.4f, UprightLogShare = 40, ControlHeight = 68;

    /// <summary>As many letters as the server takes.</summary>
    const int LongestMessage = 300;

    static readonly float[] fontSizeOptions = [FontSizes.Note, FontSizes.Body, FontSizes.Heading];

    [Template(AssetAddressConstants.Menu_Chat)]
    static SceneObject Build() => Build(SystemBarModeType.Full);

    /// <summary>A fight has no system bar.</summary>
    [Template(AssetAddressConstants.Menu_ChatBattle)]
    static SceneObject BuildForBattle() => Build(SystemBarModeType.None);

    static SceneObject Build(SystemBarModeType bar)
    {
        ChatMenu menu = null!;
        var group = new ToggleGroup();
        ChatCategoryToggle[] toggles =
        [
            ChatCategoryToggle.Create(null, "", group, () => menu.SelectCategory(ChatRoomType.Global)),
            ChatCategoryToggle.Create("SA_Chat[chat_icon_kingdom]", "[KINGDOM]", group, () => menu.SelectCategory(ChatRoomType.Kingdom)),
            ChatCategoryToggle.Create("SA_Chat[chat_icon_party]", "[PARTY]", group, () => menu.SelectCategory(ChatRoomType.Party)),
        ];
        var (list, emojis, input) = (Kit.List(), ChatEmojiDisplay.Create(), (VyrnInputField)Kit.InputField("[CHAT_SAY_SOMETHING]"));
        list.Spacing = 0;
        input.CharacterLimit = LongestMessage;
        var emojiToggle = new VyrnToggle { ValueChanged = isOn => menu.OnToggleEmojiMenu(isOn) };
        var kingdomName = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        menu = new ChatMenu
        {
            SystemBarMode = bar, ChatRoomToggles = toggles, Log = new ChatLogView { Scroller = list },
            NoChatRoomText = Kit.Text("", color: Palette.Quiet, alignment: Anchor.MiddleCenter),
            ChatDisabledText = Kit.Text("[CHAT_DISABLED]", color: Palette.Quiet, alignment: Anchor.MiddleCenter),
            ChatMessageInput = input, ChannelSelector = ChatChannelSelector.Create(), EmojiPanel = emojis, EmojiPanelToggle = emojiToggle,
            KingdomNameText = kingdomName, KingdomAnnouncementText = Kit.Note(""),
            FontSizeDropDown = (VyrnDropDown)Kit.Dropdown([], onChange: size => menu.OnSetFontSizeIndex(size)),
            InitialSelection = input.Rectangle,
        };
        list.Object.Add(menu.Log);
        input.Submitted = menu.OnChatMessageSubmitted;
        var tabs = Kit.Row(10, [.. toggles.Select(toggle => toggle.Object)]);
        tabs.Add(group);
        menu.ChatMessagePanel = Kit.Row(12, input.Object.Growing(), BuildEmojiButton(emojiToggle),
            Kit.Button("[SEND_HEADER]", menu.OnSendChatMessage).Object).Tall(ControlHeight + 8);
        return Kit.Screen("[CHAT_HEADER]", menu, tabs, Kit.Halves(menu.BuildTalk(), menu.BuildSide()));
    }

    SceneObject BuildTalk()
    {
        ((RectTransform)Log.Transform).Stretch(ListMargin, ListMargin, BarRoom, ListMargin);
        var log = new SceneObject("Log", new RectTransform())
        {
            Kit.Ornament("field"), Log.Object, Kit.Stretched(NoChatRoomText, 60).Object,
            EmojiPanel.Object.Placed(Vector2.UnitX, new Vector2(-4, 4)),
        };
        var talk = Kit.Column(16, log.Growing(), ChatMessagePanel, ChatDisabledText.Object);
        talk.Add(new LayoutElement { LayoutPriority = 6, FlexibleWidth = LogShare, FlexibleHeight = UprightLogShare });
        return talk;
    }

    SceneObject BuildSide()
    {
        SidePanels =
        [
            ChannelSelector.Object,
            Kit.Column(8, KingdomNameText.Object, KingdomAnnouncementText.Object,
                Kit.Button("[CHAT_GO_TO_KINGDOM]", OnGoToKingdom).Object),
            Kit.Note("[CHAT_ABOUT_PARTY]").Object,
        ];
        var side = Kit.Column(18, [.. SidePanels, Kit.Row(12, FontSizeDropDown.Object.Sized(width: 1, flexible: 1),
            Kit.Button("[CHAT_BLOCKED_MEMBERS]", OnShowBlocklist).Object.Sized(width: 1, flexible: 1)).Tall(ControlHeight + 8),
            Kit.Note("[CHAT_ABOUT_COMPANY]").Object]);
        side.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.UpperCenter;
        return side;
    }

    static SceneObject BuildEmojiButton(VyrnToggle toggle)
    {
        var mark = Kit.Ornament("focus");
        toggle.Mark = mark;
        return Kit.Pressable("Emojis", toggle, "button", Kit.Stretched(mark).Object,
            Kit.Stretched(new Image { Sprite = Kit.Sprite("SA_MenuIcons[smile]"), KeepsAspect = true, RaycastTarget = false }, 12).Object)
            .Sized(ControlHeight, ControlHeight);
    }
}
