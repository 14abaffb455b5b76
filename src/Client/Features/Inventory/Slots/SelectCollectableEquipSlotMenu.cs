using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A short list of slots that drops down from a button.</summary>
public sealed partial class SelectCollectableEquipSlotMenu : VyrnMenu, IListSource
{
    const float MaxPanelHeight = 600;

    Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? highlighted;
    HeroResource hero = null!;
    Action<string>? onOptionChosen;
    SceneObject? opener;
    string[] options = [];

    public required RectTransform EquipAreaPanel { get; init; }
    /// <summary>Where the button that opened the list is lifted to.</summary>
    public required Transform HighlightObjectParent { get; init; }
    public required ListView Scroller { get; init; }
    /// <summary>Empty until the player has chosen.</summary>
    public string ChosenEquipSlot { get; private set; } = "";

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        options = data.EquipSlotOptions;
        onOptionChosen = data.OnClose;
        opener = data.HighlightObject;
        hero = NetMember!.GetActiveHero()!;
        Place(data.AnchoredPosition);
        Scroller.Source = this;
        base.LoadData(menuData);
    }

    /// <summary>The list lies on the side of the button that has more room.</summary>
    void Place(Vector3 at)
    {
        var isAbove = at.Y < 0;
        var room = Rectangle!.Height / 2 + MathF.Abs(at.Y);
        EquipAreaPanel.Pivot = new Vector2(0.5f, isAbove ? 0 : 1);
        EquipAreaPanel.AnchoredPosition = new Vector2(at.X, at.Y);
        EquipAreaPanel.SetSize(
            1, MathF.Min(MathF.Min(MaxPanelHeight, room), options.Length * (EntrySize + EntrySpacing) - EntrySpacing + 2 * PanelPadding));
    }

    public override void OnPush()
    {
        if (opener.Exists()) MenuUtility.HighlightObject(opener, HighlightObjectParent, ref highlighted);
        base.OnPush();
    }

    public override void OnPop()
    {
        MenuUtility.ReturnHighlightedObjects(highlighted);
        base.OnPop();
    }

    /// <summary>The button that opened the list hears of it also when the arrow in the bar takes the list away.</summary>
    public override bool OnControllerEvent(string message, object? data)
    {
        if (message != ControllerEvent_Back || InputBlocked) return base.OnControllerEvent(message, data);
        CloseMenu();
        return true;
    }

    public void SetEquipSlot(int equipSlotIndex)
    {
        ChosenEquipSlot = options[equipSlotIndex];
        CloseMenu();
    }

    public override void CloseMenu()
    {
        onOptionChosen?.Invoke(ChosenEquipSlot);
        onOptionChosen = null;
        MenuUtility.ReturnHighlightedObjects(highlighted);
        base.CloseMenu();
    }

    // The list.

    public int GetNumberOfCells(ListView list) => options.Length;
    public float GetCellViewSize(ListView list, int dataIndex) => EntrySize;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(entryTemplate);
        cell.Choose = SetEquipSlot;
        Fill(cell.Slot, options[dataIndex]);
        return cell;
    }

    void Fill(TWButtonEquipSlot button, string slot)
    {
        var held = NetMember!.GetCollectable(hero.ActiveLoadout!.GetEquippedCollectable(slot));
        var isSpellSlot = slot.StartsWith("Spell", StringComparison.Ordinal);
        if (held != null || !isSpellSlot) button.SetData(slot, held);
        else button.SetEmpty(LoadoutResource.ResourceTypeToSpellEquipIndex(slot));
        if (isSpellSlot) button.SetSpellSlotLock(LoadoutResource.ResourceTypeToSpellEquipIndex(slot), hero.Level, isEmpty: held == null);
        else button.SetInteratable(true);
    }

    sealed class Entry : ListCell
    {
        public required TWButtonEquipSlot Slot { get; init; }
        public Action<int>? Choose { get; set; }
    }

    /// <param name="equipSlotOptions">Names of the loadout's fields.</param>
    /// <param name="onEquipSlotSelected">Gets the chosen one, empty when there is none.</param>
    /// <param name="anchorPosition">The edge of the button, from the middle of the menu.</param>
    /// <param name="highlightObject">The button, which stays in sight.</param>
    public sealed class InitData(
        string[] equipSlotOptions, Action<string>? onEquipSlotSelected, Vector3 anchorPosition, SceneObject? highlightObject) : MenuData
    {
        public string[] EquipSlotOptions { get; } = equipSlotOptions;
        public Action<string>? OnClose { get; } = onEquipSlotSelected;
        public Vector3 AnchoredPosition { get; } = anchorPosition;
        public SceneObject? HighlightObject { get; } = highlightObject;
    }
}
