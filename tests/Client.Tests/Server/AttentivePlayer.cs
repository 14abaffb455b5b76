using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Reads what the game has to say, closes it, and passes the title screen.</summary>
sealed class AttentivePlayer(PlayedGame game)
{
    public List<string> Read { get; } = [];

    /// <summary>All menus that were open at some time.</summary>
    public HashSet<VyrnMenu> Seen { get; } = [];

    static MenuSystem Primary => MenuSystem.Get(MenuSystem.LayerType.Primary)!;

    /// <summary>Nothing keeps the player from what the screen offers.</summary>
    public static bool IsFree => StructureController.Inst is { BlockInputCount: 0, SyncCount: 0, NetClient.Member: not null } shell
        && shell.CurrentRoomController is not (null or LoginRoomController)
        && !LoadingScreenUtility.IsAnyLoadingScreenActive && Primary.CurrentMenu is { InputBlocked: false }
        && MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu == null;

    public void Step(Func<bool> isDone, string what = "") => game.Step(() =>
    {
        Seen.UnionWith(MenuSystem.All.SelectMany(layer => layer.CurrentMenus));
        if (MenuSystem.Get(MenuSystem.LayerType.Overlay)?.CurrentMenu is MessageDialog { InputBlocked: false } dialog)
        {
            Read.Add(dialog.Message.Text);
            dialog.OnButtonCancel();
        }
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is EngagementMenu { InputBlocked: false } title)
            title.ButtonPressToContinue();
        return isDone();
    }, what);

    public void Wait(int frames) => Step(() => frames-- < 0);

    /// <summary>Closes everything above the hub.</summary>
    public void GoHome()
    {
        var returning = default(TaskHandle);
        Step(() =>
        {
            if (returning.IsRunning || !IsFree && MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu is not { InputBlocked: false })
                return false;
            foreach (var layer in new[] { MenuSystem.LayerType.Overlay, MenuSystem.LayerType.Popup })
                if (MenuSystem.Get(layer)!.CurrentMenu is { } menu)
                {
                    if (!Lessons.Follow() && menu is { InputBlocked: false } and not MessageDialog) menu.CloseMenu();
                    return false;
                }
            if (Primary.CurrentMenu is AnchorBase) return true;
            returning = StructureController.BeginReturnToAnchorMenu();
            return false;
        }, "the way home");
    }
}
