namespace Ostrevan.Client;

public sealed partial class SettingsAccountDetailsMenu
{
    [Template(AssetAddressConstants.Menu_AccountDetails)]
    static SceneObject Build()
    {
        var menu = new SettingsAccountDetailsMenu
        {
            DetailsBodyContent = Kit.Column(18), EmailEntry = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter),
            EmailConfirmLabel = AccountForm.About(""), EditBodyContent = Kit.Column(10), DetailLabel = Kit.Note(""),
            DetailConfirmLabel = Kit.Note(""), PasswordLabel = Kit.Note(""),
            DetailField = AccountForm.Field("", InputContent.Email), DetailConfirmField = AccountForm.Field("", InputContent.Email),
            PasswordField = AccountForm.Field("", InputContent.Password), ErrorText = AccountForm.Fault(),
            SubmitButton = Kit.CallToAction("[CHANGE_HEADER]"),
        };
        menu.SubmitButton.Clicked = menu.OnSubmitButton;
        AccountForm.Bind(menu.OnValueChanged, menu.OnEditingEnded, menu.SubmitButton, menu.DetailField,
            menu.DetailConfirmField, menu.PasswordField);
        var done = Kit.CallToAction("[DONE_HEADER]", menu.CloseMenu);
        menu.InitialSelection = done.Rectangle;
        menu.DetailsBodyContent.Add([AccountForm.About("[ACCOUNT_DETAILS_HELP]"), menu.EmailEntry, menu.EmailConfirmLabel,
            Kit.Row(Kit.Button("[CHANGE_EMAIL]", menu.OnUpdateEmailButton), Kit.Button("[CHANGE_PASSWORD]", menu.OnChangePasswordButton)),
            Kit.Row(done)]);
        menu.EditBodyContent.Add([menu.DetailLabel, menu.DetailField, menu.DetailConfirmLabel, menu.DetailConfirmField, menu.PasswordLabel,
            menu.PasswordField, menu.ErrorText,
            Kit.Row(Kit.Button("[CANCEL]", menu.OnCancelButton), menu.SubmitButton)]);
        return Kit.Popup(AccountForm.Title("[ACCOUNT_DETAILS_HEADER]"), menu, menu.DetailsBodyContent, menu.EditBodyContent);
    }
}
