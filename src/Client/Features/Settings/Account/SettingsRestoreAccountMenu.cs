using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>Brings an account of the player's to this machine. It says whose it is first, and what becomes of the one that is played
/// here.</summary>
public sealed partial class SettingsRestoreAccountMenu : VyrnMenu
{
    public enum ECurrentContent { Restore, Found, Overwrite, ForgotPassword, CloudSaveLoading, Count }

    public required TWImage HeaderImage { get; init; }
    public required SceneObject RestoreBodyContent { get; init; }
    public required Label HelpText { get; init; }

    /// <summary>What brings a new password, where no post does.</summary>
    public required SceneObject Letter { get; init; }
    public required Label LetterText { get; init; }
    public required VyrnInputField EmailField { get; init; }
    public required VyrnInputField PasswordField { get; init; }
    public required Label ErrorText { get; init; }
    public required SceneObject FoundBodyContent { get; init; }
    public required Label NameText { get; init; }
    public required Label LevelText { get; init; }
    public required Label NumHeroesText { get; init; }
    public required Label NameCodeText { get; init; }
    public required Button RestoreButton { get; init; }
    public required SceneObject OverwriteBodyContent { get; init; }
    public required Label OverwriteWarningHeading { get; init; }
    public required Label OverwriteWarningText { get; init; }
    public required TWButton OverwriteButton { get; init; }
    public required Button StayButton { get; init; }
    public required SceneObject ForgotPasswordBodyContent { get; init; }
    public required VyrnInputField ForgottenEmailField { get; init; }
    public required Label ForgottenErrorText { get; init; }
    public required SceneObject CloudSaveBodyContent { get; init; }

    ECurrentContent currentContent;
    RestoreInfo? found;
    RestoreMenuData? cloud;

    /// <summary>For an account that the platform has saved. Without this the player names it by e-mail address.</summary>
    public sealed class RestoreMenuData(long cloudId, string cloudToken) : MenuData
    {
        public long CloudId { get; } = cloudId;
        public string CloudToken { get; } = cloudToken;

        public bool HasValidCloudData() => CloudId != 0 && !string.IsNullOrEmpty(CloudToken);
    }

    public override void LoadData(MenuData? menuData)
    {
        HeaderImage.SetImageAddress(AssetAddressUtility.ResourceIcon("crafting_header"));
        cloud = menuData is RestoreMenuData data && data.HasValidCloudData() ? data : null;
        if (Connection.OwnServer is { } own) HelpText.SetLocalizedText("[RESTORE_ACCOUNT_HERE]", own.AccountFolder);
        Letter.SetActive(false);
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        InitialiseTextAndButtons(cloud == null ? ECurrentContent.Restore : ECurrentContent.CloudSaveLoading);
        ErrorText.Text = "";
        if (cloud is { } account) Find(room => room.Do_MemberRestoreInfo(account.CloudId, account.CloudToken));
        else BeginWriting(EmailField);
    }

    public void OnValueChanged()
    {
        if (currentContent == ECurrentContent.ForgotPassword && EmailAddress.IsValid(ForgottenEmailField.Text))
            ForgottenErrorText.Text = "";
        if (currentContent == ECurrentContent.Restore && PasswordField.Text != "" && EmailAddress.IsValid(EmailField.Text))
            ErrorText.Text = "";
    }

    public void OnEditingEnded()
    {
        if (currentContent == ECurrentContent.ForgotPassword) Check(ForgottenEmailField, ForgottenErrorText);
        else if (currentContent == ECurrentContent.Restore) Check(EmailField, ErrorText);
    }

    static void Check(VyrnInputField email, Label fault) =>
        fault.SetLocalizedText(email.Text == "" || EmailAddress.IsValid(email.Text) ? "" : "[ERROR_EMAIL_INVALID]");

    public void OnFindButton() => Find(room => room.Do_MemberRestoreInfo(EmailField.Text, PasswordField.Text));

    void Find(Func<ClientRoom, SyncInfo<RestoreInfo?>> request)
    {
        Ask(request, Show, OnNotFound);

        void Show(RestoreInfo? account)
        {
            found = account;
            if (found != null) InitialiseTextAndButtons(ECurrentContent.Found);
            else OnNotFound();
        }

        void OnNotFound()
        {
            if (cloud != null) CloseMenu();
            else BeginWriting(PasswordField);
        }
    }

    /// <summary>Who plays on this machine already is told what becomes of that account, also before the login.</summary>
    public void OnOverwriteButton()
    {
        var stored = Connection.FindLogin(isLocal: Connection.IsOnline == false);
        var member = NetClient?.Member;
        var played = member?.MemberId ?? stored.MemberId;
        if (played == -1 || played == found?.MemberId) OnOverwriteConfirmButton();
        else if (member != null)
            Ask((ClientRoom room) => room.Do_MemberGetRegistrationInfo(), info =>
                Warn(member.NameCode, info?.Email ?? "", member.Name));
        else Ask((ClientRoom room) => room.Do_GetStoredAccount(stored.MemberId, stored.Token), own =>
        {
            if (own.NameCode == "") OnOverwriteConfirmButton();
            else Warn(own.NameCode, own.Email);
        });
    }

