namespace Ostrevan.Server.Versus;

/// <summary>Seats players opposite the heroes of others.</summary>
static class DuelTable
{
    /// <summary>Where rivals like to be met.</summary>
    static readonly int[] places = [1, 2, 3, 4, 5, 7, 8];

    /// <summary>The rival sits, and waits for somebody to join.</summary>
    public static BattleHost Prepare(Opponent rival, ITextAssets scripts, uint seed)
    {
        var hero = rival.HeroDataProgress!;
        var battle = new BattleData
        {
            Id = -1, EnemyIds = [], EnvironmentId = places[rival.MemberId % places.Length], PlayerFacingLevel = hero.Level,
            BattleLuaScript = "Game/BattleGameSeasonOne.lua", BattleType = BattleData.Type.PvP,
            // Nobody buys a second life in a duel.
            CanPlayerRevive = false,
        };
        var host = new BattleHost(battle, GearScoreDataManager.GetDataByLevel(hero.Level), scripts, seed) { AsksPlayer = true };
        host.Do(new BattleInstanceAction_CreateCharacter(host.Instance, hero, isPlayer: false, rival.MemberName));
        return host;
    }

    /// <summary>Moves the player to the battle when the running request has been answered.</summary>
    public static void Begin(Session session, DuelPlan duel)
    {
        var server = session.Server;
        var member = session.Member!;
        BattleStarts.CheckReadiness(session);
        var hero = member.GetActiveHero()!;
        var host = Prepare(duel.Rival, server.Content, (uint)server.Random.Range(1, int.MaxValue));
        var game = host.Join(member.MemberId, hero.Name, hero.GetCharacterDataProgress(
            member, isPvP: true, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true),
            member.GetPlatformGameplayType());
        FaeHelp.Offer(host, game, member, server.Random);
        var running = new RunningBattle(member.MemberId, new BattlePlan { Duel = duel }, host);
        server.Battles.Begin(running);
        session.MoveTo(new BattleRoom(session, running));
    }
}
