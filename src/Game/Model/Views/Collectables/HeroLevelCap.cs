namespace Ostrevan;

static class HeroLevelCap
{
    /// <summary>The level at which a collectable serves a hero: not above the hero's own until the highest one is
    /// reached. Hero level 0 stands for no hero.</summary>
    public static int GetLevelFor(this ICollectable collectable, int heroLevel) =>
        heroLevel > 0 && heroLevel < GameVariables.Inst.MaxHeroLevel
            ? Math.Min(heroLevel, collectable.Level)
            : collectable.Level;
}
