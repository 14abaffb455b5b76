namespace Ostrevan.Client;

/// <summary>What waits behind one of the ways in the bar's menu, which the bar keeps while that menu is closed.</summary>
/// <param name="Count">Of what the player has not seen yet.</param>
/// <param name="IsLit">Whether there is anything to see.</param>
public readonly record struct BarNotice(int Count, bool IsLit)
{
    /// <summary>Whom it is from, in place of a number.</summary>
    public string Icon { get; init; } = "";
}
