using System.Text;

namespace Ostrevan;

/// <summary>Adds one of the spells of the active hero's class.</summary>
public class ChangeHeroSpellObjectAdd : ChangeSpellObjectAdd
{
    public ChangeHeroSpellObjectAdd() : base([]) { }

    public ChangeHeroSpellObjectAdd(string type, Queue<Token> tokens, RecipeParser parser) : base([]) =>
        throw new NotImplementedException();

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
