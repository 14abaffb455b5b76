using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

public sealed partial class SettingsRestoreAccountMenu
{
    const float PictureHeight = 96, LineHeight = 40;

    [Template(AssetAddressConstants.Menu_RestoreAccount)]
    static SceneObject Build()
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var letter = Kit.Text("");
        var menu = new SettingsRestoreAccountMenu
        {
            HeaderImage = new TWImage { Image = picture }, RestoreBodyContent = Kit.Column(18), FoundBodyContent = Kit.Column(18),
            OverwriteBodyContent = Kit.Column(18), ForgotPasswordBodyContent = Kit.Column(18),
            CloudSaveBodyContent = Kit.Column(18, AccountForm.About("[LOADING]")),
            EmailField = AccountForm.Field("[LABEL_EMAIL]", InputContent.Email),
            PasswordField = AccountForm.Field("[LABEL_PASSWORD]", InputContent.Password), ErrorText = AccountForm.Fault(),
            NameText = Value(), LevelText = Value(), NumHeroesText = Value(), NameCodeText = Value(),
            RestoreButton = Kit.CallToAction("[RESTORE_HEADER]"),
            OverwriteWarningHeading = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter),
            OverwriteWarningText = AccountForm.About(""), OverwriteButton = TWButton.On(Kit.Button("[YES_OVERWRITE_HEADER]")),
            StayButton = Kit.Button("[CANCEL]"), ForgottenEmailField = AccountForm.Field("[LABEL_EMAIL]", InputContent.Email),
            ForgottenErrorText = AccountForm.Fault(), HelpText = AccountForm.About("[RESTORE_ACCOUNT_HELP]"),
            LetterText = letter, Letter = Kit.Inset(letter.Object),
        };
        menu.AddBodies();
        return Kit.Popup(AccountForm.Title("[RESTORE_ACCOUNT_HEADER]"), menu,
            new SceneObject("Picture", new RectTransform()) { picture, menu.HeaderImage }.Sized(height: PictureHeight),
            menu.RestoreBodyContent, menu.FoundBodyContent, menu.OverwriteBodyContent, menu.ForgotPasswordBodyContent,
            menu.CloudSaveBodyContent);
    }

    void AddBodies()
    {
        var find = Kit.CallToAction("[FIND_ACCOUNT]", OnFindButton);
        var send = Kit.CallToAction("[SEND_PASSWORD]", OnSendEmailButton);
        AccountForm.Bind(OnValueChanged, OnEditingEnded, find, EmailField, PasswordField);
        AccountForm.Bind(OnValueChanged, OnEditingEnded, send, ForgottenEmailField);
        RestoreButton.Clicked = OnOverwriteButton;
        OverwriteButton.Button!.Clicked = OnOverwriteConfirmButton;
        StayButton.Clicked = OnCancelButton;

        RestoreBodyContent.Add([HelpText, Letter, EmailField, PasswordField, ErrorText,
            Kit.Row([.. Connection.OwnServer is { } own ? [AccountForm.FolderButton(own)] : Array.Empty<SceneObject>(),
                Kit.Button("[FORGOT_PASSWORD]", OnForgotButton), find])]);
        FoundBodyContent.Add([
            Kit.Inset(Line("[PLAYER_NAME]", NameText), Line("[PLAYER_CODE]", NameCodeText), Line("[PLAYER_HEROES]", NumHeroesText),
                Line("[PLAYER_CITADEL]", LevelText)),
            Kit.Row(Kit.Button("[ANOTHER_ACCOUNT]", OnCancelButton), RestoreButton)]);
        OverwriteBodyContent.Add([OverwriteWarningHeading, OverwriteWarningText, Kit.Row(StayButton, OverwriteButton)]);
        ForgotPasswordBodyContent.Add([AccountForm.About(AccountForm.Choose("[FORGOT_PASSWORD_HERE]", "[FORGOT_PASSWORD_HELP]")),
            ForgottenEmailField, ForgottenErrorText,
            Kit.Row(Kit.Button("[BACK]", OnCancelButton), send)]);
    }

    static Label Value() => Kit.Text("", bold: true, alignment: Anchor.MiddleRight);

    static SceneObject Line(string name, Label value) =>
        Kit.Row(24, Kit.Text(name, color: Palette.Quiet).Object.Growing(), value).Tall(LineHeight);
}
