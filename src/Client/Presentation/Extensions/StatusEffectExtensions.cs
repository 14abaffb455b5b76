namespace Ostrevan.Client;

public static class StatusEffectExtensions
{
    /// <summary>What an effect on somebody is called, and what it does now.</summary>
    /// <param name="stacks">They may end one after the other.</param>
    public static (string Name, string Description) Describe(this BattleStatusEffect effect, IReadOnlyList<StatusEffectTracker> stacks)
    {
        var count = stacks.GetStackCount();
        var element = stacks.GetElement();
        var name = LocalizationUtility.GetStatusEffectName(effect.Id, element).Localize();
        var description = LocalizationUtility.GetStatusEffectDescription(effect.Id, element)
            .Localize([.. effect.InvokeGetDisplayValueForStatusEffectStacks(count)]);
        if (count > 1 && !effect.InvokeHideStackCount()) name += " " + "[TIMES_N]".Localize(count.Localize());
        if (count > 1 && stacks[0].Duration != stacks[^1].Duration)
            description += "\n" + "[STATUS_DURATION_REDUCES_N]".Localize(stacks[0].Duration.Localize());
        return (name, description);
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
