using Ostrevan.Adventure;
using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Answers the menus of an adventure, and leads into its battles.</summary>
public class AdventureRoomController : RoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Adventure? AdventureRoom { get; private set; }

    public override int RoomType => (int)Ostrevan.RoomType.Adventure;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        NetClientRoom = clientRoom;
        AdventureRoom = ValidateRoomType<ClientRoom_Adventure>(explicitCheck: false);
    }

    public override TaskHandle PushBaseMenu() =>
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, StructureController.AnchorMenu);

    /// <summary>For a menu that stands over the map of an adventure.</summary>
    internal static ClientRoom_Adventure GetRoom(VyrnMenu menu) => FindRoom(menu)!;

    /// <summary>None while the player is elsewhere, and the menu lies below others.</summary>
    internal static ClientRoom_Adventure? FindRoom(VyrnMenu menu) =>
        menu.Owner?.GetCurrentRoomController<AdventureRoomController>()?.AdventureRoom;

    private protected static readonly RequestTable<ClientRoom_Adventure> AdventureEvents = new()
    {
        { StartStepBattle, (call, step) => ((AdventureRoomController)call.Controller).StartBattle(step), WrongData.TypedForData },
        { UnlockBlocker, (room, at) => room.Do_NodeStep_Blocker_Unlock(at.Node, at.Step), WrongData.Ignored },
        { PassPortal, (room, at) => room.Do_NodeStep_Generic_Complete(at.Node, at.Step), WrongData.Ignored },
        { UnlockDateBlocker, (room, at) => room.Do_NodeStep_DateBlocker_Unlock(at.Node, at.Step), WrongData.Ignored },
        {
            DealWithMerchant, (room, deal) => deal.Product < 0
                ? room.Do_NodeStep_Generic_Complete(deal.Node, deal.Step)
                : room.Do_NodeStep_Merchant_Purchase(deal.Node, deal.Step, deal.Product, deal.Count),
            WrongData.Ignored
        },
        { CollectStepReward, (room, reward) => room.Do_NodeStep_Reward_Collect(reward.Node, reward.Step, reward.Choice) },
        { EndStepTalk, (room, end) => room.Do_NodeStep_Conversation_Completed(end.Node, end.Step, end.Talk.Skipped, end.Talk.TimePlayed),
            WrongData.TypedForMessageData },
        { ReviveInAdventure, room => room.Do_AdventureReviveGems(room.Client.Member!.Gems) },
        { BuyAdventureProduct, (room, deal) => room.Do_PersistentShop_Purchase(deal.Product, deal.Count) },
        new RequestTable<ClientRoom_AdventureEvent>
        {
            { StartAdventureEvent, (room, run) => room.Do_StartAdventureAtDifficulty(run.Slot, run.OverwritesRun) },
            { ChangeAdventureDifficulty, (room, slot) => room.Do_ChangeDifficulty(slot) },
            { CollectAdventureRewards, (room, difficulty) => room.Do_CollectEventRewards(difficulty) },
        },
    };

    private protected override ControllerEventTable? OwnEvents => AdventureEvents;

    void StartBattle((int Node, int Step, string Battle) wanted)
    {
        if (NetClient?.InParty == true)
        {
            ExplainParty();
            return;
        }
        var step = (NodeStepBattle)AdventureRoom!.Adventure!.GetNode(wanted.Node).StepData![wanted.Step];
        SyncInfo? sent = null;
        BattleStart.Begin(this, () => sent = AdventureRoom.Do_NodeStep_Battle_RealtimeInstanceStart(wanted.Node, wanted.Step), Finish,
            BattleLoadingMenu.InitData.CreateInitData(
                AssetAddressUtility.EnvironmentRenders(step.GetEnvironmentId()), -1, -1, BattleData.Type.Regular, wanted.Battle)
                .Against(FindEnemies()));

        static EnemyGear? FindEnemies() =>
            MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<PrebattleMenu>(out var preparation) == true
                ? preparation.PrebattleDisplay.BattleDetailsTile.EnemyGearScore?.Enemies : null;

        // After a refusal the player may prepare anew.
        void Finish(MenuSystem menus)
        {
            if (!sent!.GetError() && menus.TryGetMenu<PrebattleMenu>(out var preparation)) preparation.CloseMenu();
        }
    }
}
