namespace Ostrevan;

/// <summary>One word or sign of a recipe text, and where it stood, counted from 0.</summary>
public sealed record Token(string Type, string Value, int Line, int Column);
