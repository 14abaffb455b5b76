namespace Ostrevan.Client;

// What happens to the whole of a shared battle.
public sealed partial class BattleGameController
{
    const float SecondsToSeeWhoRetreats = 0.4f, ReinitialiseSeconds = 0.1f;

    protected override bool CanResolveOtherPlayersAction(PuzzleGameAction action) =>
        GameInstance.GetPuzzleGame(action.PuzzleGameId) is not BattleGame { CharacterLuaLoaded: false };

    protected override void ResolveOtherPlayerAction(PuzzleGameAction action) => Partners.Show(action);

    protected override void ResolvePuzzleInstanceAction(PuzzleInstanceAction instanceAction)
    {
        switch (instanceAction)
        {
            case BattleInstanceAction_CreateBattleGame created:
                if (GameInstance.GetPuzzleGame(created.BattleGame!.PuzzleGameId) is BattleGame game && game != Game)
                    Portraits.AddPartnerPortrait(game.PlayerCharacter);
                break;
            case BattleInstanceAction_ReinitialiseInstanceCharacter changed when Game.GetCharacter(changed.CharacterId) is { } character:
                Bars.BeginSetHealthBar(character, ReinitialiseSeconds);
                break;
            case BattleInstanceAction_ReinitialiseInstanceCharacter:
                break;
            case BattleInstanceAction_DestroyBattleGame gone:
                NotifyPlayer("[PLAYER_RETREATED_TITLE]", LocalizationManager.GetText("[PLAYER_RETREATED]", gone.PlayerName));
                UI.BeginPlayRemoveCharacterPortrait(gone.PlayerCharacterId, SecondsToSeeWhoRetreats, portraitParentArea: null);
                break;
            default:
                base.ResolvePuzzleInstanceAction(instanceAction);
                break;
        }
    }
}
