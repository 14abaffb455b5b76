namespace Ostrevan.Client;

// The way to a party that has asked for the player.
public sealed partial class StructureController
{
    /// <param name="forceJoin">Also out of another party.</param>
    public static TaskHandle BeginGoToPartyRoomAndAcceptInvite(long partyId, bool forceJoin) => Inst is { } controller
        ? LoadingScreenUtility.DoWithLoadingScreen(
            controller.GoToPartyRoomAndAcceptInviteAsync(partyId, forceJoin), AssetAddressConstants.Menu_LoadingScreen,
            new LoadingMenu.InitData(AssetAddressUtility.DungeonBackground(0)))
        : default;

    /// <summary>Everything that is open closes first. Whoever is refused stands in the party's room, and can look for another
    /// one.</summary>
    IEnumerator<Wait> GoToPartyRoomAndAcceptInviteAsync(long partyId, bool forceJoin)
    {
        yield return Wait.While(() => NetClient is not { RoomChangePossiblyPending: false } || MessageDialog.ShowingDialog, mayLast: true);
        yield return Wait.For(MenuSystem.Get(MenuSystem.LayerType.Popup)?.BeginPopAllMenus() ?? default);
        yield return Wait.For(BeginReturnToAnchorMenu());
        yield return Wait.While(() => NetClient is not { RoomChangePossiblyPending: false });
        if (MenuSystem.Get(MenuSystem.LayerType.Primary) is not { } primary) yield break;
        yield return Wait.For(primary.RequestRoomChange((int)RoomType.Party, _ => { }));
        if (CurrentRoomController is not { NetClientRoom: ClientRoom_Party room } controller) yield break;
        var join = room.Do_PartyJoin(partyId, forceJoin, ClientRoom_Party.OwnPlatform);
        yield return Wait.For(NetUtilities.BeginAwaitSyncComplete(NetClient!, join));
        // What has failed as a whole, the player has read.
        if (!join.GetError() && join.Result is { Length: > 0 } refusal) MessageDialog.ShowError(refusal, "[ERROR]", "[OKAY]");
        controller.ReloadCurrentRoom();
        yield return Wait.For(primary.BeginPushChildMenu(AssetAddressConstants.Menu_Party));
    }
}
