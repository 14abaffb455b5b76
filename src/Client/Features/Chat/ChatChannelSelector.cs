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
    public required Button LowerButton { get; init; }
    public required Button HigherButton { get; init; }

    /// <summary>Told the number, and whether to go there or to leave it.</summary>
    public Action<int, bool>? Chosen { get; set; }

    /// <summary>The channel that the player is on.</summary>
    public ChatRoomInfo? JoinedRoom
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Whose number is shown, or being written.</summary>
    int Channel => TryRead(ChatChannelInput.Text, out var channel) ? Math.Clamp(channel, FirstChannel, LastChannel) : FirstChannel;

    bool IsJoined => JoinedRoom?.GetDisplayId() == Name(Channel);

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
            LowerButton = Kit.IconButton("SA_MenuIcons[minus]", () => selector.Step(-1), ButtonSize),
            HigherButton = Kit.IconButton("SA_MenuIcons[plus]", () => selector.Step(1), ButtonSize),
        };
        input.ValueChanged = _ => selector.Refresh();
        input.Submitted = selector.OnChangeChannelSubmitted;
        input.EditEnded = selector.OnChangeChannelInputEndEdit;
        var column = Kit.Column(
            8, name.Object,
            Kit.Row(10, selector.LowerButton.Object, input.Object.Sized(width: InputWidth), selector.HigherButton.Object,
                join.Object.Sized(flexible: 1)));
        column.Add(selector);
        return selector;
    }

    public void ShowChannel(int channel)
    {
        ChatChannelInput.SetTextWithoutNotify(Name(Math.Clamp(channel, FirstChannel, LastChannel)));
        Refresh();
    }

    void Refresh()
    {
        var text = Name(Channel);
        var key = $"[CHAT_CHANNEL_NAME_{text}]";
        var name = GameVariables.Inst.GetChatRoomByChannel(Channel)?.ChannelName
            ?? (LocalizationManager.Inst?.EntryExists(key) == true ? key.Localize() : "");
        SelectedChannelName.Text = name == "" ? text : $"{text} ({name})";
        JoinDisconnectButton.SetText(IsJoined ? "[DISCONNECT_HEADER]" : "[JOIN_HEADER]");
        LowerButton.Interactable = Channel > FirstChannel;
        HigherButton.Interactable = Channel < LastChannel;
    }

    void Step(int step)
    {
        ChatChannelInput.EndEdit();
        ShowChannel(Channel + step);
    }

    void OnJoinDisconnect() => Chosen?.Invoke(Channel, !IsJoined);

    void OnChangeChannelSubmitted(string text, bool isCancelled)
    {
        // The field shows a channel by now, whatever was written.
        if (!isCancelled && TryRead(written, out var channel) && channel is >= FirstChannel and <= LastChannel)
            Chosen?.Invoke(channel, true);
    }

    void OnChangeChannelInputEndEdit(string text)
    {
        written = text;
        ShowChannel(TryRead(text, out var channel) ? channel : FirstChannel);
    }

    static string Name(int channel) => $"{channel:000}";

    static bool TryRead(string text, out int channel) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out channel);
}
