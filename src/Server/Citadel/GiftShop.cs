using System.Text;
using static Ostrevan.Constants.Followers;

namespace Ostrevan.Server.Citadel;

/// <summary>Sells gifts that take some hours to wrap. What is in them is settled when they are bought.</summary>
sealed class GiftShop(Session session)
{
    readonly Member member = session.Member!;

    public IEnumerable<ResourceChange> Buy((int Follower, string Recipe) wanted)
    {
        var seller = member.FindFollower(wanted.Follower, Fae);
        if (!seller.GetRecipeIds().Contains(wanted.Recipe)) throw new RefusedException("[ERROR]");
        seller.RequireIdle();
        var changes = member.Follow(session.Server.Recipes.ByName[wanted.Recipe]);
        var gift = changes.Where(change => change is not (ChangeIntRemove or ChangeNavigate)).ToArray();
        var text = new StringBuilder();
        RecipeParser.Stringify(gift.ProcessAndConsolidateRandomChanges(session.Server.Random), text);
        return
        [
            .. changes.OfType<ChangeIntRemove>(),
            seller.With(new ChangeTimerObjectAdd(changes.GetTimerDuration()), new ChangeStringSet("ResourceChanges", $"{text}")),
        ];
    }
}
