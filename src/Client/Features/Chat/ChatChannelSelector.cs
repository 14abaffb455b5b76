using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Chooses one of the numbered channels on which everybody can talk, and goes there or away.</summary>
public sealed class ChatChannelSelector : VyrnBehaviour
{
    public const int FirstChannel = 1, LastChannel = 999;
    const float InputWidth = 120, ButtonSize = 64;

    string written = "";

    public required VyrnInputField ChatChannelInput { get; init; }
    public required Label SelectedChannelName { get; init; }
    public required TWButton JoinDisconnectButton { get; init; }

    /// <summary>Told the number, and whether to go there or to leave it.</summary>
    public Action<int, bool>? Chosen { get; set; }

    /// <summary>The channel that the player is on.</summary>
    public ChatRoomInfo? JoinedRoom
    {
        get;
        set
        {
            field = value;
            RefreshButton();
        }
    }

    bool IsJoined => JoinedRoom?.GetDisplayId() == ChatChannelInput.Text;

    public static ChatChannelSelector Create()
    {
        ChatChannelSelector selector = null!;
        var input = (VyrnInputField)Kit.InputField();
        var name = Kit.Text("", color: Palette.Ink, bold: true);
        input.Content = InputContent.Number;
        input.CharacterLimit = $"{LastChannel}".Length;
        input.Look.Label!.Alignment = Anchor.MiddleCenter;
        var join = Kit.Button("", () => selector.OnJoinDisconnect());
        selector = new ChatChannelSelector
        {
            ChatChannelInput = input, SelectedChannelName = name, JoinDisconnectButton = TWButton.On(join),
        };
        input.Submitted = selector.OnChangeChannelSubmitted;
        input.EditEnded = selector.OnChangeChannelInputEndEdit;
        var column = Kit.Column(
            8, name.Object,
            Kit.Row(10, Kit.IconButton("SA_MenuIcons[minus]", () => selector.Step(-1), ButtonSize).Object,
                input.Object.Sized(width: InputWidth), Kit.IconButton("SA_MenuIcons[plus]", () => selector.Step(1), ButtonSize).Object,
                join.Object.Sized(flexible: 1)));
        column.Add(selector);
        return selector;
    }

    public void ShowChannel(int channel)
    {
        channel = channel > LastChannel ? LastChannel : Math.Max(channel, FirstChannel);
        var text = $"{channel:000}";
        ChatChannelInput.SetTextWithoutNotify(text);
        var key = $"[CHAT_CHANNEL_NAME_{text}]";
        var name = GameVariables.Inst.GetChatRoomByChannel(channel)?.ChannelName
            ?? (LocalizationManager.Inst?.EntryExists(key) == true ? key.Localize() : "");
        SelectedChannelName.Text = name == "" ? text : $"{text} ({name})";
        RefreshButton();
    }

    void Step(int step)
    {
        ChatChannelInput.EndEdit();
        if (TryRead(ChatChannelInput.Text, out var channel)) ShowChannel(channel + step);
    }

    void OnJoinDisconnect()
    {
        if (TryRead(ChatChannelInput.Text, out var channel)) Choose(channel, joins: !IsJoined);
    }

    void OnChangeChannelSubmitted(string text, bool isCancelled)
    {
        // The field shows a channel by now, whatever was written.
        if (!isCancelled && TryRead(written, out var channel)) Choose(channel, joins: true);
    }

    void OnChangeChannelInputEndEdit(string text)
    {
        written = text;
        ShowChannel(TryRead(text, out var channel) ? channel : FirstChannel);
    }

    void Choose(int channel, bool joins)
    {
        if (channel is >= FirstChannel and <= LastChannel) Chosen?.Invoke(channel, joins);
    }

    void RefreshButton() => JoinDisconnectButton.SetText(IsJoined ? "[DISCONNECT_HEADER]" : "[JOIN_HEADER]");

    static bool TryRead(string text, out int channel) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out channel);
}
