using Ostrevan.Client.Tests.Server;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Monkey;

/// <summary>Sees whether the game still goes on as it should, and says what does not.</summary>
sealed class MonkeyEyes(PlayedGame game, MonkeyWorld world)
{
    const int LongestWait = 30, FramesForLateNews = 120, ShortestRest = 3;

    readonly List<string> read = [];
    readonly HashSet<VyrnMenu> ofFight = [];
    VyrnMenu? pressedIn;
    int[] purse = [];
    long nextDay;
    int frames;

    public static VyrnMenu? TopMenu => MenuAt(LayerType.Overlay) ?? MenuAt(LayerType.Popup) ?? MenuAt(LayerType.Primary);

    /// <summary>Under a message that tells of a refusal, the request still holds the input of all other menus. A game that begins anew has
    /// no shell for a moment.</summary>
    bool HasWayOn => game.Engine.Events.AcceptsMouse
        && (StructureController.Inst is { BlockInputCount: 0 } || MenuAt(LayerType.Overlay) != null)
        && Selectable.All.Any(control => game.Engine.Navigator.CanGoTo(control) && LeadsOn(control));

    bool IsQuiet => StructureController.Inst?.NetClient is { Member: not null } client && client.GetState() == ReltorClient.State.CONNECTED
        && client.GetSyncListCount() == 0;

    /// <summary>A screen that has outlived its room looks like any other, but nothing on it works.</summary>
    bool IsLost => !AnyMenuSystemInputBlocked && MenuAt(LayerType.Overlay) == null
        && Get(LayerType.Primary)!.CurrentMenus.Find(menu => menu.GetMenuRoomRequest() != -1) is { } shown
        && shown.GetMenuRoomRequest() != game.Shell.CurrentRoomController?.RoomType;

    public static VyrnMenu? MenuAt(LayerType layer) => Get(layer)?.CurrentMenu;

    public void Wait(int count)
    {
        frames = 0;
        game.Step(() => !world.StandsStill && frames++ >= count, "frames");
    }

    /// <summary>All that the screen says.</summary>
    public void Read() =>
        read.AddRange(game.Engine.Scenes.Roots.SelectMany(root => root.GetComponentsInChildren<Label>()).Select(label => label.Text));

    /// <summary>Money is about to go whose price need not be read.</summary>
    public void ForgetPurse() => purse = [];

    /// <summary>More than one price may be paid until the next look.</summary>
    public bool LookAway()
    {
        ForgetPurse();
        return false;
    }

    /// <summary>There is a way on, nothing has gone wrong, and both sides hold the same account and know the same room.</summary>
    /// <returns>Whether it could see all that.</returns>
    public bool Look()
    {
        Wait(ShortestRest);
        // The game's time stands still while the network needs real time.
        var last = game.Engine.Clock.RealTime + LongestWait;
        game.Step(() => HasWayOn || game.HasQuit || game.Engine.Clock.RealTime > last, "way on");
        if (game.HasQuit) return LookAway();
        if (!HasWayOn) throw new InvalidOperationException("There is no way on.");
        if (game.Errors.Count > 0) throw new InvalidOperationException(game.Errors[0]);
        if (MenuAt(LayerType.Overlay) is MessageDialog { Title.Text: var title }
            && title == LocalizationManager.GetText("[SCREEN_LATER_HEADER]"))
            throw new InvalidOperationException("Something leads to a screen that the game does not have.");
        if (!IsQuiet) return LookAway();
        frames = 0;
        game.Step(() => !IsQuiet || frames++ > FramesForLateNews
            || FindDifferences().Length == 0 && !IsLost && FindLeftover() == null && FindLostKeys() == null, "news");
        if (!IsQuiet) return LookAway();
        if (FindDifferences() is [_, ..] differences)
            throw new InvalidOperationException("The accounts differ: " + string.Join(", ", differences));
        if (IsLost) throw new InvalidOperationException($"What is shown belongs to another room than {game.Shell.CurrentRoomController}.");
        if (FindLeftover() is { } leftover) throw new InvalidOperationException($"{leftover} has stayed when its fight was left.");
        if (FindLostKeys() is { } lost) throw new InvalidOperationException($"Keys go on {lost}.");
        LookIntoPurse();
        return true;
    }

