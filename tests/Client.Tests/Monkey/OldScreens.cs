using System.Reflection;
using System.Text.RegularExpressions;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Client.Tools;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Monkey;

/// <summary>Whoever comes back to a screen with another account finds what it would show if it was opened anew.</summary>
sealed class OldScreens(PlayedGame game, MonkeyEyes eyes)
{
    const int FramesToSettle = 60, Hour = 3600, Minutes = 300;

    static readonly Regex number = new(@"\d+");

    readonly Dictionary<VyrnMenu, long> left = [];
    VyrnMenu? last, twin;
    long account;

    /// <summary>When an hour turns, some clocks have been read a moment before.</summary>
    static bool IsHourTurning => Utc.GetDate() % Hour is < Minutes or > Hour - Minutes;

    static bool IsFree => !AnyMenuSystemInputBlocked && MonkeyEyes.MenuAt(LayerType.Overlay) == null
        && MonkeyEyes.MenuAt(LayerType.Popup) == null;

    /// <summary>When all is quiet.</summary>
    public void Look()
    {
        // A lesson may have kept it.
        if (twin.Exists()) return;
        if (!IsFree || MonkeyEyes.MenuAt(LayerType.Primary) is not { InputBlocked: false } shown) return;
        var now = AccountText.Sum(game.Client.Member!.RootResource);
        if (shown != last)
        {
            foreach (var menu in left.Keys.Where(menu => !menu.Exists()).ToArray()) left.Remove(menu);
            if (last.Exists()) left[last] = account;
            last = shown;
            if (left.Remove(shown, out var before) && before != now && !IsHourTurning && OpensAlone(shown)) Compare(shown);
        }
        account = now;
    }

    /// <summary>Others are told what to show, as all are in a battle, exist only once, hold what somebody types, are leafed through, or
    /// keep what they have found when they were opened.</summary>
    bool OpensAlone(VyrnMenu menu)
    {
        const BindingFlags own = BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        if (menu is AnchorBase or AdventureMapMenu or ChatMenu or SessionMenu or VIPMenu or VIPLoyaltyRewardsMenu
            || menu.Object.Source == null || game.Shell.CurrentRoomController is not { RoomType: not (int)RoomType.Instance }) return false;
        for (var type = menu.GetType(); type != typeof(VyrnMenu); type = type.BaseType!)
            if (type.GetMethods(own).Any(static method => method.IsDefined(typeof(SampleAttribute)))) return false;
        return true;
    }

    void Compare(VyrnMenu old)
    {
        var before = Read(old);
        eyes.Wait(FramesToSettle);
        if (!IsFree || !old.IsOwnersActiveMenu()) return;
        // What changes by itself counts seconds.
        var texts = Read(old).Intersect(before).ToArray();
        var choice = ReadChoice(old);
        var address = game.Engine.Templates.Addresses.First(address => Path.GetFileName(address) == old.Object.Source!.Name);
        twin = null;
        old.Owner!.BeginPushChildMenu(address, pushMenuDelegate: menu => twin = menu);
        game.Step(() => twin != null && (!twin.Exists() || !twin.InputBlocked), "the same screen");
        eyes.Wait(FramesToSettle);
        if (!IsFree || !twin!.IsOwnersActiveMenu()) return;
        var newTexts = Read(twin);
        var newChoice = ReadChoice(twin);
        twin.CloseMenu();
        game.Step(() => IsFree && !twin.Exists(), "the way back");
        if (choice != newChoice) return;
        // A part of the screen may have been unfolded, but a badge says that there is something new.
        var stale = texts.Where(text => newTexts.TryGetValue(text.Key, out var wanted)
            ? text.Value != wanted && !IsMinuteLater(text.Value, wanted) : text.Key.Contains("Badge")).ToArray();
        if (stale.Length > 0) throw new InvalidOperationException($"{old.GetType().Name} is not as new: " + string.Join(", ", stale.Select(
            text => $"\"{text.Value}\" should be \"{newTexts.GetValueOrDefault(text.Key)}\" ({text.Key})")));
    }

    /// <summary>A clock may have gone on between the two looks.</summary>
    static bool IsMinuteLater(string before, string now)
    {
        if (before == "[N_SECONDS_AGO]".Localize()) return now == "[N_MINUTE_AGO]".Localize(1);
        var changed = number.Matches(before).Zip(number.Matches(now)).Where(pair => pair.First.Value != pair.Second.Value).ToArray();
        return changed is [var (left, rest)]
            && int.TryParse(left.Value, out var minutes) && int.TryParse(rest.Value, out var others) && Math.Abs(minutes - others) == 1;
    }

    /// <summary>By their places, without panels that nobody sees.</summary>
    static Dictionary<string, string> Read(VyrnMenu menu)
    {
        var texts = new Dictionary<string, string>();
        foreach (var label in menu.Object.GetComponentsInChildren<Label>())
            if (label.Text != "" && label.Object.GetComponentInParent<FadingPanel>() is not { IsShowing: false })
                texts[PlaceOf(label.Transform, menu.Transform)] = label.Text;
        return texts;
    }

    /// <summary>Cells that a list keeps for later do not count, and it gives the others to any of its rows.</summary>
    static string PlaceOf(Transform part, Transform root)
    {
        if (part == root || part.Parent == null) return "";
        var shown = part.Parent.Children.ToArray().Where(child => child.Object.ActiveSelf);
        if (part.GetComponent<ListCell>() != null)
            shown = shown.OrderByDescending(child => child.LocalPosition.Y).ThenBy(child => child.LocalPosition.X);
        var place = shown.ToList().IndexOf(part);
        return $"{PlaceOf(part.Parent, root)}/{place} {part.Object.Name}";
    }

    /// <summary>What the player has chosen to see.</summary>
    static string ReadChoice(VyrnMenu menu) => string.Join(' ', [
        .. menu.Object.GetComponentsInChildren<Toggle>().Select(toggle => $"{toggle.IsOn}"),
        .. menu.Object.GetComponentsInChildren<ScrollView>().Select(view => $"{view.Offset:0}"),
        .. menu.Object.GetComponentsInChildren<PanelCollectableData>().Select(panel => $"{panel.CollectableProgress?.ResourceId}")]);
}
