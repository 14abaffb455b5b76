namespace Ostrevan.Client;

/// <summary>What the player owns of one kind, filtered and sorted.</summary>
public partial class InventoryCollectableList : VyrnBehaviour
{
    /// <summary>The list is being filled.</summary>
    public bool SettingData { get; private set; }
}
