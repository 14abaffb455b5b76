namespace Ostrevan.Client;

/// <summary>Explains what a live event does to those who fight there. It leads on to who waits there, and to how events go.</summary>
public sealed class LiveEventModifiersPopupMenu : VyrnMenu
{
    /// <summary>More than any event has.</summary>
    const int MostModifiers = 4;
    const int LUA_VM_ID = 2;
    /// <summary>Three of the high ones would not fit into the window.</summary>
    const float RowHeight = 300, LowRowHeight = 230;

    readonly StatusEffectBook effects = new(LUA_VM_ID);

    InitData given = null!;

    public required GameHelpTooltip[] Modifiers { get; init; }

    [Template(AssetAddressConstants.Menu_LiveEvent_Modifiers)]
    static SceneObject Build()
    {
        GameHelpTooltip[] rows = [.. Enumerable.Range(0, MostModifiers).Select(_ => GameHelpTooltip.Create())];
        var menu = new LiveEventModifiersPopupMenu { Modifiers = rows };
        var more = Kit.Row(Kit.Button("[LIVE_EVENT_ENEMIES]", () => menu.given.ShowEnemies()).Object,
            Kit.Button("[HOW_TO_HEADER]", () => menu.given.ShowHelp()).Object);
        return Kit.Popup("[LIVE_EVENT_RULES]", menu, [.. rows.Select(row => row.Object), more]);
    }

    [Sample]
    static InitData CreateSample() => new(new LiveEventData
    {
        BattleMods = [new() { StatusEffectBaseId = "HighTide", Target = BattleData.BattleMod.TargetType.Enemy, StackCount = 1 }],
    }, () => { }, () => { });

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        var hold = HoldInput();
        effects.BeginLoad(this, () =>
        {
            using (hold)
                foreach (var (index, row) in Modifiers.Index()) Show(row, given.EventData, index);
        });
        MecUtility.DoActionWhenFalse(this, GetIsBusy, () => base.LoadData(menuData));
    }

    void Show(GameHelpTooltip row, LiveEventData liveEvent, int index)
    {
        var modifier = liveEvent.BattleMods?.ElementAtOrDefault(index);
        var effect = effects.Find(modifier?.StatusEffectBaseId);
        row.Object.Tall(liveEvent.BattleMods is { Length: > 2 } ? LowRowHeight : RowHeight).SetActive(effect != null);
        if (effect != null)
            row.SetData(effect, modifier!.Value.StackCount, (int)liveEvent.Element, modifier.Value.Target, canCleanse: false);
    }

    protected override void OnDestroyed()
    {
        effects.Unload();
        base.OnDestroyed();
    }

    public sealed class InitData(LiveEventData eventData, Action showEnemies, Action showHelp) : MenuData
    {
        public LiveEventData EventData { get; } = eventData;
        public Action ShowEnemies { get; } = showEnemies;
        public Action ShowHelp { get; } = showHelp;
    }
}
