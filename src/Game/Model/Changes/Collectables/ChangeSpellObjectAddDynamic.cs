using System.Text;

namespace Ostrevan;

/// <summary>Adds one of the released spells of an element.</summary>
public class ChangeSpellObjectAddDynamic : ChangeSpellObjectAdd
{
    /// <summary>None for any.</summary>
    public ElementType Element = ElementType.None;

    public ChangeSpellObjectAddDynamic(ElementType element) : base([]) => Element = element;

    public ChangeSpellObjectAddDynamic(string type, Queue<Token> tokens, RecipeParser parser) : base([]) =>
        throw new NotImplementedException();

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
