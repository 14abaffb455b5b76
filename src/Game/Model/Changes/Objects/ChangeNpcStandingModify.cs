using System.Text;

namespace Ostrevan;

/// <summary>Moves a hero's standing with a character.</summary>
public class ChangeNpcStandingModify : NamedChange
{
    public ChangeNpcStandingModify() { }

    public ChangeNpcStandingModify(string name, int value) : base("NpcStanding") => (Name, Value) = (name, value);

    public ChangeNpcStandingModify(string type, Queue<Token> tokens, RecipeParser parser) : this(type, 0) =>
        Then = parser.ExpectResourceChangeArray(tokens);

    /// <summary>The id of the standing's record; 0 before it is known.</summary>
    [BlobPack] public long ResourceId { get; set; }

    [BlobPack] public string Name { get; set; } = "";

    [BlobPack] public int Value { get; set; }

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();
}
