namespace Ostrevan.Client.Tests.Platform;

/// <summary>The accounts of a platform that only does what it is told.</summary>
sealed class Accounts : IPlayerService
{
    Action<bool>? answer;

    public event Action? SignedOut;

    public List<string> Attempts { get; } = [];
    public bool IsReached { get; set; } = true;
    public bool IsAuthenticated { get; private set; }
    public bool HasLogin => true;
    public string UserId => "";
    public string UserName { get; init; } = "";

    public void Authenticate(bool silently, Action<bool> onDone)
    {
        Attempts.Add(silently ? "silent" : "loud");
        answer = onDone;
    }

    public void Answer(bool isSignedIn)
    {
        IsAuthenticated = isSignedIn;
        answer!(isSignedIn);
    }

    public void Interrupt() => SignedOut?.Invoke();
    public void SignOut() => IsAuthenticated = false;
    public void SetPresence(string text) { }
    public void LoadFriends(Action<string[]?> onLoaded) => onLoaded(IsReached ? ["good"] : null);
    public void LoadBlocked(Action<string[]?> onLoaded) => onLoaded(IsReached ? ["bad"] : null);
}
