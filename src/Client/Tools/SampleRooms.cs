/*
 * Builds the room that a single menu runs in, together with its controller, from made-up data in
 * place of a server's answer. BuildFor finds the room type that the menu belongs to, Describe
 * pairs that type with a controller and an array of room data, and Enter packs the array into a
 * Blob with which the client creates the room. EnterAdventure repeats the last step alone, with
 * the real map number, once the assets can be read. The descriptions draw on the same hub object,
 * and DescribeEvent also writes into it.
 */
using Ostrevan.Adventure;

namespace Ostrevan.Client.Tools;

/// <summary>The rooms that single screens are shown in, with what a server would tell of them.</summary>
sealed class SampleRooms(
    Client client, AnchorRoomInfo hub, Dictionary<string, ResourceRecipe>? goals, KingdomRoomInfo? kingdom, AdventureRoomInfo? adventure)
{
    /// <summary>
    /// Packed where a map number belongs: by the season room, and by the adventure room as long as
    /// its map cannot be read.
    /// </summary>
    const int NoMap = -1;

    /// <summary>
    /// The client must have its member before any room is described, as CreateClient sees to.
    /// </summary>
    Member Member => client.Member!;
    /// <summary>
    /// The first row of the table, so the data must be loaded and hold at least one adventure
    /// before this is read.
    /// </summary>
    static AdventureEventData Adventure => DataManager<AdventureEventData>.Inst!.AllData![0]!;

    /// <param name="address">Of the screen.</param>
    public (RoomController Controller, ClientRoom Room) BuildFor(VyrnMenu? menu, string address)
    {
        // Enter gets the type from the controller and not from FindRoomOf, so that room and
        // controller agree even where Describe falls back to the anchor room.
        var (controller, description) = Describe(FindRoomOf(menu), address);
        return (controller, Enter(controller.RoomType, description));
    }

    /// <summary>The one that the room tells of.</summary>
    public ClientRoom EnterAdventure() => Enter((int)RoomType.Adventure, DescribeAdventure(Adventure.GetAdventureId()));

    /// <summary>
    /// An object array handed over is itself the list of values, as in Enter; any other single
    /// object becomes a list of one.
    /// </summary>
    public static Blob Pack(params object[] description)
    {
        var packed = Blob.Of(description);
        // Sets the blob to its beginning, so that the room reads from the first value on.
        packed.SetOffset(0);
        return packed;
    }

    /// <summary>
    /// Room 1 is the main one; the friends room beside it takes 2. The blob is packed anew at each
    /// call, so entering the adventure a second time does not depend on how far the first was read.
    /// </summary>
    ClientRoom Enter(int type, object[] description) => (ClientRoom)client.CreateRoom(roomId: 1, type, joinData: null, Pack(description));

    /// <summary>Some menus open in whatever room the player is, and yet belong to one.</summary>
    static RoomType FindRoomOf(VyrnMenu? menu) => menu switch
    {
        SelectPartyBattleMenu or CreatePartyMenu => RoomType.Party,
        SeasonBankMenu => RoomType.Season,
        null => RoomType.Anchor,
        _ => (RoomType)menu.MenuRoomRequest,
    };

    (RoomController Controller, object[] Description) Describe(RoomType type, string address) => type switch
    {
        RoomType.Quests => (new QuestsRoomController(), [DescribeBattles()]),
        RoomType.Tavern => (new TavernRoomController(), [new TavernRoomInfo(), goals ?? [], goals ?? []]),
        RoomType.Mail => (new MailRoomController(), [DescribeMail()]),
        RoomType.Social => (new SocialRoomController(), [kingdom ?? new KingdomRoomInfo()]),
        RoomType.Party => (new PartyRoomController(), [PartySamples.Describe(Member)]),
        RoomType.Hero => (new HeroRoomController(), [DescribeHeroes()]),
        RoomType.Prologue => (new PrologueRoomController(), [new PrologueRoomInfo(0)]),
        RoomType.QuestPass => (new QuestPassRoomController(), [DescribePass()]),
        RoomType.Season => (new SeasonRoomController(), [NoMap, DescribeSeason(
            address == AssetAddressConstants.Menu_SeasonArchive ? SampleSeasonMap.SeasonId : hub.ActiveSeasonId)]),
        RoomType.Event => (new EventRoomController(), [DescribeEvent(LiveEventType.Siege, new LiveEventRoomInfo())]),
        _ when LiveEventRules.FindType(type) is { } kind =>
            (LiveEventLook.Of[kind].Controller(), [DescribeEvent(kind, LiveEventRules.Of[kind].DescribeRoom())]),
        RoomType.PvPQuickBattle => (new PvPQuickBattleRoomController(), [SampleDuels.DescribeQuickDuel(Member)]),
        RoomType.PvPTourney => (new PvPTourneyRoomController(), [SampleDuels.DescribeTourney(Member)]),
        RoomType.Shop => (new ShopRoomController(), [new ShopRoomInfo()]),
        RoomType.Adventure => (new AdventureRoomController(), DescribeAdventure(NoMap)),
        _ => (new AnchorRoomController(), [hub]),
    };

    /// <summary>
    /// The order of the four values counts, since they are packed by position. BuildFor comes here
    /// with NoMap, EnterAdventure with the number from the adventure data.
    /// </summary>
    object[] DescribeAdventure(int mapId) =>
        [(int)AdventureModeType.Event, mapId, Adventure.Id, adventure ?? new AdventureRoomInfo()];

    /// <summary>
    /// A removal carries a negative amount, so -250 is a price of 250 gems. The list holds the
    /// price of one further slot.
    /// </summary>
    static HeroRoomInfo DescribeHeroes() =>
        new() { FreeHeroSlots = GameVariables.Inst.FreeHeroSlots, NewHeroSlotCosts = [new ChangeIntRemove("Gem", -250)] };

    /// <summary>Every level and every task is worth the same here.</summary>
    static QuestPassRoomInfo DescribePass()
    {
        return new QuestPassRoomInfo
        {
            FreeRewardTrack = Track(new ChangeIntAdd("Coin", 600)), PremiumRewardTrack = Track(new ChangeIntAdd("Gem", 75)),
            QuestPassTasksData = [.. Member.TASK_CONTEXT_QUEST_PASS_ALL.Select(context =>
                TaskDataManager.Inst!.TaskTrackData![context].Select(entry => Price(entry.Data!)).ToArray())],
        };

        // Repeat puts the same recipe object at each level: with a maximum of 3 the track has
        // three references to one recipe, and a change to one level would show at all of them.
        static ResourceRecipe[] Track(ResourceChange reward) =>
            [.. Enumerable.Repeat(new ResourceRecipe("level", null, [reward]), GameVariables.Inst.MaxBattlePassLevel)];

        // Makes a new task and leaves the one in the shared task table with its own rewards. A
        // property that is not listed here keeps its default, so a screen that needs another one
        // needs it copied here.
        static TaskData Price(TaskData task) => new()
        {
            Id = task.Id, Type = task.Type, Amount = task.Amount, Conditions = task.Conditions, LocalizationBase = task.LocalizationBase,
            IconFileBase = task.IconFileBase, Rewards = [new ChangeIntAdd("Horns", 25)],
        };
    }

    SeasonRoomInfo DescribeSeason(int id)
    {
        // The id must be in the season table, since FileBase is read from the row below to name
        // the season's currency.
        var season = DataManager<SeasonData>.Get(id)!;
        return new SeasonRoomInfo
        {
            SeasonData = season, TaskRewards = goals, AdventureRecipes = adventure?.AdventureRecipes ?? [],
            StoryQuestRewards = [new ChangeIntAddSeasonCurrency(season.FileBase, 40), new ChangeIntAdd("ChestKey1", 1)],
        };
    }

    /// <summary>Whichever event runs, it is the one that the player has begun.</summary>
    LiveEventRoomInfo DescribeEvent(LiveEventType type, LiveEventRoomInfo room)
    {
        // Needs a hub with at least one live event and a member who has begun at least one.
        var running = hub.ActiveLiveEvents![0];
        // Changes the hub's own event object, not a copy, so whoever reads the hub afterwards sees
        // this id and type.
        running.EventId = Member.LiveEvents[0].LiveEventId;
        running.EventType = type;
        room.ActiveLiveEvents = [running];
        room.ActiveLiveEvent = running;
        room.CurrentShopCacheItem = new ResourceRecipe(
            "live_tide_shop", null, [new ChangeIntRemove("Gem", -40), new ChangeIntAdd("Coin", 800)]);
        return room;
    }

    /// <summary>
    /// One category for each number from 0 to NUM_MAIL_TYPE - 1. The number gets two digits in the
    /// name, so 3 gives [MAIL_CATEGORY_03].
    /// </summary>
    static MailRoomInfo DescribeMail() =>
        new()
        {
            Categories = [.. Enumerable.Range(0, MailResource.NUM_MAIL_TYPE)
                .Select(type => new MailCategory { CategoryId = type, Name = $"[MAIL_CATEGORY_{type:00}]" })],
        };

    /// <summary>The room of battles has the same on offer as the hub.</summary>
    QuestsRoomInfo DescribeBattles() => new()
    {
        ActiveLiveEvents = [.. hub.ActiveLiveEvents ?? []],
        ActiveTourneys = [.. hub.ActiveTourneys ?? [], SampleDuels.DescribeTourney(Member).TourneyData!],
        ActiveSeasonData = DataManager<SeasonData>.Get(hub.ActiveSeasonId),
        CurrentQuestRewards = hub.CurrentQuestRewards, CurrentFirstTimeClearQuestRewards = hub.CurrentFirstTimeClearQuestRewards,
    };
}
