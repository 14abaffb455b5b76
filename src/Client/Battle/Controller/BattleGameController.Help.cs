using System.Numerics;

namespace Ostrevan.Client;

// What the player can learn about the things of a battle.
public sealed partial class BattleGameController
{
    void InitialiseHelp()
    {
        UI.Help.OnRequestStatusEffectStackCount = (id, isOtherCharacter) =>
            (isOtherCharacter ? EnemyCharacter : PlayerCharacter).GetStatusEffectStackCount(id);
        foreach (var slot in UI.SpellUIs)
            UI.Help.Explain(slot, PlayerCharacter.CharacterProgress!.Spells.SafeGet(slot.SpellIndex, null), PlayerCharacter, this);
        UI.ChestStars.Button.Clicked = ButtonShowChestStarsToolTip;
        UI.EnemyHealthDisplay.PanelButton.Clicked = ShowGemsOfEnemy;
        if (InstanceMenuController?.ClientGameRoom is ClientRoom_Instance room)
            UI.ChestStars.SetChestStars(room.RefreshChestStars, GetStoryCacheIconAddress());
    }

    void HideHelp()
    {
        UI.Help.SetPlayerHelpDataActive(false);
        UI.Help.SetEnemyHelpDataActive(false);
    }

    void ExplainSelectedGem()
    {
        if (CurrentState != BaseGameState.PlayerInput || SelectedGem is not { } gem || IsMoveTimerRunning)
        {
            UI.Help.SetEnemyHelpDataActive(false);
            return;
        }
        var data = Game.PuzzleBoard.GetGem(gem.Id)!;
        UI.Help.ShowPlayerHelp(data, canBeActivated: Game.InvokeCanGemActivate(data));
    }

    bool CanReadAboutOthers => CurrentState == BaseGameState.PlayerInput && !IsMoveTimerRunning;

    /// <summary>All about one enemy, also about those who still wait.</summary>
    internal void TryShowEnemyOverlayMenu(int characterId)
    {
        if (!CanReadAboutOthers) return;
        var enemy = characterId == EnemyCharacter.CharacterId ? EnemyCharacter : GameInstance.GetCharacter(characterId) ?? EnemyCharacter;
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_CharacterPreview_Detailed,
            new CharacterPreviewDetailedMenu.DetailedInitData(enemy), menu =>
            {
                PauseAIAutoPlay();
                MecUtility.DoActionWhenFalse(this, () => menu.Exists(), ResumeAIAutoPlay);
            });
    }

    /// <summary>Those that feed its spells.</summary>
    void ShowGemsOfEnemy()
    {
        if (!CanReadAboutOthers) return;
        Owner!.BeginPushChildMenu(
            EnemyBattleOverlayMenu.Address,
            new EnemyBattleOverlayMenu.InitData(this, EnemyCharacter.CharacterProgress!.Id, EnemyCharacter));
    }

    /// <summary>Those who can still be met in this battle, in their places.</summary>
    public int[] GetEnemyIds() => [.. GameInstance.PuzzleCharacters.Select(static character =>
        character.IsPlayer || character.IsDead || character.CharacterProgress!.Id < CharacterData.BASE_ENEMY_CHARACTER_ID
            ? 0 : character.CharacterProgress.Id)];

    internal void TryShowPlayerProfile(int characterId)
    {
        if (CanReadAboutOthers && GameInstance.PuzzleGames.OfType<BattleGame>().FirstOrDefault(game =>
            game.PlayerCharacter.CharacterId == characterId) is { } partner)
            Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_HeroProfile, new HeroProfileMenu.InitData(partner.MemberId));
    }

    protected override void SetGemEnlarged(PuzzleGem gem, bool value)
    {
        if (!value) HideHelp();
        base.SetGemEnlarged(gem, value);
    }

    void ButtonShowChestStarsToolTip()
    {
        if (CurrentState != BaseGameState.PlayerInput) return;
        var (stars, story) = (UI.ChestStars.CurrentTotalChestStars, GetStoryChestRarity());
        var tier = story ?? GameVariables.GetBattleChestTierFromStarValue(stars);
        var (about, isStory) = (tier < 0 ? "_NO_CHEST" : stars >= Variables.MaxChestStars ? "_MAX_CHEST" : "", story != null);
        var chest = ResourceCache.TypeHash[isStory ? "ChestStory" : "ChestRegular"];
        var place = UI.ChestStars.ChestPlace;
        var data = new TooltipMenu.InitData(
            TooltipMenu.PositionOf(place, Owner!) + new Vector3(place.Width, -place.Height, 0),
            isStory ? "[STORY_CHEST_REWARD]" : "[CHEST_REWARD]",
            isStory ? "[STORY_CHEST_REWARD_HELP]" : $"[CHEST_REWARD_HELP{about}]",
            tier < 0 ? "" : RewardUtility.GetResourceIconAddress(chest, tier),
            tier < 0 ? "" : AssetAddressUtility.ResourceElementBackground(RewardUtility.GetRarityColorIndexToElementColorIndex(tier + 1)),
            tier + 1, showFrame: true);
        Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_Tooltip, data);
    }
}
