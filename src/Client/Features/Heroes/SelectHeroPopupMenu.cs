using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

/// <summary>A short way to another hero, from every screen with the full system bar.</summary>
public sealed class SelectHeroPopupMenu : VyrnMenu
{
    const float RoomForRest = 420;

    public required HeroList HeroListView { get; init; }
    public required Button ManageButton { get; init; }

    HeroResource? ActiveHero => NetMember?.GetActiveHero();

    [Template(AssetAddressConstants.Menu_SelectHeroPopup)]
    static SceneObject Build()
    {
        SelectHeroPopupMenu? menu = null;
        menu = new SelectHeroPopupMenu
        {
            HeroListView = HeroList.Create(), ManageButton = Kit.Button("[MANAGE_HEROES]", () => menu!.ButtonOpenHeroManagement()),
        };
        ControllerIcon.Mark(menu.ManageButton.Object, ControllerIconMapper.ControllerButton.North);
        menu.InitialSelection = menu.ManageButton.Rectangle;
        return Kit.Popup("[SELECT_HERO_HEADER]", menu, 640, menu.HeroListView.Object, menu.ManageButton.Object);
    }

    public override void LoadData(MenuData? menuData)
    {
        HeroListView.OnHeroChosen = OnHeroChosen;
        HeroListView.OnNewHeroChosen = ButtonCreateHeroManagement;
        RefreshHeroes();
        base.LoadData(menuData);
    }

    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject) => RefreshHeroes();

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked) return base.OnControllerEvent(message, data);
        switch (message)
        {
            case ControllerEvent_Start: return true;
            case ControllerEvent_BumperLeft: HeroListView.IncrementHeroSelected(-1); return true;
            case ControllerEvent_BumperRight: HeroListView.IncrementHeroSelected(1); return true;
            case ControllerEvent_ButtonDown
                when data is InputActionEvent { Action: InputAction.NorthButton }: ButtonOpenHeroManagement(); return true;
            default: return base.OnControllerEvent(message, data);
        }
    }

    public void ButtonOpenHeroManagement() => Leave(MenuMessages.ChooseHero);

    /// <summary>In the hero room, the message that leads there from elsewhere would make a hero at once.</summary>
    public void ButtonCreateHeroManagement() =>
        Leave(Owner?.GetCurrentRoomController<HeroRoomController>() == null ? MenuMessages.MakeHero : MenuMessages.OpenHeroCreation);

    /// <summary>Also asked for by a row of the list, which is no button.</summary>
    void Leave(MenuMessage message)
    {
        if (InputBlocked) return;
        // Opened just before a fight's loading screen came, it lies over the fight.
        if (Owner?.GetCurrentRoomController<RoomController>() is not { RoomType: (int)RoomType.Instance }) Send(message);
        CloseMenu();
    }

    /// <summary>The list is as high as the heroes need, as long as the window has room.</summary>
    void RefreshHeroes()
    {
        if (NetMember is not { } member) return;
        var slots = Math.Min(
            GameVariables.Inst.FreeHeroSlots + member.ExtraHeroSlots, CharacterDataManager.GetMaxAmountOfHeroSlots(member.GetDate()));
        HeroListView.SetData(member, slots, ActiveHero?.ResourceId ?? 0);
        HeroListView.Object.Sized(height: MathF.Min(HeroListView.WantedHeight, Engine.Screen.Height - RoomForRest));
    }

    void OnHeroChosen(HeroResource hero)
    {
        if (hero == ActiveHero)
        {
            if (!InputBlocked) CloseMenu();
            return;
        }
        MessageDialog.ShowMessage("[SWAP_HERO_HEADER]", "[SWAP_HERO_MESSAGE_DESC]".Localize(hero.Name), "[CANCEL]", "[OKAY]", answer =>
        {
            // A party may have set out meanwhile.
            if (answer == MessageDialog.Result.Accept && this.Exists()) HeroSwitch.Begin(this, hero.ResourceId);
        });
    }
}
