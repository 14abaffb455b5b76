using Ostrevan.Adventure;

namespace Ostrevan.Server.Adventures;

/// <summary>A player's part in the adventure of an event, of which there is one run at a time.</summary>
sealed class PlayedAdventure(Member member, AdventureEventData data, AdventureData map) : PlayedMap(member, map)
{
    public PlayedAdventure(ServerContent content, Member member, AdventureEventData data)
        : this(member, data, ReadMap(content, data.GetAdventureId()))
    {
    }

    public AdventureEventData Data => data;
    public override IAdventureContainerData Container => data;
    public override AdventureEventProgressResource? Run => Member.AdventureEvents.Find(run => run.EventId == data.Id);

    bool IsOpen => Member.HasUnlockedAdventureEvents() && data.StartDate <= Member.GetDate() && Member.GetDate() < data.EndDate;

    public static AdventureEventData? FindEvent(int id) =>
        Array.Find(DataManager<AdventureEventData>.Inst!.AllData!, data => data.Id == id);

    public override PlayedAdventure RequireOpen() => IsOpen ? this : throw new RefusedException("[ERROR_EVENT_HAS_FINISHED]");
    public override AdventureEventProgressResource RequireRun() => (AdventureEventProgressResource)base.RequireRun();

    /// <summary>Another hero would bring a whole heart.</summary>
    public override void RequireHero()
    {
        if (!RequireRun().IsOf(Member.GetActiveHero())) throw new RefusedException("[ADVENTURE_WRONG_HERO_HEADER]");
    }
}
