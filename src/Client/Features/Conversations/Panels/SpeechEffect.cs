namespace Ostrevan.Client;

/// <summary>What happens while a line is typed, and at which share of it.</summary>
public readonly record struct SpeechEffect(float Start, Action Happen);
