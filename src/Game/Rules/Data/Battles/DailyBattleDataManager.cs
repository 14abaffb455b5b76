namespace Ostrevan;

public class DailyBattleDataManager : DataManager<DailyBattleData>
{
    public static void AddDailyBattles(string? dailyBattleDataJson, string dataHash) =>
        Instance.AddData(dailyBattleDataJson, dataHash);

    /// <summary>Draws a challenge for every slot.</summary>
    /// <param name="uncollectedRewards">The rewards of challenges that were won and not collected.</param>
    public static List<ResourceChange> GenerateDailyBattles(
        Member member, RNGoddess rng, out List<ResourceChange> uncollectedRewards,
        BattleData.Type[]? overrideBattleTypes = null)
    {
        var battleTypes = overrideBattleTypes ?? [BattleData.Type.ChallengeSkirmish, BattleData.Type.ChallengeDungeon];
        var draw = new DailyBattleDraw(member, rng);
        var changes = new List<ResourceChange>();
        uncollectedRewards = [];
        for (var slot = 0; slot < GameVariables.Inst.MaxChallengeSlots; slot++)
        {
            GameVariables.GetChallengeBattleLevelRange(
                slot, member.HighestHeroLevel, out var minLevel, out var maxLevel);
            var records = Array.FindAll(
                Instance.AllData ?? [], record => record.Level >= minLevel && record.Level <= maxLevel);
            foreach (var battleType in battleTypes)
            {
                var (chapterId, battleId, record) = draw.Draw(battleType, records);
                if (member.GetDailyBattle(slot, battleType) is { State: DailyBattleState.Completed } completed)
                    uncollectedRewards.Add(completed.GetRewardChange());
                changes.Add(DailyBattleResource.Create(member, slot, battleType, chapterId, battleId, record, rng));
            }
        }
        return changes;
    }
}
