namespace Ostrevan.Client;

public abstract partial class RoomController
{
    static readonly ControllerEventTable events = new()
    {
        GearEvents.Table, CollectableEvents.Table, InventoryScreenEvents.Table, HeroEvents.Table, ShopEvents.Table, SocialEvents.Table,
        AccountEvents.Table, HelpEvents.Table, StoryEvents.Table, SettingsEvents.Table, ClientEvents.Table,
    };

    /// <summary>Answers a menu. Rooms answer their own messages first and leave the rest to this.</summary>
    /// <exception cref="ArgumentException">The message does not go with data of this type.</exception>
    public virtual void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        if (!events.TryAnswer(new ControllerEvent(this, menu, message, data))) Debug.LogWarning("Unknown message : " + message);
    }
}
