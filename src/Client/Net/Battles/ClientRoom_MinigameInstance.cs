namespace Ostrevan.Client;

/// <summary>A game of gems without a battle.</summary>
public class ClientRoom_MinigameInstance : ClientRoom_PuzzleInstance<MinigameInstance>
{
    public ClientRoom_MinigameInstance(InstanceRoomStart start)
        : base(
            start, new MinigameInstance(
                null, start.LuaManager, start.AssetManager, "", PuzzleInstance.MultiplayerModeType.Invalid, rngSeed: 0)) =>
        Begin(start.RefreshData);

    public MinigameInstance MinigameInstance => GetPuzzleInstance();
    public override int RoomType => (int)Ostrevan.RoomType.MinigameInstance;

    protected override void ShowTimeOutWarning() => MinigameInstance.ShowTimeOutWarning = true;
}
