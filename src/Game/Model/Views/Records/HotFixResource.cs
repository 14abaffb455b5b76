namespace Ostrevan;

/// <summary>A repair that has been applied to the account.</summary>
public sealed class HotFixResource : WrappedResource
{
    public static class FixIds
    {
        public const string AddedEasyDifficulty = "AddedEasyDifficulty";
        public const string ProfessionSpellRestrictions = "ProfessionSpellRestrictions";
        public const string DungeonResourceChapterId = "DungeonResourceChapterId";
        public const string EquipUniqueSpells = "EquipUniqueSpells";
    }

    public string Id => GetString("HotFixId");

    public override void OnAdd(WrappedResource? parentResource) => Member!.FixesApplied.Add(this);

    public override void OnRemove(WrappedResource? parentResource) => Member!.FixesApplied.Remove(this);
}
