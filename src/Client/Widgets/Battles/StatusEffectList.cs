using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What a battle puts on those who fight in it: icons that explain themselves, in a row or in a list that scrolls.</summary>
public sealed class StatusEffectList : VyrnBehaviour, IListSource
{
    static int lastMachine;

    /// <summary>Several lists are open at a time, and one that closes must not take the scripts of the others with it.</summary>
    readonly StatusEffectBook effects = new(--lastMachine);
    BattleData.BattleMod[] modifications = [];
    readonly List<StatusEffectIcon> icons = [];
    int busyRef, element;

    /// <summary>Where the icons of a plain row stand, as high as it is.</summary>
    public RectTransform? ModificationParent { get; init; }
    public ListView? Scroller { get; init; }

    public bool IsBusy() => busyRef > 0;

    /// <param name="onLoadedComplete">Called in every case: whole menus wait for it.</param>
    /// <param name="elementIndex">What effects that go by an element are about.</param>
    public void Initialize(BattleData.BattleMod[]? battleModifications, Action? onLoadedComplete, int elementIndex = 0)
    {
        element = elementIndex;
        var isShown = battleModifications is { Length: > 0 } && !IsBusy();
        Object.SetActive(isShown);
        if (!isShown)
        {
            onLoadedComplete?.Invoke();
            return;
        }
        modifications = battleModifications!;
        busyRef++;
        effects.BeginLoad(this, () =>
        {
            busyRef--;
            ShowStatusEffectIcons();
            onLoadedComplete?.Invoke();
        });
    }

    public void ShowStatusEffectIcons()
    {
        if (Scroller != null) Scroller.Source = this;
        if (ModificationParent is not { } row) return;
        while (icons.Count < modifications.Length) icons.Add(StatusEffectIcon.Buff.Instantiate(row));
        foreach (var (i, icon) in icons.Index())
        {
            if (i < modifications.Length) Fill(icon, modifications[i], row.Height);
            else icon.Object.SetActive(false);
        }
    }

    void Fill(StatusEffectIcon icon, BattleData.BattleMod modification, float size)
    {
        var effect = effects.Find(modification.StatusEffectBaseId);
        icon.Object.SetActive(effect != null);
        if (effect == null)
        {
            // A battle may be newer than the scripts that this device has.
            Debug.LogError($"Could not load status effect lua for {modification.StatusEffectBaseId}");
            return;
        }
        icon.Object.Sized(size, size);
        icon.SetData(effect, turnsRemaining: -1, stackCount: 0, element, updateFrame: true);
        icon.SetTarget(modification.Target);
        icon.Button.Clicked = () => ShowTooltip(icon, effect, modification);
    }

    void ShowTooltip(StatusEffectIcon icon, BattleStatusEffect effect, BattleData.BattleMod modification)
    {
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        popups.BeginPushChildMenu(AssetAddressConstants.Menu_Tooltip_EventModifier, new TooltipMenu.InitData(
            TooltipMenu.PositionOf(icon.Transform, popups), effect, element, modification.Target,
            modification.StackCount, canCleanse: false,
            Anchor.MiddleRight));
    }

    // The list that scrolls.

    public int GetNumberOfCells(ListView list) => modifications.Length;
    public float GetCellViewSize(ListView list, int dataIndex) => list.Content!.Height;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(StatusEffectIcon.Buff);
        Fill(cell, modifications[dataIndex], list.Content!.Height);
        return cell;
    }

    protected override void OnDestroyed()
    {
        effects.Unload();
        base.OnDestroyed();
    }
}
