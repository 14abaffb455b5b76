namespace Ostrevan.Server.Rooms;

/// <summary>What a won battle of the story gives.</summary>
static class StoryBattleRewards
{
    /// <summary>Heroes who fight all battles keep up with their levels.</summary>
    const double LevelsPerBattle = 0.5;

    public static ResourceChange[] ForVictory(BattleData battle) =>
        [new ChangeNavigate("%ActiveHero%", new ChangeExperienceAdd((long)(GameVariables.Inst.HeroXPtoLevel(battle.PlayerFacingLevel) * LevelsPerBattle)))];

    /// <summary>Great victories come with a chest that stands open. What it holds is out of the recipe of its rarity.</summary>
    public static ResourceChange[] ForChest(BattleData battle, GameServer server, Member member) =>
        GameVariables.Inst.Tutorial.BattleChestRarity.TryGetValue(battle.Id, out var rarity)
            ? [.. new ChestContents(member, server.Random, (int)rarity, battle.PlayerFacingLevel).Open(server.Recipes.ChangesOf($"{battle.ChestRecipe}_{(int)rarity}"))]
            : [];

    /// <summary>The level that the active hero's experience has come to, and what opens with it.</summary>
    public static ResourceChange[] ForLevel(Member member)
    {
        var hero = member.GetActiveHero()!;
        var level = ProgressionUtility.Hero.XpToLevel(hero.Experience);
        return level <= hero.Level ? [] :
        [
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", level)), new ChangeIntSetIfGreater("HighestHeroLevel", level),
            .. LevelUnlocks.FindNew(member, level).Select(LevelUnlocks.Open),
        ];
    }
}
