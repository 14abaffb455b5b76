namespace Ostrevan;

/// <summary>Adds one of the spells that the active hero's class learns, at whatever level.</summary>
public class ChangeHeroSpellObjectAdd : ChangeSpellObjectAdd
{
    public ChangeHeroSpellObjectAdd() { }

    public ChangeHeroSpellObjectAdd(string type, Queue<Token> tokens, RecipeParser parser) =>
        ExpectNoIds(tokens, parser);

    protected override bool IsDynamic => true;

    protected override int[] FindIds(Member member, long date) =>
        [.. ActiveCharacter(member)?.Progress_SpellIds?.Values.Where(SpellData.IsInIdRange) ?? []];
}
