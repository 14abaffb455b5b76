namespace Ostrevan.Server.Battles;

/// <summary>The Fae of the citadel comes along now and then, and has something for the hero's first turns.</summary>
static class FaeHelp
{
    /// <summary>Before the player's side is given the battle.</summary>
    public static void Offer(BattleHost host, BattleGame game, Member member, RNGoddess random)
    {
        if (member.Fae is not { } fae || random.Range(0f, 100f) >= fae.StatusEffectApplicationChance) return;
        var help = fae.GetRandomStatusEffectApplication(random);
        var hero = game.PlayerCharacter.CharacterId;
        host.Do(new BattleActionCauseStatusEffect(
            hero, help.StatusEffectId!, help.Duration, hero, stackCount: 1, game, ElementType.None, canCleanse: true));
    }
}
