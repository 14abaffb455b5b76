namespace Ostrevan.Server.Rooms;

/// <summary>What a won battle of the story gives.</summary>
static class StoryBattleRewards
{
    /// <summary>Heroes who fight all battles keep up with their levels.</summary>
    const double LevelsPerBattle = 2 / 3.0;

    public static ResourceChange[] ForVictory(BattleData battle) =>
        [new ChangeNavigate("%ActiveHero%", new ChangeExperienceAdd((long)(GameVariables.Inst.HeroXPtoLevel(battle.PlayerFacingLevel) * LevelsPerBattle)))];

    /// <summary>The level that the hero's experience has come to.</summary>
    public static ResourceChange[] ForLevel(HeroResource hero)
    {
        var level = GameVariables.Inst.GetLevelFromHeroXP(hero.Experience);
        return level <= hero.Level ? [] :
        [
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", level)), new ChangeIntSetIfGreater("HighestHeroLevel", level),
        ];
    }
}
