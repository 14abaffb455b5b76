namespace Ostrevan.Client;

/// <summary>What a speaker does during a line: at its start, and from some point on. -1 is nothing.</summary>
public readonly record struct SpeakerLine(
    int AnimEmotion1 = -1, int AnimEmotion2 = -1, int AnimBody1 = -1, int AnimBody2 = -1, int AnimAction1 = -1, int AnimAction2 = -1);
