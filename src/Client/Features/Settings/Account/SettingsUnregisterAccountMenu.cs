namespace Ostrevan.Client;

/// <summary>Takes the e-mail address from the account again.</summary>
public sealed class SettingsUnregisterAccountMenu : VyrnMenu
{
    public enum ECurrentContent { Unregister, Confirmation, Count }

    public required SceneObject UnregisterBodyContent { get; init; }
    public required SceneObject ConfirmationBodyContent { get; init; }
    public required Label EmailText { get; init; }
    public required VyrnInputField PasswordField { get; init; }
    public required VyrnInputField PasswordConfirmField { get; init; }
    public required Label ErrorText { get; init; }
    public required Button UnregisterButton { get; init; }

    [Template(AssetAddressConstants.Menu_UnregisterAccount)]
    static SceneObject Build()
    {
        var menu = new SettingsUnregisterAccountMenu
        {
            UnregisterBodyContent = Kit.Column(18), ConfirmationBodyContent = Kit.Column(18),
            EmailText = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter),
            PasswordField = AccountForm.Field("[LABEL_PASSWORD]", InputContent.Password),
            PasswordConfirmField = AccountForm.Field("[LABEL_CONFIRM_PASSWORD]", InputContent.Password),
            ErrorText = AccountForm.Fault(), UnregisterButton = Kit.Button("[UNREGISTER_HEADER]"),
        };
        menu.UnregisterButton.Clicked = menu.OnUnregisterButton;
        menu.InitialSelection = menu.PasswordField.Rectangle;
        AccountForm.Bind(menu.OnValueChanged, menu.OnEditingEnded, menu.UnregisterButton, menu.PasswordField, menu.PasswordConfirmField);
        menu.UnregisterBodyContent.Add([AccountForm.About("[UNREGISTER_ACCOUNT_HELP]"), menu.EmailText, menu.PasswordField,
            menu.PasswordConfirmField, menu.ErrorText,
            Kit.Row(menu.UnregisterButton)]);
        menu.ConfirmationBodyContent.Add([
            AccountForm.About(AccountForm.Choose("[UNREGISTER_ACCOUNT_HERE]", "[UNREGISTER_ACCOUNT_CONFIRM]")),
            Kit.Row(Kit.CallToAction("[CANCEL]", menu.OnCancelButton), Kit.Button("[UNREGISTER_HEADER]", menu.OnConfirmButton))]);
        return Kit.Popup(AccountForm.Title("[UNREGISTER_HEADER]"), menu, menu.UnregisterBodyContent, menu.ConfirmationBodyContent);
    }

    public override void Activate(bool initial)
    {
        base.Activate(initial);
        if (initial) Ask((ClientRoom room) => room.Do_MemberGetRegistrationInfo(), info => EmailText.Text = info?.Email ?? "", OnUnknown);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        BeginWriting(PasswordField);
        UnregisterButton.Interactable = false;
        ErrorText.Text = "";
        Show(ECurrentContent.Unregister);
    }

    public void OnValueChanged()
    {
        UnregisterButton.Interactable = PasswordField.Text != "" && PasswordField.Text == PasswordConfirmField.Text;
        if (UnregisterButton.Interactable) ErrorText.Text = "";
    }

    public void OnEditingEnded()
    {
        var differ = PasswordField.Text != "" && PasswordConfirmField.Text != "" && PasswordField.Text != PasswordConfirmField.Text;
        ErrorText.SetLocalizedText(differ ? "[ERROR_PASSWORD_MATCH]" : "");
    }

    public void OnUnregisterButton() => Show(ECurrentContent.Confirmation);
    public void OnCancelButton() => CloseMenu();

    public void OnConfirmButton() =>
        Ask((ClientRoom room) => room.Do_MemberEmailUnlink(PasswordField.Text), _ => OnUnregistered(), () =>
        {
            Show(ECurrentContent.Unregister);
            BeginWriting(PasswordField);
        });

    /// <summary>Nobody gives up what they don't see. Opened alone, the menu has nobody to ask.</summary>
    void OnUnknown()
    {
        if (NetClient is { PrimaryRoom: not null }) CloseMenu();
    }

    void OnUnregistered()
    {
        CloseMenu();
        MessageDialog.ShowMessage("[ACCOUNT_UPDATED]", "[EMAIL_UNREGISTERED]");
    }

    void Show(ECurrentContent content)
    {
        UnregisterBodyContent.SetActive(content == ECurrentContent.Unregister);
        ConfirmationBodyContent.SetActive(content == ECurrentContent.Confirmation);
    }
}