    /// <summary>Enter is about to press what is selected. Other keys may lead anywhere.</summary>
    public void NotePlace(Key key) => pressedIn = key is Key.Enter or Key.Space ? MenuOf(game.Engine.Navigator.Current) : null;

    static VyrnMenu? MenuOf(Selectable? control) => control?.Object.GetComponentInParent<VyrnMenu>();

    /// <summary>Whoever plays by keys sees where they are, and has not left a menu by pressing something in it.</summary>
    string? FindLostKeys()
    {
        var navigator = game.Engine.Navigator;
        if (!navigator.IsInUse || game.Engine.VirtualMouse.IsEnabled || AnyMenuSystemInputBlocked
            || TopMenu is not { InputBlocked: false } top || navigator.FindFirst(top.Object) == null) return null;
        return navigator.Current is not { } current ? $"nowhere in {top}"
            : pressedIn == top && MenuOf(current) != top ? $"from {top} to {current}" : null;
    }

    /// <summary>Whatever else the full bar offers comes back to the same screen.</summary>
    static bool LeadsOn(Selectable control) =>
        control.Object.GetComponentInParent<VyrnMenu>() is not SystemBarMenuFull bar || control.Object == bar.BackButton;

    string[] FindDifferences()
    {
        var there = game.Server!.Sessions.FirstOrDefault(session => session is { IsConnected: true, Member: not null })?.Member;
        if (there == null || AccountText.Sum(there.RootResource) == AccountText.Sum(game.Client.Member!.RootResource)) return [];
        var own = AccountText.Describe(game.Client.Member!.RootResource).ToHashSet();
        var servers = AccountText.Describe(there.RootResource).ToHashSet();
        return [.. own.Except(servers).Select(line => "client: " + line), .. servers.Except(own).Select(line => "server: " + line)];
    }

    /// <summary>What a fight has opened over itself goes with it.</summary>
    VyrnMenu? FindLeftover()
    {
        if (Get(LayerType.Primary) is not { Transitioning: false } screens) return null;
        ofFight.RemoveWhere(menu => !menu.Exists());
        if (game.Shell.CurrentRoomController?.RoomType != (int)RoomType.Instance)
            return screens.CurrentMenus.Exists(IsBeforeItsRewards) ? null : screens.CurrentMenus.Find(ofFight.Contains);
        var place = screens.CurrentMenus.FindIndex(menu => menu is BattleGameController);
        ofFight.UnionWith(screens.CurrentMenus.Take(place + 1));
        return null;

        // One that is over may be left for a while.
        static bool IsBeforeItsRewards(VyrnMenu menu) => menu is BattleGameController { IsGameOver: true };
    }

    /// <summary>Nothing is paid whose price has not been read.</summary>
    void LookIntoPurse()
    {
        var member = game.Client.Member!;
        // It brings gifts, which hide a part of the price.
        if (GameVariables.GetNextDailyReset(member.GetDate()) is var day && day != nextDay) ForgetPurse();
        nextDay = day;
        int[] now = [member.Gems, member.Coin, member.Crowns];
        var prices = purse.Zip(now, (before, after) => before - after).Where(price => price > 0);
        // One that falls with time may be lower by now.
        foreach (var secret in prices.Where(price => !HasRead(price) && !HasRead(price + 1)))
            throw new InvalidOperationException(
                $"Nobody has said that it costs {secret}.\n{string.Join(" | ", read.Where(text => text.Any(char.IsDigit)))}");
        purse = now;
        read.Clear();

        bool HasRead(int price) => read.Exists(text => text.Contains(price.Localize()));
    }
}
