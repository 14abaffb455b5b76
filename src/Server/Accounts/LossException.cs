namespace Ostrevan.Server.Accounts;

/// <summary>Something of the player's is lost; the message is the key of the text that tells what. After it the game goes on.</summary>
public sealed class LossException(string message) : Exception(message);
