/*
 * Splits an amount of experience between a hero and the member's citadel and raises the two
 * records separately. ApplyLongChange asks GetXPComponents for the split, then applies a plain
 * ChangeLongAdd to each owner and keeps what it held before in HeroFrom and CitadelFrom. The split
 * is stored in the change, so HeroTo, CitadelTo, Merge and the log text work from the same
 * numbers. Until the change is applied, each call of GetXPComponents computes it afresh.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Gives a hero experience; what the hero cannot take any more goes to the citadel.</summary>
public class ChangeExperienceAdd : ChangeLongAdd
{
    /// <summary>The hero's experience before it was last raised.</summary>
    public long HeroFrom;

    /// <summary>The citadel's experience before it was last raised.</summary>
    public long CitadelFrom;

    // -1 until computed.
    long heroXpComponent = -1;
    long citadelXpComponent = -1;

    public ChangeExperienceAdd() { }

    public ChangeExperienceAdd(long value) : base("Experience", value) { }

    /// <summary>
    /// The tuple is evaluated from left to right, so the calls must keep the order in which
    /// Stringify logs the four numbers.
    /// </summary>
    public ChangeExperienceAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectLong(tokens)) =>
        parser.SoftExpectLogPart(tokens, split => (heroXpComponent, HeroFrom, citadelXpComponent, CitadelFrom) = (
            parser.ExpectLongWithComma(split), parser.ExpectLongWithComma(split),
            parser.ExpectLongWithComma(split), parser.ExpectLong(split)));

    public long HeroTo => HeroFrom + Math.Max(heroXpComponent, 0);

    public long CitadelTo => CitadelFrom + Math.Max(citadelXpComponent, 0);

    /// <summary>How the experience splits between the hero and the citadel. Once applied, how it was split.</summary>
    public (long Hero, long Citadel) GetXPComponents(HeroResource hero, Member member)
    {
        // Once applied, the stored split stands, since the hero's experience by then includes the
        // gain and would leave less room.
        if (!Applied || (heroXpComponent < 0 && citadelXpComponent < 0))
        {
            // With a maximum of 1000, a hero at 950 and a value of 80, the hero gets 50 and the
            // citadel 30, or 0 without a citadel.
            var room = Math.Max(0, GameVariables.Inst.MaxHeroExperience - hero.Experience);
            heroXpComponent = Math.Min(Value, room);
            citadelXpComponent = FindCitadel(member) == null ? 0 : Value - heroXpComponent;
        }
        return (heroXpComponent, citadelXpComponent);
    }

    /// <summary>Takes another reward in, with the split it was applied with.</summary>
    public void Merge(ChangeExperienceAdd other)
    {
        Value += other.Value;
        // -1 and 40 make 40, while two splits not yet computed stay at -1.
        heroXpComponent = Sum(heroXpComponent, other.heroXpComponent);
        citadelXpComponent = Sum(citadelXpComponent, other.citadelXpComponent);

        static long Sum(long mine, long theirs) =>
            mine < 0 && theirs < 0 ? -1 : Math.Max(mine, 0) + Math.Max(theirs, 0);
    }

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{ChangeExperienceAdd,\"Experience\",{Value}");
        if (forLogs) sb.Append(Invariant, $"(,{heroXpComponent},{HeroFrom},{citadelXpComponent},{CitadelFrom})");
        sb.Append('}');
    }

    protected override void ApplyLongChange(ChangeContext context)
    {
        CheckValue();
        if (context.Parent is not HeroResource hero) throw new InvalidOperationException("Hero does not exist!");
        ArgumentNullException.ThrowIfNull(context.Member);

        var (heroXpGain, citadelXpGain) = GetXPComponents(hero, context.Member);
        // A share of 0 is skipped, because ChangeLongAdd refuses anything below 1.
        if (heroXpGain > 0) HeroFrom = Raise(hero, heroXpGain);
        if (citadelXpGain > 0 && FindCitadel(context.Member) is { } citadel) CitadelFrom = Raise(citadel, citadelXpGain);

        long Raise(WrappedResource owner, long gain)
        {
            var addition = new ChangeLongAdd(Hash, gain);
            addition.Apply(context.At(owner) with { CapResource = false });
            return addition.From;
        }
    }

    static BuildingResource? FindCitadel(Member member) =>
        member.TryGetFollower(Constants.Followers.CitadelHash, out var citadel) ? citadel : null;
}
