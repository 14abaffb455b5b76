namespace Ostrevan.Client;

public abstract partial class AnchorCollectableDetailsMenu<T> : VyrnMenu where T : class, ICollectable
{
    /// <param name="resourceId">Below 0 for a collectable that the account does not own.</param>
    /// <param name="equipSlotIndex">The slot whose content the menu shows from then on.</param>
    public sealed class InitData(long resourceId, int equipSlotIndex) : MenuData
    {
        public long ResourceId { get; } = resourceId;
        public int EquipSlotIndex { get; } = equipSlotIndex;
    }
}
