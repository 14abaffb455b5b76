namespace Ostrevan;

/// <summary>How far the dungeon of one chapter is open and done: for a hero, or for the account.</summary>
public class DungeonResource : WrappedResource
{
    public int ChapterId => GetInt(NameHash.DungeonChapterId);
    public int UnlockedDifficulty => GetInt(NameHash.UnlockedDifficulty, 2);
    public int DifficultyHighestCompleted => GetInt(NameHash.DifficultyHighestCompleted);
    public int Difficulty => GetInt(NameHash.Difficulty);

    public int GetDungeonLootDifficulty() => Math.Min(
        Math.Max(GameVariables.Inst.DefaultDifficultyCompleted, DifficultyHighestCompleted),
        GameVariables.Inst.MaxDifficulties - 1);

    public override string ToString() => $"{ChapterId} - {Difficulty} - {DifficultyHighestCompleted}";

    public override void OnAdd(WrappedResource? parentResource)
    {
        if (parentResource is HeroResource hero)
        {
            hero.Dungeons.Add(this);
            return;
        }

        if (Member!.GetDungeonByChapterId(ChapterId) != null)
            throw new InvalidOperationException(
                $"[{Member.MemberId}] Member already contains a DungeonResource for Chapter {ChapterId}");
        Member.Dungeons.Add(this);
    }

    public override void OnRemove(WrappedResource? parentResource) =>
        (parentResource is HeroResource hero ? hero.Dungeons : Member!.Dungeons).Remove(this);
}
