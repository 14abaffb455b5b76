namespace Ostrevan.Client;

/// <summary>Explains what a live event does to those who fight there.</summary>
public sealed class LiveEventModifiersPopupMenu : VyrnMenu
{
    /// <summary>More than any event has.</summary>
    const int MostModifiers = 4;
    const int LUA_VM_ID = 2;
    const float RowHeight = 250;

    readonly StatusEffectBook effects = new(LUA_VM_ID);

    public required GameHelpTooltip[] Modifiers { get; init; }

    [Template(AssetAddressConstants.Menu_LiveEvent_Modifiers)]
    static SceneObject Build()
    {
        GameHelpTooltip[] rows = [.. Enumerable.Range(0, MostModifiers).Select(_ => GameHelpTooltip.Create())];
        return Kit.Popup(
            "[LIVE_EVENT_RULES]", new LiveEventModifiersPopupMenu { Modifiers = rows },
            [.. rows.Select(row => row.Object.Tall(RowHeight))]);
    }

    [Sample]
    static InitData CreateSample() => new(new LiveEventData
    {
        BattleMods = [new() { StatusEffectBaseId = "HighTide", Target = BattleData.BattleMod.TargetType.Enemy, StackCount = 1 }],
    });

    public override void LoadData(MenuData? menuData)
    {
        var shown = menuData!.As<InitData>().EventData;
        BusyRef++;
        effects.BeginLoad(this, () =>
        {
            foreach (var (index, row) in Modifiers.Index()) Show(row, shown, index);
            RemoveBusyRef();
        });
        MecUtility.DoActionWhenFalse(this, GetIsBusy, () => base.LoadData(menuData));
    }

    void Show(GameHelpTooltip row, LiveEventData liveEvent, int index)
    {
        var modifier = liveEvent.BattleMods?.ElementAtOrDefault(index);
        var effect = effects.Find(modifier?.StatusEffectBaseId);
        row.Object.SetActive(effect != null);
        if (effect != null)
            row.SetData(effect, modifier!.Value.StackCount, (int)liveEvent.Element, modifier.Value.Target, canCleanse: false);
    }

    protected override void OnDestroyed()
    {
        effects.Unload();
        base.OnDestroyed();
    }

    public sealed class InitData(LiveEventData eventData) : MenuData
    {
        public LiveEventData EventData { get; } = eventData;
    }
}
