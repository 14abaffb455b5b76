namespace Ostrevan.Client;

/// <summary>Where heroes are made, renamed, chosen and sent away.</summary>
public sealed class ClientRoom_Hero : ClientRoom
{
    public ClientRoom_Hero(Client client, long roomId, Blob? joinData, Blob? refreshData) : base(client, roomId) =>
        NetRoomInfo = refreshData?.GetSize() > 0 ? refreshData.UnpackObject<HeroRoomInfo>() : null;

    public HeroRoomInfo? NetRoomInfo { get; }
    public override int RoomType => (int)Ostrevan.RoomType.Hero;

    public SyncInfo<List<ResourceChange>> Do_NewSlot() => Change(Requests.BuyHeroSlot);

    public SyncInfo<HeroResource?> Do_Create(string name, int characterId, int skinId, bool ignoreReleaseDate = false) =>
        Request(Requests.CreateHero, (name, characterId, skinId, ignoreReleaseDate), changes =>
        {
            var hero = TakeActiveHero(changes);
            Client.ReachMilestone(TrackingEvents.character_created);
            return hero;
        });

    /// <summary>The result is the hero as it was.</summary>
    public SyncInfo<HeroResource?> Do_Destroy(long heroId) => Request(Requests.SendHeroAway, heroId, answer =>
    {
        var hero = Client.Member!.GetHero(answer.Hero);
        Client.Apply(answer.Changes);
        return hero;
    });

    public SyncInfo<HeroResource?> Do_Rename(long heroId, string name) => Request(Requests.RenameHero, (heroId, name), TakeActiveHero);

    public SyncInfo<HeroResource?> Do_Activate(long heroId) => Request(Requests.ActivateHero, heroId, TakeActiveHero);

    public SyncInfo<List<ResourceChange>> Do_ActivateWithSkin(long heroId, int skinId) =>
        Change(Requests.ActivateHeroWithSkin, (heroId, skinId));

    public SyncInfo<List<ResourceChange>> Do_SetMain(long heroId) => Change(Requests.ShowHeroToOthers, heroId);

    HeroResource? TakeActiveHero(ChangeSet changes)
    {
        Client.Apply(changes);
        return Client.Member!.GetActiveHero();
    }
}
