namespace Ostrevan.Client;

/// <summary>The list of what the player owns, from which the next one to compare is picked. While two are compared it tells
/// which of its entries can be picked, and which are better.</summary>
public interface ICompareList
{
    SceneObject Object { get; }
    Func<ICollectable, bool>? QueryIsCollectableInteractable { get; set; }
    Func<ICollectable, int>? QueryCollectableFlags { get; set; }

    void RefreshCellViews();

    /// <summary>Whether gear of the type is among what the filter lets through by name.</summary>
    bool IsFilteredBy(GearType type);
}

/// <summary>A screen with such a list.</summary>
public interface ICompareListOwner
{
    ICompareList? CompareList { get; }
    /// <summary>The slot that the player is filling; empty for none.</summary>
    string SelectedEquipSlot { get; }
}
