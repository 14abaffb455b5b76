namespace Ostrevan;

/// <summary>Uses consumables of the kinds in <see cref="LiveEventData.ConsumableType"/>.</summary>
public class BattleActionUseConsumablesLiveEvent : BattleActionUseConsumables
{
    public BattleActionUseConsumablesLiveEvent()
    {
    }

    public BattleActionUseConsumablesLiveEvent(int[] consumablesUsed, bool expectNewEnemy, BattleGame battleGame)
        : base(consumablesUsed, expectNewEnemy, battleGame)
    {
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        foreach (var consumable in ConsumablesUsed)
            switch ((LiveEventData.ConsumableType)consumable)
            {
                case LiveEventData.ConsumableType.PotionHealth:
                    DrinkPotion(battleInstance, battleGame);
                    break;
                case >= LiveEventData.ConsumableType.EssenceIce and <= LiveEventData.ConsumableType.EssenceDark:
                    var color = consumable - (int)LiveEventData.ConsumableType.EssenceIce;
                    GiveEssenceMana(color, battleInstance, battleGame);
                    CreateEssenceGems((GemColor)color, battleInstance, battleGame);
                    break;
                default:
                    throw new InvalidOperationException($"Unsupported potion type {consumable}");
            }
    }

    static void DrinkPotion(BattleInstance battleInstance, BattleGame battleGame)
    {
        var player = battleGame.PlayerCharacter;
        var amount = MathUtility.Round(
            battleGame.Variables.LiveEvent.HealthPotionHealPercentage / 100 * player.LifePoints.TotalMax);
        battleInstance.QueueAction(
            new BattleActionHeal(
                player.CharacterId, amount, player.CharacterId, BattleActionHeal.HealType.Life, battleGame));
    }

    static void GiveEssenceMana(int color, BattleInstance battleInstance, BattleGame battleGame)
    {
        var player = battleGame.PlayerCharacter;
        var spellIndices = player.GetSpellIndiciesOfColor(color);
        if (spellIndices.Length == 0) return;
        var mana = new int[spellIndices.Length];
        Array.Fill(mana, battleGame.Variables.LiveEvent.EssenceMana);
        battleInstance.QueueAction(
            new BattleActionGiveSpellsMana(player.CharacterId, spellIndices, mana, battleGame));
    }

    static void CreateEssenceGems(GemColor color, BattleInstance battleInstance, BattleGame battleGame)
    {
        var candidates = battleGame.GetAllGemIdsNotOfColor(color, includeLockedGems: false, includeBigGems: true);
        var chosen = new List<int>();
        for (var draws = 0;
             draws < candidates.Count && chosen.Count < battleGame.Variables.LiveEvent.EssenceGemsCreated;
             draws++)
        {
            // A gem that is drawn again, also by another essence, costs a draw and counts for nothing.
            var gemId = candidates[battleGame.GameRNGoddess.Range(0, candidates.Count)];
            if (battleGame.EssenceGemIds.Add(gemId)) chosen.Add(gemId);
        }
        if (chosen.Count > 0)
            battleInstance.QueueAction(
                new PuzzleBoardActionTransformGems(
                    [.. chosen], (int)color, keepExistingGemLevels: true, bigGemLevels: 0,
                    battleGame.PlayerCharacter.CharacterId, battleGame.PuzzleBoard));
    }
}
