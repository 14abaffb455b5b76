/*
 * Turns a number of crystals of unnamed followers into concrete additions, one per crystal. Apply
 * draws them into Then and lets the base class carry on from there, while a Then read from text is
 * kept as it stands. Drawing needs the context's member and its random source, and picks followers
 * from the member's retinue.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Gives crystals of followers that are drawn when the change is applied.</summary>
public class ChangeIntAddFollowerCrystal : NamedChange
{
    const string AnyFollower = "Crystal_Follower";

    [BlobPack] public int Value;

    public ChangeIntAddFollowerCrystal() { }

    public ChangeIntAddFollowerCrystal(int value) : base(AnyFollower) => Value = value;

    public ChangeIntAddFollowerCrystal(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectInt(tokens)) => Then = parser.SoftExpectNext(tokens, parser.ExpectResourceChangeArray);

    public override bool IsRandomChange() => true;

    public override void Apply(ChangeContext context)
    {
        // Drawn before the base runs, so that Then is filled by that time; applying the change
        // again does not draw anew.
        if (Then is null or [] && Value > 0 && Hash == ResourceCache.TypeHash[AnyFollower])
            Then = DrawCrystals(context.Member!, context.Random!);
        base.Apply(context);
    }

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{ChangeType},\"{ResourceType}\",{Value}");
        StringifyNextThen(sb, forLogs);
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"ResourceType\":\"{ResourceType}\",\"Value\":{Value}");
        return false;
    }

    ResourceChange[] DrawCrystals(Member member, RNGoddess rng)
    {
        // Once nobody needs any more, what was promised still comes.
        var isAnyNeeded = member.FollowerRetinue.Exists(HasUseForCrystals);
        // Each crystal is a draw of its own: a Value of 3 gives three additions of 1, which may
        // name the same follower.
        var crystals = new ResourceChange[Value];
        for (var i = 0; i < crystals.Length; i++)
        {
            // Nothing is applied during the loop, so a follower that needs crystals stays eligible
            // for all the draws.
            var follower = member.FollowerRetinue.GetRandom(rng, isAnyNeeded ? HasUseForCrystals : HasCrystals)
                ?? throw new InvalidOperationException("No follower to give crystals of!");
            crystals[i] = new ChangeIntAdd(ResourceCache.GetFollowerCrystalResourceHash(follower.Type), 1);
        }
        return crystals;

        // The citadel may sit in the same retinue but is never drawn, so a retinue of nothing else
        // ends in the exception above.
        static bool HasCrystals(BuildingResource building) => building.Hash != Constants.Followers.CitadelHash;
        static bool HasUseForCrystals(BuildingResource building) => HasCrystals(building) && building.NeedsCrystals;
    }
}
