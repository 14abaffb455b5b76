namespace Ostrevan.Client;

// The account itself: its e-mail login, its way to another device, its end.
public abstract partial class ClientRoom
{
    protected static PlatformType Platform => GameServices.Platform.Type;

    public SyncInfo<string> Do_GetSupportId(bool regenerate) => Request(Requests.GetSupportId, regenerate);

    /// <summary>The result tells whether the account was linked. A desktop's player has no platform id.</summary>
    public SyncInfo<bool> Do_UnlinkPlatformID() => Request(Requests.UnlinkPlatform, (Platform, ""));

    public SyncInfo<MemberRegistrationInfo?> Do_MemberGetRegistrationInfo() => Get(Requests.GetRegistration, default(ValueTuple));

    public SyncInfo<MemberRegistrationInfo?> Do_MemberRegister(string email, string password, int languageIndex) =>
        Get(Requests.Register, (email, password, languageIndex));

    public SyncInfo<MemberRegistrationInfo?> Do_MemberEmailChange(string email, string password, int languageIndex) =>
        Get(Requests.ChangeEmail, (email, password, languageIndex));

    public SyncInfo<MemberRegistrationInfo?> Do_MemberEmailUnlink(string password) => Get(Requests.UnlinkEmail, password);

    public SyncInfo<MemberRegistrationInfo?> Do_MemberPasswordChange(string password, string newPassword) =>
        Get(Requests.ChangePassword, (password, newPassword));

    public SyncInfo<ValueTuple> Do_MemberPasswordReset(string email) => Request(Requests.ResetPassword, email);

    /// <summary>Tells which account would be restored, and changes nothing.</summary>
    public SyncInfo<RestoreInfo?> Do_MemberRestoreInfo(string email, string password) =>
        Get(Requests.FindAccount, (email, password, Platform, ""));

    /// <inheritdoc cref="Do_MemberRestoreInfo(string, string)"/>
    public SyncInfo<RestoreInfo?> Do_MemberRestoreInfo(long memberId, string cloudPassword) =>
        Get(Requests.FindCloudAccount, (memberId, cloudPassword, Platform, ""));

    /// <summary>Tells what would be lost with a login that this machine keeps.</summary>
    public SyncInfo<(string NameCode, string Email)> Do_GetStoredAccount(long memberId, string token) =>
        Request(Requests.GetStoredAccount, (memberId, token));

    /// <summary>The result is what the next login needs.</summary>
    public SyncInfo<LoginResult?> Do_MemberRestore(string email, string password) =>
        Get(Requests.RestoreAccount, (email, password, Platform, ""));

    /// <inheritdoc cref="Do_MemberRestore(string, string)"/>
    public SyncInfo<LoginResult?> Do_MemberRestore(long cloudId, string cloudToken) =>
        Get(Requests.RestoreCloudAccount, (cloudId, cloudToken, Platform, ""));

    /// <summary>The account knows now when it will end.</summary>
    public static event Action<Member>? OnDeletionQueued;

    public SyncInfo<List<ResourceChange>> Do_MemberRequestAccountDeletion() => Request(Requests.DeleteAccount, answer =>
    {
        var changes = Apply(answer);
        if (Client.Member is { } member) OnDeletionQueued?.Invoke(member);
        return changes;
    });

    public SyncInfo<List<ResourceChange>> Do_MemberCancelAccountDeletion() => Change(Requests.KeepAccount);
}
