namespace Ostrevan.Client;

/// <summary>A message that the player's system shows later. Its title and text begin as keys.</summary>
public sealed class PushNotificationData(int id, int triggerInSeconds, string title, string text)
{
    public int Id { get; } = id;
    /// <summary>From the moment in which it is scheduled.</summary>
    public int TriggerInSeconds { get; } = triggerInSeconds;
    public string Title { get; private set; } = title;
    public string Text { get; private set; } = text;
    public bool IsInitialized { get; private set; }

    /// <summary>Puts the player's language in place of the keys, once.</summary>
    public void Init()
    {
        if (IsInitialized || !LocalizationManager.Inst.Exists()) return;
        (Title, Text, IsInitialized) = (LocalizationManager.GetText(Title), LocalizationManager.GetText(Text), true);
    }
}
