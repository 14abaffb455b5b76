namespace Ostrevan.Client;

/// <summary>A battle in which altars offer their powers.</summary>
public interface IClientInstanceDungeon
{
    SyncInfo<ValueTuple> Do_SelectDungeonAltarPower(DungeonAltarType choosenAltar);
}
