namespace Ostrevan.Server.Rooms;

/// <summary>Draws the two hunts that a hero can choose from. Each number holds how many battles the hunt has, and which of those it
/// is.</summary>
static class HuntChoices
{
    const int Kinds = 100, MostDraws = 10;

    /// <summary>For a hero who has no choice yet, or none any more since there are hunts of another chapter.</summary>
    public static IEnumerable<ResourceChange> Complete(Member member, RNGoddess random)
    {
        if (member.HasUnlockedHunts() && member.GetActiveHero() is { } hero && member.GetHuntChoiceId(0) == member.GetHuntChoiceId(1))
            yield return new ChangeNavigate(hero.ResourceId, [.. Draw(member, random)]);
    }

    public static IEnumerable<ResourceChange> Draw(Member member, RNGoddess random)
    {
        var first = DrawOne(random);
        var second = DrawOne(random);
        for (var draws = 0; member.GetHuntId(second) == member.GetHuntId(first) && draws < MostDraws; draws++) second = DrawOne(random);
        return [new ChangeIntSet("HuntRand0", first), new ChangeIntSet("HuntRand1", second)];
    }

    static int DrawOne(RNGoddess random) =>
        10 * random.Range(0, Kinds) + random.RangeInclusive(GameVariables.Inst.HuntBattlesMin, GameVariables.Inst.HuntBattlesMax);
}
