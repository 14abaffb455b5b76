namespace Ostrevan.Client;

/// <summary>Leads through what a player sees before there is a hero to play: talks, battles, and then the making of a hero.</summary>
public sealed class PrologueRoomController : RoomController
{
    const float SettleTime = 0.1f;

    TaskHandle pushing;

    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Prologue? PrologueRoom => NetClientRoom as ClientRoom_Prologue;

    public override int RoomType => (int)Ostrevan.RoomType.Prologue;

    public override TaskHandle PushBaseMenu() =>
        pushing = Engine.Tasks.StartSingle(PushBaseMenuAsync(), pushing, SingleRule.Keep, under: Object);

    /// <summary>Its places and people are not seen again.</summary>
    public override void ExitRoom(int newRoomType)
    {
        base.ExitRoom(newRoomType);
        SystemUtility.CleanUpMemory(forceUpdate: true);
    }

    static readonly ControllerEventTable events = new()
    {
        { MenuMessages.ProceedPrologue, (call, step) => ((PrologueRoomController)call.Controller).Proceed(step), WrongData.NoStep },
    };

    private protected override ControllerEventTable? OwnEvents => events;

    void Proceed(int step)
    {
        if (step < 0) TransitionToHeroRoom();
        else if (BattleData.IsInBattleIdRange(step)) RequestStartBattle(() => PrologueRoom!.Do_Progress(), step);
        else throw new ArgumentException($"[{MenuMessages.ProceedPrologue.Name}] Not sure what to do with expected step id: {step}");
    }

    static IEnumerator<Wait> PushBaseMenuAsync()
    {
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        yield return Wait.For(primary.BeginPushChildMenu(AssetAddressConstants.Menu_Prologue));
        yield return Wait.Seconds(SettleTime);
        yield return Wait.While(() => primary.Transitioning);
    }

    void RequestStartBattle(Func<SyncInfo> request, int battleId) => BattleStart.Begin(
        this, request, static _ =>
            { }, BattleLoadingMenu.InitData.CreateInitData(battleId, -1, -1, BattleData.Type.Regular, $"[BATTLE_NAME_{battleId}]"));

    void TransitionToHeroRoom() => LoadingScreenUtility.DoWithLoadingScreen(
        OnRequestRoomChangeEventAndLoadBaseMenuAsync(PrologueRoom!.Do_Progress(), (int)Ostrevan.RoomType.Hero, ClosePrologue),
        AssetAddressConstants.Menu_BaseLoading);

    static void ClosePrologue(RoomController? heroRoom)
    {
        if (heroRoom != null && MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<PrologueMenu>(out var menu) == true)
            menu.CloseMenu();
    }
}
