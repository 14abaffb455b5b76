using System.Text;

namespace Ostrevan;

/// <summary>Adds one of several spells.</summary>
public class ChangeSpellObjectAdd : ChangeCollectableObjectAdd
{
    public ChangeSpellObjectAdd(int[] spellIds) : base(ResourceCache.TypeHash["Spell"], spellIds) =>
        throw new NotImplementedException();

    public ChangeSpellObjectAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectIntArray(tokens)) => throw new NotImplementedException();

    /// <summary>0 until it is chosen.</summary>
    public int SpellId { get; set; }
    public int Level { get; set; } = -1;
    public int Rarity { get; set; } = -1;

    /// <summary>Also draws spells that are not released or belong to another class.</summary>
    public bool IgnoreRestrictions { get; set; }
    public bool IgnoreMaxRarityLevel { get; set; }

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();

    public override void GetCollectableVariables(
        out int level, out int rarity, out int element, out int collectableId, out int flags) =>
        throw new NotImplementedException();
}
