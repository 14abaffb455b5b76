namespace Ostrevan.Client;

/// <summary>Has the light of the same object throw shadows in battles only, or everywhere else.</summary>
public sealed class ShadowToggleUtility : VyrnBehaviour
{
    public enum GeneralArea { Battle = 0, AnchorMenu = 1 }

    public GeneralArea EnableShadowsIn { get; init; }

    protected override void OnStarted()
    {
        if (StructureController.Inst is not { } structure) return;
        structure.OnEnteredRoom += OnEnteredRoom;
        if (structure.CurrentRoomController is { } room) OnEnteredRoom(room);
    }

    protected override void OnDestroyed()
    {
        StructureController.Inst?.OnEnteredRoom -= OnEnteredRoom;
        base.OnDestroyed();
    }

    void OnEnteredRoom(RoomController room)
    {
        var isWanted = room.RoomType == (int)RoomType.Instance == (EnableShadowsIn == GeneralArea.Battle);
        GetComponent<Light>()?.Shadows = isWanted ? ShadowKind.Soft : ShadowKind.None;
    }
}
