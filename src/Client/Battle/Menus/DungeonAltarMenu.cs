namespace Ostrevan.Client;

/// <summary>Powers on offer between two enemies of a dungeon. One of them must be taken.</summary>
public sealed class DungeonAltarMenu : BattleStopMenu
{
    readonly SceneObject options = Kit.Column(16);
    Action<DungeonAltarType>? optionChoosenCallback;

    public IEnumerable<DungeonAltarOptionPanel> AltarOptionsPanels => options.GetComponentsInChildren<DungeonAltarOptionPanel>();

    [Template(AssetAddressConstants.Menu_DungeonAltars)]
    static SceneObject Build()
    {
        var menu = new DungeonAltarMenu { BlockControllerBackButton = true };
        // What stands above the menu for comparison comes before it in the order of reading.
        menu.InitialSelection = (RectTransform)menu.options.Transform;
        return menu.MakeRoomAbove(Kit.Popup("[ALTAR_HEADER]", menu, menu.options));
    }

    [Sample]
    static MenuData Sample() => new InitData([DungeonAltarType.War, DungeonAltarType.Healing, DungeonAltarType.Wealth], 3, _ => { }, []);

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        optionChoosenCallback = data.OptionChoosenCallback;
        HighlightObjects = data.HighlightObjects;
        foreach (var altar in data.AltarOptions)
        {
            var panel = DungeonAltarOptionPanel.Create();
            panel.Object.Awaken().Transform.SetParent(options.Transform, keepWorldPlacement: false);
            var hold = HoldInput();
            panel.SetOption(altar, data.GetAmount(altar), Choose, _ => hold.Dispose());
        }
        MecUtility.DoActionWhenFalse(this, GetIsBusy, OnDataLoaded);
    }

    /// <summary>The battle would wait for ever.</summary>
    public override bool OnControllerEvent(string message, object? data) =>
        message == ControllerEvent_Back || base.OnControllerEvent(message, data);

    public void Choose(DungeonAltarType altar)
    {
        var answer = optionChoosenCallback;
        optionChoosenCallback = null;
        if (answer == null) return;
        answer(altar);
        CloseMenu();
    }

    /// <param name="highlightObjects">Stand above the menu, so that the player sees what a power would do for them.</param>
    /// <param name="hero">Of whom some get more than the altar holds.</param>
    public sealed class InitData(
        DungeonAltarType[] altarOptions, int dungeonLevel, Action<DungeonAltarType> optionChoosenCallback,
        IReadOnlyList<SceneObject> highlightObjects, CharacterStats? hero = null, int partySize = 1) : MenuData
    {
        public DungeonAltarType[] AltarOptions { get; } = altarOptions;
        public Action<DungeonAltarType> OptionChoosenCallback { get; } = optionChoosenCallback;
        public IReadOnlyList<SceneObject> HighlightObjects { get; } = highlightObjects;

        public int GetAmount(DungeonAltarType altar)
        {
            var amount = GameVariables.GetDungeonAltarBoostAmount(altar, dungeonLevel);
            return altar switch
            {
                DungeonAltarType.Healing or DungeonAltarType.Protection => hero?.AddBonusHealing(amount) ?? amount,
                DungeonAltarType.Wealth => GameVariables.Inst.Party.CountCoins(amount, hero?.BonusCoinMultiplier ?? 1, partySize),
                _ => amount,
            };
        }
    }
}
