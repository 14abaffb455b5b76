namespace Ostrevan.Client;

/// <summary>What the game itself has to say between the messages.</summary>
public sealed class ChatLogEntrySystemMessage : ChatLogEntry
{
    const float Height = 48;

    public ChatLogEntrySystemMessage()
    {
        Kit.Box("Row", height: Height).Add(this);
        ((RectTransform)MessageText.Transform).Stretch(Margin, 0, Margin, 0);
        Object.Add(MessageText.Object);
    }

    public Label MessageText { get; } = Kit.Text("", color: Palette.Brass, alignment: Anchor.MiddleCenter);

    public override void SetData(ChatLogData row, long now, float fontSize, Action<ChatMessageInfo>? onSelected)
    {
        base.SetData(row, now, fontSize, onSelected);
        MessageText.FontSize = fontSize;
        MessageText.SetLocalizedText(row.Data!.Body, row.Data.BodyValues);
    }
}
