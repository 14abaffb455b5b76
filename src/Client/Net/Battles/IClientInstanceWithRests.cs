namespace Ostrevan.Client;

/// <summary>A battle with rests, at which potions can be used.</summary>
public interface IClientInstanceWithRests
{
    SyncInfo<List<ResourceChange>> Do_UsePotions(LiveEventData.ConsumableType[] potionsUsed);
}
