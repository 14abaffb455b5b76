namespace Ostrevan.Client;

/// <summary>What somebody has said.</summary>
public sealed class ChatLogEntryMessage : ChatLogEntry
{
    const float Padding = 8;

    public ChatLogEntryMessage()
    {
        ((RectTransform)MessageText.Transform).Stretch(Indent, Padding / 2, Margin, Padding / 2);
        // Whoever shouts a word as long as the line is still to be read.
        MessageText.Shrinks = false;
        Build(Padding, MessageText.Object);
    }

    public Label MessageText { get; } = Kit.Text("", alignment: Anchor.UpperLeft);

    public static float GetTextWidth(float rowWidth) => MathF.Max(1, rowWidth - Indent - Margin);

    public override void SetData(ChatLogData row, long now, float fontSize, Action<ChatMessageInfo>? onSelected)
    {
        base.SetData(row, now, fontSize, onSelected);
        (MessageText.FontSize, MessageText.Text) = (fontSize, row.Data!.Body);
    }
}
