using static Ostrevan.Client.Answers;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>The account: its name, its e-mail login, its way to another device, its end.</summary>
static class AccountEvents
{
    const string RestoreMenu = "PF_Menu_RestoreAccount";

    public static readonly ControllerEventTable Table = new()
    {
        {
            "RegisterAccount",
            Request<string, string, int>((room, email, password, lang) => room.Do_MemberRegister(email, password, lang)),
            WrongData.Secret
        },
        { "UnregisterAccount", Request<string>((room, password) => room.Do_MemberEmailUnlink(password)), WrongData.Secret },
        {
            "ChangeEmail",
            Request<string, string, int>((room, email, password, lang) => room.Do_MemberEmailChange(email, password, lang)),
            WrongData.Secret
        },
        {
            "ChangePassword",
            Request<string, string>((room, wanted, current) => room.Do_MemberPasswordChange(current, wanted)),
            WrongData.Secret
        },
        { "ResetPassword", Request<string>((room, email) => room.Do_MemberPasswordReset(email)) },
        {
            "GetMemberRestoreInfo",
            Request<string, string>((room, email, password) => room.Do_MemberRestoreInfo(email, password)),
            Request<long, string>((room, member, password) => room.Do_MemberRestoreInfo(member, password)),
            WrongData.Secret
        },
        {
            "RestoreAccount",
            Request<string, string>((room, email, password) => room.Do_MemberRestore(email, password)),
            Request<long, string>((room, cloudId, token) => room.Do_MemberRestore(cloudId, token)),
            WrongData.Secret
        },
        { "SyncAccountInfo", Request(room => room.Do_MemberGetRegistrationInfo()) },
        { "DeleteAccountRequest", Request(room => room.Do_MemberRequestAccountDeletion()) },
        { "DeleteAccountCancel", Request(room => room.Do_MemberCancelAccountDeletion()) },
        { "ChangeMemberName", Request<string>((room, name) => room.Do_ChangeMemberName(name)) },
        { "GetSupportId", Request<bool>((room, isNew) => room.Do_GetSupportId(isNew)), WrongData.TypedForMessage },
        { "UnlinkConsoleId", Request(room => room.Do_UnlinkPlatformID()) },
        { "ShowAccountDetailsMenu", Open(Popup, "PF_Menu_AccountDetails") },
        { "ShowAccountSupportMenu", Open(Popup, "PF_Menu_AccountSupportCode") },
        { "ShowChangeMemberNameMenu", Open(Popup, "PF_Menu_ChangeMemberName") },
        { "ShowRegisterAccountMenu", Open(Popup, "PF_Menu_RegisterAccount") },
        { "ShowUnregisterAccountMenu", Open(Popup, "PF_Menu_UnregisterAccount") },
        { "ShowAccountDeleteRequestedMenu", Open(Popup, "PF_Menu_DeleteAccountQueue") },
        { "ShowRestoreAccountMenu", On<long, string>(ShowRestore), Open(Popup, RestoreMenu) },
        { "ShowAccountTemplateMenu", Always(ShowTemplate) },
    };

    static void ShowRestore(ControllerEvent call, long cloudId, string cloudToken) =>
        ControllerEvent.Open(Popup, RestoreMenu, new SettingsRestoreAccountMenu.RestoreMenuData(cloudId, cloudToken));

    static void ShowTemplate(ControllerEvent call) =>
        ControllerEvent.Open(Popup, "PF_Menu_AccountTemplate", new AccountTemplateMenu.AccountTemplateData(call.Data is true));
}
