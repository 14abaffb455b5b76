namespace Ostrevan.Client;

/// <summary>Gives the player another name, once a day.</summary>
public sealed class SettingsChangeMemberNameMenu : VyrnMenu
{
    TaskHandle wait;

    public required Label CurrentNameText { get; init; }
    public required VyrnInputField NameField { get; init; }
    public required Label TimeRemainingText { get; init; }
    public required Button ChangeButton { get; init; }

    [Template(AssetAddressConstants.Menu_ChangeMemberName)]
    static SceneObject Build()
    {
        var menu = new SettingsChangeMemberNameMenu
        {
            CurrentNameText = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter),
            NameField = AccountForm.Field("[CHANGE_MEMBERNAME_HINT]", InputContent.Any),
            TimeRemainingText = AccountForm.About(""), ChangeButton = Kit.CallToAction("[CHANGE_HEADER]"),
        };
        menu.ChangeButton.Clicked = menu.OnChangeNameButton;
        menu.NameField.SubmitBy(menu.ChangeButton);
        menu.InitialSelection = menu.NameField.Rectangle;
        return Kit.Popup(AccountForm.Title("[CHANGE_MEMBERNAME_HEADER]"), menu, menu.CurrentNameText, menu.NameField,
            menu.TimeRemainingText, Kit.Row(menu.ChangeButton));
    }

    public override void OnEnter()
    {
        base.OnEnter();
        CurrentNameText.Text = NetMember!.Name;
        NameField.CharacterLimit = GameVariables.Inst.HeroNameCharacterMax;
        ShowWait();
        if (ChangeButton.Interactable) BeginWriting(NameField);
    }

    void ShowWait()
    {
        var elapsed = NetMember!.GetDate() - NetMember.LastNameChangeDate;
        ChangeButton.Interactable = OncePerDay.IsOver(elapsed);
        var (hours, minutes) = OncePerDay.GetTimeLeft(elapsed);
        TimeRemainingText.SetLocalizedText(
            ChangeButton.Interactable ? "[CHANGE_MEMBERNAME_NOTICE]" : "[ERROR_NAME_TOO_SOON]", hours, minutes);
        wait = OncePerDay.LookAgain(this, wait, elapsed, ShowWait);
    }

    public void OnChangeNameButton() => Ask((ClientRoom room) => room.Do_ChangeMemberName(NameField.Text), _ =>
    {
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu?.OnControllerEvent(SettingsMenu.MESSAGE_REFRESH_NAME_LABEL, null);
        CloseMenu();
    }, () => BeginWriting(NameField));
}
