namespace Ostrevan.Client;

// Whether the game is between two screens, where nobody should act.
public static partial class BenchmarkUtilities
{
    public static bool AreAnyMenuSystemsBlocked => MenuSystem.AnyMenuSystemInputBlocked;
    public static bool AreAnyRoomChangesHappening =>
        StructureController.Inst?.CurrentRoomController?.NetClient is { RoomChangePossiblyPending: true };
    public static bool AreAnyLoadingScreensOrRoomChangesHappening =>
        LoadingScreenUtility.IsAnyLoadingScreenActive || AreAnyRoomChangesHappening;
}
