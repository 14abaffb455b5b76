namespace Ostrevan;

public sealed partial class GameVariables
{
    public int DungeonEnemiesAmount { get; private set; } = 3;
    public float DungeonMinibossIndexModifier { get; private set; } = 2f / 3f;
    public int[] DungeonKillsForAltar { get; private set; } = [1, 2];
    public int AltarWarLevelMultiplier { get; private set; } = 2;
    public int AltarProtectionLevelMultiplier { get; private set; } = 4;
    public int AltarWealthBaseAmount { get; private set; } = 40;
    public float AltarWealthLevelMultiplier { get; private set; } = 4.5f;
    public int AltarHealLevelMultiplier { get; private set; } = 12;
    public int AltarMagicBaseAmount { get; private set; } = 50;
    public float DungeonAltarStatMultiplierFormulaA { get; private set; } = 10;
    public float DungeonAltarStatMultiplierFormulaB { get; private set; } = 67;
    public float DungeonAltarStatMultiplierMax { get; private set; } = 6;

    /// <summary>A parabola between 1 and the highest multiplier.</summary>
    public static float GetDungeonStatMultiplier(int dungeonLevel)
    {
        var progress = (dungeonLevel - 1) / (Inst.DungeonAltarStatMultiplierFormulaB - 1);
        var multiplier = (Inst.DungeonAltarStatMultiplierFormulaA - 1) * progress * progress;
        return Math.Min(Inst.DungeonAltarStatMultiplierMax, Math.Max(1, multiplier));
    }

    public static int GetDungeonAltarBoostAmount(DungeonAltarType altar, int dungeonLevel) =>
        altar switch
        {
            DungeonAltarType.War => BoostByStats(dungeonLevel, Inst.AltarWarLevelMultiplier),
            DungeonAltarType.Protection => BoostByStats(dungeonLevel, Inst.AltarProtectionLevelMultiplier),
            DungeonAltarType.Healing => BoostByStats(dungeonLevel, Inst.AltarHealLevelMultiplier),
            DungeonAltarType.Wealth =>
                MathUtility.Round(Inst.AltarWealthLevelMultiplier * (dungeonLevel + Inst.AltarWealthBaseAmount)),
            DungeonAltarType.Magic => Inst.AltarMagicBaseAmount,
            _ => throw new ArgumentException($"Unhandled Altar boost {altar}"),
        };

    static int BoostByStats(int dungeonLevel, int perLevel) =>
        MathUtility.Round(GetDungeonStatMultiplier(dungeonLevel) * (dungeonLevel * perLevel));

    /// <param name="miniBossIndex">Where the mini-boss stands in the line-up, or -1.</param>
    /// <param name="randomEnemyCount">How many of the enemies are drawn at random.</param>
    public int GetDungeonEnemyCount(
        BattleData battle, out int miniBossIndex, out int randomEnemyCount, bool isCoop, int playerCount)
    {
        var count = DungeonEnemiesAmount;
        if (isCoop) count = Math.Max(playerCount * Party.DungeonBattleNumMinionsPerPlayer + 2, count);

        var hasMiniBoss = CharacterData.IsInEnemyCharacterIdRange(battle.MiniBossId);
        randomEnemyCount = count - 2;
        miniBossIndex = (int)MathF.Round(DungeonMinibossIndexModifier * count) - 1;
        if (!CharacterData.IsInEnemyCharacterIdRange(battle.BossId))
        {
            if (hasMiniBoss) miniBossIndex = count - 2;
            count--;
        }

        if (hasMiniBoss) return count;
        miniBossIndex = -1;
        return count - 1;
    }
}
