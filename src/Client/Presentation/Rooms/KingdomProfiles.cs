namespace Ostrevan.Client;

static class KingdomProfiles
{
    /// <summary>Asks who they are, and opens their profile.</summary>
    public static void ShowKingdom(this VyrnMenu menu, long kingdomId) =>
        menu.Ask((ClientRoom room) => room.Do_GetKingdomProfileData(kingdomId), kingdom =>
        {
            if (kingdom != null) menu.Send(MenuMessages.ShowKingdom, kingdom);
        });
}
