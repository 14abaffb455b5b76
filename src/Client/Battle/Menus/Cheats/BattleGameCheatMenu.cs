namespace Ostrevan.Client;

/// <summary>The developers' panel of a battle.</summary>
public sealed class BattleGameCheatMenu : GameCheatMenu<BattleGameCheatMenu.CheatMode>
{
    static readonly BattleActionHeal.HealType[] healTypes = [BattleActionHeal.HealType.Life, BattleActionHeal.HealType.Armor,
        BattleActionHeal.HealType.Resistance];

    readonly Label statusEffect = Kit.Text(""), gain = Kit.Text(""), loss = Kit.Text("");
    int statusEffectIndex, healTypeIndex, loseTypeIndex;

    public enum CheatMode
    {
        Normal = 0, ChangeGem = 1, FillMana = 2, ChangeBigGemLevel = 3, AddExtraMove = 4, DestroyGem = 5, GainLife = 6,
        LoseLife = 7, ApplyStatusEffect = 8, RemoveStatusEffect = 9, Count = 10,
    }

    public required BattleGameController GameController { get; init; }
    public IReadOnlyList<string> StatusEffectIds { get; init; } = [];

    public string CurrentStatusEffectId => StatusEffectIds.ElementAtOrDefault(statusEffectIndex) ?? "";
    public BattleActionHeal.HealType GainType => healTypes[healTypeIndex];
    public BattleActionHeal.HealType LoseType => healTypes[loseTypeIndex];

    protected override SceneObject[] BuildChoices() =>
        [.. base.BuildChoices(), Choice(statusEffect, GetNextStatusEffect), Choice(gain, GetNextHealType), Choice(loss, GetNextLoseType)];

    public void GetNextStatusEffect() => ChooseStatusEffect(+1);
    public void GetPreviousStatusEffect() => ChooseStatusEffect(-1);
    public void GetNextHealType() => ChooseGain(+1);
    public void GetPreviousHealType() => ChooseGain(-1);
    public void GetNextLoseType() => ChooseLoss(+1);
    public void GetPreviousLoseType() => ChooseLoss(-1);

    void ChooseStatusEffect(int direction)
    {
        statusEffectIndex = Step(statusEffectIndex, direction, StatusEffectIds.Count);
        statusEffect.Text = $"Apply Status:\n{CurrentStatusEffectId}";
    }

    void ChooseGain(int direction)
    {
        healTypeIndex = Step(healTypeIndex, direction, healTypes.Length);
        gain.Text = $"7: Gain {GainType}";
    }

    void ChooseLoss(int direction)
    {
        loseTypeIndex = Step(loseTypeIndex, direction, healTypes.Length);
        loss.Text = $"8: Lose {LoseType}";
    }

    protected override bool ToggleAI() => GameController.AutoPlay.IsGameAIRunning;
}
