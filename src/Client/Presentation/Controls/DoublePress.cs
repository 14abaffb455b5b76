using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Ostrevan.Client;

/// <summary>Whoever presses twice in a row means what the first press was for. What has come under it since, and costs something,
/// nobody has read.</summary>
sealed partial class DoublePress
{
    /// <summary>In seconds. While the server answers the first press, the game hears no second one, and then nobody reads that fast.
    /// </summary>
    const double LongestGap = 0.8;
    /// <summary>A hand is never quite still.</summary>
    const float Tremble = 24;

    static readonly ConditionalWeakTable<Engine, DoublePress> ofRuns = [];

    (double Time, Spot Spot, Meaning Meaning) last = (double.NegativeInfinity, default, default);

    public static DoublePress Current => ofRuns.GetOrCreateValue(Engine.Current);

    /// <param name="place">None for keys and gamepads.</param>
    public bool IsMeantForAnother(VyrnButton button, Vector2? place)
    {
        var now = Engine.Current.Clock.RealTime;
        var spot = Spot.Of(button, place);
        var meaning = Meaning.Of(button);
        var isSecond = now - last.Time < LongestGap && spot.IsSameAs(last.Spot);
        if (isSecond && meaning.Price != "" && meaning != last.Meaning)
        {
            // However often somebody presses on, it stays the same press.
            last.Time = now;
            return true;
        }
        last = (now, spot, meaning);
        return false;
    }

    // Nothing is held of a screen that is closed.

    /// <summary>Where a press goes without a move in between: by hand to the same place of a screen, by keys to the same button.</summary>
    readonly record struct Spot(int Screen, int Button, Vector2? Place)
    {
        public static Spot Of(VyrnButton button, Vector2? place) =>
            new(button.Object.GetComponentInParent<VyrnMenu>()?.Object.InstanceId ?? 0, button.Object.InstanceId, place);

        public bool IsSameAs(Spot other) => Place is { } here && other.Place is { } there
            ? Screen == other.Screen && Vector2.Distance(here, there) < Tremble : Button == other.Button;
    }

    /// <summary>What a press pays, and for what.</summary>
    readonly record struct Meaning(int Row, string Price)
    {
        public static Meaning Of(VyrnButton button) => new(
            RuntimeHelpers.GetHashCode(button.Object.GetComponentInParent<ListCell>()?.Subject),
            FindPrice(string.Concat(button.Object.GetComponentsInChildren<Label>().Select(label => label.Text))));
    }

    /// <summary>The signs of what is paid, and the amounts; nothing where there is no sign.</summary>
    static string FindPrice(string text) => text.Contains(RewardUtility.CurrencyIconStart, StringComparison.Ordinal)
        ? string.Join(' ', PartOfPrice().Matches(Owned().Replace(text, "")).Select(part => part.Value).Order(StringComparer.Ordinal)) : "";

    /// <summary>Stands before the price on some buttons.</summary>
    [GeneratedRegex("""(?:<color=[^>]+>)?[\d.,]+(?:</color>)?<size=75%>/""")]
    private static partial Regex Owned();

    /// <summary>Numbers also stand in the marks that shape a text.</summary>
    [GeneratedRegex("""(?<=CurrencyIcon">)\w+|(?<![\w=#.])\d[\d.,]*""")]
    private static partial Regex PartOfPrice();
}
