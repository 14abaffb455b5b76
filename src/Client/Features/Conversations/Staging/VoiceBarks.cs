namespace Ostrevan.Client;

/// <summary>The short sounds of voices, by the numbers that scripts give them. The star stands for the voice.</summary>
static class VoiceBarks
{
    static readonly string[] names =
    [
        "", "Bark_*_Yes", "Line_*_Yes", "Bark_*_No", "Line_*_No", "Bark_*_Maybe", "Line_*_Maybe", "Bark_*_Laughter", "Line_*_Joke",
        "Bark_*_Thinking", "Line_*_Thinking", "Bark_*_Angry", "Line_*_Angry", "Bark_*_Happy", "Line_*_Happy",
        "Line_*_Custom_01", "Line_*_Custom_02", "Bark_*_Sad",
    ];

    /// <summary>None for a number that stands for no sound.</summary>
    public static string? Find(int bark, string speaker)
    {
        if (bark <= 0 || bark >= names.Length) return null;
        var voice = GameVariables.Inst.Conversation.ConversationFilebaseToBarkBase.GetValueOrDefault(speaker, speaker);
        return names[bark].Replace("*", voice, StringComparison.Ordinal);
    }

    public static void Play(int bark, string speaker)
    {
        if (Find(bark, speaker) is { } sound) AudioManager.PostEvent(sound);
    }
}
