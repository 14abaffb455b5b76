using TargetType = Ostrevan.BattleData.BattleMod.TargetType;

namespace Ostrevan.Client;

public static class StatusEffectExtensions
{
    /// <summary>Of what acts as its bearer's turn begins, or when somebody strikes.</summary>
    static readonly int[] actsOutsideOwnTurn =
    [
        BattleEventLuaObjectBase.HashOnStartTurn, BattleEventLuaObjectBase.HashOnTakeDamage, BattleEventLuaObjectBase.HashOnPostTakeDamage,
    ];

    /// <summary>What an effect on somebody is called, and what it does now.</summary>
    /// <returns>Also its <see cref="CountTurns"/>.</returns>
    public static (string Name, string Description, int Turns) Describe(this BattleStatusEffect effect, PuzzleCharacter bearer)
    {
        var stacks = bearer.CurrentStatusEffects[effect.Id];
        var ends = effect.FindEnds(bearer);
        var count = stacks.GetStackCount();
        var element = stacks.GetElement();
        var description = LocalizationUtility.GetStatusEffectDescription(effect.Id, element)
            .Localize([.. effect.InvokeGetDisplayValueForStatusEffectStacks(count)]);
        var firstEnd = ends[0] == 0 ? "[STATUS_DURATION_REDUCES_NOW]" : "[STATUS_DURATION_REDUCES_N]";
        if (count > 1 && ends[0] != ends[^1]) description += "\n" + firstEnd.Localize(ends[0].Localize());
        return (effect.TellName(count, element), description, ends[^1]);
    }

    /// <summary>Whom an effect is for, if that has to be said, what it is called, and how many of it there are.</summary>
    public static string TellName(this BattleStatusEffect effect, int stacks, int element, TargetType target = TargetType.None)
    {
        var name = LocalizationUtility.GetStatusEffectName(effect.Id, element).Localize();
        if (target != TargetType.None)
            name = LocalizationCodesUtility.GetStatusEffectTargetRecives(target, effect.InvokeIsDebuff()).Localize(name);
        return stacks > 1 && !effect.InvokeHideStackCount() ? $"{name} {"[TIMES_N]".Localize(stacks.Localize())}" : name;
    }

    /// <summary>For how many turns more the last of an effect will act, as texts count them; below 0 when that is open.</summary>
    public static int CountTurns(this BattleStatusEffect effect, PuzzleCharacter bearer) => effect.FindEnds(bearer)[^1];

    /// <summary>The stacks may end one after the other. The rules count the bearer's own turn to its end, also for a ward, which
    /// the next blow no longer meets then.</summary>
    static int[] FindEnds(this BattleStatusEffect effect, PuzzleCharacter bearer)
    {
        var own = bearer.BattleGame?.ActiveCharacter == bearer && actsOutsideOwnTurn.Any(effect.HasHook) ? 1 : 0;
        // What changes the bearer's own blows, too, still does so in that last turn.
        var last = effect.HasHook(BattleEventLuaObjectBase.HashOnDealDamage) ? 1 : 0;
        return [.. bearer.CurrentStatusEffects[effect.Id]
            .Select(stack => stack.Duration > 0 ? Math.Max(stack.Duration - own, last) : stack.Duration)
            .OrderBy(turns => turns < 0).ThenBy(turns => turns)];
    }

    /// <summary>What is called out when the effect comes, if anything: at an enemy's sign, what answers it.</summary>
    public static string? GetCall(this BattleStatusEffect effect, int stacks) => effect.FindText("HEADER", stacks);

    /// <summary>What an enemy's sign threatens with now; empty while the blow would take nothing.</summary>
    public static string GetStake(this BattleStatusEffect effect, int stacks)
    {
        var values = effect.InvokeGetDisplayValueForStatusEffectStacks(stacks);
        if (values is ["0"]) return "";
        return effect.FindText("STAKE", stacks) ?? "[THREAT_STAKE]".Localize([.. values]);
    }

    static string? FindText(this BattleStatusEffect effect, string kind, int stacks)
    {
        var text = $"[{effect.Id.ToUpperInvariant()}!_{kind}]".Localize([.. effect.InvokeGetDisplayValueForStatusEffectStacks(stacks)]);
        return text.StartsWith('[') ? null : text;
    }
}
