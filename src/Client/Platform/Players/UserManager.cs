namespace Ostrevan.Client;

/// <summary>The player as the platform knows them: signed in there or not, with friends and with others of whom they want to hear nothing.
/// </summary>
public sealed class UserManager(IPlayerService service) : IPlatformUser
{
    const float LogOutTimeOut = 5;

    IReadOnlyDictionary<string, List<long>> membersOfBlocked = new Dictionary<string, List<long>>();

    public static UserManager? Inst => PlatformManager.Inst?.UserManager;

    public event Action? PlatformFriendListUpdated;
    public event Action? PlatformBlockedListUpdated;

    /// <summary>Whether an attempt to sign in has ended.</summary>
    public bool IsInitialised { get; private set; }
    public bool LoggedIn => service.IsAuthenticated;
    public bool IsUserLogInSupported => service.HasLogin;
    public bool IsUserLogoutSupported => service.HasLogin;
    public bool CanShowAchievements => true;
    public bool CanUnlink => false;
    public string GetUniqueUserID() => service.UserId;
    public string GetUserName() => service.UserName;

    public IReadOnlyList<FriendData> FriendData { get; private set; } = [];
    public IReadOnlyList<string> BlockedPlatformUserIDs { get; private set; } = [];

    /// <summary>Callers look at <see cref="LoggedIn"/> until it is true or their patience ends. A failed attempt is followed by one more,
    /// without a question to the player.</summary>
    public void OnLogIn(bool silently)
    {
        if (LoggedIn) return;
        service.Authenticate(silently, isSignedIn =>
        {
            if (isSignedIn) OnAuthenticated(true);
            else service.Authenticate(silently: true, OnAuthenticated);
        });
    }

    public void OnLogOut()
    {
        if (LoggedIn) service.SignOut();
    }

    /// <summary>The player is told when the platform does not answer.</summary>
    public TaskHandle LogIn()
    {
        OnLogIn(silently: false);
        return Engine.Current.Tasks.Start(FollowLogInAsync());
    }

    public TaskHandle LogOut()
    {
        OnLogOut();
        return Engine.Current.Tasks.Start(FollowLogOutAsync());
    }

    public void ShowAchievements() => AchievementManager.Inst?.ShowAchievementMenu();

    IEnumerator<Wait> FollowLogInAsync()
    {
        yield return WaitUntil(isLoggedIn: true, PlatformManager.TimeOutTime);
        if (!LoggedIn) yield return Wait.For(ErrorDialog.Show("[CONNECTION_TIMEOUT]", ClientConstants.GetPlatformName(), "[OKAY]"));
    }

    IEnumerator<Wait> FollowLogOutAsync()
    {
        yield return WaitUntil(isLoggedIn: false, LogOutTimeOut);
    }

    Wait WaitUntil(bool isLoggedIn, float timeOut)
    {
        var end = Engine.Current.Clock.RealTime + timeOut;
        return Wait.Until(() => LoggedIn == isLoggedIn || Engine.Current.Clock.RealTime > end, mayLast: true);
    }

    void OnAuthenticated(bool isSignedIn)
    {
        IsInitialised = true;
        if (!isSignedIn) return;
        UpdatePlatformFriendList();
        UpdatePlatformBlockedList();
    }

    /// <summary>The lists stay as they are while the platform does not answer.</summary>
    public void UpdatePlatformFriendList() => service.LoadFriends(friends =>
    {
        if (friends == null) return;
        FriendData = [.. friends.Select(id => new FriendData(id))];
        PlatformFriendListUpdated?.Invoke();
    });

    /// <inheritdoc cref="UpdatePlatformFriendList"/>
    public void UpdatePlatformBlockedList() => service.LoadBlocked(blocked =>
    {
        if (blocked == null) return;
        BlockedPlatformUserIDs = blocked;
        PlatformBlockedListUpdated?.Invoke();
    });

    /// <param name="members">The accounts in the game of each user.</param>
    public void SetMemberIdsLinkedToPlatformIds(IReadOnlyDictionary<string, List<long>> members)
    {
        membersOfBlocked = members;
        PlatformBlockedListUpdated?.Invoke();
    }

    public bool IsPlatformUserFriend(string friendUserId) => FriendData.Any(friend => friend.UserId == friendUserId);

    public bool IsPlatformUserBlocked(long memberId) =>
        BlockedPlatformUserIDs.Any(user => membersOfBlocked.GetValueOrDefault(user)?.Contains(memberId) == true);
}
