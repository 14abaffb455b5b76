using System.Text;

namespace Ostrevan;

/// <summary>Adds one of the released minions of an element.</summary>
public class ChangeMinionObjectAddDynamic : ChangeMinionObjectAdd
{
    /// <summary>None for any.</summary>
    public ElementType Element = ElementType.None;

    public ChangeMinionObjectAddDynamic(ElementType element) : base([]) => Element = element;

    public ChangeMinionObjectAddDynamic(string type, Queue<Token> tokens, RecipeParser parser) : base([]) =>
        throw new NotImplementedException();

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
