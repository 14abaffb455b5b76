namespace Tabletop;

/// <summary>When a held direction goes on. The pauses shorten from the first to the last.</summary>
/// <param name="Steps">After how many steps the last pause is reached.</param>
public readonly record struct RepeatTiming(float Delay, float First, float Last, int Steps);
