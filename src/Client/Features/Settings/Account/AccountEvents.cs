using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.Acts;
using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>The account: its name, its e-mail login, its way to another device, its end.</summary>
static class AccountEvents
{
    const string RestoreMenu = Menu_RestoreAccount;

    public static readonly RequestTable<ClientRoom> Table = new()
    {
        { RegisterAccount, (room, login) => room.Do_MemberRegister(login.Email, login.Password, login.Language), WrongData.Secret },
        { UnregisterAccount, (room, password) => room.Do_MemberEmailUnlink(password), WrongData.Secret },
        { ChangeEmail, (room, login) => room.Do_MemberEmailChange(login.Email, login.Password, login.Language), WrongData.Secret },
        { ChangePassword, (room, password) => room.Do_MemberPasswordChange(password.Current, password.Wanted), WrongData.Secret },
        { ResetPassword, (room, email) => room.Do_MemberPasswordReset(email) },
        { FindAccount, (room, login) => room.Do_MemberRestoreInfo(login.Email, login.Password) },
        { FindCloudAccount, (room, login) => room.Do_MemberRestoreInfo(login.MemberId, login.Password), WrongData.Secret },
        { RestoreAccount, (room, login) => room.Do_MemberRestore(login.Email, login.Password) },
        { RestoreCloudAccount, (room, login) => room.Do_MemberRestore(login.CloudId, login.Token), WrongData.Secret },
        { GetRegistration, room => room.Do_MemberGetRegistrationInfo() },
        { DeleteAccount, room => room.Do_MemberRequestAccountDeletion() },
        { KeepAccount, room => room.Do_MemberCancelAccountDeletion() },
        { RenameMember, (room, name) => room.Do_ChangeMemberName(name) },
        { GetSupportId, (room, isNew) => room.Do_GetSupportId(isNew), WrongData.TypedForMessage },
        { UnlinkPlatform, room => room.Do_UnlinkPlatformID() },
        { ShowAccountDetails, Open(Popup, Menu_AccountDetails) },
        { ShowAccountSupport, Open(Popup, Menu_AccountSupportCode) },
        { ShowChangeMemberName, Open(Popup, Menu_ChangeMemberName) },
        { ShowRegisterAccount, Open(Popup, Menu_RegisterAccount) },
        { ShowUnregisterAccount, Open(Popup, Menu_UnregisterAccount) },
        { ShowDeletedAccount, Open(Popup, Menu_DeleteAccountQueue) },
        {
            ShowRestoreCloudAccount,
            (_, login) => ControllerEvent.Open(
                Popup, RestoreMenu, new SettingsRestoreAccountMenu.RestoreMenuData(login.CloudId, login.Token))
        },
        { ShowRestoreAccount, Open(Popup, RestoreMenu) },
    };
}
