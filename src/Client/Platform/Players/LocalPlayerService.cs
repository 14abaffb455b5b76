namespace Ostrevan.Client;

/// <summary>Stands in for a platform's accounts: whoever uses this computer is signed in.</summary>
public sealed class LocalPlayerService(PreferenceStore store, ServiceLine line) : IPlayerService
{
    public event Action? SignedOut { add { } remove { } }

    public bool IsAuthenticated { get; private set; }
    public bool HasLogin => false;
    public string UserId => IsAuthenticated ? store.GetText("Id") : "";

    /// <summary>Other players would see it, and what people call themselves on their own computer is nobody else's business.</summary>
    public string UserName => "";

    public void Authenticate(bool silently, Action<bool> onDone) => line.Call(isReached =>
    {
        IsAuthenticated = isReached;
        if (isReached && !store.Has("Id"))
        {
            store.Set("Id", $"{Guid.NewGuid():N}");
            store.Flush();
        }
        onDone(isReached);
    });

    public void SignOut() => IsAuthenticated = false;

    public void SetPresence(string text) => store.Set("Presence", text);

    public void LoadFriends(Action<string[]?> onLoaded) => Load("Friends", onLoaded);
    public void LoadBlocked(Action<string[]?> onLoaded) => Load("Blocked", onLoaded);

    void Load(string key, Action<string[]?> onLoaded) =>
        line.Call(isReached => onLoaded(isReached ? store.GetText(key).Split(' ', StringSplitOptions.RemoveEmptyEntries) : null));
}
