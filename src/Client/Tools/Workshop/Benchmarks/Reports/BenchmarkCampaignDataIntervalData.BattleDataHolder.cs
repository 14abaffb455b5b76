namespace Ostrevan.Client;

public sealed partial class BenchmarkCampaignDataIntervalData
{
    /// <summary>The battle of a step, and whom the hero met there.</summary>
    public sealed partial class BattleDataHolder
    {
        public int BattleId = -1;
        public string? BattleType;
        public int BattleScore = -1;
        public int Environment = -1;
        public List<EnemyDataHolder>? EnemyData;
        public int EnemyLevel = -1;
        public int EnemyGearScore = -1;
        public bool? DidWin;
        public int Revives;
        public int ChestTier = -1;
        public int ChestType = -1;
        public int ChestLevel = -1;
        public int ChestDungeonChapter = -1;

        public void AddBattleData(BattleData? battle)
        {
            if (battle == null) return;
            var band = battle.GetGearScore(0);
            BattleId = battle.Id;
            BattleType = $"{battle.BattleType}";
            Environment = battle.EnvironmentId;
            (BattleScore, EnemyGearScore, EnemyLevel) = (battle.GetBattleScore(0), band.GetEnemyGearScore(battle), band.Level);
        }

        public void AddEnemyData(PuzzleCharacter? character)
        {
            if (character == null) return;
            (EnemyData ??= []).Add(new EnemyDataHolder(character)
            {
                BattleCharacterId = character.CharacterId, EnemyId = character.CharacterProgress?.Id ?? 0,
                EnemyName = character.CharacterProgress?.Name().Localize(),
            });
        }

        /// <param name="deadEnemy">The one that was met last.</param>
        public void AddOnEndData(PuzzleCharacter? deadEnemy)
        {
            if (deadEnemy != null && EnemyData is [.., var last]) last.TurnsTaken = deadEnemy.TurnsTaken;
        }

        public void AddChestData(ChangeObjectAdd? chestReward) =>
            chestReward?.GetChestVariables(out ChestTier, out ChestType, out ChestLevel, out ChestDungeonChapter);
    }
}
