using Ostrevan.Server.Battles;
using Ostrevan.Server.Rooms;
using Ostrevan.Server.Versus;

namespace Ostrevan.Server.Developers;

/// <summary>Seats developers opposite anybody whom they want to look at.</summary>
sealed class TestFight(Session session)
{
    HeroResource Own => session.Member!.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");

    /// <param name="values">Who it is, and how many levels above the player; for heroes also weapon, rarity, element and skin.</param>
    /// <returns>False for other cheats.</returns>
    public bool TryBegin(string cheat, int[] values)
    {
        switch (cheat, values)
        {
            case ("FightEnemy", [var enemy, var levels]):
                BeginWithEnemy(enemy, LevelAbove(levels));
                return true;
            case ("FightHero", [var hero, var levels, var weapon, var rarity, var element, var skin]):
                BeginWithHero(hero, LevelAbove(levels), (weapon, (RarityType)rarity, (ElementType)element), skin);
                return true;
            default: return false;
        }
    }

    int LevelAbove(int levels) => (int)Math.Clamp((long)Own.Level + levels, 1, GameVariables.Inst.MaxHeroLevel);

    /// <summary>Alone, by the rules of a battle where this enemy is met. Whom only kingdoms or adventures meet comes by the usual
    /// ones.</summary>
    void BeginWithEnemy(int enemy, int level)
    {
        if (!CharacterData.IsInEnemyCharacterIdRange(enemy) || DataManager<CharacterData>.Get(enemy) == null)
            throw new RefusedException("[ERROR]");
        var battles = DataManager<BattleData>.Inst!.AllData!;
        var known = Array.Find(battles, battle => battle?.GetAllEnemyIds().Contains(enemy) == true) ?? battles[0]!;
        var battle = new BattleData(known)
        {
            EnemyIds = [enemy], MiniBossId = 0, BossId = 0, BattleType = BattleData.Type.Regular, PlayerFacingLevel = level,
            StoryStrengths = [],
        };
        session.MoveTo(BattleStarts.Begin(session, battle, GearScoreDataManager.GetDataByLevel(level), new BattlePlan()));
    }

    void BeginWithHero(int id, int level, (int Id, RarityType Rarity, ElementType Element) weapon, int skin)
    {
        if (DataManager<CharacterData>.Get(id) is not { } kind || DataManager<ItemData>.Get(weapon.Id)?.Type != GearType.Weapon
            || weapon.Rarity is < 0 or >= RarityType.Count || weapon.Element is < ElementType.None or >= ElementType.Count)
            throw new RefusedException("[ERROR]");
        var hero = SampleHeroes.Create(id, level);
        hero.SkinId = skin;
        hero.Items![(int)EquipSlotType.Weapon] =
            FoundGear.Create(weapon.Id, level, weapon.Element, weapon.Rarity, FoundGear.CreateLuck(id));
        var rival = new Rival(new MadeUpPerson(id, kind.Name(), id, level, Place: 0)).Meet(session.Member!, Rival.QuickDuel, hero);
        DuelTable.Begin(session, new DuelPlan { Rival = rival });
    }
}
