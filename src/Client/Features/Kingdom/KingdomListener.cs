namespace Ostrevan.Client;

/// <summary>Shows a menu anew when others have changed the kingdom or its members, for as long as the menu is there.</summary>
sealed class KingdomListener(Action refresh) : Component
{
    protected override void OnCreated() => ClientRoom_Social.RoomRefreshed += refresh;
    protected override void OnDestroyed() => ClientRoom_Social.RoomRefreshed -= refresh;
}
