/*
 * Views one daily challenge slot through the int fields stored under it, and builds the change
 * that fills or empties that slot. Create writes the fields that the properties later read back.
 * The member's DailyBattles list is kept through OnAdd and OnRemove, and each add sorts it again
 * by battle type and slot.
 */
namespace Ostrevan;

/// <summary>One slot of the daily challenges.</summary>
public class DailyBattleResource : WrappedResource
{
    /// <summary>Sorts by battle type, then by slot.</summary>
    public sealed class DailyBattleComparer : IComparer<DailyBattleResource>
    {
        public int Compare(DailyBattleResource? x, DailyBattleResource? y) =>
            GetSortValue(x!).CompareTo(GetSortValue(y!));

        /// <summary>
        /// Type 2 in slot 3 gives 2003, after type 2 slot 2 (2002) and before type 3 slot 0 (3000).
        /// Types stay apart only while slots lie within 0 to 999.
        /// </summary>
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

    /// <summary>Whether its reward still waits or not.</summary>
    public bool IsWon => State > DailyBattleState.Available;

    /// <summary>An empty slot is not.</summary>
    public bool IsValid() => BattleId >= 1 && BattleLevel > 0;

    /// <summary>
    /// Checks neither IsValid nor State, so an emptied slot gives a change with hash 0 and amount
    /// 0.
    /// </summary>
    public ChangeIntAdd GetRewardChange() => new(RewardHash, RewardAmount);

    public override string ToString() => $"{SlotIndex} - {BattleType} lv{BattleLevel}: {State}";
    public override string GetMinimalDescription() => ToString();

    /// <summary>Fills a slot, or empties it when there is no battle for it.</summary>
    /// <param name="rng">Not used: the battle has been drawn.</param>
    public static ResourceChange Create(
        Member member, int slot, BattleData.Type battleType, int chapterId, int battleId,
        DailyBattleData? dailyBattleData, RNGoddess? rng)
    {
        // An id below 1 or missing data both count as no battle. The ids, level and reward then
        // become 0, which makes IsValid false.
        var battle = battleId >= 1 ? dailyBattleData : null;
        ResourceChange[] fields =
        [
            new ChangeIntSet("DailyBattleSlotIndex", slot),
            new ChangeIntSet("BattleType", (int)battleType),
            new ChangeIntSet("DailyBattleId", -1),
            new ChangeIntSet("ChapterId", battle == null ? 0 : chapterId),
            new ChangeIntSet("BattleId", battle == null ? 0 : battleId),
            new ChangeIntSet("Level", battle?.Level ?? 0),
            new ChangeIntSet("RewardHash", battle == null ? 0 : ResourceCache.TypeHash[battle.CurrencyType!]),
            new ChangeIntSet("RewardAmount", battle?.CurrencyRewards ?? 0),
            new ChangeIntSet("DailyBattleState", (int)DailyBattleState.Available),
        ];
        // A slot already held for this type is overwritten under its resource id, and its state
        // goes back to Available. Otherwise a new resource is added.
        return member.GetDailyBattle(slot, battleType) is { } current
            ? new ChangeNavigate(current.ResourceId, fields)
            : new ChangeObjectAdd("DailyBattle", fields);
    }

    public override void OnAdd(WrappedResource? parentResource)
    {
        Member!.DailyBattles.Add(this);
        // The sort reads BattleType and SlotIndex, so both fields must be set by the time this
        // runs.
        Member.DailyBattles.Sort(Order);
    }

    public override void OnRemove(WrappedResource? parentResource) => Member!.DailyBattles.Remove(this);
}
