/*
 * Adds Value to a hero's standing with the character called Name. For a known character, Apply
 * builds a nested change that sets the new total; otherwise it creates a standing record and fills
 * it through nested changes. Either way the work is done by Then, which Apply may replace.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Moves a hero's standing with a character.</summary>
public class ChangeNpcStandingModify : NamedChange
{
    public ChangeNpcStandingModify() { }

    public ChangeNpcStandingModify(string name, int value) : base("NpcStanding") => (Name, Value) = (name, value);

    /// <summary>
    /// The first text argument is the character's name, not a type. Value stays 0, since the text
    /// form carries only the name and the nested changes.
    /// </summary>
    public ChangeNpcStandingModify(string type, Queue<Token> tokens, RecipeParser parser) : this(type, 0) =>
        Then = parser.ExpectResourceChangeArray(tokens);

    /// <summary>The id of the standing's record; 0 before it is known.</summary>
    [BlobPack] public long ResourceId { get; set; }

    [BlobPack] public string Name { get; set; } = "";

    [BlobPack] public int Value { get; set; }

    public override void Apply(ChangeContext context)
    {
        if (context.Parent is not HeroResource hero)
            throw new InvalidOperationException("parent resource is not a hero resource!");
        if (hero.NpcStandings.Find(known => known.Name == Name) is { } standing)
        {
            // The total is set, not the difference: a standing of 10 and a Value of 5 write 15.
            // The path starts at the hero, so the context stays there.
            Then = [new ChangeNavigate(standing.ResourceId, new ChangeIntSet("Value", standing.Value + Value))];
            base.Apply(context.At(hero));
            return;
        }

        // With an id, the sender has filled the record already.
        if (ResourceId == 0) Then = NewStanding();
        var record = hero.CreateChild(Hash, ResourceId, context.Storage);
        // Stores the id that the record got, so the change now names it.
        ResourceId = record.ResourceId;
        base.Apply(context.At(record));
        record.OnAdd(context.Member, context.Kingdom, recursive: false, hero);
    }

    public override bool Evaluate(ChangeContext context) => context.Parent is HeroResource && base.Evaluate(context);

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{ChangeType},\"{RecipeParser.Stringify(Name)}\", ");
        StringifyThen(sb, forLogs);
        sb.Append('}');
    }

    /// <summary>
    /// A new standing starts from the configured initial value: with 20 there and a Value of 5, the
    /// record gets 25.
    /// </summary>
    ResourceChange[] NewStanding() =>
    [
        new ChangeStringSet("Name", Name),
        new ChangeIntSet("Value", Value + GameVariables.Inst.FollowerInitialStanding),
    ];
}
