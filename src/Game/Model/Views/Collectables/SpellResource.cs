namespace Ostrevan;

/// <summary>An owned spell.</summary>
public partial class SpellResource : WrappedResource
{
    public int SpellId => GetInt(NameHash.SpellId);
    public int Level => GetInt(NameHash.Level);
    public int CurrentRarity => GetInt(NameHash.CurrentRarity);
    public int Flags => GetInt(NameHash.Flags);
    public int LevelRequirement => GameVariables.Inst.RarityLevelRequirement[CurrentRarity];

    SpellData Data => DataManager<SpellData>.Get(SpellId)!;

    public string GetName() => Data.Name;

    public SpellDataProgress GetProgress(int heroLevel) => throw new NotImplementedException();

    public SpellDataProgress GetProgressAtLevel(int targetLevel, int targetLevelRarity) => throw new NotImplementedException();

    public static ChangeObjectAdd CreateSpell(int spellId, int level, int rarity, bool newFlag) =>
        throw new NotImplementedException();

    public override string GetMinimalDescription() => GetName();

    public override void OnValidate(WrappedResource? parentWrappedResource)
    {
        if (!SpellData.IsInIdRange(SpellId))
            throw new InvalidOperationException($"bad spell id {SpellId}");
    }

    public override void OnAdd(WrappedResource? parentResource) => throw new NotImplementedException();

    public override void OnRemove(WrappedResource? parentResource)
    {
        Member!.AllSpells.Remove(this);
        Member.UltimateSpells.Remove(this);
        Member.NormalSpells.Remove(this);
        Member.Collectables.Remove(this);
    }
}
