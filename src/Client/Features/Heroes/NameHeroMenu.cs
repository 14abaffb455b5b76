namespace Ostrevan.Client;

/// <summary>Asks for the name of a new hero. It stays until the hero has been made.</summary>
public sealed class NameHeroMenu : VyrnMenu
{
    public const string Address = AssetAddressConstants.Menu_NameHero;

    TaskHandle closing;

    public required VyrnInputField NameInputField { get; init; }
    public Action? OnHeroCreated { get; private set; }
    /// <summary>Shared with the menu that the hero is made in, so what was written is not lost.</summary>
    public CreateHeroMenu.HeroData NewHeroData { get; private set; } = new();

    [Template(Address)]
    static SceneObject Build()
    {
        NameHeroMenu? menu = null;
        menu = new NameHeroMenu { NameInputField = (VyrnInputField)Kit.InputField("[NAME_YOUR_HERO_EMPTY]") };
        menu.NameInputField.ValueChanged = text => menu.NewHeroData.Name = text;
        var okay = Kit.CallToAction("[OKAY]", menu.ButtonConfirm);
        menu.NameInputField.SubmitBy(okay);
        menu.InitialSelection = menu.NameInputField.Rectangle;
        return Kit.Popup("[NAME_YOUR_HERO]", menu, Kit.Text("[NAME_YOUR_HERO_DESC]", alignment: Anchor.MiddleCenter).Object,
            menu.NameInputField.Object,
            Kit.Row(okay));
    }

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitData data) (NewHeroData, OnHeroCreated) = (data.NewHeroData, data.OnHeroCreated);
        NameInputField.CharacterLimit = GameVariables.Inst.HeroNameCharacterMax;
        NameInputField.SetTextWithoutNotify(NewHeroData.Name != "" ? NewHeroData.Name : SuggestName());
        base.LoadData(menuData);
    }

    /// <summary>The player's own name on the platform. Who holds a gamepad may have no keys to write with, and gets the figure's.</summary>
    string SuggestName()
    {
        if (PlatformManager.Inst?.Services.Players.UserName is { } player
            && GameVariables.ValidateHeroName(player, NetMember) == "") return player;
        if (ControllerManager.GetCurrentInputType() != InputType.Controller
            || DataManager<CharacterData>.Get(NewHeroData.CharacterId) is not { } figure) return "";
        var name = figure.Name().Localize();
        return Enumerable.Range(1, 99).Select(number => number == 1 ? name : $"{name} {number.ToRoman()}").FirstOrDefault(
            free => GameVariables.ValidateHeroName(free, NetMember) == "", "");
    }

    /// <summary>Who comes here wants to write.</summary>
    public override void OnEnter()
    {
        BeginWriting(NameInputField);
        base.OnEnter();
    }

    public void InputSubmitNameText(string text)
    {
        if (InputBlocked) return;
        NewHeroData.Name = text;
        if (GameVariables.ValidateHeroName(text, NetMember!) is { Length: > 0 } fault)
            MessageDialog.ShowError(fault, "[ERROR]", "[OKAY]", resultsDelegate: _ => BeginWriting(NameInputField));
        else Ask((ClientRoom_Hero room) => room.Do_Create(text, NewHeroData.CharacterId, -1, NewHeroData.IgnoreReleaseDate), _ => Leave());
    }

    public void ButtonConfirm() => InputSubmitNameText(NameInputField.Text);

    /// <summary>For developers.</summary>
    public void SetIgnoreReleaseDate(bool enable) => NewHeroData.IgnoreReleaseDate = enable;

    /// <summary>It goes on when this menu has gone.</summary>
    void Leave() => closing = Engine.Tasks.StartSingle(CloseMenuAndCallResultsAsync(), closing, SingleRule.Keep);

    IEnumerator<Wait> CloseMenuAndCallResultsAsync()
    {
        var owner = Owner;
        var created = OnHeroCreated;
        if (owner?.CurrentMenu == this)
            yield return Wait.For(owner.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: true));
        if (owner?.CurrentMenus.Contains(this) == true) yield return Wait.For(owner.BeginRemoveMenu(this, waitForTransition: false));
        created?.Invoke();
    }

    public sealed class InitData(CreateHeroMenu.HeroData newHeroData, Action? onHeroCreated) : MenuData
    {
        public CreateHeroMenu.HeroData NewHeroData { get; } = newHeroData;
        public Action? OnHeroCreated { get; } = onHeroCreated;
    }
}
