using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

public sealed class FaeGiftTests(ServerContentFixture fixture)
{
    const int Fights = 32, Level = 24;

    /// <summary>Armour takes the first blows, so what heals has to last; and shields bring a ward of their own.</summary>
    [Fact]
    public void WhateverTheFaeBringsChangesMostFights()
    {
        var without = Play(gift: null);
        Assert.All(GameVariables.Inst.FollowerBonusStatusEffects["Fae"], gift => Assert.InRange(
            Play(gift.Data).Zip(without).Count(fights => !fights.First.SequenceEqual(fights.Second)), Fights / 2, Fights));
    }

    /// <returns>How each fight goes.</returns>
    List<(int Life, int Armor, int Resistance, int EnemyLife)>[] Play(StatusEffectApplicationData? gift) =>
    [
        .. ChosenFights.Skirmishes.Take(Fights).AsParallel().AsOrdered().Select(battle =>
        {
            List<(int, int, int, int)> course = [];
            var level = GearScoreDataManager.GetDataByLevel(Level);
            var hero = battle.Id % (int)ProfessionType.NumProfession;
            SampleFight.Play(battle, level, hero, Level, seed: 1, think: false, fixture.Content, watch: game =>
            {
                var own = game.PlayerCharacter;
                if (course.Count == 0 && gift != null)
                    own.AddStatusEffect(
                        game.LoadedStatusEffectLuaObjects[gift.StatusEffectId!], gift.Duration, own.CharacterId, 1, out _, -1, true);
                course.Add((own.LifePoints.Current, own.Armor.Current, own.Resistance.Current, game.EnemyCharacter.LifePoints.Current));
            });
            return course;
        }),
    ];
}
