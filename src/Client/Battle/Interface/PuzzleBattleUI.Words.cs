using System.Numerics;

namespace Ostrevan.Client;

// Words that rise over a fighter: what has come over it, and what it has shaken off.
public sealed partial class PuzzleBattleUI
{
    /// <summary>Words begin so far below the numbers of the same blow, which would cover them.</summary>
    static readonly Vector3 belowNumbers = new(0, -70, 0);

    /// <param name="instanceIdReference">The same word of the same owner counts up.</param>
    /// <param name="isNamed">Whether an effect without words of its own is called by its name.</param>
    public void PlayStatusEffectAppliedEffect(
        BattleStatusEffect statusEffect, Vector3 effectLocation, int stackCount, int instanceIdReference, bool isNamed) => PlayWord(
            statusEffect, statusEffect.GetCall(stackCount) ?? (isNamed ? NameOf(statusEffect) : null), effectLocation,
            instanceIdReference, canAppendToLast: true);

    public void PlayStatusEffectResistedEffect(BattleStatusEffect statusEffect, Vector3 effectLocation, int instanceIdReference)
    {
        var own = $"[{KeyOf(statusEffect)}_RESISTED!_HEADER]".Localize();
        PlayFloatingTextEffect(
            Effects.TextEffectDebuffPrefab, own.StartsWith('[') ? "[RESISTED!_HEADER]" : own, hasBonus: false,
            effectLocation + belowNumbers, iconAddress: IconOf(statusEffect), instanceIdReference: instanceIdReference,
            canAppendToLast: true);
    }

    public void PlayRemovedStatusEffectEffect(BattleStatusEffect statusEffect, Vector3 effectLocation,
        BattleActionRemoveStatusEffect.RemovalType removalMethod, int instanceIdReference)
    {
        var own = $"[{removalMethod.ToString().ToUpperInvariant()}_{KeyOf(statusEffect)}]".Localize();
        if (!own.StartsWith('[') || removalMethod == BattleActionRemoveStatusEffect.RemovalType.Normal)
        {
            PlayWord(statusEffect, own, effectLocation, instanceIdReference, canAppendToLast: false);
            return;
        }
        // To be rid of an ill is good, to lose a blessing is not.
        var isRelief = statusEffect.InvokeIsDebuff();
        PlayFloatingTextEffect(
            isRelief ? Effects.TextEffectBuffPrefab : Effects.TextEffectDebuffPrefab, isRelief ? "[CLEANSE_CALLOUT]" : "[DISPEL_CALLOUT]",
            hasBonus: false, effectLocation + belowNumbers,
            iconAddress: IconOf(statusEffect), instanceIdReference: instanceIdReference, canAppendToLast: true);
    }

    /// <summary>What an enemy was up to has been answered, in part at least.</summary>
    public void PlayAnsweredStatusEffectEffect(BattleStatusEffect statusEffect, Vector3 effectLocation, int instanceIdReference) =>
        PlayWord(statusEffect, $"[ANSWERED_{KeyOf(statusEffect)}]".Localize(), effectLocation, instanceIdReference, canAppendToLast: false);

    void PlayWord(BattleStatusEffect statusEffect, string? text, Vector3 effectLocation, int instanceIdReference, bool canAppendToLast)
    {
        // There is not a word for everything.
        if (text == null || text.StartsWith('[')) return;
        PlayFloatingTextEffect(
            statusEffect.InvokeIsDebuff() ? Effects.TextEffectDebuffPrefab : Effects.TextEffectBuffPrefab, text,
            hasBonus: false, effectLocation + belowNumbers,
            iconAddress: IconOf(statusEffect), instanceIdReference: instanceIdReference, canAppendToLast: canAppendToLast);
    }

    static string NameOf(BattleStatusEffect statusEffect) =>
        LocalizationUtility.GetStatusEffectName(statusEffect.Id, statusEffect.LuaElementIndex).Localize();
    static string KeyOf(BattleStatusEffect statusEffect) => statusEffect.Id.ToUpperInvariant();
    static string IconOf(BattleStatusEffect statusEffect) => statusEffect.IconAddress(statusEffect.LuaElementIndex);
}
