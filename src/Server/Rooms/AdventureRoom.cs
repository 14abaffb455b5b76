using System.Globalization;
using Ostrevan.Adventure;

namespace Ostrevan.Server.Rooms;

/// <summary>The adventure of an event: its stops, its merchants and its end.</summary>
public sealed class AdventureRoom : GameRoom
{
    readonly AdventureEventData data;
    readonly AdventureData map;

    /// <param name="context">The event's id and how it is played, as in "12|Event".</param>
    public AdventureRoom(Session session, string context) : base(session)
    {
        data = Find(context);
        map = PlayedMap.ReadMap(Server.Content, data.GetAdventureId());
        if (!Member.HasUnlockedAdventureEvents()) throw new RefusedException("[FEATURE_OPENS_LATER]");
        AdventureSteps.AnswerIn(this, session, () => Adventure);
        AcceptRuns();
    }

    public override RoomType RoomType => RoomType.Adventure;

    PlayedAdventure Adventure => new(Member, data, map);
    AdventureRuns Runs => new(Adventure, Server.Recipes);

    /// <summary>What merchants take and give belongs to this run from now on.</summary>
    public override Blob? Welcome() =>
        Adventure.Run is { } run
            ? Blob.Of(Change([.. Runs.Leave(), new ChangeNavigate(run.ResourceId, new ChangeIntSet("Active", 1))])) : null;

    public override Blob CreateRefreshData() =>
        Blob.Of((int)AdventureModeType.Event, data.GetAdventureId(), data.Id, Describe(Server.Recipes, Member, data, map));

    /// <summary>All that the adventure gives and sells.</summary>
    internal static AdventureRoomInfo Describe(Recipes recipes, Member member, AdventureEventData data, AdventureData map)
    {
        map.GetAllRecipeIds(out var atStops);
        data.GetPersistentShopProductRecipeIds(out var inShop);
        return new AdventureRoomInfo
        {
            AdventureRecipes = recipes.Of([.. atStops, .. inShop, .. data.RewardsPerDifficulty ?? []], member),
        };
    }

    static AdventureEventData Find(string context) =>
        context.Split('|') is [var id, nameof(AdventureModeType.Event)]
            && int.TryParse(id, CultureInfo.InvariantCulture, out var number) && PlayedAdventure.FindEvent(number) is { } known
            ? known : throw new RefusedException("[FEATURE_OPENS_LATER]");

    void AcceptRuns()
    {
        Accept(Requests.StartAdventureEvent, request => Change(Runs.Begin(request.Difficulty, request.OverwritesRun)));
        Accept(Requests.ChangeAdventureDifficulty, slot => Change(Runs.Ease(slot)));
        Accept(Requests.CollectAdventureRewards, difficulty => Change(Runs.CollectRewards(difficulty)));
        Accept(Requests.ReviveInAdventure, _ => Change(Runs.Revive()));
        Accept(Requests.BuyFromAdventureShop, deal =>
            Give(new AdventureTrade(Adventure, Server.Recipes).BuyFromShop(data.AvailableProducts, deal.Product, deal.Count)));
    }
}
