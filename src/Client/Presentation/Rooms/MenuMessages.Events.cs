namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // Live events.

    public static readonly MenuMessage<long> StartLiveEventBattle = new("LiveEvent_StartBattle");
}
