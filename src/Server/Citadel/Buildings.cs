using static Ostrevan.Constants.Followers;

namespace Ostrevan.Server.Citadel;

/// <summary>What all requests to the followers ask of their buildings.</summary>
static class Buildings
{
    /// <param name="roles">Those who do what is asked for; none for all.</param>
    public static BuildingResource FindFollower(this Member member, int hash, params string[] roles) =>
        member.FollowerRetinue.Find(building => building.Hash == hash && (roles.Length == 0 || roles.Contains(building.Type)))
            ?? throw new RefusedException("[ERROR]");

    public static BuildingResource FindCitadel(this Member member) => member.FindFollower(CitadelHash);

    public static void RequireIdle(this BuildingResource building)
    {
        if (building.HasWork && building.Timer != null) throw new RefusedException("[FOLLOWER_BUSY_HEADER]");
    }

    public static ChangeNavigate With(this BuildingResource building, params ResourceChange[] changes) => new(building.Type, changes);

    /// <summary>What the recipe takes and does.</summary>
    /// <exception cref="RefusedException">The account does not meet its requirements.</exception>
    public static ResourceChange[] Follow(this Member member, ResourceRecipe recipe) =>
        member.EvaluateChanges(recipe.Requirements, member.GetDate()) ? recipe.CloneResourceChanges()
            : throw new RefusedException("[ERROR]");
}
