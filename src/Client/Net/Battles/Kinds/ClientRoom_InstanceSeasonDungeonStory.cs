namespace Ostrevan.Client;

/// <summary>A dungeon of a season's story.</summary>
public sealed class ClientRoom_InstanceSeasonDungeonStory(InstanceRoomStart start) : ClientRoom_InstanceSeasonDungeon(start)
{
    public override bool CostsEnergy => false;
}
