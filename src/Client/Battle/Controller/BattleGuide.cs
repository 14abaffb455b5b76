using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Tells players about the things of a battle that they touch: spells, gems, fighters and the chest.</summary>
sealed class BattleGuide(BattleGameController battle)
{
    PuzzleBattleUI UI => battle.UI;
    bool CanReadAboutOthers => battle.CurrentState == BaseGameState.PlayerInput && !battle.IsMoveTimerRunning;

    public void Initialise()
    {
        UI.Help.OnRequestStatusEffectStackCount = (id, isOtherCharacter) =>
            (isOtherCharacter ? battle.EnemyCharacter : battle.PlayerCharacter).GetStatusEffectStackCount(id);
        var hero = battle.PlayerCharacter;
        foreach (var slot in UI.SpellUIs)
            UI.Help.Explain(slot, hero.CharacterProgress!.Spells.SafeGet(slot.SpellIndex, null), hero, battle);
        UI.ChestStars.Button.Clicked = ExplainChest;
        UI.EnemyHealthDisplay.PanelButton.Clicked = ShowGemsOfEnemy;
        UI.EnemyHealthDisplay.FaceButton.Clicked = () => TryShowEnemyOverlayMenu(battle.EnemyCharacter.CharacterId);
        if (battle.InstanceMenuController?.ClientGameRoom is ClientRoom_Instance room)
            UI.ChestStars.SetChestStars(room.RefreshChestStars, battle.GetStoryCacheIconAddress());
    }

    public void Hide()
    {
        UI.Help.SetPlayerHelpDataActive(false);
        UI.Help.SetEnemyHelpDataActive(false);
    }

    /// <param name="gem">The one that the player has picked, if any.</param>
    public void Explain(PuzzleGem? gem)
    {
        if (gem == null || !CanReadAboutOthers)
        {
            UI.Help.SetEnemyHelpDataActive(false);
            return;
        }
        var data = battle.Game.PuzzleBoard.GetGem(gem.Id)!;
        UI.Help.ShowPlayerHelp(data, canBeActivated: battle.Game.InvokeCanGemActivate(data));
    }

    /// <summary>All about one enemy, also about those who still wait.</summary>
    public void TryShowEnemyOverlayMenu(int characterId)
    {
        if (!CanReadAboutOthers) return;
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_CharacterPreview_Detailed, DescribeEnemy(characterId), LetRead);
    }

    public CharacterPreviewDetailedMenu.DetailedInitData DescribeEnemy(int characterId)
    {
        var current = battle.EnemyCharacter;
        return new(characterId == current.CharacterId ? current : battle.GameInstance.GetCharacter(characterId) ?? current);
    }

    /// <summary>The automatic player waits meanwhile. A spell may still be on its way, and what it leads to waits for nobody.</summary>
    void LetRead(VyrnMenu menu)
    {
        battle.PauseAIAutoPlay();
        MecUtility.DoActionWhenFalse(battle, () => menu.Exists(), battle.ResumeAIAutoPlay, mayLast: true);
        MecUtility.DoActionWhenFalse(
            menu, () => battle.CurrentState is BaseGameState.PlayerInput or BaseGameState.ResolvingActions, menu.CloseMenu, mayLast: true);
    }

    /// <summary>Those that feed its spells.</summary>
    void ShowGemsOfEnemy()
    {
        if (!CanReadAboutOthers || battle.EnemyCharacter.IsDead) return;
        var enemy = battle.EnemyCharacter;
        battle.Owner!.BeginPushChildMenu(
            EnemyBattleOverlayMenu.Address, new EnemyBattleOverlayMenu.InitData(battle, enemy.CharacterProgress!.Id, enemy),
            // A spell that is still on its way may fell it.
            menu => MecUtility.DoActionWhenTrue(menu, () => menu.IsLoaded && enemy.IsDead, menu.CloseMenu, mayLast: true));
    }

    public void TryShowPlayerProfile(int characterId)
    {
        if (CanReadAboutOthers && battle.GameInstance.PuzzleGames.OfType<BattleGame>().FirstOrDefault(game =>
            game.PlayerCharacter.CharacterId == characterId) is { } partner)
            battle.Owner!.BeginPushChildMenu(
                AssetAddressConstants.Menu_HeroProfile, new HeroProfileMenu.InitData(partner.MemberId), battle.CloseAtEnd);
    }

    void ExplainChest()
    {
        if (battle.CurrentState != BaseGameState.PlayerInput) return;
        var stars = UI.ChestStars.CurrentTotalChestStars;
        var story = battle.GetStoryChestRarity();
        var tier = story ?? GameVariables.GetBattleChestTierFromStarValue(stars);
        var about = tier < 0 ? "_NO_CHEST" : stars >= battle.Variables.MaxChestStars ? "_MAX_CHEST" : "";
        var isStory = story != null;
        var chest = ResourceCache.TypeHash[isStory ? "ChestStory" : "ChestRegular"];
        var place = UI.ChestStars.ChestPlace;
        var data = new TooltipMenu.InitData(
            TooltipMenu.PositionOf(place, battle.Owner!) + new Vector3(place.Width, -place.Height, 0),
            isStory ? "[STORY_CHEST_REWARD]" : "[CHEST_REWARD]",
            isStory ? "[STORY_CHEST_REWARD_HELP]" : $"[CHEST_REWARD_HELP{about}]",
            tier < 0 ? "" : RewardUtility.GetResourceIconAddress(chest, tier),
            tier < 0 ? "" : AssetAddressUtility.ResourceElementBackground(RewardUtility.GetRarityColorIndexToElementColorIndex(tier + 1)),
            tier + 1, showFrame: true);
        battle.Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_Tooltip, data, LetRead);
    }
}
