namespace Ostrevan.Game.Tests.Content;

/// <summary>The records of one file.</summary>
/// <param name="NameOf">What an author would call a record.</param>
sealed record Table<T>(string File, T[] Rows, Func<T, string> NameOf);
