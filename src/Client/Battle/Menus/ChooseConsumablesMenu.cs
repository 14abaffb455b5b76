using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What the hero takes from the bag at a rest.</summary>
public sealed class ChooseConsumablesMenu : BattleStopMenu
{
    const float PopupWidth = 1540;

    readonly List<LiveEventData.ConsumableType> selected = [];
    readonly List<ChooseConsumablesItem> items = [];
    readonly SceneObject shelf = new("Shelf", new RectTransform())
    {
        new GridGroup { CellSize = ChooseConsumablesItem.Size, Spacing = new Vector2(16, 28), ChildAlignment = Anchor.UpperCenter },
    };

    readonly Label used = Kit.Text("", alignment: Anchor.MiddleCenter);
    readonly Button goOn;
    Action<LiveEventData.ConsumableType[]>? onConsumablesSelected;

    static int MaxUsableConsumables => GameVariables.Inst.LiveEvent.MaxConsumablesPerRest;

    ChooseConsumablesMenu()
    {
        goOn = Kit.CallToAction("[CONTINUE]", ButtonContinue);
        shelf.Add(new ShelfLayout(this));
    }

    [Template(AssetAddressConstants.Menu_ChooseConsumables)]
    static SceneObject Build()
    {
        var menu = new ChooseConsumablesMenu();
        return menu.MakeRoomAbove(Kit.Popup("[REST_HEADER]", menu, PopupWidth, menu.shelf, menu.used, Kit.Row(menu.goOn)));
    }

    [Sample]
    static MenuData Sample() => new InitData(_ => { }, [LiveEventData.ConsumableType.EssenceDark], []);

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        onConsumablesSelected = data.OnConsumablesSelected;
        HighlightObjects = data.HighlightObjects;
        for (var kind = LiveEventData.ConsumableType.PotionHealth; kind < LiveEventData.ConsumableType.Count; kind++)
        {
            var item = new ChooseConsumablesItem(kind, Add, Remove) { IsAllowed = data.DisallowedConsumableTypes?.Contains(kind) != true };
            items.Add(item);
            item.Build().Awaken().Transform.SetParent(shelf.Transform, keepWorldPlacement: false);
        }
        Refresh();
        InitialSelection = (items.Find(static item => item.More.Interactable)?.More ?? goOn).Rectangle;
        base.LoadData(menuData);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message != ControllerEvent_Back) return base.OnControllerEvent(message, data);
        CloseMenu();
        return true;
    }

    public void ButtonContinue() => Answer([.. selected]);

    /// <summary>The battle waits for an answer. Whoever turns away takes nothing.</summary>
    public override void CloseMenu() => Answer([]);

    void Answer(LiveEventData.ConsumableType[] taken)
    {
        var answer = onConsumablesSelected;
        onConsumablesSelected = null;
        answer?.Invoke(taken);
        base.CloseMenu();
    }

    public void Add(LiveEventData.ConsumableType kind)
    {
        if (selected.Count < MaxUsableConsumables && CountUsed(kind) < CountOwned(kind)) selected.Add(kind);
        Refresh();
    }

    public void Remove(LiveEventData.ConsumableType kind)
    {
        selected.Remove(kind);
        Refresh();
    }

    void Refresh()
    {
        used.SetLocalizedText("[ITEMS_USED:N/N]", selected.Count, MaxUsableConsumables);
        foreach (var item in items)
            item.Show(CountOwned(item.Kind), CountUsed(item.Kind), selected.Count < MaxUsableConsumables);
    }

    int CountOwned(LiveEventData.ConsumableType kind) => NetMember?.GetNumConsumables(kind) ?? 0;
    int CountUsed(LiveEventData.ConsumableType kind) => selected.Count(used => used == kind);

    /// <summary>In a wide window all stand in one row, so that the hero's spells are seen below the menu.</summary>
    sealed class ShelfLayout(ChooseConsumablesMenu menu) : WindowLayout
    {
        protected override void Arrange()
        {
            Object.GetComponent<GridGroup>()!.Columns = IsNarrow ? 3 : 6;
            // Keys and gamepad would go to a spell that is nearer than the way on.
            foreach (var item in menu.items) item.LeadDownTo(IsNarrow ? null : menu.goOn);
        }
    }

    /// <param name="highlightObjects">Stand above the menu, so that the player sees what a potion would do for them.</param>
    public sealed class InitData(
        Action<LiveEventData.ConsumableType[]> onConsumablesSelected, List<LiveEventData.ConsumableType>? disallowedConsumableTypes,
        IReadOnlyList<SceneObject> highlightObjects) : MenuData
    {
        public Action<LiveEventData.ConsumableType[]> OnConsumablesSelected { get; } = onConsumablesSelected;
        public List<LiveEventData.ConsumableType>? DisallowedConsumableTypes { get; } = disallowedConsumableTypes;
        public IReadOnlyList<SceneObject> HighlightObjects { get; } = highlightObjects;
    }
}
