namespace Ostrevan.Client;

/// <summary>A spell that can be charged several times before it is cast: each full charge lights a sign.</summary>
public sealed class PuzzleSpellUICharged : PuzzleSpellUI
{
    bool[] areLit = [];

    /// <summary>Each stands in a place of its own.</summary>
    public SceneObject[] ChargedSpellReadyObjects { get; } =
        [.. Enumerable.Range(0, MostCharges).Select(static _ => Kit.Stretched(Kit.Ornament("pip")).Object)];

    /// <exception cref="InvalidOperationException">There are no charges, or too many.</exception>
    public override void BeginInit(
        int spellIndex, string iconAddress, float mana, float targetMana, int[]? maxChargeValues, int unlockLevel = -1,
        string emptyIconAddress = "")
    {
        if (maxChargeValues == null || maxChargeValues.Length > ChargedSpellReadyObjects.Length)
            throw new InvalidOperationException("Spell has too many charges! It can't be properly supported in the UI.");
        areLit = new bool[maxChargeValues.Length];
        base.BeginInit(spellIndex, iconAddress, mana, targetMana, maxChargeValues);
        for (var i = 0; i < ChargedSpellReadyObjects.Length; i++)
            ChargedSpellReadyObjects[i].Transform.Parent!.Object.SetActive(i < areLit.Length);
    }

    protected override void ApplyLegalEffect(bool nowLegal, bool noLongerLegal, float effectShowDelay)
    {
        base.ApplyLegalEffect(nowLegal, noLongerLegal, effectShowDelay);
        var charges = Legal ? ManaProgressBar!.CurrentChargeCount : 0;
        for (var i = 0; i < areLit.Length; i++)
        {
            if (i < charges && !areLit[i]) Pop(ChargedSpellReadyObjects[i]);
            areLit[i] = i < charges;
            ChargedSpellReadyObjects[i].SetActive(areLit[i]);
        }
    }
}
