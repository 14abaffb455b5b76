namespace Ostrevan.Client;

static class MinionWork
{
    /// <summary>On missions a minion is as good as it is, whatever the level of the hero who looks at it.</summary>
    public static MinionDataProgress AtWork(this MinionDataProgress minion) => minion.Level == minion.ActualLevel ? minion : new(
        minion.MinionId, minion.ActualLevel, minion.CurrentRarity, minion.Id, minion.Flags, minion.IsResting);

    /// <summary>The arrow tells who does more in duels, not who is back with a chest sooner or does better on an errand.</summary>
    public static int GetMarksAtWork(this ICollectable minion) => minion.DisplayFlags & ~CollectableUtility.FlagTypes.Improvement;
}
