namespace Ostrevan.Client;

/// <summary>A battle in the adventure of an event, with rests.</summary>
public sealed class ClientRoom_InstanceRuleSetAdventureEvent : ClientRoom_InstanceRuleSetAdventure, IClientInstanceWithRests
{
    public ClientRoom_InstanceRuleSetAdventureEvent(InstanceRoomStart start) : base(start)
    {
        EventId = start.RefreshData.UnpackInt();
        ShowPotionsOnBattleInitialised = start.RefreshData.UnpackBool();
        AdventureEventData = AdventureEventDataManager.Get(EventId)!;
        AdventureId = AdventureEventData.GetAdventureId();
    }

    public int EventId { get; }
    public AdventureEventData AdventureEventData { get; }

    /// <summary>The battle opens with a rest.</summary>
    public bool ShowPotionsOnBattleInitialised { get; }

    /// <summary>It has ended during the battle.</summary>
    public bool IsEventOver => Client.Member?.GetDate() >= AdventureEventData.EndDate;

    /// <summary>Whether a night will heal whoever falls.</summary>
    public bool HasAnotherMorning => Client.Member?.GetAdventureEventProgress(EventId)?.FindNextMorning() != null;

    /// <summary>Wounds stay on the way, and whoever runs away has none of their life left.</summary>
    public override string GetRetreatString() => IsEventOver ? base.GetRetreatString()
        : HasAnotherMorning ? "[RETREAT_CONFIRM_ADVENTURE]" : "[RETREAT_CONFIRM_ADVENTURE_LAST_DAY]";

    public SyncInfo<List<ResourceChange>> Do_SelectConsumablePowers(LiveEventData.ConsumableType[] consumables) =>
        Change(Requests.UseAdventurePotions, consumables);

    SyncInfo<List<ResourceChange>> IClientInstanceWithRests.Do_UsePotions(LiveEventData.ConsumableType[] potionsUsed) =>
        Do_SelectConsumablePowers(potionsUsed);
}
