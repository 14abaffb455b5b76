using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>Tells the address that the account is linked to, and changes it or the password.</summary>
public sealed partial class SettingsAccountDetailsMenu : VyrnMenu
{
    public enum ECurrentContent { Details, ChangeEmail, ChangePassword, Count }

    public required SceneObject DetailsBodyContent { get; init; }
    public required Label EmailEntry { get; init; }
    public required Label EmailConfirmLabel { get; init; }
    public required SceneObject EditBodyContent { get; init; }
    public required Label DetailLabel { get; init; }
    public required VyrnInputField DetailField { get; init; }
    public required Label DetailConfirmLabel { get; init; }
    public required VyrnInputField DetailConfirmField { get; init; }
    public required Label PasswordLabel { get; init; }
    public required VyrnInputField PasswordField { get; init; }
    public required Label ErrorText { get; init; }
    public required Button SubmitButton { get; init; }

    ECurrentContent currentContent;

    public override void LoadData(MenuData? menuData)
    {
        EmailEntry.SetLocalizedText("[SYNCING_WITH_SERVER]");
        base.LoadData(menuData);
    }

    public override void Activate(bool initial)
    {
        base.Activate(initial);
        if (initial) AskForDetails();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        EmailConfirmLabel.Object.SetActive(false);
        Show(ECurrentContent.Details);
    }

    protected override void OnEnabled() => Engine.Application.FocusChanged += OnFocusChanged;
    protected override void OnDisabled() => Engine.Application.FocusChanged -= OnFocusChanged;

    /// <summary>The player may have been at the letters.</summary>
    void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus && currentContent == ECurrentContent.Details && !InputBlocked && NetClient is { RoomChangePossiblyPending: false })
            AskForDetails();
    }

    void AskForDetails() => AskAndShow((ClientRoom room) => room.Do_MemberGetRegistrationInfo(), ShowDetails);

    void ShowDetails(MemberRegistrationInfo? info)
    {
        EmailEntry.Text = info?.Email ?? "";
        EmailConfirmLabel.Object.SetActive(!string.IsNullOrEmpty(info?.EmailCandidate));
        EmailConfirmLabel.SetLocalizedText("[PENDING_EMAIL_HELP]", info?.EmailCandidate);
        Show(ECurrentContent.Details);
    }

    public void OnEditingEnded() => ErrorText.SetLocalizedText(FindFault());

    string FindFault()
    {
        if (DetailField.Text == "" || DetailConfirmField.Text == "") return "";
        if (DetailField.Text != DetailConfirmField.Text)
            return currentContent == ECurrentContent.ChangeEmail ? "[ERROR_EMAIL_MATCH]" : "[ERROR_PASSWORD_MATCH]";
        return currentContent == ECurrentContent.ChangeEmail && !EmailAddress.IsValid(DetailField.Text) ? "[ERROR_EMAIL_INVALID]" : "";
    }

    public void OnValueChanged()
    {
        SubmitButton.Interactable = DetailField.Text != "" && DetailField.Text == DetailConfirmField.Text
            && PasswordField.Text != "" && FindFault() == "";
        if (SubmitButton.Interactable) ErrorText.Text = "";
    }

    public void OnUpdateEmailButton() => Show(ECurrentContent.ChangeEmail);
    public void OnChangePasswordButton() => Show(ECurrentContent.ChangePassword);
    public void OnCancelButton() => Show(ECurrentContent.Details);

    public void OnSubmitButton()
    {
        if (currentContent == ECurrentContent.ChangeEmail)
            AskAndShow((ClientRoom room) =>
                room.Do_MemberEmailChange(DetailField.Text, PasswordField.Text, (int)Settings.SelectedLanguage), ShowDetails, WriteOn);
        else if (currentContent == ECurrentContent.ChangePassword)
            Ask((ClientRoom room) => room.Do_MemberPasswordChange(PasswordField.Text, DetailField.Text), OnPasswordChanged, WriteOn);
    }

    void WriteOn() => BeginWriting(PasswordField);

    void OnPasswordChanged(MemberRegistrationInfo? info)
    {
        ShowDetails(info);
        MessageDialog.ShowMessage("[ACCOUNT_UPDATED]", "[PASSWORD_CHANGE_SUCCESS]");
    }

    void Show(ECurrentContent content)
    {
        currentContent = content;
        DetailsBodyContent.SetActive(content == ECurrentContent.Details);
        EditBodyContent.SetActive(content != ECurrentContent.Details);
        if (content == ECurrentContent.ChangeEmail)
            SetFields(InputContent.Email, "[LABEL_NEW_EMAIL]", "[LABEL_CONFIRM_NEW_EMAIL]", "[LABEL_PASSWORD]");
        else if (content == ECurrentContent.ChangePassword)
            SetFields(InputContent.Password, "[LABEL_NEW_PASSWORD]", "[LABEL_CONFIRM_NEW_PASSWORD]", "[LABEL_CURRENT_PASSWORD]");
    }

    void SetFields(InputContent kind, string detail, string confirmation, string password)
    {
        DetailField.Content = kind;
        DetailConfirmField.Content = kind;
        DetailLabel.SetLocalizedText(detail);
        DetailConfirmLabel.SetLocalizedText(confirmation);
        PasswordLabel.SetLocalizedText(password);
        foreach (var field in new[] { DetailField, DetailConfirmField, PasswordField }) field.SetTextWithoutNotify("");
        SubmitButton.Interactable = false;
        ErrorText.Text = "";
        DetailField.Focus();
    }
}
