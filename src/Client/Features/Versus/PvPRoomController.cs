namespace Ostrevan.Client;

/// <summary>Answers the menus of duels.</summary>
public class PvPRoomController : RoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_PvP? PvPRoom => NetClientRoom as ClientRoom_PvP;

    public override int RoomType => (int)Ostrevan.RoomType.PvP;

    /// <summary>What is worn and taken along must be of it.</summary>
    public virtual ElementType RequiredElement => ElementType.None;

    /// <summary>For lists of gear, where plain pieces go with every element. 0 shows everything.</summary>
    public int GearFilter
    {
        get
        {
            var flags = GetElementFlags();
            if (flags != 0) VaultFilter.SetElementActive(ref flags, ElementType.None, active: true);
            return flags;
        }
    }

    private protected static ControllerEventTable DuelEvents { get; } = new()
    {
        { MenuMessages.ShowMinionInDuel, (call, minion) => ShowMinions(call, minion) },
        { MenuMessages.ChooseMinionForDuel, (call, slot) => ControllerOf(call).ShowMinions(minion: 0, slot) },
    };

    private protected override ControllerEventTable? OwnEvents => DuelEvents;

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        // With data it asks for something else, as in every room.
        if (message == MenuMessages.ShowHowToPlay.Name && data == null) ShowHowToPlay();
        else base.OnControllerEvent(menu, message, data);
    }

    protected virtual void ShowHowToPlay() =>
        OnControllerEvent(null, MenuMessages.ShowHelp.Name, ("", Tutorials.Id.VersusQuickBattle));

    static PvPRoomController ControllerOf(ControllerEvent call) => (PvPRoomController)call.Controller;

    static void ShowMinions(ControllerEvent call, long minion)
    {
        if (call.Account!.GetMinion(minion) == null) return;
        ControllerOf(call).ShowMinions(minion, call.Account.GetActiveLoadoutMinionEquipSlot(minion));
    }

    void ShowMinions(long minion, int slot) => ControllerEvent.Open(
        MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_MinionVaultOverlay,
        new MinionVaultMenu.MinionVaultInitData(minion, slot, CollectableVaultMode.Equip, GetElementFlags()));

    int GetElementFlags()
    {
        var flags = 0;
        if (RequiredElement != ElementType.None) VaultFilter.SetElementActive(ref flags, RequiredElement, active: true);
        return flags;
    }

    /// <summary>Begins a duel behind a loading screen. After a refusal the menu can be used again.</summary>
    /// <param name="type">Chooses what the loading screen tells.</param>
    /// <param name="closesHistory">A rematch was chosen there.</param>
    protected void BeginDuel(VyrnMenu? menu, Func<SyncInfo> request, string type, string name, bool closesHistory = false)
    {
        if (NetClient?.InParty == true)
        {
            ExplainParty();
            return;
        }
        SyncInfo? sent = null;
        BattleStart.Begin(this, () => sent = request(), Finish, BattleLoadingMenu.InitData.CreateInitDataWithCustomBattleType(
            GameVariables.Inst.PvP.LoadingMenuImage, -1, -1, type, name));

        void Finish(MenuSystem primary)
        {
            (menu as VersusPlayerMenu)?.OnStartAnswered();
            if (sent!.GetError()) return;
            menu?.CloseMenu();
            if (closesHistory && primary.TryGetMenu<TourneyHistoryMenu>(out var history)) history.CloseMenu();
        }
    }
}
