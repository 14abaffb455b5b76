namespace Ostrevan.Client;

public static class StatusEffectExtensions
{
    /// <summary>What an effect on somebody is called, and what it does now.</summary>
    /// <param name="stacks">They may end one after the other.</param>
    /// <returns>Also the turns until the last of it ends; below 0 when that is open.</returns>
    public static (string Name, string Description, int Turns) Describe(
        this BattleStatusEffect effect, IReadOnlyList<StatusEffectTracker> stacks)
    {
        int[] ends = [.. stacks.Select(stack => stack.Duration).OrderBy(turns => turns < 0).ThenBy(turns => turns)];
        var count = stacks.GetStackCount();
        var element = stacks.GetElement();
        var name = LocalizationUtility.GetStatusEffectName(effect.Id, element).Localize();
        var description = LocalizationUtility.GetStatusEffectDescription(effect.Id, element)
            .Localize([.. effect.InvokeGetDisplayValueForStatusEffectStacks(count)]);
        if (count > 1 && !effect.InvokeHideStackCount()) name += " " + "[TIMES_N]".Localize(count.Localize());
        if (count > 1 && ends[0] != ends[^1]) description += "\n" + "[STATUS_DURATION_REDUCES_N]".Localize(ends[0].Localize());
        return (name, description, ends[^1]);
    }

    /// <summary>What is called out when the effect comes, if anything: at an enemy's sign, what answers it.</summary>
    public static string? GetCall(this BattleStatusEffect effect, int stacks) => effect.FindText("HEADER", stacks);

    /// <summary>What an enemy's sign threatens with now; empty while the blow would take nothing.</summary>
    public static string GetStake(this BattleStatusEffect effect, int stacks)
    {
        if (effect.FindText("STAKE", stacks) is { } text) return text;
        var values = effect.InvokeGetDisplayValueForStatusEffectStacks(stacks);
        return values is ["0"] ? "" : "[THREAT_STAKE]".Localize([.. values]);
    }

    static string? FindText(this BattleStatusEffect effect, string kind, int stacks)
    {
        var text = $"[{effect.Id.ToUpperInvariant()}!_{kind}]".Localize([.. effect.InvokeGetDisplayValueForStatusEffectStacks(stacks)]);
        return text.StartsWith('[') ? null : text;
    }
}
