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

    public void Do_SendGameStartEvent(int loadTimeInSeconds, string settingsDataJson) =>
        Tell(Requests.TellMinigameStart, (loadTimeInSeconds, settingsDataJson));
}
