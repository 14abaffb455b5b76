namespace Ostrevan;

/// <summary>One slot of the daily challenges.</summary>
public class DailyBattleResource : WrappedResource
{
    /// <summary>Sorts by battle type, then by slot.</summary>
    public sealed class DailyBattleComparer : IComparer<DailyBattleResource>
    {
        public int Compare(DailyBattleResource? x, DailyBattleResource? y) =>
            GetSortValue(x!).CompareTo(GetSortValue(y!));

        public static int GetSortValue(DailyBattleResource battle) => (int)battle.BattleType * 1000 + battle.SlotIndex;
    }

    static readonly DailyBattleComparer Order = new();

    public int SlotIndex => GetInt(NameHash.DailyBattleSlotIndex);
    public BattleData.Type BattleType => (BattleData.Type)GetInt(NameHash.BattleType);
    public int BattleId => GetInt(NameHash.BattleId);
    public int ChapterId => GetInt(NameHash.ChapterId);
    public int BattleLevel => GetInt(NameHash.Level);
    public int RewardHash => GetInt(NameHash.RewardHash);
    public int RewardAmount => GetInt(NameHash.RewardAmount);
    public DailyBattleState State => (DailyBattleState)GetInt(NameHash.DailyBattleState);

    /// <summary>An empty slot is not.</summary>
    public bool IsValid() => BattleId >= 1 && BattleLevel > 0;

    public ChangeIntAdd GetRewardChange() => new(RewardHash, RewardAmount);

    public override string ToString() => $"{SlotIndex} - {BattleType} lv{BattleLevel}: {State}";
    public override string GetMinimalDescription() => ToString();

    /// <summary>Fills a slot, or empties it when there is no battle for it.</summary>
    public static ResourceChange Create(
        Member member, int slot, BattleData.Type battleType, int chapterId, int battleId,
        DailyBattleData? dailyBattleData, RNGoddess? rng) => throw new NotImplementedException();

    public override void OnAdd(WrappedResource? parentResource)
    {
        Member!.DailyBattles.Add(this);
        Member.DailyBattles.Sort(Order);
    }

    public override void OnRemove(WrappedResource? parentResource) => Member!.DailyBattles.Remove(this);
}
