namespace Ostrevan.Client;

/// <summary>The platform's accounts: who plays, and whom they know there.</summary>
public interface IPlayerService
{
    bool IsAuthenticated { get; }
    /// <summary>Whether players sign in and out by themselves.</summary>
    bool HasLogin { get; }

    /// <summary>Empty, like the name, until somebody has signed in.</summary>
    string UserId { get; }
    string UserName { get; }

    /// <summary>Whoever played has left the platform without asking the game.</summary>
    event Action? SignedOut;

    /// <param name="silently">Without a question to the player.</param>
    void Authenticate(bool silently, Action<bool> onDone);
    void SignOut();

    /// <summary>What friends read beside the player's name.</summary>
    void SetPresence(string text);

    /// <summary>The ids of the player's friends there; none when the service cannot be reached.</summary>
    void LoadFriends(Action<string[]?> onLoaded);

    /// <summary>The ids of those whom the player has blocked there; none when the service cannot be reached.</summary>
    void LoadBlocked(Action<string[]?> onLoaded);
}
