using Ostrevan.Server.Battles;

namespace Ostrevan.Server.Rooms;

/// <summary>A battle of the story. The player's side makes its moves at once; this side makes the same ones, brings the
/// enemies and decides how the battle ends.</summary>
public sealed class StoryBattleRoom : GameRoom, IDisposable
{
    const string ActionExecute = "Instance_ActionExecute";

    /// <summary>Too few for a chest.</summary>
    const float ChestStars = 0;

    readonly BattleData battle;
    readonly long questResourceId;
    readonly BattleHost host;
    readonly BattleGame game;

    /// <param name="quest">It goes on when the battle is won.</param>
    public StoryBattleRoom(Session session, BattleData battle, QuestProgressResource quest) : base(session)
    {
        (this.battle, questResourceId) = (battle, quest.ResourceId);
        host = new BattleHost(battle, battle.GetGearScore(HubOffers.StoryDifficulty), Server.Content, seed: 0) { PlayersBringEnemies = true };
        var hero = Hero.GetCharacterDataProgress(Member, isPvP: false, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true);
        game = host.Join(Member.MemberId, Member.Name, hero, Member.GetPlatformGameplayType());
        host.OnDoing += Tell;
        Accept(ActionExecute, Play);
    }

    public override RoomType RoomType => RoomType.Instance;

    public override Blob CreateRefreshData() => Blob.Of(
        (int)battle.BattleType, (int)BattleMode.Story, false, new PuzzleInstanceAction_Reset(host.Instance), ChestStars, false);

    public void Dispose() => host.Dispose();

    Blob Play(Blob request)
    {
        var action = request.UnpackObject<PuzzleInstanceAction>();
        if (host.IsVictory != null || !IsOwnMove(action)) throw new RefusedException("[ERROR]");
        host.Follow(action);
        host.Advance(game);
        return new Blob();
    }

    /// <summary>All else, as damage and healing, follows from these by the rules.</summary>
    bool IsOwnMove(PuzzleInstanceAction action) => action is PuzzleGameAction move && move.PuzzleGameId == game.PuzzleGameId && move switch
    {
        BattleActionSetPlayerEnemy => game.QueuedEnemyCharacters.Count > 0,
        PuzzleBoardActionSwapGems => IsOnTurn && !game.PuzzleBoard.ShouldTurnEnd(game.PlayerCharacter.CharacterId, ignoreHasPotentialMatch: true),
        PuzzleBoardActionEndTurn end => IsOnTurn && end.CharacterId == game.PlayerCharacter.CharacterId,
        BattleActionCastSpell cast => IsOnTurn && cast.CasterCharacterId == game.PlayerCharacter.CharacterId
            && cast.SpellIndex >= 0 && cast.SpellIndex < game.PlayerCharacter.SpellManaPools.Length,
        _ => false,
    };

    bool IsOnTurn => game.ActiveCharacter == game.PlayerCharacter && !game.PlayerCharacter.IsDead && !game.EnemyCharacter.IsDead;

    /// <summary>The player has the rewards when the result comes.</summary>
    void Tell(PuzzleInstanceAction action)
    {
        if (action is PuzzleInstanceAction_GameResult { Victory: true }) Reward();
        Session.Push(this, ActionExecute, Blob.Of(action));
    }

    void Reward()
    {
        var won = Change(StoryBattleRewards.ForVictory(battle));
        var grown = StoryBattleRewards.ForLevel(Hero) is { Length: > 0 } changes ? Change(changes) : null;
        Session.Push(this, "Instance_UpdateResources", Blob.Of(new PuzzleGameRewards(won, grown, null, null)));
        if (Hero.QuestProgress.Find(quest => quest.ResourceId == questResourceId) is not { } quest) return;
        quest.GetNextProgress(out var questId, out var progressFlags);
        Session.Push(this, "Instance_UpdateQuestProgress", Apply(new ChangeNavigate(Hero.ResourceId, quest.Update(questId, progressFlags, null))));
    }
}
