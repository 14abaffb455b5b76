namespace Ostrevan.Client;

/// <summary>The small pictures beside the board: the enemies of this wave, and those who play along.</summary>
sealed class BattlePortraits(BattleGameController battle)
{
    public void Create()
    {
        foreach (var game in battle.GameInstance.PuzzleGames.OfType<BattleGame>())
            if (game != battle.Game) AddPartnerPortrait(game.PlayerCharacter);
        var shown = ChoosePortraits(battle.GameInstance.PuzzleCharacters, battle.Variables.Party.MaxPartySize);
        foreach (var enemy in shown) AddEnemyPortrait(enemy);
        battle.UI.ShowEnemiesRemaining(battle.Enemies.Count(enemy => !enemy.IsDead) - shown.Count(enemy => !enemy.IsDead));
    }

    /// <summary>Those who still fight, and when there is room for all, the last of the fallen too.</summary>
    public static List<PuzzleCharacter> ChoosePortraits(IReadOnlyList<PuzzleCharacter> characters, int places)
    {
        var shown = new List<PuzzleCharacter>();
        foreach (var (i, character) in characters.Index())
            if (!character.IsPlayer && shown.Count < places && (!character.IsDead || i >= characters.Count - places + shown.Count))
                shown.Add(character);
        return shown;
    }

    void AddEnemyPortrait(PuzzleCharacter enemy)
    {
        var address = enemy.IsPlayerClass
            ? PortraitOf(enemy) : AssetAddressUtility.EnemyBattlePortrait(FileBaseOf(enemy));
        battle.UI.AddCharacterPortait(
            enemy, isPlayer: false, address, (int)enemy.CharacterProgress!.ElementAffinity, AffinityAlphaOf(enemy),
            NotificationAlphaOf(enemy), battle.Guide.TryShowEnemyOverlayMenu);
    }

    public void AddPartnerPortrait(PuzzleCharacter partner) => battle.UI.AddCharacterPortait(
        partner, isPlayer: true, PortraitOf(partner), elementAffinity: -1, elementAffinityAlpha: 0, notificationAlpha: 0,
        battle.Guide.TryShowPlayerProfile);

    static string PortraitOf(PuzzleCharacter hero) =>
        AssetAddressUtility.ChatPortraitImage(FileBaseOf(hero), hero.CharacterProgress!.SkinId);

    public static string FileBaseOf(PuzzleCharacter character) =>
        DataManager<CharacterData>.Get(character.CharacterProgress!.Id)!.GetFileBase()!;

    /// <summary>The encounter and the game each have their own copy of an enemy.</summary>
    bool IsCurrent(PuzzleCharacter enemy) => enemy.CharacterId == battle.EnemyCharacter.CharacterId;

    float AffinityAlphaOf(PuzzleCharacter enemy) => IsCurrent(enemy) && !enemy.IsPlayerClass ? 1 : 0;
    float NotificationAlphaOf(PuzzleCharacter enemy) => IsCurrent(enemy) ? GetActiveEnemyPortraitNotificationAlpha() : 0;

    /// <summary>1 when the next kill brings a rest or an altar.</summary>
    float GetActiveEnemyPortraitNotificationAlpha()
    {
        // Whoever has beaten the last one is through.
        if (battle.GameInstance.GetNumEnemiesRemaining() < 2 || battle.GetCurrentBattleData is not { } fought) return 0;
        var (altars, hasRests) = battle.NetClient?.BattleStops ?? ([], false);
        var stops = new BattleStopRules(fought.BattleType, altars, hasRests);
        // Without potions the fight goes on at once.
        return stops.IsNear(battle.Game.EnemyKillCount) && (!stops.AreRests || battle.Stops.HasPotions) ? 1 : 0;
    }

    /// <summary>Whoever has drunk the last potion comes to no more rests.</summary>
    public void UpdateNotification()
    {
        if (battle.EnemyCharacter.IsDead) return;
        battle.UI.GetCharacterPortrait(battle.EnemyCharacter.CharacterId)?.BeginSetNotificationAlpha(
            GetActiveEnemyPortraitNotificationAlpha(), instant: false);
    }

    /// <summary>Whoever comes is marked, and the next one that waits takes the place of the fallen one.</summary>
    public void UpdateEnemyPortraits(BattleActionSetPlayerEnemy action)
    {
        var places = battle.Variables.Party.MaxPartySize;
        var next = action.EnemyCharacter!;
        var alive = battle.Enemies.Count(enemy => !enemy.IsDead);
        var isInRow = battle.UI.HasOrIsLoadingCharacterPortrait(next.CharacterId);
        if (isInRow) Show(next);
        if (alive < places && battle.UI.NumEnemyPortraits < places) return;
        var newcomer = isInRow
            ? battle.Enemies.FirstOrDefault(enemy => !enemy.IsDead && !battle.UI.HasOrIsLoadingCharacterPortrait(enemy.CharacterId)) : next;
        if (newcomer != null) Show(newcomer);

        void Show(PuzzleCharacter enemy) => battle.UI.BeginSwapCharacterPortraits(
            action.PreviousEnemyCharacterId, enemy, alive - places, AffinityAlphaOf(enemy), NotificationAlphaOf(enemy),
            battle.Guide.TryShowEnemyOverlayMenu);
    }
}
