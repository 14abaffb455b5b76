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
        bool capResource, object? sneakyObject)
    {
        if (parentWrappedResource is not HeroResource hero)
            throw new InvalidOperationException("parent resource is not a hero resource!");
        if (hero.NpcStandings.Find(known => known.Name == Name) is { } standing)
        {
            Then = [new ChangeNavigate(standing.ResourceId, new ChangeIntSet("Value", standing.Value + Value))];
            base.Apply(member, kingdom, hero, rng, date, capResource, sneakyObject);
            return;
        }

        // With an id, the sender has filled the record already.
        if (ResourceId == 0) Then = NewStanding();
        var record = hero.CreateChild(Hash, ResourceId, sneakyObject);
        ResourceId = record.ResourceId;
        base.Apply(member, kingdom, record, rng, date, capResource, sneakyObject);
        record.OnAdd(member, kingdom, false, hero);
    }

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        parentWrappedResource is HeroResource && base.Evaluate(member, kingdom, parentWrappedResource, date);

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{ChangeType},\"{RecipeParser.Stringify(Name)}\", ");
        StringifyThen(sb, forLogs);
        sb.Append('}');
    }

    ResourceChange[] NewStanding() =>
    [
        new ChangeStringSet("Name", Name),
        new ChangeIntSet("Value", Value + GameVariables.Inst.FollowerInitialStanding),
    ];
}
