namespace Ostrevan.Client.Conversation;

/// <summary>What follows a line or a choice.</summary>
public sealed class ActionData
{
    /// <summary>Negative for the next entry.</summary>
    public int GoToLine { get; set; } = -1;

    public string StandingCharacter { get; set; } = "";
    public int StandingGiven { get; set; }

    /// <summary>Told to the screen that shows the conversation.</summary>
    public string? Event { get; set; }
}

public interface IConversationAction
{
    ActionData? Action { get; }
}