    /// <param name="name">Before the login only the code is known.</param>
    void Warn(string nameCode, string email, string name = "")
    {
        var played = LocalizationUtility.GetAccountName(name, nameCode);
        var wanted = LocalizationUtility.GetAccountName(found!.MemberName, found.NameCode);
        var isSafe = email != "" || nameCode == "";
        OverwriteButton.SetText(isSafe ? "[YES_RESTORE_HEADER]" : "[YES_OVERWRITE_HEADER]");
        OverwriteWarningHeading.SetLocalizedText(isSafe ? "[RESTORE_CONFIRMATION]" : "[WARNING_RED_HEADER]");
        OverwriteWarningText.Text =
            email != "" ? "[RESTORE_ACCOUNT_ON_THIS_DEVICE_CONFIRMATION]".Localize(wanted, played, email)
            : isSafe ? "[RESTORE_ACCOUNT_ON_THIS_DEVICE_PROLOGUE]".Localize(wanted)
            : "[RESTORE_ACCOUNT_ON_THIS_DEVICE_WARNING]".Localize(played, wanted);
        InitialiseTextAndButtons(ECurrentContent.Overwrite);
        // The green button loses nothing.
        ShowNextStep(OverwriteButton.Button!, StayButton, isFirstDue: isSafe);
    }

    public void OnOverwriteConfirmButton() => Ask(
        (ClientRoom room) =>
            cloud != null ? room.Do_MemberRestore(cloud.CloudId, cloud.CloudToken)
                : room.Do_MemberRestore(EmailField.Text, PasswordField.Text),
        login =>
        {
            if (login != null) TakeOver(login);
        });

    /// <summary>The server has the game begin anew in a moment, which then logs in with what is kept here.</summary>
    void TakeOver(LoginResult login)
    {
        if (cloud != null && Connection.IsOnline is { } isOnline) Connection.SetCloudDetails(!isOnline, cloud.CloudId, cloud.CloudToken);
        if (!Connection.TakeLogin(login)) return;
        StructureController.Inst!.IsAccountRestored = true;
        InitialiseTextAndButtons(ECurrentContent.CloudSaveLoading);
    }

    public void OnForgotButton()
    {
        ForgottenEmailField.Text = EmailField.Text;
        InitialiseTextAndButtons(ECurrentContent.ForgotPassword);
        ForgottenEmailField.Focus();
    }

    public void OnSendEmailButton()
    {
        var own = Connection.OwnServer;
        var before = Connection.OwnServer?.FindLetters();
        Ask((ClientRoom room) => room.Do_MemberPasswordReset(ForgottenEmailField.Text), _ =>
        {
            if (own == null)
                MessageDialog.ShowMessage("[PASSWORD_RESET]", "[PASSWORD_RESET_MESSAGE]", resultsDelegate: _ => CloseMenu());
            else if (own.FindLetters().Except(before!).FirstOrDefault() is { } letter) Read(letter);
            else ForgottenErrorText.SetLocalizedText("[PASSWORD_RESET_UNKNOWN]");
        });
    }

    /// <summary>The new password stands in it, so it stays in sight of the field.</summary>
    void Read(string letter)
    {
        LetterText.Text = File.ReadAllText(letter).Trim();
        EmailField.Text = ForgottenEmailField.Text;
        PasswordField.Text = "";
        HelpText.Object.SetActive(false);
        Letter.SetActive(true);
        InitialiseTextAndButtons(ECurrentContent.Restore);
        PasswordField.Focus();
    }

    public void OnCancelButton()
    {
        if (cloud != null) CloseMenu();
        else InitialiseTextAndButtons(ECurrentContent.Restore);
    }

    void InitialiseTextAndButtons(ECurrentContent content)
    {
        currentContent = content;
        foreach (var (index, body) in new[] {
            RestoreBodyContent, FoundBodyContent, OverwriteBodyContent, ForgotPasswordBodyContent, CloudSaveBodyContent }.Index())
            body.SetActive(index == (int)content);
        if (content == ECurrentContent.Found) Describe(found!);
        // Whoever confirms once more by key goes on, not back.
        InitialSelection = content == ECurrentContent.Found ? RestoreButton.Rectangle : EmailField.Rectangle;
        OnValueChanged();
        OnEditingEnded();
    }

    void Describe(RestoreInfo account)
    {
        NameText.Text = account.MemberName ?? "";
        NameCodeText.Text = account.NameCode ?? "";
        NumHeroesText.SetLocalizedText(account.HeroCount);
        LevelText.SetLocalizedText(account.CitadelLevel);
    }
}
