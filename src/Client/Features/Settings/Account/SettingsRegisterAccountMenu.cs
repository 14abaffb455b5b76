using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>Links the account to an e-mail address, so that it opens on other machines too.</summary>
public sealed class SettingsRegisterAccountMenu : VyrnMenu
{
    public required VyrnInputField EmailField { get; init; }
    public required VyrnInputField EmailConfirmField { get; init; }
    public required VyrnInputField PasswordField { get; init; }
    public required VyrnInputField PasswordConfirmField { get; init; }
    public required Label ErrorText { get; init; }
    public required Button RegisterButton { get; init; }

    [Template(AssetAddressConstants.Menu_RegisterAccount)]
    static SceneObject Build()
    {
        var menu = new SettingsRegisterAccountMenu
        {
            EmailField = AccountForm.Field("[LABEL_EMAIL]", InputContent.Email),
            EmailConfirmField = AccountForm.Field("[LABEL_CONFIRM_EMAIL]", InputContent.Email),
            PasswordField = AccountForm.Field("[LABEL_PASSWORD]", InputContent.Password),
            PasswordConfirmField = AccountForm.Field("[LABEL_CONFIRM_PASSWORD]", InputContent.Password),
            ErrorText = AccountForm.Fault(), RegisterButton = Kit.CallToAction("[REGISTER_HEADER]"),
        };
        menu.RegisterButton.Clicked = menu.OnRegisterButton;
        menu.InitialSelection = menu.EmailField.Rectangle;
        AccountForm.Bind(menu.OnValueChanged, menu.OnEditingEnded, menu.RegisterButton, menu.EmailField, menu.EmailConfirmField,
            menu.PasswordField, menu.PasswordConfirmField);
        return Kit.Popup(AccountForm.Title("[REGISTER_HEADER]"), menu,
            AccountForm.About(AccountForm.Choose("[REGISTER_ACCOUNT_HERE]", "[REGISTER_ACCOUNT_HELP]")),
            menu.EmailField, menu.EmailConfirmField,
            menu.PasswordField, menu.PasswordConfirmField, menu.ErrorText, Kit.Row(menu.RegisterButton));
    }

    /// <summary>Who comes here wants to write.</summary>
    public override void OnEnter()
    {
        base.OnEnter();
        BeginWriting(EmailField);
        RegisterButton.Interactable = false;
        ErrorText.Text = "";
    }

    public void OnValueChanged()
    {
        RegisterButton.Interactable = EmailField.Text == EmailConfirmField.Text && PasswordField.Text == PasswordConfirmField.Text
            && PasswordField.Text != ""
            && EmailAddress.IsValid(EmailField.Text);
        if (RegisterButton.Interactable) ErrorText.Text = "";
    }

    public void OnEditingEnded() => ErrorText.SetLocalizedText(FindFault());

    string FindFault()
    {
        if (EmailField.Text == "" || EmailConfirmField.Text == "") return "";
        if (EmailField.Text != EmailConfirmField.Text) return "[ERROR_EMAIL_MATCH]";
        if (!EmailAddress.IsValid(EmailField.Text)) return "[ERROR_EMAIL_INVALID]";
        return PasswordField.Text != "" && PasswordConfirmField.Text != "" && PasswordField.Text != PasswordConfirmField.Text
            ? "[ERROR_PASSWORD_MATCH]" : "";
    }

    /// <summary>Whoever leaves an address agrees to the terms once more, wherever they play.</summary>
    public void OnRegisterButton()
    {
        foreach (var terms in GameVariables.Inst.GetConsentMessagesForPlatform(PlatformType.XboxOne, checkSavedAnswers: false) ?? [])
        {
            MessageDialog.ShowMessage(terms.Heading, terms.Message, terms.Button0Name, terms.Button1Name, answer =>
                OnTermsAnswered(terms, answer), showCloseButton: true);
            ConsentOptions.HasSeenConsent = true;
        }
    }

    void OnTermsAnswered(GameVariables.ConsentMessages terms, MessageDialog.Result answer)
    {
        if (answer == MessageDialog.Result.Cancel) Engine.Tasks.Start(GameLinks.ReadTermsAsync(terms), under: Object);
        else if (answer == MessageDialog.Result.Accept)
            Ask((ClientRoom room) =>
                room.Do_MemberRegister(EmailField.Text, PasswordField.Text, (int)Settings.SelectedLanguage), _ => CloseMenu(),
                () => BeginWriting(EmailField));
    }
}
