using System.Text;

namespace Ostrevan;

/// <summary>Adds a battle modifier to a string-array field; one that is there gets its stacks added.</summary>
public class ChangeModifierAdd : NamedChange
{
    [BlobPack] public BattleData.BattleMod Modifier;

    /// <summary>The entry that the last merge replaced.</summary>
    public string? From;

    public ChangeModifierAdd() { }

    public ChangeModifierAdd(string modifierBaseId, BattleData.BattleMod.TargetType target, int stackCount) =>
        Modifier = new BattleData.BattleMod
        {
            StatusEffectBaseId = modifierBaseId, Target = target, StackCount = stackCount,
        };

    public ChangeModifierAdd(BattleData.BattleMod modifier) => Modifier = modifier;

    public ChangeModifierAdd(string type, Queue<Token> tokens, RecipeParser parser) : base(type) =>
        Modifier = new BattleData.BattleMod(
            parser.ExpectStringWithComma(tokens), parser.ExpectStringWithComma(tokens), parser.ExpectInt(tokens));

    public override string ResourceType => Hash == 0 ? "" : base.ResourceType;

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();

    protected virtual void DoAdd(
        StringArrayField stringArrayField, Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource,
        RNGoddess? rng, long date, bool capResource, object? sneakyObject) => throw new NotImplementedException();
}
