namespace Ostrevan.Server.Rooms;

/// <summary>The player's citadel. So far its followers only tell their quests.</summary>
public sealed class TavernRoom : GameRoom
{
    static readonly Dictionary<string, ResourceRecipe> none = [];

    public TavernRoom(Session session) : base(session)
    {
        foreach (var (name, answer) in new SideQuests(session, changes => Change(changes), () => Information).Answers) Accept(name, answer);
    }

    public override RoomType RoomType => RoomType.Tavern;

    public override Blob CreateRefreshData() => Blob.Of(Information, none, none);

    TavernRoomInfo Information
    {
        get
        {
            var quests = new StoryOffers(Server.Recipes, Member, ofFollowers: true);
            return new TavernRoomInfo { CurrentSideQuestRewards = quests.Rewards, CurrentFirstTimeClearSideQuestRewards = quests.FirstTimeRewards };
        }
    }
}
