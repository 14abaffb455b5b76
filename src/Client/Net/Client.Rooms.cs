namespace Ostrevan.Client;

// Which class stands for which room of the server.
public sealed partial class Client
{
    public override ReltorClientRoom CreateRoom(long roomId, int roomType, Blob? joinData, Blob? refreshData) =>
        (RoomType)roomType switch
        {
            RoomType.Chat => new ClientRoom_Chat(this, roomId, joinData, refreshData),
            RoomType.Login => new ClientRoom_Login(this, roomId, joinData, refreshData),
            RoomType.Anchor => new ClientRoom_Anchor(this, roomId, joinData, refreshData),
            RoomType.Hero => new ClientRoom_Hero(this, roomId, joinData, refreshData),
            RoomType.Instance => CreateInstanceRoom(roomId, refreshData!) ?? base.CreateRoom(roomId, roomType, joinData, refreshData),
            RoomType.Prologue => new ClientRoom_Prologue(this, roomId, refreshData!),
            RoomType.Friend => new ClientRoom_Friend(this, roomId, joinData, refreshData),
            _ => base.CreateRoom(roomId, roomType, joinData, refreshData),
        };

    /// <summary>None for battles that this client does not know yet.</summary>
    ClientRoom_Instance? CreateInstanceRoom(long roomId, Blob refreshData)
    {
        var (type, mode) = ((BattleData.Type)refreshData.UnpackInt(), (BattleMode)refreshData.UnpackInt());
        var (lua, scripts) = (LuaManager!, AssetManager!);
        return (type, mode) switch
        {
            (BattleData.Type.Tutorial, _) => new ClientRoom_InstanceTutorial(this, roomId, refreshData, lua, scripts),
            (BattleData.Type.Boss, not BattleMode.KingdomDefense) => new ClientRoom_Instance(this, roomId, refreshData, lua, scripts),
            (not (BattleData.Type.Regular or BattleData.Type.PvPInterception or BattleData.Type.Single or BattleData.Type.Debug), _) => null,
            (_, BattleMode.Story) => new ClientRoom_InstanceStory(this, roomId, refreshData, lua, scripts),
            (_, BattleMode.SideQuest) => new ClientRoom_InstanceSideQuest(this, roomId, refreshData, lua, scripts),
            (_, BattleMode.Hunt or BattleMode.Season) => null,
            _ => new ClientRoom_Instance(this, roomId, refreshData, lua, scripts),
        };
    }
}
