using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class ChatMenu
{
    const float ListMargin = 16, BarRoom = 28, ControlHeight = 68, CardHeight = 376;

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
        var list = Kit.List();
        var emojis = ChatEmojiDisplay.Create();
        var input = (VyrnInputField)Kit.InputField("[CHAT_SAY_SOMETHING]");
        list.Spacing = 0;
        input.CharacterLimit = ChatMarkup.MostLetters;
        var emojiToggle = new VyrnToggle { ValueChanged = isOn => menu.OnEmojiButton(isOn) };
        menu = new ChatMenu
        {
            SystemBarMode = bar, ChatRoomToggles = toggles, Log = new ChatLogView { Scroller = list },
            NoChatRoomText = Kit.Text("", color: Palette.Quiet, alignment: Anchor.MiddleCenter),
            ChatDisabledText = Kit.Text("[CHAT_DISABLED]", color: Palette.Quiet, alignment: Anchor.MiddleCenter),
            ChatMessageInput = input, ChannelSelector = ChatChannelSelector.Create(), EmojiPanel = emojis, EmojiPanelToggle = emojiToggle,
            KingdomNameText = Kit.Text("", color: Palette.Ink, bold: true), KingdomAnnouncementText = Kit.Note("", Palette.QuietInk),
            FontSizeDropDown = (VyrnDropDown)Kit.Dropdown([], onChange: size => menu.OnSetFontSizeIndex(size)),
            InitialSelection = input.Rectangle,
        };
        list.Object.Add(menu.Log);
        input.Submitted = menu.OnChatMessageSubmitted;
        input.ValueChanged = _ => menu.OnToggleEmojiMenu(false);
        var tabs = Kit.Row(10, [.. toggles.Select(toggle => toggle.Object)]);
        tabs.Add(group);
        menu.ChatMessagePanel = Kit.Row(12, input.Object.Growing(), BuildEmojiButton(emojiToggle),
            Kit.CallToAction("[SEND_HEADER]", menu.OnSendButton).Object).Tall(ControlHeight + 8);
        return new SpeakerPanel(menu, new CounterStage(menu.place, menu.speaker), menu.BuildCard(),
            [tabs, menu.BuildLog(), menu.ChatMessagePanel, menu.ChatDisabledText.Object]) { CardHeight = CardHeight }.Build();
    }

    SceneObject BuildLog()
    {
        ((RectTransform)Log.Transform).Stretch(ListMargin, ListMargin, BarRoom, ListMargin);
        return new SceneObject("Log", new RectTransform())
        {
            Kit.Ornament("field"), Log.Object, Kit.Stretched(NoChatRoomText, 60).Object,
            EmojiPanel.Object.Placed(Vector2.UnitX, new Vector2(-4, 4)),
        }.Growing();
    }

    /// <summary>Where one is, and how one wants to read.</summary>
    SceneObject[] BuildCard()
    {
        var toKingdom = Kit.Button("[CHAT_GO_TO_KINGDOM]", OnGoToKingdom).Object;
        // Nobody gets there from a fight.
        toKingdom.SetActive(SystemBarMode != SystemBarModeType.None);
        SidePanels =
        [
            ChannelSelector.Object,
            Kit.Row(12, Kit.Column(2, KingdomNameText, KingdomAnnouncementText).Growing(), toKingdom),
            Kit.Text("[CHAT_ABOUT_PARTY]", color: Palette.Ink).Object,
        ];
        return
        [
            Kit.Spacer(), .. SidePanels, Kit.Row(12, FontSizeDropDown.Object.Sized(width: 1, flexible: 1),
                Kit.Button("[CHAT_BLOCKED_MEMBERS]", OnShowBlocklist).Object.Sized(width: 1, flexible: 1)).Tall(ControlHeight + 8),
            Kit.Note("[CHAT_ABOUT_COMPANY]", Palette.QuietInk).Object, Kit.Spacer(),
        ];
    }

    static SceneObject BuildEmojiButton(VyrnToggle toggle)
    {
        var mark = Kit.Ornament("chosen");
        toggle.Mark = mark;
        var button = Kit.Pressable("Emojis", toggle, "button", Kit.Stretched(mark).Object,
            Kit.Stretched(new Image { Sprite = Kit.Sprite("SA_MenuIcons[smile]"), KeepsAspect = true, RaycastTarget = false }, 12).Object)
            .Sized(ControlHeight, ControlHeight);
        ControllerIcon.Mark(button, ControllerIconMapper.ControllerButton.North);
        return button;
    }
}
