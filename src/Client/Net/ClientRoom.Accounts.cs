namespace Ostrevan.Client;

// The account itself: its e-mail login, its way to another device, its end.
public abstract partial class ClientRoom
{
    public const string SYNC_NAME_GET_SUPPORT_ID = "Generic_GetSupportId";
    public const string SYNC_NAME_UNLINK_PLATFORM_ID = "Generic_UnlinkConsoleId";
    public const string SYNC_NAME_MEMBER_GET_REGISTRATION_INFO = "Generic_MemberGetRegistrationInfo";
    public const string SYNC_NAME_MEMBER_REGISTER = "Generic_MemberRegister";
    public const string SYNC_NAME_MEMBER_EMAIL_CHANGE = "Generic_MemberEmailChange";
    public const string SYNC_NAME_MEMBER_EMAIL_UNLINK = "Generic_MemberEmailUnlink";
    public const string SYNC_NAME_MEMBER_PASSWORD_CHANGE = "Generic_MemberPasswordChange";
    public const string SYNC_NAME_MEMBER_PASSWORD_RESET = "Generic_MemberPasswordReset";
    public const string SYNC_NAME_MEMBER_RESTORE_INFO = "Generic_MemberRestoreInfo";
    public const string SYNC_NAME_MEMBER_RESTORE_INFO_CLOUD_SAVE = "Generic_MemberRestoreInfoCloudSave";
    public const string SYNC_NAME_MEMBER_RESTORE = "Generic_MemberRestore";
    public const string SYNC_NAME_MEMBER_RESTORE_CLOUD_SAVE = "Generic_MemberRestoreCloudSave";
    public const string SYNC_NAME_MEMBER_DELETE_ACCOUNT_REQUESTED = "Generic_MemberDeleteAccountRequested";
    public const string SYNC_NAME_MEMBER_DELETE_ACCOUNT_CANCELLED = "Generic_MemberDeleteAccountCancelled";

    public SyncInfo Do_GetSupportId(bool regenerate) => Request(SYNC_NAME_GET_SUPPORT_ID, (sync, reply) =>
    {
        sync.result = reply.UnpackString();
        NotifySyncInfoDone(sync);
    }, regenerate);

    /// <summary>The result tells whether the account was linked. A desktop's player has no platform id.</summary>
    public SyncInfo Do_UnlinkPlatformID() => Request(SYNC_NAME_UNLINK_PLATFORM_ID, (sync, reply) =>
    {
        sync.result = reply.UnpackBool();
        NotifySyncInfoDone(sync);
    }, (int)GameServices.Platform.Type, "");

    public SyncInfo Do_MemberGetRegistrationInfo() =>
        Request(SYNC_NAME_MEMBER_GET_REGISTRATION_INFO, Do_Record_Callback<MemberRegistrationInfo>);

    public SyncInfo Do_MemberRegister(string email, string password, int languageIndex) =>
        Request(SYNC_NAME_MEMBER_REGISTER, Do_Record_Callback<MemberRegistrationInfo>, email, password, languageIndex);

    public SyncInfo Do_MemberEmailChange(string email, string password, int languageIndex) =>
        Request(SYNC_NAME_MEMBER_EMAIL_CHANGE, Do_Record_Callback<MemberRegistrationInfo>, email, password, languageIndex);

    public SyncInfo Do_MemberEmailUnlink(string password) =>
        Request(SYNC_NAME_MEMBER_EMAIL_UNLINK, Do_Record_Callback<MemberRegistrationInfo>, password);

    public SyncInfo Do_MemberPasswordChange(string password, string newPassword) =>
        Request(SYNC_NAME_MEMBER_PASSWORD_CHANGE, Do_Record_Callback<MemberRegistrationInfo>, password, newPassword);

    public SyncInfo Do_MemberPasswordReset(string email) =>
        Request(SYNC_NAME_MEMBER_PASSWORD_RESET, Do_Generic_Callback, email);

    /// <summary>Tells which account would be restored, and changes nothing.</summary>
    public SyncInfo Do_MemberRestoreInfo(string email, string password) =>
        Request(
            SYNC_NAME_MEMBER_RESTORE_INFO, Do_Record_Callback<RestoreInfo>,
            email, password, (int)GameServices.Platform.Type, "");

    /// <inheritdoc cref="Do_MemberRestoreInfo(string, string)"/>
    public SyncInfo Do_MemberRestoreInfo(long memberId, string cloudPassword) =>
        Request(
            SYNC_NAME_MEMBER_RESTORE_INFO_CLOUD_SAVE, Do_Record_Callback<RestoreInfo>,
            memberId, cloudPassword, (int)GameServices.Platform.Type, "");

    /// <summary>The result is what the next login needs.</summary>
    public SyncInfo Do_MemberRestore(string email, string password) =>
        Request(
            SYNC_NAME_MEMBER_RESTORE, Do_Record_Callback<LoginResult>, email, password, (int)GameServices.Platform.Type, "");

    /// <inheritdoc cref="Do_MemberRestore(string, string)"/>
    public SyncInfo Do_MemberRestore(long cloudId, string cloudToken) =>
        Request(
            SYNC_NAME_MEMBER_RESTORE_CLOUD_SAVE, Do_Record_Callback<LoginResult>,
            cloudId, cloudToken, (int)GameServices.Platform.Type, "");

    /// <summary>The account tells afterwards when it will end.</summary>
    public SyncInfo Do_MemberRequestAccountDeletion() =>
        Request(SYNC_NAME_MEMBER_DELETE_ACCOUNT_REQUESTED, Do_GenericChangeSet_Callback);

    public SyncInfo Do_MemberCancelAccountDeletion() =>
        Request(SYNC_NAME_MEMBER_DELETE_ACCOUNT_CANCELLED, Do_GenericChangeSet_Callback);

    /// <summary>The result is the record, or nothing when the reply is empty.</summary>
    protected static void Do_Record_Callback<T>(EditableSyncInfo sync, Blob reply) where T : class
    {
        sync.result = reply.GetSize() > 0 ? reply.UnpackObject<T>() : null;
        NotifySyncInfoDone(sync);
    }
}
