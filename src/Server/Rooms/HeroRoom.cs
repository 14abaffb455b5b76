namespace Ostrevan.Server.Rooms;

/// <summary>Where players name their heroes and choose among them.</summary>
public sealed class HeroRoom : GameRoom
{
    readonly string context;

    public HeroRoom(Session session, string context) : base(session)
    {
        this.context = context;
        Accept("Hero_Rename", request => Apply(new ChangeNavigate(ReadHero(request).ResourceId, new ChangeStringSet("Name", ReadName(request)))));
        Accept("Hero_Activate", request => Activate(ReadHero(request)));
        Accept("Hero_SetMain", request => Apply(new ChangeLongSet("MainHeroId", ReadHero(request).ResourceId)));
    }

    public override RoomType RoomType => RoomType.Hero;

    public override Blob CreateRefreshData() => Blob.Of(new HeroRoomInfo { Context = context, FreeHeroSlots = GameVariables.Inst.FreeHeroSlots });

    HeroResource ReadHero(Blob request) => Member.GetHero(request.UnpackLong()) ?? throw new RefusedException("[ERROR]");

    Blob Activate(HeroResource chosen) => Apply(
        [.. Member.Heroes.Select(hero => new ChangeNavigate(hero.ResourceId, new ChangeIntSet("Active", hero == chosen ? 1 : 0)))]);
}
