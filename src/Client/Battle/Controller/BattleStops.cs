using static Ostrevan.AssetAddressConstants;
using ConsumableType = Ostrevan.LiveEventData.ConsumableType;

namespace Ostrevan.Client;

/// <summary>The stops between two enemies: at an altar, whose power the player chooses, and at a rest, where there are potions.</summary>
sealed class BattleStops(BattleGameController battle)
{
    const float FadeSeconds = BattleGameController.PartsFadeSeconds;

    static readonly ConsumableType[] kinds = [.. Enumerable.Range(0, (int)ConsumableType.Count).Select(kind => (ConsumableType)kind)];

    /// <summary>What a stop changes.</summary>
    SceneObject[] HeroDetails => [battle.UI.PlayerHealthDisplay.Object, battle.UI.SpellsArea.Object, battle.UI.Help.Object];

    // At an altar.

    public void OfferAltars()
    {
        BattleGameController.FadeTo(battle.UI.SpellsArea, 1, FadeSeconds);
        var altars = new DungeonAltarMenu.InitData(
            battle.Game.AvaliableAltars!, battle.GameInstance.GetBattleLevel(), OnDungeonAltarPowerSelected,
            HeroDetails, battle.PlayerCharacter.Stats, partySize: battle.GameInstance.PuzzleGames.Count);
        battle.Owner!.BeginPushChildMenu(Menu_DungeonAltars, altars, CloseIfOver);
        battle.UI.BeginSetPortraitAreaAlpha(0, FadeSeconds);
    }

    /// <summary>Partners may have won while it was on its way.</summary>
    void CloseIfOver(VyrnMenu altars)
    {
        if (battle.IsGameOver) altars.CloseMenu();
    }

    public void OnDungeonAltarPowerSelected(DungeonAltarType altar)
    {
        battle.Choose((IClientInstanceDungeon room) => room.Do_SelectDungeonAltarPower(altar), OfferAltars);
        battle.UI.BeginSetPortraitAreaAlpha(1, FadeSeconds);
    }

    public void Show(BattleActionAltarPowerSelected altar)
    {
        switch (altar.SelectedAltar)
        {
            case DungeonAltarType.War:
                battle.StatusEffects.Add(battle.PlayerCharacter, altar.StatusEffectId, altar.newStatusEffectStackCount);
                break;
            case DungeonAltarType.Protection or DungeonAltarType.Healing:
                battle.Bars.BeginShowHealth(battle.PlayerCharacter);
                break;
            case DungeonAltarType.Magic:
                battle.Bars.ShowMana(ofPlayer: true);
                break;
        }
    }

    // At a rest.

    /// <summary>Those that may be used in this fight.</summary>
    public bool HasPotions => kinds.Any(Has);

    /// <summary>Whoever has nothing to drink goes on at once.</summary>
    public void OfferPotions()
    {
        battle.ChangeState(BaseGameState.Rest);
        if (kinds.Any(kind => Has(kind) && !IsInVain(kind))) ShowPotionSelectMenu();
        else OnPotionsSelected([]);
    }

    void ShowPotionSelectMenu()
    {
        battle.Owner!.BeginPushChildMenu(
            Menu_ChooseConsumables, new ChooseConsumablesMenu.InitData(OnPotionsSelected, GetDisallowedConsumableTypes(), HeroDetails));
        battle.UI.BeginSetPortraitAreaAlpha(0, FadeSeconds);
    }

    public void OnPotionsSelected(ConsumableType[] potions)
    {
        battle.Choose((IClientInstanceWithRests room) => room.Do_UsePotions(potions), ShowPotionSelectMenu,
            battle.Portraits.UpdateNotification);
        battle.UI.BeginSetPortraitAreaAlpha(1, FadeSeconds);
    }

    List<ConsumableType> GetDisallowedConsumableTypes() => [.. kinds.Where(kind => !IsAllowed(kind) || IsInVain(kind))];

    bool Has(ConsumableType kind) => IsAllowed(kind) && battle.NetMember?.GetNumConsumables(kind) > 0;

    bool IsAllowed(ConsumableType kind) =>
        battle.InstanceMenuController?.ClientGameRoom is not ClientRoom_InstanceRuleSetAdventureEvent { AdventureEventData: var adventure }
        || adventure.Allows(kind);

    /// <summary>Soup would be gone, and nobody healed.</summary>
    bool IsInVain(ConsumableType kind) =>
        kind == ConsumableType.PotionHealth && battle.PlayerCharacter.LifePoints is var life && life.Current >= life.TotalMax;

    /// <summary>What they do follows as actions of its own.</summary>
    public static void LogPotions(int[] consumables)
    {
        foreach (var consumable in consumables)
            if (consumable.IsInRange((int)ConsumableType.Count)) Debug.Log($"{(ConsumableType)consumable}!");
            else Debug.LogError($"Unsupported potion type: {consumable}");
    }
}
