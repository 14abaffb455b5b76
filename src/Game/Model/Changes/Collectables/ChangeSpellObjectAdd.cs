/*
 * Fills in the spell-specific parts of a reward drawn from a list of ids. IsAvailable ties the
 * candidates to the date and to the profession of the member's active hero, which ActiveCharacter
 * looks up. IgnoreRestrictions lifts both conditions, and IgnoreMaxRarityLevel separately lifts
 * the rarity's limit on the level.
 */
namespace Ostrevan;

/// <summary>Adds one of several spells.</summary>
public class ChangeSpellObjectAdd : ChangeCollectableObjectAdd
{
    protected ChangeSpellObjectAdd() : base("Spell") { }

    public ChangeSpellObjectAdd(int[] spellIds) : base("Spell", spellIds, SpellData.IsInIdRange) { }

    public ChangeSpellObjectAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectIntArray(tokens)) => ReadDescription(tokens, parser);

    /// <summary>0 until it is drawn.</summary>
    public int SpellId
    {
        get => ChosenId;
        set => ChosenId = value;
    }

    /// <summary>Also draws spells that are not released or belong to another class.</summary>
    public bool IgnoreRestrictions { get; set; }

    public bool IgnoreMaxRarityLevel { get; set; }

    protected override string Noun => "spell";

    protected override bool IsLevelLimitedByRarity => !IgnoreMaxRarityLevel;

    /// <summary>
    /// Without an active hero, or character data for it, the spell must be usable by
    /// ProfessionType.None.
    /// </summary>
    protected override bool IsAvailable(int id, Member member, long date) =>
        IgnoreRestrictions || (SpellDataManager.Get(id) is { } spell && spell.IsReleased(date)
            && spell.IsUsableByProfession(ActiveCharacter(member)?.Profession ?? ProfessionType.None));

    protected static CharacterData? ActiveCharacter(Member member) =>
        member.GetActiveHero() is { } hero ? CharacterDataManager.Get(hero.CharacterId) : null;
}
