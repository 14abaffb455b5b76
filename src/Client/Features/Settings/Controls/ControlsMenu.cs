using static Ostrevan.Client.ControllerManager;

namespace Ostrevan.Client;

/// <summary>What the buttons of the gamepad do, in menus and in battles, drawn as on the one in the player's hands.</summary>
public sealed partial class ControlsMenu : VyrnTabbedMenu
{
    public enum TabType { Menu, Battle, Count }

    public required SettingsToggleEntry LayoutToggles { get; init; }

    public ControllerControlSchemes CurrentControlScheme => (ControllerControlSchemes)UserPreferences.Settings.ControllerControlSchemeValue;
    public override string ActiveTabTypeName => $"{(TabType)ActiveTabIndex}";

    public override void LoadData(MenuData? menuData)
    {
        if (Inst is { } input) input.OnControlSchemeChangedEvent += OnInputMethodChange;
        LayoutToggles.SetOnOptionChanged(scheme => SetScheme((ControllerControlSchemes)scheme), (int)CurrentControlScheme);
        RefreshData();
        base.LoadData(menuData);
    }

    protected override void OnDestroyed()
    {
        if (Inst is { } input) input.OnControlSchemeChangedEvent -= OnInputMethodChange;
        base.OnDestroyed();
    }

    void OnInputMethodChange(InputType type) => RefreshData();

    void SetScheme(ControllerControlSchemes scheme)
    {
        UserPreferences.Settings.ControllerControlSchemeValue = (int)scheme;
        Inst?.SetControllerControlScheme(scheme);
        RefreshData();
    }

    void RefreshData()
    {
        foreach (var tab in TabButtons) ((ControlsMenuTabPanel)tab!.ActivatedPanel!).Show(CurrentControlScheme);
    }

    void ButtonOpenSettingsMenu()
    {
        var isInBattle = Owner?.GetCurrentRoomController() is { RoomType: (int)RoomType.Instance };
        SendMenuControllerEvent(
            isInBattle ? MenuEvent_ShowSettingsBattleMenu : MenuEvent_ShowSettingsMenu,
            new SettingsMenu.SettingsMenuData(SettingsMenu.TabType.Controller));
        CloseMenu();
    }
}
